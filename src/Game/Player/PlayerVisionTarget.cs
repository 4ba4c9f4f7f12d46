namespace Morvane;

/// <summary>The eyes of an avatar: enemies and friends look at them.</summary>
[Pending]
public sealed class PlayerVisionTarget : Component
{
    public PlayerAvatar PlayerAvatar = null!;
    public PlayerController PlayerController = null!;
    public Transform VisionTransform = null!;
    public Camera MainCamera = null!;
    public float StandPosition;
    public float CrouchPosition;
    public float CrawlPosition;
    public float TargetPosition;
    public Quaternion TargetRotation = Quaternion.Identity;
    public float CurrentPosition;
    public Quaternion CurrentRotation = Quaternion.Identity;
    public float LerpSpeed;
}
