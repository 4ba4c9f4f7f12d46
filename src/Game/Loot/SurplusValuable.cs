namespace Morvane;

/// <summary>A tax return: it can't break at first, and loses coins with every blow.</summary>
[Pending]
public sealed class SurplusValuable : Component
{
    public PhysGrabObjectImpactDetector impactDetector = null!;
    public float indestructibleTimer = 3f;
    public float coinMultiplier = 1f;
    [Authored] public Particles coinParticles = null!;
    [Authored] public Sound spawnSound = new();

    public void BreakLight() { }

    public void BreakMedium() { }

    public void BreakHeavy() { }

    public void DestroyImpulse() { }
}
