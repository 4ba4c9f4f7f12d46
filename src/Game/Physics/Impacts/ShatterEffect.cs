namespace Morvane;

/// <summary>Breaks a pane or a panel into pieces, once. Templates bind it to what breaks it.</summary>
[Pending]
public sealed class ShatterEffect : Component
{
    public Particles partSystem = null!;
    public Particles particleSystemSmoke = null!;

    /// <summary>Percent of the authored amount.</summary>
    public float particleAmountMultiplier = 50f;
    public Gradient? particleColors;
    public Transform ParticleEmissionBox = null!;
    public Sound ShatterSound = new();

    public void SpawnParticles(Vector3 direction) { }
}
