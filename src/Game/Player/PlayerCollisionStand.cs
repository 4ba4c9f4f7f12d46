namespace Morvane;

/// <summary>Knows whether there is room for the local player to stand up.</summary>
public sealed class PlayerCollisionStand : Component
{
    private readonly List<Collider> found = [];

    public static PlayerCollisionStand instance => World.Find<PlayerCollisionStand>();

    /// <summary>Only its size counts.</summary>
    [Authored] public CapsuleCollider Collider = null!;
    public int LayerMask;
    [Authored] public Transform TargetTransform = null!;

    /// <summary>High enough that the floor is no ceiling.</summary>
    public Vector3 Offset;
    public float setBlockedTimer;

    public bool CheckBlocked()
    {
        if (setBlockedTimer > 0f)
            return true;

        Vector3 foot = TargetTransform.Position + Offset;
        World.Physics.OverlapCapsule(
            foot + (Collider.Radius * Vector3.UnitY),
            foot + ((Collider.Height - Collider.Radius) * Vector3.UnitY),
            Collider.Radius, found, LayerMask);
        return found.Count > 0;
    }

    /// <summary>Whoever is put somewhere lies low until it is known how much room there is.</summary>
    public void SetBlocked()
    {
        setBlockedTimer = 0.25f;
        PlayerCollision.instance.SetCrouchCollision();
    }

    protected override void Update() => CountDown(ref setBlockedTimer);
}
