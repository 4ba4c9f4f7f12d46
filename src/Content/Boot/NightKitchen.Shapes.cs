namespace Morvane.Content;

/// <summary>The stove, and what hangs and stands round it. All of it is twice as large as in a house, to suit the kettle.</summary>
internal sealed partial class NightKitchen
{
    private static readonly Look enamel = new(Surface.Smooth, new Color(0.52f, 0.5f, 0.44f), Gloss: 0.5f);
    private static readonly Look hob = new(Surface.Smooth, new Color(0.045f, 0.05f, 0.06f), Gloss: 0.75f);

    private static readonly PropShape stove = new("Night Stove", static kit =>
    {
        kit.Box(0.35f, -2f, -0.05f, 3.3f, 1.86f, 1.9f, enamel, 0.04f);
        kit.Box(0.35f, -0.15f, -0.05f, 3.36f, 0.05f, 1.96f, hob, 0.02f);
        Burner(kit, 0f, 0f);
        Burner(kit, 1.25f, -0.25f);
        for (int i = 0; i < 5; i++) // taps, each turned a little differently
        {
            using (kit.At(-0.75f + i * 0.5f, 0.9f, y: -0.42f, lean: 90f))
                kit.Turned(0f, 0f, 0f, Looks.Black, 12, (0f, 0f), (0.1f, 0f), (0.09f, 0.07f), (0f, 0.08f));

            using (kit.At(-0.75f + i * 0.5f, 0.99f, y: -0.42f, roll: i == 1 ? 90f : i * 3f))
                kit.Box(0f, -0.08f, 0f, 0.035f, 0.16f, 0.05f, Looks.Brass, 0.01f);
        }
    });

    private static readonly PropShape pot = new("Night Pot", static kit =>
    {
        kit.Turned(1.25f, 0.01f, -0.25f, Looks.Steel, 26, (0f, 0f), (0.36f, 0f), (0.38f, 0.03f), (0.38f, 0.42f), (0.4f, 0.44f));
        using (kit.At(1.25f, -0.25f, y: 0.45f, roll: 7f))
        {
            kit.Turned(0f, 0f, 0f, Looks.Steel, 26, (0.4f, 0f), (0.39f, 0.03f), (0.2f, 0.09f), (0f, 0.11f));
            kit.Turned(0f, 0.1f, 0f, Looks.Black, 10, (0.03f, 0f), (0.07f, 0.05f), (0.05f, 0.09f), (0f, 0.1f));
        }
    });

    private static readonly PropShape wall = new("Night Kitchen Wall", static kit =>
    {
        kit.Mesh.Grid(
            12, 8, static (u, v) => new Vector3(-0.8f + 4.4f * u, -0.2f + 3f * v, -1.15f), new Look(Surface.Tile, 0.5f, 0.58f, 0.56f));
        kit.Box(-0.86f, -2f, -1.2f, 0.16f, 5f, 0.3f, Looks.Oak, 0.03f); // the frame of a door that stands open
        kit.Tube(Looks.Iron, 0.022f, 7, new Vector3(3.4f, 1.3f, -1.02f), new Vector3(-0.6f, 1.3f, -1.02f));
        Ladle(kit, 0.62f, 0.55f);
        Ladle(kit, -0.22f, 0.47f);
        Pan(kit, 1.32f, 0.2f);
        Pan(kit, 1.85f, 0.26f);
        kit.Cloth(0.2f, 0.72f, -0.99f, 0.34f, 0.6f, new Look(Surface.Tartan, 0.8f, 0.3f, 0.25f), 3, 0.02f);
        kit.Box(1.4f, 1.72f, -0.95f, 3.7f, 0.05f, 0.42f, Looks.Oak, 0.01f);
        kit.Vessels(-0.3f, 3.2f, 1.77f, -0.95f, 0.42f, [new(0.5f, 0.34f, 0.2f), new(0.3f, 0.42f, 0.34f), new(0.6f, 0.56f, 0.42f)]);
    });

    private static readonly PropShape matchstick = new("Long Match", static kit =>
    {
        kit.Tube(Looks.Pine, 0.014f, 5, Vector3.Zero, new Vector3(-1.6f, 0.12f, 0.9f));
        kit.Turned(0f, -0.025f, 0f, Looks.Black, 7, ShapeKit.Ball(0.026f, 5));
    });

    private static readonly PropShape matchFlame = new("Match Flame", static kit =>
    {
        kit.Turned(
            0f, 0f, 0f, new Look(Surface.Smooth, 1f, 0.42f, 0.08f) { Glow = 0.9f }, 8,
            (0f, -0.02f), (0.035f, 0.02f), (0.042f, 0.06f), (0.022f, 0.13f), (0f, 0.2f));
        kit.Turned(
            0f, 0f, 0.03f, new Look(Surface.Smooth, 1f, 0.85f, 0.5f) { Glow = 1f }, 6, (0f, 0f), (0.02f, 0.03f), (0f, 0.11f));
    });

    /// <summary>A small tongue that leans outwards: pale at its foot, and so thin above that hardly any blue is left.</summary>
    private static readonly PropShape gasFlame = new("Gas Flame", static kit =>
    {
        kit.Tube(new Look(Surface.Smooth, 0.55f, 0.75f, 1f) { Glow = 0.9f }, 0.009f, 5, Vector3.Zero, new Vector3(0f, 0.022f, 0.004f));
        kit.Tube(
            new Look(Surface.Smooth, 0.05f, 0.16f, 0.62f) { Glow = 0.55f }, 0.0075f, 5,
            new Vector3(0f, 0.02f, 0.004f), new Vector3(0f, 0.045f, 0.012f), new Vector3(0f, 0.068f, 0.026f));
    });

    private static readonly PropShape eye = new("Eye in the Dark", static kit =>
        kit.Turned(0f, 0f, 0f, new Look(Surface.Smooth, 1f, 0.86f, 0.45f) { Glow = 0.75f }, 10, ShapeKit.Ball(0.05f, 7)));

    private static void Burner(PropKit kit, float x, float z)
    {
        kit.Turned(x, -0.1f, z, Looks.Iron, 24, (0.33f, 0f), (0.33f, 0.03f), (0.27f, 0.05f), (0.25f, 0.02f), (0f, 0.02f));
        for (int arm = 0; arm < 5; arm++)
        {
            (float sin, float cos) = MathF.SinCos((arm * 72f + 54f) * MathF.PI / 180f);
            Vector3 middle = new(x, 0.02f, z), away = new(cos, 0f, sin);
            kit.Tube(Looks.Iron, 0.022f, 5, middle + away * 0.12f, middle + away * 0.5f);
            kit.Tube(Looks.Iron, 0.022f, 5, middle + away * 0.5f, middle + away * 0.52f - new Vector3(0f, 0.13f, 0f));
        }
    }

    private static void Ladle(PropKit kit, float x, float length)
    {
        kit.Tube(Looks.Steel, 0.014f, 5, new Vector3(x, 1.3f, -0.99f), new Vector3(x, 1.3f - length, -0.99f));
        kit.Turned(x, 1.24f - length, -0.96f, Looks.Steel, 12, (0f, -0.06f), (0.07f, -0.04f), (0.1f, 0.03f));
    }

    private static void Pan(PropKit kit, float x, float radius)
    {
        kit.Tube(Looks.Black, 0.02f, 5, new Vector3(x, 1.3f, -0.99f), new Vector3(x, 1.05f, -0.99f));
        using (kit.At(x, -1.06f, y: 1.05f - radius, lean: 90f))
            kit.Turned(0f, 0f, 0f, Looks.Copper, 22, (0f, 0.02f), (radius * 0.9f, 0f), (radius, 0.1f), (0f, 0.09f));
    }
}
