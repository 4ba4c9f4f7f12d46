namespace Morvane;

/// <summary>Breaks a pane or a panel into pieces, once. Templates bind it to what breaks it.</summary>
public sealed class ShatterEffect : Component
{
    [Authored] public Particles partSystem = null!;
    [Authored] public Particles particleSystemSmoke = null!;

    /// <summary>Percent of the authored amount.</summary>
    public float particleAmountMultiplier = 50f;
    public Gradient? particleColors;

    /// <summary>Its scale is the size of what breaks.</summary>
    [Authored] public Transform ParticleEmissionBox = null!;
    public Sound ShatterSound = new();

    public void SpawnParticles(Vector3 direction)
    {
        partSystem.StartColors = particleColors;
        partSystem.Transform.Position = ParticleEmissionBox.Position;
        foreach (Particles system in (ReadOnlySpan<Particles>)[partSystem, particleSystemSmoke])
        {
            system.Transform.Rotation = Rotations.Look(direction, Vector3.UnitY);
            system.Transform.LocalScale = ParticleEmissionBox.LocalScale;
            system.Play();
            system.FinishAlone();
        }

        ShatterSound.Play(Transform.Position);
        Object.Destroy();
    }

    protected override void FirstFrame()
    {
        float share = particleAmountMultiplier / 100f;
        partSystem.Rate *= share;
        partSystem.Burst = (int)(partSystem.Burst * share);
    }
}
