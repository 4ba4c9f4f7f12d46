namespace Morvane.Content;

/// <summary>What the loose props look like. Small ones are broken: whole they would be taken for loot.</summary>
internal static class PropDrawings
{
    private static readonly Look cardboard = new(Surface.Smooth, 0.62f, 0.46f, 0.28f);
    private static readonly Look clay = new(Surface.Smooth, 0.66f, 0.3f, 0.17f);
    private static readonly Look leaf = new(Surface.Fabric, 0.2f, 0.42f, 0.14f);

    /// <summary>Its neck is off.</summary>
    public static void Bottle(PropKit kit)
    {
        var glass = new Look(Surface.Smooth, 0.09f, 0.1f, 0.06f);
        kit.Turned(0f, 0f, 0f, glass, 10, (0.03f, 0.006f), (0.047f, 0f), (0.049f, 0.02f), (0.049f, 0.15f));
        AddShards(kit, glass, radius: 0.049f, height: 0.15f, length: 0.1f);
    }

    /// <summary>Only its bottom is left, with dregs.</summary>
    public static void Flask(PropKit kit)
    {
        kit.Turned(0f, 0f, 0f, new Look(Surface.Smooth, 0.2f, 0.22f, 0.16f), 12, (0.1f, 0f), (0.098f, 0.02f), (0.062f, 0.11f));
        AddShards(kit, new Look(Surface.Smooth, 0.34f, 0.36f, 0.33f), radius: 0.062f, height: 0.11f, length: 0.12f);
    }

    public static void TinCan(PropKit kit)
    {
        kit.Turned(
            0f, 0f, 0f, Looks.Steel, 10, (0f, 0.004f), (0.04f, 0.004f), (0.045f, 0f), (0.045f, 0.006f), (0.043f, 0.01f),
            (0.043f, 0.11f), (0.045f, 0.114f), (0.045f, 0.12f), (0.04f, 0.116f), (0f, 0.116f));
        kit.Turned(0f, 0.014f, 0f, new Look(Surface.Smooth, 0.75f, 0.16f, 0.1f), 10, (0.0436f, 0f), (0.0436f, 0.092f));
        kit.Turned(0f, 0.04f, 0f, Looks.Paper, 10, (0.044f, 0f), (0.044f, 0.03f));
    }

    /// <summary>Torn out of its covers, and damp.</summary>
    public static void Book(PropKit kit)
    {
        for (int i = 0; i < 6; i++)
        {
            Look paper = Looks.Paper.Shade(kit.Range(0.4f, 0.65f));
            using (kit.At(kit.Range(-0.008f, 0.008f), kit.Range(-0.012f, 0.012f), kit.Range(-5f, 5f), i * 0.008f))
                kit.Box(0f, 0f, 0f, kit.Range(0.13f, 0.155f), 0.0075f, kit.Range(0.19f, 0.235f), paper, 0f);
        }
    }

    /// <summary>Burst: its stuffing hangs out.</summary>
    public static void Cushion(PropKit kit)
    {
        var sacking = new Look(Surface.Fabric, 0.3f, 0.25f, 0.19f);
        kit.Mesh.Grid(16, 8, (u, v) =>
        {
            (float sin, float cos) = MathF.SinCos(-u * MathF.Tau);
            float ring = MathF.Max(MathF.Sin(v * MathF.PI), 0f); // at its end a hair below
            float square = 0.21f / MathF.Max(MathF.Abs(sin), MathF.Abs(cos));
            float reach = float.Lerp(0.21f, square, 0.75f) * MathF.Pow(ring, 0.35f);
            float rise = 0.07f - 0.07f * MathF.Cos(v * MathF.PI) * (1f - 0.35f * ring);
            return new Vector3(reach * cos, rise, reach * sin);
        }, sacking);
        kit.Heap(0.05f, 0.02f, 0.11f, 0.05f, 0.045f, new Look(Surface.Fabric, 0.6f, 0.56f, 0.48f), y: 0.12f);
    }

    public static void FlowerPot(PropKit kit)
    {
        kit.Turned(
            0f, 0f, 0f, clay, 10, (0f, 0.004f), (0.07f, 0f), (0.1f, 0.13f), (0.112f, 0.13f), (0.116f, 0.17f), (0.1f, 0.17f),
            (0.094f, 0.14f));
        kit.Turned(0f, 0.14f, 0f, new Look(Surface.Carpet, 0.2f, 0.13f, 0.08f), 8, (0.096f, 0f), (0f, 0.015f));
        for (int i = 0; i < 7; i++)
        {
            float angle = i * 2.4f;
            (float sin, float cos) = MathF.SinCos(angle);
            float reach = kit.Range(0.05f, 0.11f);
            kit.Tube(
                leaf.Shade(kit.Range(0.7f, 1.2f)), 0.008f, 4, new Vector3(0.02f * cos, 0.14f, 0.02f * sin),
                new Vector3(reach * 0.6f * cos, kit.Range(0.2f, 0.24f), reach * 0.6f * sin),
                new Vector3(reach * cos, kit.Range(0.17f, 0.25f), reach * sin));
        }
    }

    /// <summary>Somebody stepped on it: a piece is missing.</summary>
    public static void Plate(PropKit kit)
    {
        const float Left = 0.7f;
        var ware = new Look(Surface.Smooth, 0.42f, 0.4f, 0.35f);
        kit.Mesh.Grid(12, 3, (u, v) =>
        {
            (float sin, float cos) = MathF.SinCos(-u * Left * MathF.Tau);
            return new Vector3(0.124f * v * cos, 0.004f + 0.024f * MathF.Pow(v, 3f), 0.124f * v * sin);
        }, ware, isThin: true);
    }

    /// <summary>Rusty: what shines is taken for loot.</summary>
    public static void Bucket(PropKit kit)
    {
        kit.Turned(
            0f, 0f, 0f, Looks.Rusty.Shade(0.6f), 12, (0f, 0.01f), (0.1f, 0.01f), (0.1f, 0f), (0.108f, 0f), (0.143f, 0.28f), (0.15f, 0.285f),
            (0.15f, 0.297f), (0.14f, 0.29f), (0.104f, 0.02f), (0f, 0.02f));
        kit.Tube(
            Looks.Iron, 0.005f, 5, new Vector3(-0.148f, 0.27f, 0f), new Vector3(-0.1f, 0.2f, 0.13f), new Vector3(0f, 0.17f, 0.165f),
            new Vector3(0.1f, 0.2f, 0.13f), new Vector3(0.148f, 0.27f, 0f));
    }

    /// <summary>Sooty and cold: what shines is taken for loot.</summary>
    public static void Lantern(PropKit kit)
    {
        kit.Turned(0f, 0f, 0f, Looks.Iron, 10, (0f, 0f), (0.085f, 0f), (0.088f, 0.03f), (0.06f, 0.055f), (0f, 0.055f));
        kit.Turned(
            0f, 0.055f, 0f, new Look(Surface.Smooth, 0.07f, 0.065f, 0.06f), 10, (0.055f, 0f), (0.072f, 0.05f),
            (0.072f, 0.09f), (0.05f, 0.14f));
        kit.Turned(0f, 0.19f, 0f, Looks.Iron, 10, (0.06f, 0f), (0.07f, 0.012f), (0.045f, 0.045f), (0.03f, 0.065f), (0f, 0.07f));
        foreach (float side in (ReadOnlySpan<float>)[-1f, 1f])
            kit.Box(side * 0.082f, 0.02f, 0f, 0.01f, 0.2f, 0.014f, Looks.Iron, 0f);

        kit.Tube(
            Looks.Iron, 0.005f, 5, new Vector3(-0.082f, 0.21f, 0f), new Vector3(-0.06f, 0.3f, 0f), new Vector3(0f, 0.335f, 0f),
            new Vector3(0.06f, 0.3f, 0f), new Vector3(0.082f, 0.21f, 0f));
    }

    public static void Barrel(PropKit kit)
    {
        kit.Turned(
            0f, 0f, 0f, Looks.Oak.Shade(0.7f), 14, (0f, 0.03f), (0.21f, 0.03f), (0.22f, 0f), (0.255f, 0.22f), (0.265f, 0.4f),
            (0.255f, 0.58f), (0.22f, 0.8f), (0.205f, 0.77f), (0f, 0.77f));
        foreach (
            (float y, float radius) in (ReadOnlySpan<(float, float)>)[(0.06f, 0.233f), (0.24f, 0.26f), (0.52f, 0.262f), (0.7f, 0.238f)])
        {
            kit.Turned(0f, y, 0f, Looks.Rusty.Shade(0.6f), 14, (radius, 0f), (radius + 0.003f, 0.02f), (radius, 0.04f));
        }
    }

    public static void CardboardBox(PropKit kit)
    {
        kit.Box(0f, 0f, 0f, 0.5f, 0.395f, 0.4f, cardboard, 0.006f);
        kit.Box(0f, 0.395f, 0.1f, 0.5f, 0.005f, 0.196f, cardboard.Shade(1.1f), 0f);
        kit.Box(0f, 0.395f, -0.1f, 0.5f, 0.005f, 0.196f, cardboard.Shade(1.05f), 0f);
        kit.Box(0f, 0.397f, 0f, 0.502f, 0.005f, 0.05f, new Look(Surface.Smooth, 0.75f, 0.62f, 0.4f), 0f);
        kit.Picture(Motif.Danger, -0.12f, 0.22f, 0.202f, 0.12f, 0.12f);
    }

    public static void Crate(PropKit kit)
    {
        const float Edge = 0.6f, Board = 0.147f; // flush, for gaps and edges would be dashes from afar
        kit.Box(0f, 0.02f, 0f, Edge - 0.05f, Edge - 0.04f, Edge - 0.05f, Looks.Pine.Shade(0.45f), 0f);
        for (int i = 0; i < 4; i++)
        {
            float at = (i - 1.5f) * Board;
            foreach (float side in (ReadOnlySpan<float>)[-1f, 1f])
            {
                kit.Box(side * 0.282f, 0.3f + at - Board / 2f, 0f, 0.02f, Board, 0.56f, Looks.Pine.Shade(kit.Range(0.5f, 0.9f)), 0f);
                kit.Box(0f, 0.3f + at - Board / 2f, side * 0.282f, 0.56f, Board, 0.02f, Looks.Pine.Shade(kit.Range(0.5f, 0.9f)), 0f);
            }

            kit.Box(at, 0.575f, 0f, Board, 0.02f, 0.56f, Looks.Pine.Shade(kit.Range(0.5f, 0.9f)), 0f);
        }

        foreach (float x in (ReadOnlySpan<float>)[-0.27f, 0.27f])
        {
            foreach (float z in (ReadOnlySpan<float>)[-0.27f, 0.27f])
                kit.Box(x, 0f, z, 0.06f, Edge, 0.06f, Looks.Pine.Shade(0.75f), 0.006f);
        }
    }

    /// <summary>Of pressed card, tied up with string. Leather and brass would promise a price.</summary>
    public static void Suitcase(PropKit kit)
    {
        Look card = cardboard.Shade(0.55f), twine = Looks.Paper.Shade(0.5f);
        kit.Box(0f, 0f, 0f, 0.6f, 0.38f, 0.2f, card, 0.03f);
        kit.Box(0f, 0f, 0f, 0.606f, 0.384f, 0.012f, card.Shade(0.5f), 0.003f);
        kit.Box(-0.12f, -0.001f, 0f, 0.014f, 0.386f, 0.208f, twine, 0f);
        kit.Box(0.16f, -0.001f, 0f, 0.014f, 0.386f, 0.208f, twine, 0f);
        kit.Box(0f, 0.18f, 0f, 0.608f, 0.014f, 0.208f, twine, 0f);
        kit.Tube(
            twine, 0.011f, 6, new Vector3(-0.07f, 0.375f, 0f), new Vector3(-0.06f, 0.41f, 0f),
            new Vector3(0.06f, 0.41f, 0f), new Vector3(0.07f, 0.375f, 0f));
    }

    public static void Radio(PropKit kit)
    {
        kit.Box(0f, 0f, 0f, 0.36f, 0.23f, 0.15f, Looks.Mahogany, 0.02f);
        kit.Box(-0.07f, 0.03f, 0.072f, 0.18f, 0.17f, 0.01f, new Look(Surface.Fabric, 0.7f, 0.6f, 0.42f), 0.004f);
        for (int i = 0; i < 5; i++)
            kit.Box(-0.07f, 0.05f + i * 0.03f, 0.079f, 0.18f, 0.006f, 0.006f, Looks.Brass, 0f);

        kit.Box(0.1f, 0.13f, 0.073f, 0.11f, 0.06f, 0.008f, new Look(Surface.Smooth, new Color(1f, 0.75f, 0.35f), 0.5f), 0.003f);
        foreach (float x in (ReadOnlySpan<float>)[0.07f, 0.13f])
        {
            using (kit.At(x, 0.075f, y: 0.065f, lean: 90f))
                kit.Turned(0f, 0f, 0f, Looks.Black, 8, (0.02f, 0f), (0.018f, 0.02f), (0f, 0.02f));
        }
    }

    public static void Toolbox(PropKit kit)
    {
        var red = new Look(Surface.Rust, 0.85f, 0.22f, 0.16f);
        kit.Box(0f, 0f, 0f, 0.44f, 0.13f, 0.21f, red, 0.01f);
        kit.Box(0f, 0.13f, 0f, 0.444f, 0.05f, 0.214f, red.Shade(0.85f), 0.015f);
        kit.Tube(
            Looks.Steel, 0.009f, 6, new Vector3(-0.1f, 0.175f, 0f), new Vector3(-0.09f, 0.215f, 0f), new Vector3(0.09f, 0.215f, 0f),
            new Vector3(0.1f, 0.175f, 0f));
        foreach (float x in (ReadOnlySpan<float>)[-0.14f, 0.14f])
            kit.Box(x, 0.1f, 0.107f, 0.035f, 0.055f, 0.012f, Looks.Steel, 0.003f);
    }

    public static void Canister(PropKit kit)
    {
        var paint = new Look(Surface.Metal, 0.7f, 0.1f, 0.07f);
        kit.Box(0f, 0f, 0f, 0.32f, 0.37f, 0.17f, paint, 0.025f);
        foreach (float side in (ReadOnlySpan<float>)[-1f, 1f])
        {
            using (kit.At(0f, side * 0.083f, y: 0.185f, roll: 45f))
                kit.Box(0f, -0.13f, 0f, 0.035f, 0.26f, 0.012f, paint.Shade(0.7f), 0.004f);

            using (kit.At(0f, side * 0.083f, y: 0.185f, roll: -45f))
                kit.Box(0f, -0.13f, 0f, 0.035f, 0.26f, 0.012f, paint.Shade(0.7f), 0.004f);
        }

        foreach (float z in (ReadOnlySpan<float>)[-0.035f, 0f, 0.035f])
        {
            kit.Tube(
                paint.Shade(0.8f), 0.009f, 5, new Vector3(-0.08f, 0.365f, z), new Vector3(-0.07f, 0.42f, z),
                new Vector3(0.06f, 0.42f, z), new Vector3(0.07f, 0.365f, z));
        }

        kit.Turned(0.12f, 0.36f, 0f, Looks.Iron, 8, (0.03f, 0f), (0.03f, 0.05f), (0.034f, 0.055f), (0.034f, 0.08f), (0f, 0.08f));
    }

    public static void Chair(PropKit kit)
    {
        Look wood = Looks.Mahogany;
        kit.Box(0f, 0.42f, 0f, 0.44f, 0.045f, 0.44f, wood, 0.012f);
        kit.Box(0f, 0.462f, 0.005f, 0.38f, 0.02f, 0.36f, new Look(Surface.Fabric, 0.3f, 0.34f, 0.2f), 0.01f);
        foreach (float x in (ReadOnlySpan<float>)[-0.19f, 0.19f])
        {
            kit.Turned(x, 0f, 0.19f, wood, 6, (0.016f, 0f), (0.026f, 0.12f), (0.018f, 0.2f), (0.028f, 0.42f));
            kit.Box(x, 0f, -0.2f, 0.04f, 0.94f, 0.04f, wood, 0.008f);
            kit.Box(x * 0.4f, 0.55f, -0.2f, 0.03f, 0.26f, 0.016f, wood.Shade(0.85f), 0f);
        }

        kit.Box(0f, 0.8f, -0.2f, 0.36f, 0.14f, 0.028f, wood, 0.01f);
        kit.Box(0f, 0.52f, -0.2f, 0.36f, 0.04f, 0.024f, wood, 0.006f);
        kit.Box(0f, 0.16f, 0f, 0.02f, 0.025f, 0.38f, wood.Shade(0.8f), 0f);
    }

    public static void Stool(PropKit kit)
    {
        kit.Turned(0f, 0.43f, 0f, Looks.Oak, 14, (0f, 0f), (0.17f, 0f), (0.18f, 0.025f), (0.17f, 0.05f), (0f, 0.046f));
        foreach ((float x, float z) in (ReadOnlySpan<(float, float)>)[(-0.13f, -0.13f), (-0.13f, 0.13f), (0.13f, -0.13f), (0.13f, 0.13f)])
        {
            kit.Tube(Looks.Oak.Shade(0.8f), 0.018f, 6, new Vector3(x, 0f, z), new Vector3(x * 0.8f, 0.44f, z * 0.8f));
            kit.Tube(Looks.Oak.Shade(0.6f), 0.01f, 5, new Vector3(x * 0.93f, 0.15f, z * 0.93f), new Vector3(-x * 0.93f, 0.15f, z * 0.93f));
        }
    }

    public static void Table(PropKit kit)
    {
        Look wood = Looks.Oak;
        kit.Box(0f, 0.73f, 0f, 1.4f, 0.05f, 0.8f, wood, 0.012f);
        kit.Box(0f, 0.63f, 0f, 1.24f, 0.1f, 0.64f, wood.Shade(0.8f), 0.006f);
        foreach (float x in (ReadOnlySpan<float>)[-0.62f, 0.62f])
        {
            foreach (float z in (ReadOnlySpan<float>)[-0.32f, 0.32f])
            {
                kit.Turned(
                    x, 0f, z, wood, 7, (0.025f, 0f), (0.035f, 0.04f), (0.024f, 0.1f), (0.04f, 0.35f), (0.03f, 0.5f), (0.045f, 0.56f),
                    (0.045f, 0.72f));
            }
        }

        kit.Box(0f, 0.66f, 0.325f, 0.4f, 0.07f, 0.014f, wood.Shade(1.1f), 0.004f);
        using (kit.At(0f, 0.335f, y: 0.69f))
            kit.Turned(0f, 0f, 0f, Looks.Brass, 6, ShapeKit.Ball(0.014f, 4));
    }

    public static void DeskLamp(PropKit kit)
    {
        kit.Turned(0f, 0f, 0f, Looks.Brass, 12, (0f, 0f), (0.09f, 0f), (0.09f, 0.012f), (0.03f, 0.03f), (0.012f, 0.05f), (0.012f, 0.27f));
        var shade = new Look(Surface.Smooth, new Color(0.08f, 0.36f, 0.2f), 0.12f, 0.6f);
        kit.Turned(0f, 0.25f, 0f, shade, 14, (0.13f, 0f), (0.13f, 0.012f), (0.11f, 0.08f), (0.05f, 0.14f), (0f, 0.155f));
        kit.Turned(0f, 0.25f, 0f, Looks.White, 14, (0.105f, 0.075f), (0.126f, 0.002f));
        kit.Turned(0f, 0.4f, 0f, Looks.Brass, 6, ShapeKit.Ball(0.014f, 4));
        kit.Tube(Looks.Brass, 0.002f, 3, new Vector3(0.05f, 0.25f, 0.03f), new Vector3(0.05f, 0.18f, 0.03f));
    }

    public static void Cabinet(PropKit kit)
    {
        Look wood = Looks.Mahogany;
        kit.Box(0f, 0.06f, 0f, 0.98f, 1.8f, 0.42f, wood.Shade(0.8f), 0.008f);
        kit.Box(0f, 0f, 0f, 1f, 0.08f, 0.45f, wood, 0.01f);
        kit.Box(0f, 1.84f, 0f, 1f, 0.06f, 0.45f, wood, 0.015f);
        foreach (float x in (ReadOnlySpan<float>)[-0.235f, 0.235f])
        {
            kit.Box(x, 0.1f, 0.212f, 0.45f, 1.12f, 0.02f, wood, 0.006f);
            kit.Box(x, 0.2f, 0.224f, 0.32f, 0.9f, 0.008f, wood.Shade(0.85f), 0.006f);
            kit.Box(x, 1.25f, 0.212f, 0.45f, 0.26f, 0.02f, wood, 0.006f);
            kit.Box(x, 1.54f, 0.212f, 0.45f, 0.26f, 0.02f, wood, 0.006f);
        }

        kit.NailShut(0.96f, 1.9f, 0.245f);
    }

    /// <summary>What still stands of a broken neck.</summary>
    private static void AddShards(PropKit kit, Look glass, float radius, float height, float length) =>
        kit.Mesh.Grid(12, 1, (u, v) =>
        {
            (float sin, float cos) = MathF.SinCos(-u * MathF.Tau);
            float tooth = (int)MathF.Round(u * 12f) % 2 * (0.55f + 0.45f * MathF.Sin(u * 11f));
            return new Vector3(radius * (1f - 0.25f * v) * cos, height + length * v * tooth, radius * (1f - 0.25f * v) * sin);
        }, glass, isThin: true);
}
