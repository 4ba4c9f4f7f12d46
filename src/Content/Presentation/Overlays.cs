namespace Morvane.Content;

/// <summary>The small picture of the game on the screen, and what lies over it: fades, noise and blood.</summary>
internal static class Overlays
{
    public static void Build(SceneObject main)
    {
        SceneObject picture = main.Child("Picture");
        picture.MakeCanvas(CanvasOrder.Picture);
        picture.RunsWhileHalted = true; // the window may change behind a page
        SceneObject shown = picture.Fill("Game").Object;
        var texture = picture.Add<RenderTextureMain>();
        (texture.overlayRawImage, texture.overlayPlace) = (shown.Add<Picture>(), shown.Get<Rectangle>());
        texture.shakeCurve = Curves.Ease;
        main.Child("Game Director").Get<GameDirector>().MainRenderTexture = texture;

        SceneObject covers = main.Child("Covers");
        covers.MakeCanvas(CanvasOrder.Overlays);
        covers.Get<CanvasRoot>().IsBackdrop = true;
        TopFade(covers);
        Vignette(covers);
        Glitch(main.Child("Camera Effects"), covers);
        Noise(covers);
        Fades(covers);
    }

    private static void TopFade(SceneObject covers)
    {
        SceneObject shade = covers.Fill("Top Fade").Object;
        var fade = covers.Add<CameraTopFade>();
        shade.Get<Rectangle>().AnchorMin = new Vector2(0f, 0.35f);
        var picture = shade.Add<Picture>();
        (picture.Color, picture.Foot) = (Color.Clear, Color.Clear);
        (fade.MeshTransform, fade.Mesh, fade.Curve, fade.Speed) = (shade, picture, Curves.Ease, 4f);
    }

    private static void Vignette(SceneObject covers)
    {
        SceneObject rim = covers.Fill("Hurt Vignette").Object;
        var vignette = rim.Add<HurtVignette>();
        var picture = rim.Add<Picture>();
        picture.Sprite = "rim";
        (vignette.image, vignette.rectTransform) = (picture, rim.Get<Rectangle>());
        (vignette.activeColor, vignette.inactiveColor) = (new Color(0.35f, 0f, 0.01f, 0.8f), new Color(0.35f, 0f, 0.01f, 0f));
        (vignette.introCurve, vignette.outroCurve) = (Curves.Ease, Curves.Ease);
        vignette.image.Color = vignette.inactiveColor;
    }

    private static void Noise(SceneObject covers)
    {
        SceneObject tape = covers.Fill("Video Noise").Object;
        var noise = tape.Add<VideoOverlay>();
        (noise.rawImage, noise.IntroCurve, noise.IdleAlpha) = (tape.Add<TapeNoise>(), Curves.Fall, 0.04f);
        (noise.IdleCooldownMin, noise.IdleCooldownMax) = (8f, 25f);
        (noise.IdleTimeMin, noise.IdleTimeMax) = (0.1f, 0.4f);
    }

    private static void Fades(SceneObject covers)
    {
        SceneObject fade = covers.Fill("Fade").Object;
        var overlay = fade.Add<FadeOverlay>();
        (overlay.Image, overlay.IntroCurve, overlay.IntroSpeed) = (fade.Add<Picture>(), Curves.Fall, 1f / 1.5f);
        SceneObject cover = covers.Fill("Cover").Object;
        cover.Add<FadeOverlayOver>().Image = cover.Add<Picture>();
    }

    private static void Glitch(SceneObject effects, SceneObject covers)
    {
        var glitch = effects.Add<CameraGlitch>();
        Glitches.Build(glitch, covers.Fill("Glitch").Object);
        Sounds.Fill(glitch);
    }
}
