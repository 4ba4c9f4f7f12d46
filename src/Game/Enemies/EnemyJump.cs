namespace Morvane;

/// <summary>Makes an enemy's body jump: from marked edges, over gaps, and free when it is stuck.</summary>
public sealed partial class EnemyJump : Component
{
    public Enemy enemy = null!;
    public bool jumping;

    /// <summary>It crouches before a jump.</summary>
    public bool jumpingDelay;

    /// <summary>It recovers from a landing.</summary>
    public bool landDelay;

    public float jumpCooldown;
    public float timeSinceJumped;
    public bool warpAgentOnLand;

    public bool surfaceJump = true;
    public float surfaceJumpForceUp = 5f;
    public float surfaceJumpForceSide = 2f;
    public bool surfaceJumpImpulse;
    public Vector3 surfaceJumpDirection;
    public float surfaceJumpDisableTimer;

    public bool stuckJump;
    public int stuckJumpCount = 5;
    public float stuckJumpForceUp = 5f;
    public float stuckJumpForceSide = 2f;
    public bool stuckJumpImpulse;

    /// <summary>Zero leads towards the walking transform.</summary>
    public Vector3 stuckJumpImpulseDirection;

    public float stuckJumpDisableTimer;
    public float cartJumpTimer;
    public float cartJumpCooldown;

    public bool gapJump;
    public float gapJumpForceUp = 5f;
    public float gapJumpForceForward = 5f;
    public bool gapJumpImpulse;
    public float gapJumpOverrideTimer;
    public float gapJumpOverrideUp;
    public float gapJumpOverrideForward;
    public float gapJumpDelay;
    public float gapJumpDelayTimer;
    public float gapLandDelay;
    public float gapLandDelayTimer;
    public bool gapCheckerActive;

    public void SurfaceJumpTrigger(Vector3 direction)
    {
        if (!jumping)
            (surfaceJumpImpulse, surfaceJumpDirection) = (true, direction);
    }

    public void SurfaceJumpDisable(float time) => (surfaceJumpImpulse, surfaceJumpDisableTimer) = (false, time);

    /// <summary>Asks for a jump to get free, or onto something.</summary>
    public void StuckTrigger(Vector3 direction)
    {
        if (!jumping)
            (stuckJumpImpulse, stuckJumpImpulseDirection) = (true, direction);
    }

    public void StuckReset() => stuckJumpImpulse = false;

    public void StuckDisable(float time) => stuckJumpDisableTimer = time;

    /// <summary>Carts in the way may be jumped onto for a while.</summary>
    public void CartJump(float time) => cartJumpTimer = time;

    public void GapJumpOverride(float time, float up, float forward) =>
        (gapJumpOverrideTimer, gapJumpOverrideUp, gapJumpOverrideForward) = (time, up, forward);

    public void JumpingSet(bool isJumping)
    {
        if (jumping == isJumping)
            return;

        if (isJumping && enemy.HasGrounded)
            enemy.Grounded.grounded = false;

        jumping = isJumping;
        if (World.Room.IsMaster)
            SendJumpingSetRPC(RpcTarget.Others, isJumping);
    }

    public void JumpingDelaySet(bool isDelayed)
    {
        if (jumpingDelay == isDelayed)
            return;

        jumpingDelay = isDelayed;
        if (World.Room.IsMaster)
            SendJumpingDelaySetRPC(RpcTarget.Others, isDelayed);
    }

    public void LandDelaySet(bool isDelayed)
    {
        if (landDelay == isDelayed)
            return;

        landDelay = isDelayed;
        if (World.Room.IsMaster)
            SendLandDelaySetRPC(RpcTarget.Others, isDelayed);
    }

    protected override void Created()
    {
        enemy = Object.Get<Enemy>();
        enemy.Jump = this;
    }

    protected override void FirstFrame()
    {
        if (enemy.HasRigidbody)
            return;

        Log.Error($"EnemyJump: No Rigidbody found on {Object.Name}", this);
        stuckJump = false;
    }

    protected override void Enabled()
    {
        if (!gapJump)
            return;

        gapCheckerActive = true;
        StartRoutine(WatchForGaps());
    }

    protected override void Disabled()
    {
        StopRoutines();
        gapCheckerActive = false;
    }

    [Rpc(RpcSender.Master)]
    private void JumpingSetRPC(bool isJumping) => jumping = isJumping;

    [Rpc(RpcSender.Master)]
    private void JumpingDelaySetRPC(bool isDelayed) => jumpingDelay = isDelayed;

    [Rpc(RpcSender.Master)]
    private void LandDelaySetRPC(bool isDelayed) => landDelay = isDelayed;
}
