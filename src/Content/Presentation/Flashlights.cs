namespace Morvane.Content;

/// <summary>The flashlight that every player carries.</summary>
public static class Flashlights
{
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
        controller.mesh = click.Child("Body").Add<Model>();
        AddLights(controller, click);
        return controller;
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
        lens.Transform.LocalPosition = new Vector3(0f, 0f, 0.12f);
        var color = new Color(1f, 0.94f, 0.84f);
        var beam = lens.Child("Beam").Add<Light>();
        (beam.Kind, beam.OuterAngle, beam.InnerAngle, beam.Range) = (LightKind.Spot, 62f, 35f, 18f);
        (beam.Color, beam.CastsShadows) = (color, true);
        var halo = lens.Child("Halo").Add<Light>();
        (halo.Color, halo.Range, halo.Intensity, halo.Halo) = (color, 0.4f, 0.2f, 0.08f);

        var aim = beam.Object.Add<FlashlightLightAim>();
        (aim.playerAvatar, aim.lightComponent) = (controller.PlayerAvatar, beam);
        (controller.spotlight, controller.halo) = (beam, halo);
        controller.PlayerAvatar.flashlightLightAim = aim;
        controller.PlayerAvatar.flashlightController = controller;
    }
}
