namespace Morvane;

/// <summary>The dust of a blow, and the debris when an object is destroyed, in the shape of its parts.</summary>
[Pending]
public sealed class PhysObjectParticles : Component
{
    public Gradient? gradient;
    public Particles particleSystemBits = null!;
    public Particles particleSystemBitsSmall = null!;
    public Particles particleSystemSmoke = null!;
    public bool particlesSpawned;
    public PhysGrabObject physGrabObject = null!;
    public float multiplier = 1f;
    public List<Transform> colliderTransforms = [];

    public void ImpactSmoke(int amount, Vector3 position, float size) { }

    public void DestroyParticles() { }
}
