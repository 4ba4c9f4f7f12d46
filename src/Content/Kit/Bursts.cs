namespace Morvane.Content;

internal static class Bursts
{
    /// <summary>Particles that wait until they are played, and then come all at once.</summary>
    public static Particles AddBurst(this SceneObject carrier, ParticleLook look, int count, EmitterShape shape, float shapeSize)
    {
        var burst = carrier.Add<Particles>();
        (burst.Look, burst.Burst, burst.Shape, burst.ShapeSize) = (look, count, shape, shapeSize);
        (burst.Rate, burst.Loops, burst.StartsByItself, burst.Duration) = (0f, false, false, 0.2f);
        burst.GroundMask = look >= ParticleLook.Shard ? 1 << Layers.Default : 0;
        return burst;
    }
}
