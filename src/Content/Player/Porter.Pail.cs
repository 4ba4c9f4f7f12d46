namespace Morvane.Content;

public sealed partial class Porter
{
    private static readonly FigurePaint zinc = FigurePaint.Of("a4a8a8", Surface.Metal, 0.5f, wear: 0.3f);
    private static readonly FigurePaint yarn = FigurePaint.Of("ddd2b0", Surface.Fabric, 0.1f);

    /// <summary>The trainee's: a zinc pail upside down, with a mop for hair that hangs over one eye.</summary>
    internal static void PailHead(FigureKit kit)
    {
        kit.Bone("head", "body", 0f, 0.6f, -0.02f);
        kit.Paint = zinc;
        kit.Lathe(
            new Vector3(0f, 0.78f, 0f), Vector3.UnitY, 22,
            [(0.02f, 0.2f), (0f, 0.262f), (0f, 0.278f), (0.25f, 0.222f), (0.262f, 0.235f), (0.282f, 0.235f), (0.29f, 0.21f), (0.275f, 0f)]);
        kit.Paint = dyed;
        kit.Rim(0.8f, 0f, 0.28f, 0.28f, 0.024f);

        kit.Bone("jaw", "head", 0f, 0.78f, -0.22f);
        kit.Paint = zinc;
        kit.Lathe(
            new Vector3(0f, 0.58f, 0f), Vector3.UnitY, 22,
            [(0.195f, 0.255f), (0f, 0.3f), (0f, 0.335f), (0.03f, 0.335f), (0.035f, 0.318f), (0.195f, 0.28f), (0.195f, 0.255f)]);
        kit.Paint = dyed;
        kit.Rim(0.685f, 0f, 0.304f, 0.304f, 0.02f);
        kit.Paint = iron;
        kit.Tube(
            [
                new(-0.325f, 0.64f, 0f), new(-0.29f, 0.55f, 0.18f), new(-0.12f, 0.5f, 0.33f), new(0.12f, 0.5f, 0.33f),
                new(0.29f, 0.55f, 0.18f), new(0.325f, 0.64f, 0f),
            ],
            [0.014f, 0.012f, 0.012f, 0.012f, 0.012f, 0.014f], 5);
        kit.Paint = ember;
        kit.Lathe(new Vector3(0f, 0.67f, 0.03f), Vector3.UnitY, 10, [(0f, 0.19f), (0.025f, 0.12f), (0.035f, 0f)]);

        FaceOf(kit, zinc, 0.125f, 0.9f, 0.185f, 0.112f);
        Mop(kit);
    }

    /// <summary>What hangs in the face.</summary>
    internal static void Fringe(FigureKit kit)
    {
        kit.Paint = yarn;
        for (int i = 0; i < 4; i++)
        {
            float x = -0.2f + (i * 0.055f);
            kit.Tube(
                [new(x * 0.3f, 1.075f, 0.04f), new(x * 0.9f, 1.085f, 0.2f), new(x * 1.1f, 1f, 0.3f),
                    new(x * 1.15f, 0.9f - (0.02f * (i % 2)), 0.315f)],
                [0.024f, 0.03f, 0.028f, 0.02f], 5);
        }
    }

    /// <summary>Folds back with its stick.</summary>
    private static void Mop(FigureKit kit)
    {
        const int Strands = 11;
        kit.Bone("handle", "head", 0f, 1.04f, 0f);
        kit.Paint = yarn;
        for (int i = 0; i < Strands; i++)
        {
            // From one ear round the back to the other.
            (float sin, float cos) = MathF.SinCos(float.DegreesToRadians(62f + (i * 236f / (Strands - 1))));
            float end = 0.86f + (0.035f * (i % 3));
            kit.Tube(
                [
                    new(sin * 0.03f, 1.08f, cos * 0.03f), new(sin * 0.16f, 1.1f, cos * 0.16f),
                    new(sin * 0.275f, 1f, cos * 0.275f), new(sin * 0.305f, end, cos * 0.305f),
                ],
                [0.028f, 0.034f, 0.034f, 0.024f], 5);
        }

        kit.Paint = FigurePaint.Of("5a3418", Surface.Wood);
        kit.Tube([new(0f, 1.06f, 0f), new(0f, 1.15f, 0f)], [0.032f, 0.028f], 7);
        Knob(kit, 1.14f);
    }
}
