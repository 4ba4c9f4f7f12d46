namespace Morvane;

/// <summary>The orb that a killed enemy leaves. It can't break at first.</summary>
[Pending]
public sealed class EnemyValuable : Component
{
    public PhysGrabObjectImpactDetector impactDetector = null!;
    public float indestructibleTimer = 5f;

    [Authored] public Model outerMeshRenderer = null!;
    public Material outerMaterial = null!;
    public float fresnelPowerDefault;
    public Color fresnelColorDefault;
    public float fresnelPowerIndestructible;
    public Color fresnelColorIndestructible;
    [Authored] public Curve indestructibleCurve = null!;
    public float indestructibleLerp;

    [Authored] public Transform innerTransform = null!;
    [Authored] public Transform speckSmallTransform = null!;
    [Authored] public Transform speckBigTransform = null!;
    [Authored] public List<Particles> particleSystems = [];

    /// <summary>Breaks it.</summary>
    public void Destroy() { }

    /// <summary>It breaks: its particles stay behind.</summary>
    public void DestroyImpulse() { }
}
