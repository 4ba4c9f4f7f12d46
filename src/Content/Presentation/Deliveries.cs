namespace Morvane.Content;

/// <summary>The box in which a new porter is delivered. Its inside is what he sees first.</summary>
internal static class Deliveries
{
    private const float Length = 1.1f, Wide = 0.84f, High = 0.72f, Seconds = 3f;

    private static readonly Look cardboard = new(Surface.Smooth, 0.4f, 0.24f, 0.12f);
    private static readonly Look tape = new(Surface.Smooth, new Color(0.75f, 0.55f, 0.2f), Gloss: 0.3f);

    private static readonly PropShape box = new("Delivery Box", static kit =>
    {
        kit.Box(0f, 0f, 0f, Wide, 0.02f, Length, cardboard, 0f);
        foreach (float side in (ReadOnlySpan<float>)[-0.5f, 0.5f])
        {
            kit.Box(side * Wide, 0f, 0f, 0.015f, High, Length, cardboard, 0f);
            kit.Box(0f, 0f, side * Length, Wide, High, 0.015f, cardboard.Shade(0.9f), 0f);
        }
    });

    private static readonly PropShape left = new("Delivery Flap Left", static kit => DrawFlap(kit, 1f));
    private static readonly PropShape right = new("Delivery Flap Right", static kit => DrawFlap(kit, -1f));

    private static readonly PropShape blade = new("Delivery Knife", static kit =>
    {
        kit.Box(0f, -0.16f, 0f, 0.004f, 0.2f, 0.035f, Looks.Steel, 0f);
        kit.Box(0f, 0.04f, 0f, 0.025f, 0.14f, 0.04f, new Look(Surface.Smooth, 0.6f, 0.08f, 0.06f), 0.005f);
    });

    public static void AddTo(SceneObject place)
    {
        var delivery = place.Add<OpeningBox>();
        Sounds.Fill(delivery);
        SceneObject scene = delivery.scene = place.Child("Scene");
        box.Show(scene.Child("Box"));
        delivery.leftFlap = AddFlap(scene.Child("Left Flap"), left, -1f, "NEW");
        delivery.rightFlap = AddFlap(scene.Child("Right Flap"), right, 1f, "PORTER");
        SceneObject knife = scene.Child("Knife");
        blade.Show(knife);
        (delivery.knife, delivery.boxLength) = (knife.Transform, Length);

        SceneObject eyes = scene.Child("Eyes");
        delivery.eyes = eyes.Transform;
        var glow = eyes.Child("Light").Add<Light>(); // or one would look at nothing for two seconds
        (glow.Color, glow.Intensity, glow.Range) = (Looks.Warm, 0.12f, 1.4f);
        var cutscene = scene.Add<CutsceneController>();
        cutscene.cutsceneCamera = eyes.Child("Camera").Add<Camera>();
        cutscene.cutsceneCamera.FieldOfView = 70f;
        (cutscene.Parent, cutscene.ParentEnable) = (eyes, scene);
        (cutscene.StartTimeMin, cutscene.StartTimeMax, cutscene.EndTimer) = (0.5f, 0.5f, 0.2f);
        cutscene.animator = scene.Add<Animator>()
            .Add("Closed", new Clip(0.1f).Pose(_ => delivery.Pose(0f)))
            .Add("Delivery", new Clip(Seconds)
                .Pose(time => delivery.Pose(time / Seconds))
                .At(0.2f, delivery.Cut)
                .At(1.5f, delivery.Open)
                .At(Seconds, cutscene.EndSet))
            .Link("Closed", "Delivery", "Play", blend: 0f);
        scene.IsActive = false;
    }

    public static void Write(List<Recipe> recipes)
    {
        recipes.Add(new Recipe("OpeningBox/soundCut", 1.6f, static sketch =>
        {
            for (float time = 0f; time < 1.4f; time += sketch.Choose(0.006f, 0.02f))
                sketch.Burst(time, sketch.Between(900f, 3800f), 1.2f, 0.001f, 0.012f, 0.5f + 0.5f * MathF.Sin(time * 26f));

            sketch.Strike(0f, Stuff.Paper, 3f, 1f, 1f);
        }).Set(volume: 0.5f, type: AudioManager.AudioType.Cutscene, isFlat: true));
        recipes.Add(new Recipe("OpeningBox/soundOpen", 1.2f, static sketch =>
        {
            sketch.Strike(0.02f, Stuff.Paper, 6f, 1f, 1.2f);
            sketch.Whoosh(0f, 0.5f, 200f, 900f, 0.8f);
            sketch.Strike(0.45f, Stuff.Paper, 5f, 0.9f, 1f);
            sketch.Strike(0.62f, Stuff.Paper, 5f, 0.8f, 0.8f);
        }).Set(volume: 0.5f, type: AudioManager.AudioType.Cutscene, isFlat: true));
    }

    /// <summary>What is printed on its inside reads well for who lies in the box.</summary>
    private static Transform AddFlap(SceneObject flap, PropShape shape, float side, string print)
    {
        const float unit = 0.001f, size = 78f;
        flap.Transform.LocalPosition = new Vector3(side * Wide / 2f, High, 0f);
        shape.Show(flap);
        SceneObject inside = flap.Child("Print");
        inside.Transform.LocalPosition = new Vector3(side * -0.2f, -0.008f, -0.14f);
        inside.Transform.LocalAngles = new Vector3(-90f, 0f, 0f);
        inside.MakeScreen(unit, 420f, size * 2f).IsPainted = true;
        var letters = inside.Add<Label>();
        (letters.Text, letters.FontSize, letters.Color) = (print, size, new Color(0.55f, 0.49f, 0.37f));
        return flap.Transform;
    }

    /// <summary>From its hinge to the middle, with half of the tape.</summary>
    private static void DrawFlap(PropKit kit, float way)
    {
        const float half = Wide / 2f;
        kit.Box(way * half / 2f, 0f, 0f, half - 0.002f, 0.01f, Length, cardboard, 0f);
        kit.Box(way * (half - 0.03f), 0.01f, 0f, 0.055f, 0.003f, Length, tape, 0f);
        kit.Box(way * (half - 0.03f), -0.003f, 0f, 0.055f, 0.003f, Length, tape.Shade(0.6f), 0f);
    }
}
