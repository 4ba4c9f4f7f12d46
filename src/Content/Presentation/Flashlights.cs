namespace Morvane.Content;

/// <summary>The flashlight that every player carries.</summary>
public static class Flashlights
{
    /// <summary>Stands upright, lens up.</summary>
    private static readonly PropShape shape = new("Flashlight", Draw);

    /// <summary>Builds it on an object below an avatar.</summary>
    /// <param name="flashlight">Becomes the flashlight.</param>
    /// <param name="avatar">Whose it is.</param>
    /// <param name="hand">What the copies on other machines follow.</param>
    public static FlashlightController Build(SceneObject flashlight, PlayerAvatar avatar, Transform hand)
    {
        var bob = flashlight.Child("Bob").Add<FlashlightBob>();
        var sprint = bob.Object.Child("Sprint").Add<FlashlightSprint>();
        (sprint.Offset, sprint.Speed) = (0.05f, 5f);
        var tilt = sprint.Object.Child("Tilt").Add<FlashlightTilt>();
        (tilt.spring.damping, tilt.spring.speed) = (0.5f, 12f);
        var away = tilt.Object.Child("Back Away").Add<ToolBackAway>();
        (away.ParentTransform, away.BackAwayAmountMax) = (flashlight.Transform, 0.35f);
        SceneObject hide = away.Object.Child("Hide");
        SceneObject click = hide.Child("Click");

        var controller = flashlight.Add<FlashlightController>();
        (controller.PlayerAvatar, controller.FollowTransformClient) = (avatar, hand);
        (controller.toolBackAway, controller.hideTransform, controller.clickTransform) = (away, hide.Transform, click.Transform);
        (bob.PlayerAvatar, sprint.PlayerAvatar) = (avatar, avatar);
        Tune(controller);
        SceneObject body = click.Child("Body");
        body.Transform.LocalAngles = new Vector3(90f, 0f, 0f);
        controller.mesh = shape.Show(body);
        controller.mesh.CastsShadow = false; // it would stand in its own light
        AddLights(controller, click);
        return controller;
    }

    /// <summary>Its owner sees it from behind and above: there are the switch and the rim through which its light leaks.</summary>
    private static void Draw(PropKit kit)
    {
        Look rubber = Looks.Black with { Gloss = -0.4f };
        Look enamel = new(Surface.Rust, 0.95f, 0.62f, 0.2f);
        Look steel = Looks.Steel.Shade(0.6f), glass = new(Surface.Smooth, Looks.Warm, Glow: 0.5f);
        kit.Turned(0f, 0f, 0f, rubber, 12, (0f, -0.104f), (0.016f, -0.104f), (0.021f, -0.098f), (0.021f, -0.08f), (0.019f, -0.078f));
        kit.Turned(0f, 0f, 0f, enamel, 12, (0.0185f, -0.08f), (0.0185f, 0.016f));
        foreach (float ring in (ReadOnlySpan<float>)[-0.066f, -0.056f, -0.046f])
            kit.Turned(0f, ring, 0f, rubber, 12, (0.018f, 0f), (0.0205f, 0.001f), (0.0205f, 0.004f), (0.018f, 0.005f));

        kit.Turned(
            0f, 0f, 0f, steel, 12, (0.018f, 0.014f), (0.022f, 0.016f), (0.022f, 0.024f), (0.033f, 0.052f), (0.037f, 0.054f),
            (0.037f, 0.068f));
        kit.Turned(0f, 0f, 0f, glass, 12, (0.037f, 0.068f), (0.036f, 0.071f), (0.037f, 0.074f));
        kit.Turned(0f, 0f, 0f, steel, 12, (0.037f, 0.074f), (0.038f, 0.087f), (0.031f, 0.087f));
        kit.Turned(0f, 0.085f, 0f, Looks.White with { Glow = 1f }, 12, (0.031f, 0f), (0f, 0.002f));
        kit.Box(0f, -0.034f, -0.019f, 0.013f, 0.034f, 0.005f, steel, 0.001f);
        kit.Box(0f, -0.018f, -0.023f, 0.008f, 0.013f, 0.006f, new Look(Surface.Smooth, 0.75f, 0.08f, 0.05f), 0.002f);
    }

    private static void Tune(FlashlightController light)
    {
        (light.hiddenRot, light.hiddenY) = (60f, -0.4f);
        (light.introCurveScale, light.introCurveRot, light.introCurveY) = (Curves.Pop, Curves.Pop, Curves.Pop);
        (light.introRotSpeed, light.introYSpeed) = (1.5f, 1.5f);
        (light.outroCurveScale, light.outroCurveRot, light.outroCurveY) = (Curves.Ease, Curves.Ease, Curves.Ease);
        (light.outroRotSpeed, light.outroYSpeed) = (2f, 2f);
        (light.lightOnCurve, light.lightOnSpeed) = (Curves.Ease, 4f);
        (light.clickCurve, light.clickSpeed, light.clickStrength) = (Curves.Hump, 6f, 8f);
        light.flickerCurve = new Curve(
            new(0f, 0f), new(0.1f, 1f), new(0.2f, -1f), new(0.35f, 0.8f), new(0.5f, -0.6f), new(0.7f, 0.4f), new(1f, 0f));
        Sounds.Fill(light);
    }

    private static void AddLights(FlashlightController controller, SceneObject click)
    {
        SceneObject lens = click.Child("Lens");
        lens.Transform.LocalPosition = new Vector3(0f, 0f, 0.1f);
        var color = new Color(1f, 0.94f, 0.84f);
        var beam = lens.Child("Beam").Add<Light>();
        (beam.Kind, beam.OuterAngle, beam.InnerAngle, beam.Range) = (LightKind.Spot, 62f, 35f, 18f);
        (beam.Color, beam.CastsShadows) = (color, true);
        var halo = lens.Child("Halo").Add<Light>();
        (halo.Color, halo.Range, halo.Intensity, halo.Halo) = (color, 0.35f, 0.25f, 0.022f);

        var aim = beam.Object.Add<FlashlightLightAim>();
        (aim.playerAvatar, aim.lightComponent) = (controller.PlayerAvatar, beam);
        (controller.spotlight, controller.halo) = (beam, halo);
        controller.PlayerAvatar.flashlightLightAim = aim;
        controller.PlayerAvatar.flashlightController = controller;
    }
}
