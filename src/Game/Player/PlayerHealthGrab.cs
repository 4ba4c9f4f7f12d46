namespace Morvane;

/// <summary>A handle on a player: friends who hold it give him of their own health.</summary>
[Pending]
public sealed class PlayerHealthGrab : Component
{
    public Transform followTransform = null!;
    public Transform hideTransform = null!;
    public PlayerAvatar playerAvatar = null!;
    public StaticGrabObject staticGrabObject = null!;
    public Collider physCollider = null!;
    public bool colliderActive = true;
    public float grabbingTimer;
    public Curve hideCurve = null!;
    public float hideLerp;
}
