namespace Morvane.Content;

/// <summary>What runs on the sets of this house: a cat and a mouse, cheaply drawn, who look out of the screen.</summary>
internal static class CartoonScreen
{
    private const float Width = 120f;
    private const float Height = 96f;

    /// <summary>Builds it around an object's middle, facing against z.</summary>
    /// <param name="screen">Becomes the canvas.</param>
    /// <param name="width">Metres.</param>
    /// <param name="snow">What hides the picture at the beginning and at the end.</param>
    /// <param name="background">Scrolls behind them.</param>
    public static TVCartoon AddTo(SceneObject screen, float width, out Painted snow, out Picture background)
    {
        screen.MakeScreen(width / Width, Width, Height);
        screen.Get<Rectangle>().Clips = true;
        screen.Cover("").In(0xA4E6D6);
        background = screen.Cover("wallpaper").In(0xFFFFFF, 0.22f);
        background.Object.Add<TVBackground>().scrollSpeed = new Vector2(0.35f, 0f);
        var cartoon = new TVCartoon { CatObject = AddCat(screen), MouseObject = AddMouse(screen) };
        (cartoon.catTalkSound1, cartoon.catTalkSound2) = (Sounds.Get("TVCartoon/catTalkSound1"), Sounds.Get("TVCartoon/catTalkSound2"));
        (cartoon.mouseTalkSound1, cartoon.mouseTalkSound2) =
            (Sounds.Get("TVCartoon/mouseTalkSound1"), Sounds.Get("TVCartoon/mouseTalkSound2"));
        (cartoon.runTime, cartoon.catTalkTime, cartoon.mouseTalkTime) = (1f, 1.2f, 1.2f);
        cartoon.catTalkPauseTime = cartoon.mouseTalkPauseTime = 0.4f;

        Rectangle cover = screen.Fill("Snow");
        var noise = cover.Object.Add<TapeNoise>();
        (noise.count, noise.longest, noise.Color) = (120, new Vector2(30f, 4f), Color.White.WithAlpha(0.25f));
        snow = noise;
        return cartoon;
    }

    private static CartoonFigure AddCat(SceneObject screen)
    {
        SceneObject cat = Figure(screen, "Cat", 78f, 40f, hop: 4f);
        foreach (float side in (ReadOnlySpan<float>)[-1f, 1f])
            cat.Image("", side * 17f, 20f, 16f, 16f).In(0x20181A).Turned(45f);

        cat.Image("dot", 0f, 0f, 56f, 48f).In(0x20181A);
        return Finish(cat, 0xF2E25A, eyes: 11f, size: 13f);
    }

    private static CartoonFigure AddMouse(SceneObject screen)
    {
        SceneObject mouse = Figure(screen, "Mouse", 28f, 26f, hop: 8f);
        foreach (float side in (ReadOnlySpan<float>)[-1f, 1f])
            mouse.Image("dot", side * 13f, 13f, 19f, 19f).In(0x8A6A70);

        mouse.Image("dot", 0f, 0f, 30f, 26f).In(0x6B5056);
        return Finish(mouse, 0xFFFFFF, eyes: 6f, size: 8f);
    }

    private static SceneObject Figure(SceneObject screen, string name, float x, float y, float hop)
    {
        Rectangle place = screen.Area(name, 0f, 0f, 0f, 0f);
        place.Object.Add<CartoonFigure>().hop = hop;
        SceneObject body = place.Object.Area("Body", x, y, 0f, 0f).Object;
        return body;
    }

    /// <summary>Eyes that are fixed on the viewer, and a mouth.</summary>
    private static CartoonFigure Finish(SceneObject body, uint white, float eyes, float size)
    {
        foreach (float side in (ReadOnlySpan<float>)[-1f, 1f])
        {
            body.Image("dot", side * eyes, eyes * 0.4f, size, size).In(white);
            body.Image("dot", side * eyes, eyes * 0.4f, size * 0.35f, size * 0.35f).In(0x000000);
        }

        var figure = body.Parent!.Get<CartoonFigure>();
        figure.mouth = body.Image("dot", 0f, -eyes * 0.9f, size * 1.6f, size).In(0xB02A2A).Object.Get<Rectangle>();
        return figure;
    }
}
