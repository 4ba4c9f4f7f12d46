namespace Morvane.Content;

/// <summary>The host. He has dressed for dinner, and looks along z.</summary>
public static partial class DiningRoom
{
    private static readonly Look bristle = new(Surface.Fur, 0.3f, 0.21f, 0.16f);
    private static readonly Look snout = new(Surface.Smooth, new Color(0.26f, 0.13f, 0.11f), Gloss: -0.5f);
    private static readonly Look jacket = new(Surface.Fabric, 0.16f, 0.035f, 0.045f);
    private static readonly Look hoof = new(Surface.Fabric, 0.035f, 0.025f, 0.025f);

    private static void AddBoar(RoomKit kit)
    {
        kit.Box(0f, 0.5f, -0.15f, 1.5f, 0.14f, 1.1f, ManorFurniture.RedCloth, 0.05f);
        kit.Box(0f, 0f, -0.2f, 1.34f, 0.5f, 0.96f, Looks.Ebony, 0f);
        kit.Box(0f, 0.05f, -0.72f, 1.6f, 2.75f, 0.14f, Looks.Ebony, 0.05f);
        foreach (float side in (ReadOnlySpan<float>)[-1f, 1f])
        {
            kit.Box(side * 0.72f, 0f, -0.15f, 0.12f, 1f, 1.1f, Looks.Ebony, 0.03f);
            kit.Turned(side * 0.74f, 2.75f, -0.72f, Looks.Brass, 6, ShapeKit.Ball(0.1f, 4));
            AddBoarArm(kit, side);
            AddBoarLeg(kit, side);
        }

        kit.Limb(jacket, 10, new(0f, 0.95f, -0.08f, 0.7f, 0.58f), new(0f, 1.55f, -0.12f, 0.64f, 0.5f));
        kit.Mesh.Grid(6, 3, static (u, v) =>
        {
            // A napkin, tucked in by one corner.
            float x = (u - 0.5f) * (0.08f + 0.62f * MathF.Sin(v * 2.2f));
            return new Vector3(x, 0.95f + v * 0.8f, 0.54f - 0.12f * v * v - 0.7f * x * x + 0.015f * MathF.Cos(u * 19f));
        }, linen);
        kit.Solid(0f, 0f, -0.32f, 1.6f, 2.3f, 1.54f, stopsLight: false); // a box's shadow would cut his head in two
        kit.Solid(0f, 0f, -0.72f, 1.6f, 2.8f, 0.14f);
        kit.Solid(0f, 0f, 0.68f, 0.95f, 0.8f, 0.5f);
        using (kit.At(0f, -0.79f, 180f))
            AddCloakroom(kit);

        using ShapeKit.FrameScope neck = kit.At(0f, 0.05f, -14f, 2.05f, lean: 18f);
        Transform head = kit.Moving("Head", 0f, 0f, 0f, AddBoarHead);
        TurningHead.Add(head, new Vector2(12f, 50f), "House Door/moveLoopEnd", "LightSleeper/soundWake");
    }

    /// <summary>The knife stands in one trotter, the fork in the other.</summary>
    private static void AddBoarArm(RoomKit kit, float side)
    {
        float x = side * 0.5f;
        kit.Limb(
            jacket, 7, new(side * 0.55f, 1.55f, -0.05f, 0.22f), new(side * 0.72f, 1.16f, 0.25f, 0.18f),
            new(x, 1.1f, 0.68f, 0.14f));
        kit.Tube(linen, 0.125f, 7, new(x, 1.1f, 0.7f), new(x - side * 0.02f, 1.1f, 0.82f));
        foreach (float toe in (ReadOnlySpan<float>)[-0.055f, 0.055f])
            kit.Limb(hoof, 5, new(x + toe * 0.7f, 1.1f, 0.8f, 0.07f, 0.1f), new(x + toe, 1.07f, 1.02f, 0.03f, 0.05f));

        kit.Tube(silver, 0.018f, 4, new(x, 0.98f, 0.95f), new(x, 1.36f, 0.95f));
        if (side > 0f)
        {
            kit.Limb(silver, 4, new(x, 1.34f, 0.95f, 0.055f, 0.008f), new(x + 0.03f, 1.74f, 0.95f, 0.02f, 0.008f));
            return;
        }

        kit.Box(x, 1.35f, 0.95f, 0.13f, 0.05f, 0.015f, silver, 0f);
        for (int prong = -1; prong <= 1; prong++)
            kit.Turned(x + prong * 0.052f, 1.4f, 0.95f, silver, 3, (0.016f, 0f), (0f, 0.24f));
    }

    /// <summary>Who hides under the table looks at his spats.</summary>
    private static void AddBoarLeg(RoomKit kit, float side)
    {
        Look spat = linen.Shade(0.8f);
        kit.Limb(
            jacket.Shade(0.7f), 8, new(side * 0.27f, 0.76f, 0.1f, 0.25f, 0.2f), new(side * 0.31f, 0.72f, 0.6f, 0.19f),
            new(side * 0.3f, 0.36f, 0.68f, 0.13f), new(side * 0.3f, 0.2f, 0.68f, 0.12f));
        kit.Turned(side * 0.3f, 0.08f, 0.68f, spat, 8, (0.16f, 0f), (0.125f, 0.12f), (0.14f, 0.18f), (0f, 0.18f));
        for (int button = 0; button < 2; button++)
            kit.Egg(side * 0.43f, 0.13f + button * 0.07f, 0.7f, 0.02f, 0.02f, 0.02f, Looks.Brass, 4);

        foreach (float toe in (ReadOnlySpan<float>)[-0.065f, 0.065f])
            kit.Limb(hoof, 5, new(side * 0.3f + toe * 0.8f, 0.08f, 0.72f, 0.075f, 0.08f), new(side * 0.3f + toe, 0.045f, 0.92f, 0.045f));
    }

    private static void AddBoarHead(RoomKit kit)
    {
        kit.Limb(
            bristle, 10, new(0f, 0.02f, -0.05f, 0.47f, 0.5f), new(0f, 0f, 0.3f, 0.36f, 0.33f),
            new(0f, -0.06f, 0.58f, 0.2f, 0.16f), new(0f, -0.04f, 0.84f, 0.15f, 0.12f));
        kit.Limb(bristle.Shade(0.8f), 6, new(0f, -0.28f, 0.2f, 0.26f, 0.14f), new(0f, -0.32f, 0.74f, 0.12f, 0.05f));
        kit.Egg(0f, -0.22f, 0.48f, 0.16f, 0.08f, 0.28f, jacket, 5);
        kit.Egg(0f, -0.02f, 0.92f, 0.17f, 0.135f, 0.06f, snout, 8);
        foreach (float side in (ReadOnlySpan<float>)[-1f, 1f])
        {
            kit.Egg(side * 0.065f, -0.02f, 0.965f, 0.034f, 0.05f, 0.016f, hoof, 5);
            kit.Limb(
                ivory, 5, new(side * 0.13f, -0.3f, 0.62f, 0.05f), new(side * 0.29f, -0.16f, 0.72f, 0.042f),
                new(side * 0.3f, 0.14f, 0.68f, 0.006f));
            using (kit.At(side * 0.21f, 0.39f, side * 32f, 0.15f, roll: side * 22f))
            {
                kit.Egg(0f, 0f, 0f, 0.075f, 0.05f, 0.05f, kit.Shining(new Color(0.6f, 0.2f, 0.04f), 0.4f), 6);
                kit.Bit(0f, -0.03f, 0.045f, 0.028f, 0.06f, 0.015f, hoof);
                kit.Egg(0f, 0.06f, 0f, 0.13f, 0.04f, 0.085f, bristle.Shade(0.4f), 5);
            }

            using ShapeKit.FrameScope ear = kit.At(side * 0.32f, 0.05f, side * 20f, 0.32f, roll: side * -42f);
            kit.Limb(bristle, 6, new(0f, 0f, 0f, 0.1f, 0.05f), new(0f, 0.18f, 0f, 0.15f, 0.04f), new(0f, 0.4f, 0.12f, 0.015f));
            kit.Egg(0f, 0.16f, 0.03f, 0.08f, 0.13f, 0.025f, snout, 4);
        }

        for (int i = 0; i < 7; i++)
        {
            using ShapeKit.FrameScope tuft = kit.At(0f, 0f, lean: 36f - i * 17f, roll: i % 2 * 12f - 6f);
            kit.Turned(0f, 0.36f, 0f, bristle.Shade(0.35f), 4, (0.1f, 0f), (0f, 0.32f));
        }
    }
}
