namespace Morvane;

/// <summary>The burst in which a player dies.</summary>
[Pending]
public sealed class PlayerDeathEffects : Component
{
    public bool triggered;
    public PlayerAvatarVisuals playerAvatarVisuals = null!;
    public Transform followTransform = null!;
    public Transform enableTransform = null!;
    public Light deathLight = null!;
    public float deathLightIntensityDefault;
    public Particles smokeParticles = null!;
    public Particles fireParticles = null!;
    public Particles bitWeakParticles = null!;
    public Particles bitStrongParticles = null!;
    public float hurtColliderTime = 0.5f;
    public float hurtColliderTimer;
    public Sound deathSound = new();

    public void Trigger() { }

    public void Reset() { }
}
