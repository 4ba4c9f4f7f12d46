namespace Morvane;

/// <summary>The curved line from a player's hand to what he holds.</summary>
[Pending]
public sealed class PhysGrabBeam : Component
{
    public PlayerAvatar playerAvatar = null!;
    public Transform PhysGrabPointOrigin = null!;
    public Transform PhysGrabPointOriginClient = null!;
    public Transform PhysGrabPoint = null!;
    public Transform PhysGrabPointPuller = null!;
    public Material? greenScreenMaterial;
    public Material? originalMaterial;
    public Vector3 physGrabPointPullerSmoothPosition;
    public float CurveStrength = 1f;
    public int CurveResolution = 20;
    public Vector2 scrollSpeed = new(5f, 0f);
    public Vector2 originalScrollSpeed;
    public LineStrip lineRenderer = null!;
    public Material? lineMaterial;
}

/// <summary>A trembling ball of light where the beam ends.</summary>
[Pending]
public sealed class PhysGrabBeamPoint : Component
{
    public float tileSpeedX = 0.5f;
    public float tileSpeedY = 0.5f;
    public float textureJitterSpeed = 10f;
    public float sphereJitterSpeed = 10f;
    public Vector3 originalScale;
    public Material? originalMaterial;
    public Material? greenScreenMaterial;
}

/// <summary>Shows which way a held object is being turned.</summary>
[Pending]
public sealed class PhysGrabPointRotate : Component
{
    public PhysGrabber? physGrabber;
    public Quaternion smoothRotation = Quaternion.Identity;
    public float rotationActiveTimer;
    public float offsetX;
    public Curve popIn = null!;
    public Curve popOut = null!;
    public Model meshRenderer = null!;
    public Material? originalMaterial;
    public Material? greenScreenMaterial;
    public float animationEval;
}
