namespace Morvane.Content;

internal sealed partial class Footstool
{
    /// <summary>A padded stool whose seam is a mouth full of upholstery nails.</summary>
    public static readonly FigureShape Shape = new("Footstool", Build);

    private const float HalfWidth = 0.33f;
    private const float HalfLength = 0.43f;

    /// <summary>Of the cushion's corners: 1 is an ellipse, 0 a box.</summary>
    private const float Roundness = 0.45f;

    /// <summary>Where the legs begin.</summary>
    private const float Hip = 0.4f;

    /// <summary>Where the two halves of the cushion meet.</summary>
    private const float Seam = Hip + 0.2f;

    private static readonly FigurePaint velvet = FigurePaint.Of("2c0a0d", Surface.Padding, 0.35f);
    private static readonly FigurePaint wood = FigurePaint.Of("2a1a12", Surface.Wood, 0.5f);
    private static readonly FigurePaint iron = FigurePaint.Of("26282b", Surface.Smooth, 0.55f, wear: 0.4f);
    private static readonly FigurePaint brass = FigurePaint.Of("32240f", Surface.Smooth, 0.4f);
    private static readonly FigurePaint nail = FigurePaint.Of("d6c79a", Surface.Smooth, 0.7f, glow: 0.08f);
    private static readonly FigurePaint throat = FigurePaint.Of("060102", Surface.Fabric, 0.1f);
    private static readonly FigurePaint braid = FigurePaint.Of("46321a", Surface.Fabric, 0.3f);
    private static readonly FigurePaint thread = FigurePaint.Of("d8c49a", Surface.Fabric);
    private static readonly FigurePaint horn = FigurePaint.Of("040202", Surface.Smooth, 0f);
    private static readonly FigurePaint ember = FigurePaint.Of("ff8a2a", glow: 1f);

    private static void Build(FigureKit kit)
    {
        kit.Dirt = 0.6f;
        kit.Bone("body", "", 0f, Hip, 0f);
        Legs(kit);
        Lower(kit);
        Upper(kit);
        Ears(kit);
        Teeth(kit);
        Button(kit, "R", 0.155f, 0.1f, 0.1f);
        Button(kit, "L", -0.14f, 0.06f, 0.075f);
        Tassel(kit);
    }

    /// <summary>Wrought iron, bent like the legs of a beast that crouches, on claws.</summary>
    private static void Legs(FigureKit kit)
    {
        foreach ((string name, float x, float z) in Feet)
        {
            (float side, float end) = (MathF.Sign(x), MathF.Sign(z));
            kit.Bone("leg" + name, "body", x, Hip, z);
            kit.Paint = iron;
            var foot = new Vector3(x + (side * 0.13f), 0.035f, z + (end * 0.06f));
            kit.Tube(
                [
                    new(x - (side * 0.04f), Hip + 0.02f, z), new(x + (side * 0.1f), Hip + 0.07f, z + (end * 0.05f)),
                    new(x + (side * 0.19f), Hip - 0.04f, z + (end * 0.09f)), new(x + (side * 0.13f), 0.17f, z + (end * 0.02f)), foot,
                ],
                [0.06f, 0.058f, 0.048f, 0.025f, 0.036f], 7);
            for (int toe = -1; toe <= 1; toe++)
            {
                var way = new Vector3(toe * 0.055f, 0f, 0.075f);
                kit.Tube([foot, foot + way + new Vector3(0f, 0.015f, 0f), foot + (way * 1.9f) with { Y = -0.035f }], [0.028f, 0.02f, 0.002f], 5);
            }
        }
    }

    private static void Lower(FigureKit kit)
    {
        kit.Begin(0.045f);
        kit.On("body");
        kit.Blend = 0.02f;
        kit.Paint = wood;
        kit.Box(0f, Hip + 0.015f, 0f, HalfWidth - 0.02f, 0.045f, HalfLength - 0.02f, 0.03f);
        kit.Paint = velvet;
        kit.Box(0f, Hip + 0.13f, 0f, HalfWidth, 0.09f, HalfLength, 0.07f);
        kit.Blend = 0.012f;
        kit.Paint = throat;
        kit.Ball(0f, Seam + 0.03f, 0.07f, HalfWidth - 0.07f, 0.13f, HalfLength - 0.1f, cut: true);
        kit.Box(0f, Seam + 0.2f, 0f, 1f, 0.2f, 1f, 0.01f, cut: true);
        kit.Paint = braid;
        Trim(kit, Hip + 0.065f);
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
        kit.Paint = braid;
        Trim(kit, Seam + 0.02f);
    }

    /// <summary>Two corners of the cover that somebody pulled out. From afar they make a head of the cushion.</summary>
    private static void Ears(FigureKit kit)
    {
        kit.On("lid");
        kit.Paint = velvet;
        foreach (float side in (ReadOnlySpan<float>)[-1f, 1f])
        {
            float x = side * (HalfWidth - 0.09f);
            float length = side > 0f ? 1f : 0.7f; // one is torn
            kit.Tube(
                [
                    new(x, Seam + 0.12f, -0.06f), new(x + (side * 0.08f * length), Seam + 0.22f, -0.13f),
                    new(x + (side * 0.16f * length), Seam + 0.22f + (0.06f * length), -0.13f - (0.12f * length)),
                    new(x + (side * 0.2f * length), Seam + 0.22f + (0.08f * length), -0.13f - (0.26f * length)),
                ],
                [0.1f, 0.07f, 0.035f, 0.003f], 7);
        }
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

    /// <summary>
    /// Upholstery nails stand around the front of the mouth in two rows, none as long as the next. They overlap outside the
    /// cushion: shut, it grins.
    /// </summary>
    private static void Teeth(FigureKit kit)
    {
        const int Count = 21;
        kit.Paint = nail;
        for (int i = 0; i < Count; i++)
        {
            float around = Around(float.Lerp(-1.5f, 1.5f, i / (Count - 1f)));
            bool isUpper = i % 2 == 0;
            float length = 0.13f + (0.06f * MathF.Sin(i * 2.4f)) + (isUpper ? 0.03f : 0f);
            kit.On(isUpper ? "lid" : "body");
            Vector3 root = Edge(around, -0.02f) with { Y = isUpper ? Seam + 0.015f : Seam - 0.02f };
            kit.Lathe(
                root, isUpper ? -Vector3.UnitY : Vector3.UnitY, 5,
                [(0f, 0.03f), (0.012f, 0.03f), (0.016f, 0.02f), (length * 0.5f, 0.015f), (length, 0f)]);
        }
    }

    /// <summary>Turns steps of one length along the front and the sides into places for <see cref="Edge"/>.</summary>
    private static float Around(float step)
    {
        const float Corner = 0.855f;
        float length = MathF.Abs(step);
        float angle = length < Corner
            ? MathF.Asin(MathF.Pow(length, 1f / Roundness))
            : MathF.Acos(MathF.Pow((2f * Corner) - length, 1f / Roundness));
        return MathF.CopySign(angle, step) / MathF.Tau;
    }

    /// <summary>A place on the rounded edge; 0 is the middle of the front, 0.5 that of the back.</summary>
    private static Vector3 Edge(float around, float inside)
    {
        (float sin, float cos) = MathF.SinCos(around * MathF.Tau);
        return new Vector3(
            MathF.CopySign(MathF.Pow(MathF.Abs(sin), Roundness), sin) * (HalfWidth - inside), 0f,
            MathF.CopySign(MathF.Pow(MathF.Abs(cos), Roundness), cos) * (HalfLength - inside));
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
            "tassel", 3, static along => new Vector3(0f, Hip + 0.14f - (0.2f * along), -HalfLength - 0.02f - (0.08f * along)),
            static along => 0.014f + (0.03f * along * along), "body");
    }
}
