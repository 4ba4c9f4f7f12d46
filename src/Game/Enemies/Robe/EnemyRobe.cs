namespace Morvane;

/// <summary>Walks at its victim, the faster the longer the victim looks, and strikes.</summary>
[Pending]
public sealed partial class EnemyRobe : EnemyController
{
    public enum State
    {
        Spawn, Idle, Roam, Investigate, TargetPlayer, LookUnderStart, LookUnder, LookUnderAttack, LookUnderStop,
        SeekPlayer, Attack, StuckAttack, Stun, Leave, Despawn,
    }

    [Authored] public EnemyRobeAnim robeAnim = null!;
    public State currentState;
    public PlayerAvatar? targetPlayer;

    /// <summary>Where the victim was last, then where the search leads.</summary>
    public Vector3 targetPosition;

    /// <summary>How far being watched has sped it up, from 0 to 1.</summary>
    public float overrideAgentLerp;

    /// <summary>The victim has it on the screen.</summary>
    public bool isOnScreen;

    // Requests to the companion, which clears them
    public bool attackImpulse;
    public bool deathImpulse;
    public bool lookUnderAttackImpulse;
    public bool idleBreakTrigger;

    public float idleBreakTimeMin = 45f;
    public float idleBreakTimeMax = 90f;
    public float idleBreakTimer;

    public SpringQuaternion rotationSpring = new();
    public Quaternion rotationTarget = Quaternion.Identity;
    public SpringQuaternion endPieceSpring = new();
    [Authored] public Transform endPieceSource = null!;
    [Authored] public Transform endPieceTarget = null!;

    /// <summary>Where it can stand to look under the furniture.</summary>
    public Vector3 lookUnderPositionNavmesh;

    /// <summary>Where the victim lies.</summary>
    public Vector3 lookUnderPosition;

    /// <summary>The thing in the way that it strikes; null for none.</summary>
    public Vector3? stuckAttackTarget;

    public void OnSpawn() { }

    public void OnHurt() { }

    public void OnDeath() { }

    public void OnVision() { }

    public void OnInvestigate() { }

    public void OnGrabbed() { }

    public bool CanIdleBreak() => currentState is State.Idle or State.Roam or State.Investigate;

    public void IdleBreak() => SendIdleBreakRPC(RpcTarget.All);

    /// <summary>Begins another state. Only the master's calls count.</summary>
    public void UpdateState(State state)
    {
        if (World.Room.IsMaster && state != currentState)
            SendUpdateStateRPC(RpcTarget.All, state);
    }

    [Rpc(RpcSender.Master)]
    private void UpdateStateRPC(State state)
    {
        (currentState, stateImpulse, stateTimer) = (state, true, 0f);
        if (state == State.Spawn)
            robeAnim.SetSpawn();
    }

    [Rpc(RpcSender.Master)]
    private void TargetPlayerRPC(PlayerAvatar player) => targetPlayer = player;

    [Rpc(RpcSender.Master)]
    private void UpdateOnScreenRPC(bool onScreen) => isOnScreen = onScreen;

    [Rpc(RpcSender.Master)]
    private void AttackImpulseRPC() => attackImpulse = true;

    [Rpc(RpcSender.Master)]
    private void LookUnderAttackImpulseRPC() => lookUnderAttackImpulse = true;

    [Rpc(RpcSender.Master)]
    private void IdleBreakRPC() => idleBreakTrigger = true;
}
