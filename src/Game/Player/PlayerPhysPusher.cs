namespace Morvane;

/// <summary>
/// Pushes loose things for a player of another client. Only the master has one for each, because he moves the things.
/// </summary>
public sealed class PlayerPhysPusher : Component
{
    private const float StandingSpeed = 0.1f;
    private const float FarthestLag = 1f;
    private const float FarthestLagAtTouch = 0.5f;

    private Rigidbody body = null!;

    [Authored] public PlayerAvatar Player = null!;

    /// <summary>The capsule of the avatar, which this one copies.</summary>
    [Authored] public Transform ColliderTarget = null!;
    [Authored] public Transform Collider = null!;

    /// <summary>The player touched something: be exactly where the player is.</summary>
    public bool Reset;
    public Vector3 PreviousVelocity;

    protected override void FirstFrame()
    {
        body = Object.Get<Rigidbody>();
        Collider.Object.Get<Collider>().Material = AssetManager.instance.physicMaterialPlayerMove; // nothing hangs on his coat
        if (!World.Room.IsMultiplayer || !World.Room.IsMaster || Player.isLocal)
            Object.Destroy();
    }

    protected override void Update() => Collider.LocalScale = ColliderTarget.LocalScale;

    protected override void PhysicsStep()
    {
        bool isMoving = Player.rbVelocity.Length() >= StandingSpeed;
        Collider.Object.IsActive = isMoving && !Player.isDisabled && !Player.isTumbling;
        if (!isMoving || HasLostTouch())
        {
            body.Position = ColliderTarget.Position;
            Reset = false;
        }

        body.Rotation = ColliderTarget.Rotation;
        body.AddLocalForce(Player.rbVelocity - Transform.DirectionToLocal(body.Velocity), ForceMode.VelocityChange);
        PreviousVelocity = Player.rbVelocity;
    }

    private bool HasLostTouch()
    {
        float lag = Vector3.Distance(body.Position, ColliderTarget.Position);
        return lag > FarthestLag
            || (Reset && lag > FarthestLagAtTouch)
            || Vector3.Dot(Player.rbVelocity, PreviousVelocity) < 0.25f
            || IsInFurniture();
    }

    /// <summary>Nothing fixed stops it, as it stops the player: it would sweep clean the counter at which he stands.</summary>
    private bool IsInFurniture()
    {
        const float Thin = 0.25f, Step = 0.3f;
        float lowest = Step + Thin, highest = Player.playerAvatarCollision.Collider.Height * Collider.LocalScale.Y - Thin;
        using Borrowed<Collider> found = World.Borrow<Collider>();
        World.Physics.OverlapCapsule(
            body.Position + lowest * Vector3.UnitY, body.Position + MathF.Max(lowest, highest) * Vector3.UnitY, Thin, found.List,
            1 << Layers.Default);
        return found.List.Count > 0;
    }
}
