namespace Morvane.Content;

/// <summary>
/// The player's view: nodes below one another, each of which adds its own movement. Those that change the height stand
/// above the aim, so that crouching while looking down doesn't move the view aside.
/// </summary>
internal static class CameraRig
{
    public static void Build(SceneObject main)
    {
        SceneObject root = main.Child("Camera");
        var position = root.Add<CameraPosition>();
        (position.playerOffset, position.positionSmooth) = (new Vector3(0f, 1.55f, 0f), 25f);

        SceneObject aim = Aim(Postures(root));
        SceneObject tilt = Tilt(aim);
        SceneObject motion = Jump(tilt);
        CameraNoise noise = Steps(motion);
        SceneObject shaken = Shakes(Tremble(noise), out CameraShake shake, out CameraShake impact);
        Camera camera = Eyes(shaken);

        GameDirector director = main.Child("Game Director").Get<GameDirector>();
        (director.MainCamera, director.MainCameraParent) = (camera, shaken.Transform);
        (director.CameraShake, director.CameraImpact) = (shake, impact);
        director.CameraBob = noise.Object.FindAbove<CameraBob>()!;
        director.camTarget = noise.Object.FindAbove<CameraTarget>()!;
        director.camNoise = noise;
        main.Child("Asset Manager").Get<AssetManager>().mainCamera = camera;
        Effects(main, camera);
    }

    private static SceneObject Postures(SceneObject root)
    {
        var crouch = root.Child("Crouch Position").Add<CameraCrouchPosition>();
        (crouch.Position, crouch.PositionSpeed, crouch.curve) = (-0.7f, 5f, Curves.Ease);
        var crawl = crouch.Object.Child("Crawl Position").Add<CameraCrawlPosition>();
        (crawl.Position, crawl.PositionSpeed, crawl.curve) = (-0.35f, 5f, Curves.Ease);
        return crawl.Object;
    }

    private static SceneObject Aim(SceneObject above)
    {
        var aim = above.Child("Aim").Add<CameraAim>();
        aim.AimTargetCurve = Curves.Ease;
        var offset = aim.Object.Child("Aim Offset").Add<CameraAimOffset>();
        (offset.IntroCurve, offset.OutroCurve, offset.OutroSpeed) = (Curves.Ease, Curves.Ease, 0.7f);
        return offset.Object;
    }

    private static SceneObject Tilt(SceneObject above)
    {
        var nod = above.Child("Crouch Rotation").Add<CameraCrouchRotation>();
        (nod.Rotation, nod.RotationSpeed) = (4f, 3f);
        (nod.RotationCurveIntro, nod.RotationCurveOutro) = (Curves.Hump, Curves.Hump);
        nod.CameraCrouchPosition = above.FindAbove<CameraCrouchPosition>()!;
        nod.CameraCrouchPosition.CameraCrouchRotation = nod;

        // Higher gains throw the view about at every touch.
        var tilt = nod.Object.Child("Tilt").Add<CameraTilt>();
        (tilt.tiltZ, tilt.tiltZMax, tilt.strafeAmount) = (0.01f, 2f, 1f);
        (tilt.tiltX, tilt.tiltXMax, tilt.CrouchMultiplier) = (0.005f, 1f, 0.5f);
        return tilt.Object;
    }

    private static SceneObject Jump(SceneObject above)
    {
        var jump = above.Child("Jump").Add<CameraJump>();
        (jump.jumpCurve, jump.jumpSpeed) = (Curves.Hump, 3f);
        (jump.jumpPosition, jump.jumpRotation) = (new Vector3(0f, -0.04f, 0f), new Vector3(1.5f, 0f, 0f));
        (jump.landCurve, jump.landSpeed) = (Curves.Hump, 2.5f);
        (jump.landPosition, jump.landRotation) = (new Vector3(0f, -0.12f, 0f), new Vector3(3f, 0f, 0f));
        return jump.Object;
    }

    private static CameraNoise Steps(SceneObject above)
    {
        var bob = above.Child("Bob").Add<CameraBob>();
        (bob.bobUpCurve, bob.bobUpLerpSpeed, bob.bobUpLerpStrength) = (Curves.Hump, 2f, 0.045f);
        (bob.bobSideCurve, bob.bobSideLerpSpeed, bob.bobSideLerpStrength) = (Curves.Ease, 2f, 0.05f);
        (bob.bobUpActiveCurve, bob.bobSideActiveCurve) = (Curves.Ease, Curves.Ease);
        (bob.bobUpActiveLerpSpeedIn, bob.bobUpActiveLerpSpeedOut) = (4f, 5f);
        (bob.bobSideActiveLerpSpeedIn, bob.bobSideActiveLerpSpeedOut) = (4f, 5f);
        (bob.SprintSpeedMultiplier, bob.CrouchSpeedMultiplier, bob.CrouchAmountMultiplier) = (1.45f, 0.65f, 0.6f);

        var target = bob.Object.Child("Target").Add<CameraTarget>();
        var noise = target.Object.Child("Noise").Add<CameraNoise>();
        noise.AnimNoise = Noise(noise.Object, 1f);
        var source = target.Object.Add<AudioSource>();
        var click = target.Object.Add<AudioPlay>();
        (source.SpatialBlend, click.source, click.sounds) = (0f, source, Sounds.Clips("FlashlightController/lightOnAudio"));
        (target.camNoise, target.targetToggleAudio, bob.camController) = (noise.AnimNoise, click, target);
        return noise;
    }

    private static SceneObject Tremble(CameraNoise above)
    {
        var crouch = above.Object.Child("Crouch Noise").Add<CameraCrouchNoise>();
        crouch.AnimNoise = Noise(crouch.Object, 0.1f);
        return crouch.Object;
    }

    /// <summary>The unsteady hands of somebody who holds a camera.</summary>
    private static AnimNoise Noise(SceneObject node, float strength)
    {
        var noise = node.Add<AnimNoise>();
        noise.noiseCurve = Curves.Ease;
        noise.noiseRotX.SetRange(3f * strength, 0.2f, 0.5f);
        noise.noiseRotY.SetRange(3f * strength, 0.2f, 0.5f);
        noise.noiseRotZ.SetRange(1.5f * strength, 0.2f, 0.5f);
        foreach (NoiseChannel channel in (ReadOnlySpan<NoiseChannel>)[noise.noisePosX, noise.noisePosY, noise.noisePosZ])
            channel.SetRange(0.02f * strength, 0.2f, 0.5f);

        return noise;
    }

    private static SceneObject Shakes(SceneObject above, out CameraShake shake, out CameraShake impact)
    {
        shake = above.Child("Shake").Add<CameraShake>();
        (shake.Speed, shake.RotationMultiplier, shake.PositionMultiplier) = (12f, 0.25f, 0.003f);
        (shake.StrengthMax, shake.StrengthLoss, shake.Curve) = (10f, 8f, Curves.Ease);

        impact = shake.Object.Child("Impact").Add<CameraShake>();
        (impact.Speed, impact.RotationMultiplier, impact.PositionMultiplier) = (25f, 0.3f, 0.003f);
        (impact.StrengthMax, impact.StrengthLoss, impact.Curve) = (10f, 20f, Curves.Ease);
        impact.InstantShake = true;
        return impact.Object;
    }

    private static Camera Eyes(SceneObject above)
    {
        SceneObject eyes = above.Child("Main Camera");
        eyes.Tag = "MainCamera";
        var camera = eyes.Add<Camera>();
        camera.Mask = ~(1 << Layers.TopLayer);

        var top = eyes.Child("Top Camera").Add<Camera>();
        (top.IsOverlay, top.DrawOrder, top.Mask) = (true, 1, 1 << Layers.TopLayer);

        SceneObject tools = eyes.Child("Tools");
        tools.Transform.LocalPosition = new Vector3(0.28f, -0.25f, 0.45f);
        OwnArms.AddTo(tools, tools.Transform.LocalPosition);
        Fright(eyes.Child("Fright"));
        return camera;
    }

    /// <summary>It shines from behind the eyes, so that what is right before them doesn't glare.</summary>
    private static void Fright(SceneObject node)
    {
        node.Transform.LocalPosition = new Vector3(0f, 0f, -0.6f);
        Light light = node.Add<CameraFright>().light = node.Add<Light>();
        (light.Kind, light.OuterAngle, light.InnerAngle, light.Range) = (LightKind.Spot, 100f, 25f, 16f);
        (light.Color, light.IsEnabled) = (new Color(0.72f, 0.84f, 1f), false);
    }

    private static void Effects(SceneObject main, Camera camera)
    {
        SceneObject effects = main.Child("Camera Effects");
        List<Camera> both = camera.Object.AllBelow<Camera>(alsoInactive: true);
        var zoom = effects.Add<CameraZoom>();
        (zoom.cams, zoom.playerZoomDefault, zoom.SprintZoom, zoom.OverrideZoomCurve) = (both, 70f, 7f, Curves.Ease);
        effects.Add<CameraFreeze>().cameras = both;
        effects.Add<CameraUtils>().toolMount = camera.Object.Child("Tools").Transform;
    }
}
