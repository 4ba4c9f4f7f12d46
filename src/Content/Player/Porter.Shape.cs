namespace Morvane.Content;

/// <summary>
/// Two boots, two arms and a head. The left hand holds the flashlight, the right hand sugar tongs. The water glass on the
/// back shows how well it is.
/// </summary>
public sealed partial class Porter
{
    private static readonly FigurePaint enamel = FigurePaint.Of("a89f88", gloss: 0.55f, wear: 0.9f);

    /// <summary>Band, lid and coat: by these one tells friends apart. The rest keeps the colour of what it is made of.</summary>
    private static readonly FigurePaint dyed = FigurePaint.Of("aeaaa2", gloss: 0.2f, tint: 1f);

    private static readonly FigurePaint iron = FigurePaint.Of("4a4a4c", Surface.Metal, 0.5f);
    private static readonly FigurePaint rubber = FigurePaint.Of("3a332c", Surface.Fabric, 0.2f);
    private static readonly FigurePaint leather = FigurePaint.Of("6a4a34", Surface.Rust, 0.5f);
    private static readonly FigurePaint darkRim = FigurePaint.Of("14161c", gloss: 0.8f);
    private static readonly FigurePaint soot = FigurePaint.Of("2a130c");
    private static readonly FigurePaint white = FigurePaint.Of("f3ecd8", gloss: 0.9f, glow: 0.16f);

    /// <summary>Only a head, at the place where it sits on the body.</summary>
    internal static void BuildHead(FigureKit kit, HeadLook head)
    {
        kit.Dirt = 0.7f;
        kit.Bone("body", "", 0f, 0.6f, -0.02f);
        kit.Blend = 0.02f;
        AddHead(kit, head);
    }

    internal static void Build(FigureKit kit, HeadLook head, CoatLook coat)
    {
        kit.Dirt = 0.55f;
        kit.Begin(0.046f); // body, legs and arms melt together
        Body(kit);
        foreach (SideBones side in sides)
            LegAndArm(kit, side);

        AddHead(kit, head);
        kit.Bone("tail", "body", coat.Tail.X, coat.Tail.Y, coat.Tail.Z);
        coat.Build(kit);
        Tongs(kit);
        WaterGlass(kit, head.Back);
    }

    private static void AddHead(FigureKit kit, HeadLook head)
    {
        head.Build(kit);
        kit.Bone("trim", "head", 0f, 1.06f, 0.08f);
        head.Trim?.Invoke(kit);
    }

    internal static void KettleHead(FigureKit kit)
    {
        Kettle(kit);
        Jaw(kit);
        Face(kit);
        Handle(kit);
    }

    private static void Body(FigureKit kit)
    {
        kit.Bone("body", "", 0f, 0.34f, 0f);
        kit.Paint = dyed;
        kit.Ball(0f, 0.42f, 0f, 0.16f, 0.15f, 0.14f);
        kit.Ball(0f, 0.37f, 0f, 0.185f, 0.07f, 0.165f);
        kit.Paint = rubber;
        kit.Limb(new Vector3(0f, 0.48f, 0f), new Vector3(0f, 0.56f, 0f), 0.075f, 0.06f);
        kit.Blend = 0.02f;
    }

    private static void LegAndArm(FigureKit kit, SideBones side)
    {
        float x = side.X;
        Vector3 hip = new(x * 0.1f, 0.32f, 0f);
        Vector3 knee = new(x * 0.11f, 0.2f, 0.01f);
        kit.Paint = rubber;
        kit.Bone(side.Thigh, "body", hip.X, hip.Y, hip.Z);
        kit.Limb(hip, knee, 0.05f, 0.042f);
        kit.Bone(side.Shin, side.Thigh, knee.X, knee.Y, knee.Z);
        kit.Limb(knee, new Vector3(x * 0.12f, 0.08f, 0f), 0.042f, 0.045f);
        kit.Paint = leather;
        kit.Bone(side.Foot, side.Shin, x * 0.12f, 0.07f, 0f);
        kit.Ball(x * 0.125f, 0.06f, 0.045f, 0.085f, 0.075f, 0.135f);
        kit.Paint = rubber;
        kit.Box(x * 0.125f, 0.012f, 0.045f, 0.09f, 0.022f, 0.14f, 0.015f);

        Vector3 elbow = new(x * 0.3f, 0.4f, 0.02f);
        kit.Paint = dyed;
        kit.Bone(side.Arm, "body", x * 0.17f, 0.47f, 0f);
        kit.Limb(new Vector3(x * 0.15f, 0.47f, 0f), elbow, 0.045f, 0.05f);
        kit.Paint = rubber;
        kit.Bone(side.Fore, side.Arm, elbow.X, elbow.Y, elbow.Z);
        kit.Limb(elbow, new Vector3(x * 0.33f, 0.25f, 0.08f), 0.03f, 0.03f);
        kit.Paint = dyed;
        kit.Bone(side.Hand, side.Fore, x * 0.33f, 0.24f, 0.08f);
        kit.Box(x * 0.33f, 0.225f, 0.085f, 0.036f, 0.05f, 0.05f, 0.02f);
        kit.Limb(new Vector3(x * 0.31f, 0.23f, 0.09f), new Vector3(x * 0.265f, 0.2f, 0.115f), 0.02f, 0.017f);
        kit.Limb(new Vector3(x * 0.33f, 0.265f, 0.075f), new Vector3(x * 0.33f, 0.285f, 0.07f), 0.046f, 0.048f);
    }

    private static void Kettle(FigureKit kit)
    {
        kit.Begin(0.044f);
        kit.Bone("head", "body", 0f, 0.6f, -0.02f);
        kit.Paint = enamel;
        kit.Ball(0f, 0.83f, 0f, 0.31f, 0.235f, 0.28f);
        kit.Paint = dyed;
        kit.Limb(new Vector3(0f, 1.03f, 0f), new Vector3(0f, 1.06f, 0f), 0.14f, 0.1f);
        kit.Paint = enamel;
        kit.Blend = 0.05f;
        kit.Limb(new Vector3(0f, 0.81f, 0.2f), new Vector3(0f, 0.86f, 0.33f), 0.1f, 0.068f);
        kit.Blend = 0.015f;
        kit.Paint = soot;
        kit.Box(0f, 0.58f, 0f, 0.5f, 0.19f, 0.6f, 0.01f, cut: true);
        kit.Ball(0f, 0.77f, 0f, 0.26f, 0.1f, 0.23f, cut: true);
        kit.Paint = dyed; // as enamelware has it
        kit.Rim(0.795f, 0f, 0.298f, 0.268f, 0.038f);
        kit.Rim(1f, 0f, 0.205f, 0.185f, 0.018f);
    }

    /// <summary>The bottom of the kettle, with the stove in it.</summary>
    private static void Jaw(FigureKit kit)
    {
        kit.Begin(0.044f);
        kit.Bone("jaw", "head", 0f, 0.78f, -0.22f);
        kit.Paint = enamel;
        kit.Ball(0f, 0.79f, 0.03f, 0.335f, 0.22f, 0.31f);
        kit.Paint = soot;
        kit.Box(0f, 0.985f, 0f, 0.5f, 0.22f, 0.5f, 0.01f, cut: true);
        kit.Ball(0f, 0.81f, 0.03f, 0.285f, 0.17f, 0.26f, cut: true);
        kit.Paint = dyed;
        kit.Rim(0.745f, 0.03f, 0.322f, 0.297f, 0.038f);

        kit.Begin(0.026f);
        kit.Paint = FigurePaint.Of("efe6cc", gloss: 0.6f);
        kit.Blend = 0.005f;
        kit.Box(0.11f, 0.785f, 0.275f, 0.045f, 0.055f, 0.018f, 0.012f);
        kit.Box(0.005f, 0.775f, 0.3f, 0.045f, 0.035f, 0.018f, 0.012f);
        kit.Paint = ember;
        kit.Lathe(new Vector3(0f, 0.67f, 0.03f), Vector3.UnitY, 10, [(0f, 0.19f), (0.025f, 0.12f), (0.035f, 0f)]);
    }

    private static void Face(FigureKit kit)
    {
        kit.RecoloursEyes = true;
        kit.Eye("R", "head", new Vector3(0.15f, 0.945f, 0.185f), 0.115f, white, white, 60f, 24f, enamel, 12, hasLashes: true);
        kit.Eye("L", "head", new Vector3(-0.15f, 0.925f, 0.195f), 0.09f, white, white, 60f, 27f, enamel, 12, hasLashes: true);
        kit.On("head");
        kit.Paint = enamel;
        kit.Tube(
            [new(0f, 0.84f, 0.29f), new(0f, 0.885f, 0.37f), new(0f, 0.95f, 0.42f), new(0f, 1.02f, 0.45f)],
            [0.074f, 0.062f, 0.047f, 0.04f], 9);
        kit.Paint = darkRim;
        kit.Tube(
            [
                new(0f, 1.015f, 0.447f), new(0f, 1.022f, 0.45f), new(0f, 1.045f, 0.462f), new(0f, 1.05f, 0.464f),
                new(0f, 1.03f, 0.456f),
            ],
            [0.04f, 0.054f, 0.058f, 0.046f, 0.001f], 9);
    }

    /// <summary>It wobbles. The knob below it shines in the player's colour.</summary>
    private static void Handle(FigureKit kit)
    {
        kit.Bone("handle", "head", 0f, 1.04f, 0f);
        kit.Paint = iron;
        kit.Tube(
            [
                new(-0.22f, 0.97f, 0f), new(-0.235f, 1.13f, 0f), new(-0.17f, 1.27f, 0f), new(0f, 1.31f, 0f),
                new(0.17f, 1.27f, 0f), new(0.235f, 1.13f, 0f), new(0.22f, 0.97f, 0f),
            ],
            [0.018f, 0.016f, 0.016f, 0.016f, 0.016f, 0.016f, 0.018f], 5);
        kit.Paint = FigurePaint.Of("5a3418", Surface.Wood);
        kit.Tube([new(-0.12f, 1.295f, 0f), new(0f, 1.315f, 0f), new(0.12f, 1.295f, 0f)], [0.03f, 0.036f, 0.03f], 6);
        kit.Paint = coloredGlow;
        kit.Lathe(new Vector3(0f, 1.13f, 0f), Vector3.UnitY, 8, [(0f, 0.02f), (0.03f, 0.045f), (0.065f, 0.04f), (0.085f, 0f)]);
    }

    private static void WaterGlass(FigureKit kit, Vector2 back)
    {
        float x = back.X;
        float glass = -back.Y - 0.06f;
        kit.On("head");
        kit.Paint = FigurePaint.Of("b08a3a", Surface.Smooth, 0.8f);
        foreach (float height in (ReadOnlySpan<float>)[0.8f, 0.98f])
            kit.Tube([new(x, height, 0.08f - back.Y), new(x, height, glass)], [0.036f, 0.042f], 8);

        foreach (float side in (ReadOnlySpan<float>)[-0.045f, 0.045f])
            kit.Tube([new(x + side, 0.78f, glass), new(x + side, 1f, glass)], [0.006f, 0.006f], 4);

        kit.BeginPart("Health");
        kit.Bone("water", "head", x, 0.8f, glass - 0.005f);
        kit.Paint = FigurePaint.Of("ffffff", glow: 0.7f, tint: 1f);
        kit.Tube([new(x, 0.8f, glass - 0.005f), new(x, 0.98f, glass - 0.005f)], [0.034f, 0.034f], 8);
    }
}
