namespace Morvane;

/// <summary>The burst in which a player comes back.</summary>
[Pending]
public sealed class PlayerReviveEffects : Component
{
    public bool triggered;
    public PlayerAvatar PlayerAvatar = null!;
    public Transform enableTransform = null!;
    public Light reviveLight = null!;
    public float reviveLightIntensityDefault;
    public Particles impactParticle = null!;
    public Particles swirlParticle = null!;
    public Sound reviveSound = new();

    public void Trigger() { }
}
