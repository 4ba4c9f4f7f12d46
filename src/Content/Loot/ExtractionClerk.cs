using static Morvane.Content.HouseColors;

namespace Morvane.Content;

/// <summary>The part of the extraction point that players talk to: a face, a till and a red button.</summary>
internal static class ExtractionClerk
{
    private const float X = 2.15f;
    private const float Z = 0.75f;
    private const float Yaw = -22f;
    private const float Unit = 0.005f;
    private const float PanelWidth = 1.3f;
    private const float PanelBottom = 1.3f;
    private const float PanelHeight = 1.34f;
    private const float Front = 0.15f;
    private const float Margin = 12f;

    private static readonly Look body = new(Surface.Metal, 0.3f, 0.34f, 0.35f);

    private static readonly PropShape buttonShape = new("Extraction Button", static kit =>
    {
        using ShapeKit.FrameScope facing = kit.At(0f, 0f, lean: 90f);
        kit.Turned(0f, 0f, 0f, new Look(Surface.Smooth, 1f, 1f, 1f), 14, (0.1f, 0f), (0.115f, 0.03f), (0.1f, 0.07f), (0f, 0.085f));
    });

    /// <summary>What never moves is part of the room.</summary>
    public static void Draw(RoomKit kit)
    {
        using ShapeKit.FrameScope clerk = kit.At(X, Z, Yaw);
        kit.SolidBox(0f, 0f, 0f, 0.62f, 0.86f, 0.36f, body, 0.03f);
        kit.SolidBox(0f, 0.86f, 0f, 0.5f, 0.44f, 0.28f, body.Shade(1.25f), 0.02f);
        kit.SolidBox(0f, PanelBottom, 0f, PanelWidth + 0.12f, PanelHeight, 0.26f, body, 0.05f);
        kit.Turned(0f, 0.86f, 0.17f, Looks.Black, 14, (0.18f, 0f), (0.18f, 0.01f));
        kit.Tube(Looks.Black, 0.03f, 6, new(-0.25f, 0.1f, -0.1f), new(-0.55f, 0.03f, -0.2f), new(-0.8f, 0.03f, -0.6f));
        foreach (float side in (ReadOnlySpan<float>)[-1f, 1f])
        {
            kit.Turned(
                side * 0.5f, PanelBottom + PanelHeight, 0f, Looks.Brass, 8, (0.04f, 0f), (0.02f, 0.1f), (0.035f, 0.14f), (0f, 0.18f));
        }
    }

    public static void AddTo(ExtractionPoint point)
    {
        SceneObject clerk = point.Object.Child("Clerk");
        (clerk.Transform.LocalPosition, clerk.Transform.LocalAngles) = (new Vector3(X, 0f, Z), new Vector3(0f, Yaw, 0f));
        AddScreens(point, clerk.Child("Panel"));
        AddButton(point, clerk.Child("Deny"));
        point.soundPingTransform = clerk.Transform;
    }

    /// <summary>Nobody presses twice, and the tube surprises nobody.</summary>
    public static void AddSteps(ExtractionPoint point)
    {
        SceneObject clerk = point.soundPingTransform.Object;
        var steps = clerk.Add<ExtractionSteps>();
        (steps.point, steps.shine, steps.done) = (point, Looks.Warm, new Color(0.2f, 0.75f, 0.3f));
        for (int i = 0; i < ExtractionSteps.Tasks.Length; i++)
        {
            steps.steps.Add(RoomKit.Text(
                clerk, $"{i + 1} {ExtractionSteps.Tasks[i]}", new Vector3(0f, 0.7f - (0.23f * i), 0.19f), 0.15f, Looks.Warm,
                isShining: true, board: 0.62f));
        }
    }

    private static void AddScreens(ExtractionPoint point, SceneObject panel)
    {
        panel.Transform.LocalPosition = new Vector3(0f, PanelBottom + PanelHeight / 2f, Front);
        panel.Transform.LocalAngles = new Vector3(0f, 180f, 0f);
        const float width = PanelWidth / Unit, height = PanelHeight / Unit;
        panel.MakeScreen(Unit, width, height);
        panel.Cover("").Color = new Color(0.02f, 0.025f, 0.03f);

        Label status = point.tubeScreenText = panel.Text(Lettering.Sign, 32f, "", 0f, height - 52f, width, 50f, AlignX.Center);
        status.Color = Color.White;

        const float faceBottom = 98f, faceSize = 114f;
        point.emojiScreen = panel.Text(Lettering.Sign, 112f, "", 0f, faceBottom, width, faceSize, AlignX.Center);
        SceneObject glitch = point.emojiScreenGlitch = panel.Area("Glitch", width / 2f - 70f, faceBottom, 140f, faceSize).Object;
        point.emojiGlitchPicture = glitch.Cover("wallpaper");

        Label haul = point.haulGoalScreen = panel.Text(Lettering.Sign, 50f, "", 0f, 30f, width, 64f, AlignX.Center);
        haul.Color = new Color(1f, 0.72f, 0.2f);
        status.WidthLimit = haul.WidthLimit = width - 2f * Margin;
        Rectangle track = panel.Area("Track", Margin, 10f, width - 2f * Margin, 16f);
        track.Object.Cover("").Color = new Color(0.16f, 0.13f, 0.08f);
        Picture bar = track.Object.Cover("");
        bar.Color = Green.ToColor();
        point.haulBar = bar.Object.Get<Rectangle>();
        (point.haulBar.Pivot, point.haulBar.Scale) = (Vector2.Zero, new Vector2(0f, 1f));

        point.emojiLight = AddLight(panel.Child("Face Light"), new Color(1f, 0.85f, 0.6f), 0.8f, 4f);
        point.tubeScreenLight = AddLight(panel.Child("Word Light"), Color.White, 0.5f, 3f);
    }

    private static Light AddLight(SceneObject place, Color color, float intensity, float range)
    {
        place.Transform.LocalPosition = new Vector3(0f, 0.2f, -0.5f);
        var light = place.Add<Light>();
        (light.Color, light.Intensity, light.Range) = (color, intensity, range);
        return light;
    }

    private static void AddButton(ExtractionPoint point, SceneObject mount)
    {
        SceneObject button = mount.Child("Button");
        button.Transform.LocalPosition = new Vector3(0f, 1.07f, 0.14f);
        Model model = point.button = buttonShape.Show(button);
        model.Material = Painted("Lit", new Color(1f, 0.16f, 0.06f), glow: 0.8f);
        point.buttonOff = Painted("Off", new Color(0.07f, 0.05f, 0.05f), glow: 0f);
        point.buttonDenyMaterial = Painted("Deny", new Color(1f, 0.5f, 0f), glow: 1.5f);
        point.buttonLight = AddLight(button.Child("Lamp"), new Color(1f, 0.2f, 0.1f), 0.7f, 2.5f);
        point.buttonLight.Transform.LocalPosition = new Vector3(0f, 0f, 0.3f);
        point.buttonPressAnimationCurve = point.buttonDenyCurve = Curves.Hump;
        point.buttonDenyTransform = mount.Transform;

        SceneObject grip = mount.Child("Grip");
        Buttons.MakeButton(grip, new Vector3(0f, 1.07f, 0.2f), new Vector3(0.34f, 0.34f, 0.16f)).grabAreaEventOnStart += point.OnClick;
        point.buttonGrabObject = grip.Get<StaticGrabObject>();
    }

    private static Material Painted(string name, Color color, float glow) =>
        new(name) { Color = color, Emission = color * glow };
}
