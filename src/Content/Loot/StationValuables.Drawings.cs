namespace Morvane.Content;

internal static partial class StationValuables
{
    private static readonly Look gold = new(Surface.Smooth, new Color(0.95f, 0.66f, 0.2f), Gloss: 0.6f);
    private static readonly Look orange = new(Surface.Metal, 0.95f, 0.42f, 0.1f);
    private static readonly Look ice = new(Surface.Ice, new Color(0.5f, 0.85f, 1f), 0.35f, 0.8f);
    private static readonly Look signal = new(Surface.Smooth, new Color(0.2f, 1f, 0.4f), 1f);

    private static void Medal(PropKit kit)
    {
        kit.Box(0f, 0f, 0f, 0.2f, 0.03f, 0.1f, Looks.Ebony, 0.008f);
        kit.Box(0f, 0.13f, 0f, 0.06f, 0.11f, 0.012f, new Look(Surface.Fabric, 0.7f, 0.1f, 0.12f), 0f);
        using ShapeKit.FrameScope disc = kit.At(0f, 0.012f, y: 0.09f, lean: 90f);
        kit.Turned(0f, -0.012f, 0f, gold, 14, (0f, 0f), (0.066f, 0f), (0.07f, 0.012f), (0.05f, 0.024f), (0f, 0.018f));
    }

    private static void Vial(PropKit kit)
    {
        kit.Turned(0f, 0f, 0f, Looks.Steel, 10, (0f, 0f), (0.055f, 0f), (0.058f, 0.03f), (0f, 0.03f));
        kit.Turned(0f, 0.03f, 0f, signal, 10, (0.046f, 0f), (0.046f, 0.17f), (0f, 0.17f));
        kit.Turned(0f, 0.2f, 0f, Looks.Steel, 10, (0.055f, 0f), (0.055f, 0.04f), (0.02f, 0.06f), (0f, 0.06f));
    }

    private static void Lens(PropKit kit)
    {
        kit.Turned(0f, 0f, 0f, Looks.Black, 16, (0f, 0f), (0.075f, 0f), (0.08f, 0.07f), (0.1f, 0.1f), (0.1f, 0.18f), (0.085f, 0.18f));
        kit.Turned(0f, 0.15f, 0f, ice, 16, (0.088f, 0f), (0.05f, 0.025f), (0f, 0.035f));
        kit.Turned(0f, 0.05f, 0f, gold, 16, (0.079f, 0f), (0.084f, 0.006f), (0.08f, 0.012f));
    }

    private static void GasMeter(PropKit kit)
    {
        kit.Box(0f, 0f, 0f, 0.34f, 0.32f, 0.18f, orange, 0.03f);
        kit.Tube(Looks.Steel, 0.025f, 8, new(-0.1f, 0.3f, 0f), new(-0.1f, 0.42f, 0f));
        kit.Tube(Looks.Steel, 0.025f, 8, new(0.1f, 0.3f, 0f), new(0.1f, 0.42f, 0f));
        kit.Picture(Motif.Dial, 0f, 0.19f, 0.095f, 0.2f, 0.2f, glow: 0.4f);
    }

    private static void Microscope(PropKit kit)
    {
        kit.Box(0f, 0f, 0f, 0.22f, 0.04f, 0.3f, Looks.Black, 0.015f);
        kit.Tube(Looks.Steel, 0.028f, 8, new(0f, 0.03f, -0.1f), new(0f, 0.2f, -0.13f), new(0f, 0.34f, -0.06f));
        kit.Box(0f, 0.14f, 0.03f, 0.16f, 0.016f, 0.16f, Looks.Steel, 0f);
        using ShapeKit.FrameScope barrel = kit.At(0f, 0f, y: 0.18f, lean: -14f);
        kit.Turned(0f, 0f, 0.03f, gold, 10, (0.012f, 0f), (0.024f, 0.04f), (0.036f, 0.05f), (0.036f, 0.2f), (0.024f, 0.2f), (0.028f, 0.27f),
            (0f, 0.27f));
    }

    private static void CoreSample(PropKit kit)
    {
        kit.Turned(0f, 0f, 0f, Looks.Steel, 12, (0f, 0f), (0.085f, 0f), (0.085f, 0.05f), (0f, 0.05f));
        kit.Turned(0f, 0.05f, 0f, ice, 12, (0.065f, 0f), (0.068f, 0.18f), (0.064f, 0.37f));
        kit.Turned(0f, 0.2f, 0f, new Look(Surface.Plaster, 0.25f, 0.16f, 0.12f), 12, (0.066f, 0f), (0.071f, 0.02f), (0.066f, 0.05f));
        kit.Turned(0f, 0.42f, 0f, Looks.Steel, 12, (0.085f, 0f), (0.085f, 0.05f), (0f, 0.06f));
    }

    private static void Server(PropKit kit)
    {
        kit.Box(0f, 0f, 0f, 0.5f, 0.85f, 0.56f, Looks.Iron, 0.02f);
        for (int i = 0; i < 7; i++)
        {
            kit.Box(0f, 0.06f + i * 0.11f, 0.275f, 0.44f, 0.09f, 0.03f, Looks.Black, 0.006f);
            for (int lamp = 0; lamp < 4; lamp++)
            {
                kit.Bit(-0.17f + lamp * 0.035f, 0.095f + i * 0.11f, 0.293f, 0.018f, 0.018f, 0.006f,
                    kit.Chance(0.3f) ? orange with { Glow = 1f } : signal);
            }
        }
    }

    private static void DrillHead(PropKit kit)
    {
        kit.Turned(0f, 0f, 0f, Looks.Steel, 10, (0f, 0f), (0.2f, 0f), (0.24f, 0.1f), (0.24f, 0.3f), (0.17f, 0.4f), (0.12f, 0.48f),
            (0.12f, 0.78f), (0f, 0.8f));
        for (int tooth = 0; tooth < 9; tooth++)
        {
            using ShapeKit.FrameScope place = kit.At(0f, 0f, tooth * 40f);
            kit.Box(0f, 0.02f + tooth % 3 * 0.1f, 0.225f, 0.06f, 0.1f, 0.06f, gold, 0.012f);
        }
    }

    private static void FuelPump(PropKit kit)
    {
        kit.Box(0f, 0f, 0f, 0.56f, 0.06f, 0.44f, Looks.Iron, 0.01f);
        using (kit.At(0f, 0f, y: 0.28f, roll: 90f))
            kit.Turned(0f, -0.25f, 0f, orange, 14, (0f, 0f), (0.16f, 0f), (0.19f, 0.05f), (0.19f, 0.36f), (0.12f, 0.42f), (0f, 0.42f));

        kit.Tube(Looks.Copper, 0.035f, 8, new(0.08f, 0.4f, 0f), new(0.1f, 0.56f, 0f), new(0.24f, 0.56f, 0.04f), new(0.26f, 0.1f, 0.14f));
        kit.Picture(Motif.Dial, -0.06f, 0.32f, 0.2f, 0.15f, 0.15f, glow: 0.4f);
    }

    private static void Generator(PropKit kit)
    {
        kit.Box(0f, 0.1f, 0f, 1.1f, 0.55f, 0.6f, orange, 0.04f);
        foreach (float side in (ReadOnlySpan<float>)[-0.36f, 0.36f])
        {
            kit.Tube(
                Looks.Iron, 0.03f, 8, new(-0.62f, 0.03f, side), new(-0.62f, 0.85f, side), new(0.62f, 0.85f, side), new(0.62f, 0.03f, side));
            kit.Tube(Looks.Iron, 0.03f, 8, new(-0.62f, 0.05f, side), new(0.62f, 0.05f, side));
        }

        kit.Turned(0.25f, 0.65f, 0f, Looks.Black, 10, (0.12f, 0f), (0.12f, 0.16f), (0f, 0.18f));
        kit.Picture(Motif.Panel, -0.25f, 0.38f, 0.306f, 0.42f, 0.42f, glow: 0.4f);
        kit.Picture(Motif.Danger, 0.32f, 0.38f, 0.306f, 0.26f, 0.26f);
    }

    private static void Satellite(PropKit kit)
    {
        var foil = new Look(Surface.Padding, new Color(1f, 0.72f, 0.25f), Gloss: 0.8f);
        kit.Box(0f, 0f, 0f, 0.6f, 0.6f, 0.6f, foil, 0.03f);
        kit.Box(0.46f, 0.1f, 0f, 0.3f, 0.42f, 0.03f, new Look(Surface.Tile, 0.1f, 0.16f, 0.45f), 0f);
        using (kit.At(-0.1f, 0f, y: 0.7f, lean: 25f))
        {
            kit.Turned(
                0f, 0f, 0f, Looks.White, 16, (0.03f, 0f), (0.2f, 0.05f), (0.36f, 0.17f), (0.35f, 0.18f), (0.19f, 0.07f), (0f, 0.03f));
            kit.Tube(Looks.Steel, 0.012f, 5, new(0f, 0.02f, 0f), new(0f, 0.3f, 0f));
        }

        kit.Turned(0.2f, 0.6f, 0.2f, signal, 8, ShapeKit.Ball(0.03f, 4));
    }

    private static void SnowSled(PropKit kit)
    {
        foreach (float side in (ReadOnlySpan<float>)[-0.34f, 0.34f])
        {
            kit.Tube(
                Looks.Steel, 0.03f, 7, new(-0.9f, 0.04f, side), new(0.6f, 0.04f, side), new(0.9f, 0.1f, side), new(0.98f, 0.32f, side));
        }

        kit.Box(-0.1f, 0.12f, 0f, 1.5f, 0.26f, 0.6f, orange, 0.05f);
        kit.Box(-0.35f, 0.38f, 0f, 0.8f, 0.14f, 0.4f, Looks.Black, 0.05f);
        kit.Box(0.42f, 0.36f, 0f, 0.5f, 0.24f, 0.5f, orange.Shade(0.9f), 0.08f);
        kit.Tube(Looks.Black, 0.022f, 6, new(0.2f, 0.78f, -0.34f), new(0.26f, 0.8f, 0f), new(0.2f, 0.78f, 0.34f));
        kit.Tube(Looks.Iron, 0.03f, 6, new(0.4f, 0.55f, 0f), new(0.26f, 0.8f, 0f));
        kit.Turned(0.7f, 0.42f, 0f, new Look(Surface.Smooth, new Color(1f, 0.9f, 0.6f), 1f), 10, ShapeKit.Ball(0.08f, 6));
    }

    private static void GasRack(PropKit kit)
    {
        Color[] colors = [new(0.75f, 0.12f, 0.1f), new(0.12f, 0.35f, 0.7f), new(0.15f, 0.55f, 0.3f)];
        kit.Box(0f, 0f, 0f, 0.9f, 0.08f, 0.5f, Looks.Iron, 0.01f);
        for (int i = 0; i < 3; i++)
        {
            float x = -0.28f + i * 0.28f;
            kit.Turned(x, 0.08f, 0f, new Look(Surface.Metal, colors[i]), 12, (0.12f, 0f), (0.125f, 0.06f), (0.125f, 1.35f), (0.05f, 1.5f),
                (0.035f, 1.55f));
            kit.Turned(x, 1.63f, 0f, gold, 8, (0.03f, 0f), (0.06f, 0.03f), (0.06f, 0.06f), (0f, 0.1f));
        }

        foreach (float y in (ReadOnlySpan<float>)[0.5f, 1.2f])
            kit.Box(0f, y, 0.14f, 0.9f, 0.06f, 0.03f, Looks.Iron, 0f);

        foreach (float side in (ReadOnlySpan<float>)[-0.43f, 0.43f])
            kit.Box(side, 0.05f, 0f, 0.05f, 1.8f, 0.05f, Looks.Iron, 0f);
    }

    private static void Antenna(PropKit kit)
    {
        kit.Turned(0f, 0f, 0f, Looks.Iron, 10, (0f, 0f), (0.32f, 0f), (0.32f, 0.06f), (0.08f, 0.14f), (0f, 0.14f));
        kit.Tube(Looks.Steel, 0.035f, 8, new(0f, 0.1f, 0f), new(0f, 2.7f, 0f));
        for (int i = 0; i < 6; i++)
        {
            float reach = 0.38f - i * 0.045f, y = 1.05f + i * 0.27f;
            kit.Tube(orange, 0.016f, 6, new(-reach, y, 0f), new(reach, y, 0f));
            kit.Tube(Looks.Steel, 0.016f, 6, new(0f, y + 0.1f, -reach), new(0f, y + 0.1f, reach));
        }

        kit.Box(0f, 0.5f, 0.08f, 0.3f, 0.36f, 0.16f, orange, 0.02f);
        kit.Turned(0f, 2.7f, 0f, new Look(Surface.Smooth, new Color(1f, 0.1f, 0.05f), 1f), 8, ShapeKit.Ball(0.05f, 5));
    }
}
