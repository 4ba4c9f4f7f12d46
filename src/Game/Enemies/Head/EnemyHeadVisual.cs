namespace Morvane;

/// <summary>What is seen of the head. It trails behind the body, closer while it chases.</summary>
public sealed class EnemyHeadVisual : Component
{
    [Authored] public Enemy enemy = null!;
    [Authored] public Transform FollowPosition = null!;
    [Authored] public Transform FollowRotation = null!;

    /// <summary>Takes on the rotation.</summary>
    [Authored] public Transform TargetRotation = null!;

    // Shares of the distance that are made up in a second
    public float PositionFollowIdle = 8f;
    public float RotationFollowIdle = 6f;
    public float PositionFollowChasing = 20f;
    public float RotationFollowChasing = 15f;
    public float PositionFollowCurrent = 8f;
    public float RotationFollowCurrent = 6f;

    /// <summary>Until then it doesn't trail.</summary>
    public float spawnTimer = 1f;

    // It hangs below the body, which moves on between two frames
    private Vector3 place;
    private Quaternion facing = Quaternion.Identity;

    public void Spawn()
    {
        (place, facing) = (FollowPosition.Position, FollowRotation.Rotation);
        Show();
    }

    protected override void Update()
    {
        if (enemy.FreezeTimer > 0f)
        {
            Show();
            return;
        }

        if (World.Room.IsMaster)
        {
            (PositionFollowCurrent, RotationFollowCurrent) = enemy.CheckChase()
                ? (PositionFollowChasing, RotationFollowChasing)
                : (PositionFollowIdle, RotationFollowIdle);
        }

        if (spawnTimer > 0f || enemy.TeleportedTimer > 0f)
        {
            if (LevelGenerator.Instance.Generated)
                CountDown(ref spawnTimer);

            Spawn();
            return;
        }

        place = Easing.Ease(place, FollowPosition.Position, PositionFollowCurrent, Delta);
        facing = Easing.Ease(facing, FollowRotation.Rotation, RotationFollowCurrent, Delta);
        Show();
    }

    protected override void SyncState(ref StateStream stream)
    {
        stream.Sync(ref PositionFollowCurrent);
        stream.Sync(ref RotationFollowCurrent);
    }

    private void Show()
    {
        Transform.Position = place;
        TargetRotation.Rotation = facing;
    }
}
