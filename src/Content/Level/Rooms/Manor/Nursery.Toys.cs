namespace Morvane.Content;

/// <summary>The two large toys.</summary>
public static partial class Nursery
{
    private static readonly Look fur = new(Surface.Fur, 0.55f, 0.33f, 0.17f);
    private static readonly Look pale = new(Surface.Fur, 0.72f, 0.58f, 0.42f);
    private static readonly Look yarn = new(Surface.Fabric, 0.05f, 0.03f, 0.025f);

    /// <summary>It sits with its legs towards z. Its belly has been opened, and sewn up in a hurry.</summary>
    private static void AddBear(RoomKit kit)
    {
        kit.Limb(fur, 12, new(0f, 0.45f, 0f, 0.95f, 0.8f), new(0f, 0.95f, 0f, 0.86f, 0.74f), new(0f, 1.4f, 0f, 0.58f, 0.5f));
        kit.Egg(0f, 0.78f, 0.5f, 0.58f, 0.6f, 0.38f, pale, 10);
        kit.Tube(yarn, 0.016f, 3, new(0.03f, 0.4f, 0.8f), new(0f, 0.78f, 0.885f), new(-0.04f, 1.16f, 0.8f));
        for (int i = -2; i <= 2; i++)
        {
            float y = 0.78f + i * 0.15f, z = 0.885f - i * i * 0.013f;
            kit.Tube(yarn, 0.014f, 3, new(-0.1f, y - 0.03f, z), new(0.09f, y + 0.03f * (i % 2), z));
        }

        using (kit.At(0.05f, 0.1f, y: 2.1f, lean: 14f, roll: 9f))
            AddBearHead(kit);

        Look ribbon = new(Surface.Fabric, toys[0] * 0.8f);
        kit.Egg(0f, 1.42f, 0.64f, 0.09f, 0.09f, 0.08f, ribbon.Shade(0.7f), 6);
        foreach (float side in (ReadOnlySpan<float>)[-1f, 1f])
        {
            using (kit.At(0f, 0.62f, y: 1.42f, roll: side * 98f))
                kit.Limb(ribbon, 5, new(0f, 0.05f, 0f, 0.04f), new(0f, 0.38f, -0.02f, 0.19f, 0.05f));

            kit.Limb(
                fur, 8, new(side * 0.62f, 1.3f, 0.05f, 0.29f), new(side * 1f, 1f, 0.45f, 0.25f),
                new(side * 0.92f, 0.85f, 1.1f, 0.27f));
            kit.Limb(fur, 8, new(side * 0.5f, 0.38f, 0.4f, 0.4f), new(side * 0.92f, 0.3f, 1.6f, 0.3f));
            using (kit.At(side * 0.96f, 1.78f, side * 18f, lean: -8f))
            {
                kit.Egg(0f, 0.44f, 0f, 0.35f, 0.46f, 0.27f, fur, 9);
                kit.Egg(0f, 0.36f, 0.2f, 0.21f, 0.23f, 0.09f, pale);
                for (int toe = -1; toe <= 1; toe++)
                    kit.Egg(toe * 0.15f, 0.7f - toe * toe * 0.05f, 0.185f, 0.06f, 0.07f, 0.05f, pale, 4);
            }

            kit.Solid(side * 0.85f, 0f, 1.4f, 0.7f, 0.7f, 1.3f);
        }

        kit.Solid(0f, 0f, 0f, 2.2f, 2.6f, 1.5f);
    }

    /// <summary>One eye is a button, the other is not.</summary>
    private static void AddBearHead(RoomKit kit)
    {
        kit.Egg(0f, 0f, 0f, 0.8f, 0.68f, 0.7f, fur, 14);
        kit.Egg(0f, -0.2f, 0.6f, 0.34f, 0.26f, 0.32f, pale, 10);
        kit.Egg(0f, -0.08f, 0.87f, 0.13f, 0.08f, 0.07f, yarn);
        kit.Tube(yarn, 0.016f, 3, new(0f, -0.12f, 0.915f), new(0f, -0.28f, 0.91f));
        foreach (float side in (ReadOnlySpan<float>)[-1f, 1f])
        {
            kit.Tube(yarn, 0.016f, 3, new(0f, -0.28f, 0.91f), new(side * 0.14f, -0.32f, 0.855f), new(side * 0.27f, -0.22f, 0.8f));
            kit.Egg(side * 0.6f, 0.56f, 0f, 0.28f, 0.28f, 0.13f, fur, 8);
            kit.Egg(side * 0.62f, 0.58f, 0.08f, 0.17f, 0.17f, 0.07f, pale.Shade(0.7f), 6);
        }

        using (kit.At(-0.3f, 0.62f, -22f, 0.15f, lean: 80f))
        {
            Look horn = new(Surface.Smooth, toys[2] * 0.5f, Gloss: -0.5f);
            kit.Turned(0f, 0f, 0f, horn, 10, (0.15f, 0f), (0.15f, 0.05f), (0.115f, 0.05f), (0f, 0.03f));
            foreach (float turn in (ReadOnlySpan<float>)[-0.05f, 0.05f])
                kit.Tube(sheet, 0.012f, 3, new(-0.05f, 0.05f, turn), new(0.05f, 0.05f, -turn));
        }

        using (kit.At(0.3f, 0.6f, 20f, 0.15f))
        {
            kit.Egg(0f, 0f, 0f, 0.17f, 0.16f, 0.06f, yarn);
            kit.Egg(0f, 0f, 0.03f, 0.12f, 0.11f, 0.07f, kit.Shining(new Color(0.5f, 0.24f, 0.05f), 0.25f), 8);
            kit.Egg(-0.015f, -0.015f, 0.085f, 0.05f, 0.055f, 0.025f, yarn, 6);
            kit.Egg(0f, 0.085f, 0.03f, 0.17f, 0.075f, 0.1f, fur, 6);
        }
    }

    private static void AddHorse(RoomKit kit)
    {
        Look white = new(Surface.Smooth, 0.62f, 0.57f, 0.5f), red = new(Surface.Smooth, 0.5f, 0.08f, 0.05f);
        Look mane = new(Surface.Fur, 0.5f, 0.28f, 0.07f);
        foreach (float side in (ReadOnlySpan<float>)[-0.28f, 0.28f])
        {
            kit.Tube(
                red, 0.05f, 5, new Vector3(side, 0.35f, -1.1f), new Vector3(side, 0.08f, -0.5f),
                new Vector3(side, 0.05f, 0.4f), new Vector3(side, 0.4f, 1.15f));
            kit.Tube(white, 0.07f, 6, new Vector3(side * 0.7f, 0.85f, -0.45f), new Vector3(side, 0.1f, -0.6f));
            kit.Tube(white, 0.07f, 6, new Vector3(side * 0.7f, 0.85f, 0.45f), new Vector3(side, 0.1f, 0.7f));
            kit.Turned(side * 0.55f, 1.83f, 1.02f, Looks.Black, 6, ShapeKit.Ball(0.045f, 4));
        }

        kit.Tube(
            white, 0.27f, 9, new Vector3(0f, 1f, -0.62f), new Vector3(0f, 0.98f, 0f), new Vector3(0f, 1.05f, 0.6f));
        kit.Turned(0f, 0.98f, -0.6f, white, 9, ShapeKit.Ball(0.28f, 6));
        kit.Tube(
            white, 0.19f, 8, new Vector3(0f, 1f, 0.5f), new Vector3(0f, 1.4f, 0.75f), new Vector3(0f, 1.85f, 0.85f));
        kit.Tube(
            white, 0.14f, 8, new Vector3(0f, 1.88f, 0.75f), new Vector3(0f, 1.8f, 1.05f), new Vector3(0f, 1.6f, 1.3f));
        kit.Turned(0f, 1.58f, 1.3f, red, 8, ShapeKit.Ball(0.14f, 5));
        for (int i = 0; i < 6; i++)
            kit.Box(0f, 1.25f + i * 0.13f, 0.5f + i * 0.05f, 0.07f, 0.2f, 0.2f, mane, 0.02f);

        kit.Tube(
            mane, 0.07f, 5, new Vector3(0f, 1.1f, -0.85f), new Vector3(0f, 1.15f, -1.1f),
            new Vector3(0f, 0.6f, -1.25f));
        kit.Box(0f, 1.26f, 0f, 0.4f, 0.1f, 0.5f, red, 0.04f);
        kit.Mesh.Grid(12, 12, static (u, v) =>
        {
            // Dressed for a tournament, down to the rockers.
            float across = u * 2f - 1f, hang = MathF.Max(MathF.Abs(across) - 0.35f, 0f) / 0.65f;
            (float sin, float cos) = MathF.SinCos(Math.Clamp(across / 0.35f, -1f, 1f) * MathF.PI / 2f);
            float fold = 0.03f * MathF.Sin(v * 17f), point = MathF.Abs(v * 6f % 2f - 1f);
            return new Vector3((0.31f + (0.05f + fold) * hang) * sin, 1f + 0.3f * cos - (0.74f + 0.14f * point) * hang, 0.62f - 1.2f * v);
        }, new Look(Surface.Stars, 0.9f, 0.3f, 0.2f), isThin: true);
        kit.Solid(0f, 0f, -0.08f, 0.6f, 1.3f, 2.3f);
        kit.Solid(0f, 0f, 1f, 0.4f, 2f, 0.85f);
    }
}
