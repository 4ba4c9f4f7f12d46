namespace Morvane.Content;

internal sealed partial class Footstool
{
    /// <summary>A padded stool whose seam is a mouth full of upholstery nails.</summary>
    public static readonly FigureShape Shape = new("Footstool", Build);

    private const float HalfWidth = 0.33f;
    private const float HalfLength = 0.43f;

    /// <summary>Where the two halves of the cushion meet.</summary>
    private const float Seam = 0.5f;

    private static readonly FigurePaint velvet = FigurePaint.Of("430a10", Surface.Padding, 0.3f);
    private static readonly FigurePaint wood = FigurePaint.Of("4a2a18", Surface.Wood, 0.5f);
    private static readonly FigurePaint brass = FigurePaint.Of("7d5a22", Surface.Smooth, 0.6f);
    private static readonly FigurePaint nail = FigurePaint.Of("e9dcb4", Surface.Smooth, 0.8f, glow: 0.08f);
    private static readonly FigurePaint throat = FigurePaint.Of("170305", Surface.Fabric, 0.5f);
    private static readonly FigurePaint braid = FigurePaint.Of("8a6a30", Surface.Fabric, 0.3f);
    private static readonly FigurePaint thread = FigurePaint.Of("d8c49a", Surface.Fabric);
    private static readonly FigurePaint horn = FigurePaint.Of("0c0705", Surface.Smooth, 0.1f);
    private static readonly FigurePaint ember = FigurePaint.Of("ff8a2a", glow: 1f);

    private static void Build(FigureKit kit)
    {
        kit.Dirt = 0.6f;
        kit.Bone("body", "", 0f, 0.3f, 0f);
        Legs(kit);
        Lower(kit);
        Upper(kit);
        Teeth(kit);
        Button(kit, "R", 0.155f, 0.1f, 0.1f);
        Button(kit, "L", -0.14f, 0.06f, 0.075f);
        Tassel(kit);
    }

    private static void Legs(FigureKit kit)
    {
        foreach ((string name, float x, float z) in Feet)
        {
            kit.Bone("leg" + name, "body", x, 0.3f, z);
            kit.Paint = wood;
            kit.Lathe(
                new Vector3(x, 0f, z), Vector3.UnitY, 9,
                [(0f, 0f), (0f, 0.03f), (0.03f, 0.045f), (0.07f, 0.025f), (0.13f, 0.03f), (0.19f, 0.058f), (0.24f, 0.035f), (0.3f, 0.05f)]);
            kit.Paint = brass;
            kit.Lathe(new Vector3(x, 0f, z), Vector3.UnitY, 7, [(0f, 0.048f), (0.035f, 0.05f), (0.045f, 0.03f)]);
        }
    }

    private static void Lower(FigureKit kit)
    {
        kit.Begin(0.045f);
        kit.On("body");
        kit.Blend = 0.02f;
        kit.Paint = wood;
        kit.Box(0f, 0.315f, 0f, HalfWidth - 0.02f, 0.045f, HalfLength - 0.02f, 0.03f);
        kit.Paint = velvet;
        kit.Box(0f, 0.43f, 0f, HalfWidth, 0.09f, HalfLength, 0.07f);
        kit.Blend = 0.012f;
        kit.Paint = throat;
        kit.Ball(0f, Seam + 0.03f, 0.07f, HalfWidth - 0.07f, 0.13f, HalfLength - 0.1f, cut: true);
        kit.Box(0f, Seam + 0.2f, 0f, 1f, 0.2f, 1f, 0.01f, cut: true);
        kit.Paint = braid;
        Trim(kit, 0.365f);
        Trim(kit, Seam - 0.015f);
    }

    private static void Upper(FigureKit kit)
    {
        kit.Begin(0.045f);
        kit.Bone("lid", "body", 0f, Seam, -HalfLength + 0.05f);
        kit.Blend = 0.03f;
        kit.Paint = velvet;
        kit.Box(0f, Seam + 0.06f, 0f, HalfWidth + 0.01f, 0.12f, HalfLength + 0.01f, 0.1f);
        kit.Ball(0f, Seam + 0.14f, 0f, HalfWidth - 0.05f, 0.1f, HalfLength - 0.06f);
        kit.Blend = 0.05f;
        kit.Ball(0f, Seam + 0.28f, -0.14f, 0.05f, 0.06f, 0.05f, cut: true); // where a button has been torn off
        kit.Blend = 0.012f;
        kit.Paint = throat;
        kit.Box(0f, Seam - 0.2f, 0f, 1f, 0.2f, 1f, 0.01f, cut: true);
        kit.Ball(0f, Seam, 0.07f, HalfWidth - 0.07f, 0.09f, HalfLength - 0.1f, cut: true);
        kit.Paint = braid;
        Trim(kit, Seam + 0.02f);
    }

    /// <summary>A braid around the cushion.</summary>
    private static void Trim(FigureKit kit, float height)
    {
        const int Steps = 20;
        Span<Vector3> points = stackalloc Vector3[Steps + 1];
        Span<float> radii = stackalloc float[Steps + 1];
        radii.Fill(0.013f);
        for (int i = 0; i <= Steps; i++)
            points[i] = Edge(i / (float)Steps, 0f) with { Y = height };

        kit.Tube(points, radii, 4);
    }

    /// <summary>Upholstery nails stand around the front of the mouth in two rows, none as long as the next.</summary>
    private static void Teeth(FigureKit kit)
    {
        const int Count = 17;
        kit.Paint = nail;
        for (int i = 0; i < Count; i++)
        {
            float around = float.Lerp(-0.36f, 0.36f, i / (Count - 1f));
            bool isUpper = i % 2 == 0;
            float length = 0.12f + (0.07f * MathF.Sin(i * 2.4f)) + (isUpper ? 0.03f : 0f);
            kit.On(isUpper ? "lid" : "body");
            Vector3 root = Edge(around, 0.05f) with { Y = isUpper ? Seam + 0.015f : Seam - 0.02f };
            kit.Lathe(
                root, isUpper ? -Vector3.UnitY : Vector3.UnitY, 5,
                [(0f, 0.03f), (0.012f, 0.03f), (0.016f, 0.017f), (length * 0.5f, 0.012f), (length, 0f)]);
        }
    }

    /// <summary>A place on the rounded edge; 0 is the middle of the front, 0.5 that of the back.</summary>
    private static Vector3 Edge(float around, float inside)
    {
        (float sin, float cos) = MathF.SinCos(around * MathF.Tau);
        return new Vector3(
            MathF.CopySign(MathF.Pow(MathF.Abs(sin), 0.45f), sin) * (HalfWidth - inside), 0f,
            MathF.CopySign(MathF.Pow(MathF.Abs(cos), 0.45f), cos) * (HalfLength - inside));
    }

    /// <summary>An eye: a brass button on its thread. Asleep it lies in the cushion like any other.</summary>
    private static void Button(FigureKit kit, string name, float x, float z, float radius)
    {
        float y = Seam + 0.23f;
        kit.Bone("eye" + name, "lid", x, y, z);
        kit.Paint = brass;
        kit.Lathe(
            new Vector3(x, y - 0.01f, z), Vector3.UnitY, 20,
            [(0f, 0f), (0f, radius * 0.9f), (0.015f, radius), (0.03f, radius * 0.88f), (0.024f, radius * 0.74f)]);
        kit.Paint = horn;
        kit.Lathe(new Vector3(x, y + 0.014f, z), Vector3.UnitY, 20, [(0f, radius * 0.76f), (-0.004f, radius * 0.4f), (-0.002f, 0f)]);
        kit.Paint = thread;
        kit.Tube([new(x, y, z), new(x, y - 0.16f, z - 0.01f), new(x, y - 0.32f, z)], [0.009f, 0.007f, 0.009f], 4);
        kit.Paint = ember;
        foreach (float aside in (ReadOnlySpan<float>)[-0.3f, 0.3f])
        {
            kit.Lathe(
                new Vector3(x + (aside * radius), y + 0.012f, z), Vector3.UnitY, 8,
                [(0f, radius * 0.2f), (0.005f, radius * 0.13f), (0.006f, 0f)]);
        }
    }

    private static void Tassel(FigureKit kit)
    {
        kit.Paint = braid;
        kit.Begin(0.03f);
        kit.Thread(
            "tassel", 3, static along => new Vector3(0f, 0.44f - (0.2f * along), -HalfLength - 0.02f - (0.08f * along)),
            static along => 0.014f + (0.03f * along * along), "body");
    }
}
