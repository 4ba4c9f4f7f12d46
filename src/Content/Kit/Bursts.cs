namespace Morvane.Content;

internal static class Bursts
{
    /// <summary>Particles that wait until they are played, and then come all at once.</summary>
    public static Particles AddBurst(this SceneObject carrier, ParticleLook look, int count, EmitterShape shape, float shapeSize)
    {
        var burst = carrier.Add<Particles>();
        (burst.Look, burst.Burst, burst.Shape, burst.ShapeSize) = (look, count, shape, shapeSize);
        (burst.Rate, burst.Loops, burst.StartsByItself, burst.Duration) = (0f, false, false, 0.2f);
        burst.GroundMask = look.IsPiece() ? 1 << Layers.Default : 0;
        return burst;
    }

    /// <summary>Smoke is never quite solid, and soon less and less so.</summary>
    public static Gradient Thinning { get; } =
        new((0f, White(0.99f)), (0.35f, White(0.97f)), (0.7f, White(0.4f)), (1f, White(0f)));

    /// <summary>Fire, smoke or dust. In the end it thins away.</summary>
    public static Particles AddBillows(this SceneObject carrier, int count, EmitterShape shape, float shapeSize)
    {
        Particles billows = carrier.AddBurst(ParticleLook.Billow, count, shape, shapeSize);
        billows.ColorOverLife = Thinning;
        return billows;
    }

    /// <summary>Paper that takes its time to come down.</summary>
    public static Particles AddReceipts(this SceneObject carrier, int count, EmitterShape shape, float shapeSize)
    {
        Particles receipts = carrier.AddBurst(ParticleLook.Paper, count, shape, shapeSize);
        (receipts.Color, receipts.Size, receipts.Lifetime) = (new Color(0.6f, 0.52f, 0.34f), (0.06f, 0.13f), (3f, 5f));
        receipts.IsGlowing = true; // by then all lamps are out
        (receipts.Gravity, receipts.Drag) = (0.2f, 0.9f);
        carrier.Transform.LocalAngles = new Vector3(-90f, 0f, 0f); // up
        return receipts;
    }

    private static Color White(float opacity) => Color.White.WithAlpha(opacity);
}
