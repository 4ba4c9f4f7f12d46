namespace Morvane.Content;

/// <summary>Coats, and who may have worn them.</summary>
public static partial class Closet
{
    private static readonly Look broadcloth = new(Surface.Fabric, 0.17f, 0.16f, 0.2f);
    private static readonly Look lining = new(Surface.Fabric, 0.44f, 0.06f, 0.05f);
    private static readonly Look glove = new(Surface.Smooth, new Color(0.3f, 0.2f, 0.11f), Gloss: -0.55f);

    /// <summary>It no longer closes over whoever is in it. Its gloves are still in the sleeves.</summary>
    private static void AddGreatCoat(RoomKit kit)
    {
        foreach (float side in (ReadOnlySpan<float>)[-1f, 1f])
        {
            kit.Hangings(side * 1.26f, 0f, -0.05f, 0.2f, 2.8f, 0.9f);
            kit.Post(side * 1.14f, 0.5f, 0.85f, 0.5f, 1.6f, 0.5f);
        }

        kit.Hangings(0f, 0f, 0.16f, 2.3f, 2.9f, 1.9f); // nobody presses his nose against the belly
        Transform hat = null!, left = null!, right = null!;
        Transform coat = kit.Moving("Coat", 0f, 0f, -0.3f, part =>
        {
            AddCoat(part);
            hat = part.Moving("Hat", 0f, 3.05f, 0.28f, AddHat);
            left = part.Moving("Sleeve", -0.9f, 2.55f, 0f, static sleeve => AddSleeve(sleeve, -1f));
            right = part.Moving("Sleeve", 0.9f, 2.55f, 0f, static sleeve => AddSleeve(sleeve, 1f));
        });
        TurningHead.Add(
            hat, new Vector2(34f, 60f), "PlayerAvatar/slideSound", "GreatSleeper/soundRoll", new(coat, new Vector3(14f, 0f, 0f), 20f),
            new(left, new Vector3(-24f, 0f, 25f)), new(right, new Vector3(-24f, 0f, -25f)));
        kit.Lamp(0f, 1.9f, 2f, new Color(1f, 0.5f, 0.25f), 3.6f, 7f, Flicker.Candle);
        kit.Turned(
            0f, 0f, 0.1f, new Look(Surface.Carpet, 0.4f, 0.3f, 0.16f), 14, (1f, 0f), (1f, 0.015f), (0f, 0.016f));
        kit.Loot(ValuableVolume.Type.Tiny, 0.3f, 0f, 1.25f);
    }

    private static void AddCoat(RoomKit kit)
    {
        AddCloth(kit);
        AddWaistcoat(kit);
        kit.Tube(
            new Look(Surface.Fur, 0.34f, 0.24f, 0.15f), 0.13f, 7, new Vector3(0.62f, 2.3f, 0.62f),
            new Vector3(0.42f, 2.86f, 0.36f), new Vector3(0f, 3f, -0.2f), new Vector3(-0.42f, 2.86f, 0.36f),
            new Vector3(-0.62f, 2.3f, 0.62f));
        kit.Box(0f, 1.75f, 0.9f, 1f, 0.34f, 0.03f, Looks.Paper.Shade(0.6f), 0.01f);
        kit.Text("XXXXXL", 0f, 1.92f, 0.93f, 0.27f, new Color(0.1f, 0.02f, 0.02f), board: 1f);
    }

    private static void AddCloth(RoomKit kit) =>
        kit.Mesh.Grid(28, 8, static (u, v) =>
        {
            float gap = GapAt(v), turn = gap + (1f - u) * (MathF.Tau - 2f * gap);
            return OnCoat(turn, v, 1f + 0.05f * (1f - v) * MathF.Sin(turn * 11f));
        }, broadcloth);

    /// <summary>It bulges out between the edges of the coat, with a row of buttons that have held so far.</summary>
    private static void AddWaistcoat(RoomKit kit)
    {
        kit.Mesh.Grid(12, 10, static (u, v) => OnBelly((0.5f - u) * 2f, v), lining);
        for (int i = 0; i < 5; i++)
        {
            Vector3 at = OnBelly(0f, 0.08f + i * 0.09f);
            kit.Egg(at.X, at.Y, at.Z, 0.06f, 0.06f, 0.03f, Looks.Black, 7);
        }
    }

    /// <summary>From one edge of the coat at -1 to the other at 1.</summary>
    private static Vector3 OnBelly(float across, float v)
    {
        Vector3 at = OnCoat(across * (GapAt(v) + 0.12f), v, 0.97f);
        return at + Vector3.UnitZ * (0.13f * MathF.Sin(MathF.Min(v * 1.2f, 1f) * MathF.PI) * (1f - across * across));
    }

    /// <summary>How far the coat stands open: the angle from its middle to an edge.</summary>
    private static float GapAt(float v) => 0.8f - 0.45f * v;

    private static Vector3 OnCoat(float turn, float v, float size)
    {
        (float sin, float cos) = MathF.SinCos(MathF.PI / 2f + turn);
        float close = v > 0.8f ? 1f - (v - 0.8f) * 3.7f : 1f, reach = size * close * (1f - 0.12f * v);
        return new Vector3(1.4f * reach * cos, v > 0.8f ? 2.62f + (v - 0.8f) * 1.9f : 0.12f + v * 3.125f, 0.85f * reach * sin);
    }

    private static void AddSleeve(RoomKit kit, float side)
    {
        kit.Limb(
            broadcloth.Shade(1.15f), 9, new(side * 0.9f, 2.55f, 0f, 0.26f), new(side * 1.3f, 2.05f, 0.35f, 0.23f),
            new(side * 1.1f, 1.6f, 0.85f, 0.19f));
        using ShapeKit.FrameScope wrist = kit.At(side * 1.09f, 0.87f, side * -20f, 1.56f, lean: -28f);
        kit.Turned(0f, -0.12f, 0f, lining.Shade(0.6f), 9, (0f, 0.03f), (0.22f, 0f), (0.205f, 0.18f));
        AddGlove(kit, side);
    }

    /// <summary>It hangs from the present place with its back to z. Its fingers aren't slack.</summary>
    private static void AddGlove(RoomKit kit, float side)
    {
        kit.Limb(glove, 8, new(0f, -0.1f, 0f, 0.11f, 0.09f), new(0f, -0.26f, 0f, 0.15f, 0.075f), new(0f, -0.42f, 0f, 0.175f, 0.06f));
        for (int i = 0; i < 4; i++)
        {
            float x = side * (i - 1.5f) * 0.086f, length = 0.34f - MathF.Abs(i - 1.2f) * 0.05f, curl = 0.05f + i * 0.035f;
            kit.Limb(
                glove, 6, new(x, -0.41f, 0.005f, 0.05f), new(x * 1.2f, -0.43f - length * 0.55f, 0.01f, 0.046f),
                new(x * 1.25f, -0.42f - length, -curl, 0.036f));
            if (i < 3)
                kit.Tube(glove.Shade(0.2f), 0.008f, 3, new((i - 1) * 0.04f, -0.21f, 0.079f), new((i - 1) * 0.075f, -0.39f, 0.062f));
        }

        kit.Limb(
            glove, 6, new(-side * 0.08f, -0.22f, -0.01f, 0.07f), new(-side * 0.21f, -0.34f, -0.03f, 0.052f),
            new(-side * 0.25f, -0.48f, -0.08f, 0.04f));
    }

    /// <summary>On the same hook. Two buttons below its brim catch the light.</summary>
    private static void AddHat(RoomKit kit)
    {
        using ShapeKit.FrameScope hat = kit.At(0f, 0.1f, y: 3.22f, lean: 7f, roll: 5f);
        kit.Turned(
            0f, 0f, 0f, Looks.Black.Shade(1.6f), 16, (0f, 0f), (0.5f, 0.02f), (0.52f, 0.05f), (0.3f, 0.06f), (0.28f, 0.3f),
            (0.33f, 0.56f), (0f, 0.57f));
        kit.Turned(0f, 0.07f, 0f, lining, 16, (0.305f, 0f), (0.298f, 0.09f));
        foreach (float side in (ReadOnlySpan<float>)[-0.13f, 0.13f])
            kit.Turned(side, -0.17f, 0.2f, new Look(Surface.Smooth, 1f, 0.8f, 0.4f) with { Glow = 0.7f }, 7, ShapeKit.Ball(0.045f, 4));
    }
}
