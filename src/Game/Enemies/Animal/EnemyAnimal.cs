namespace Morvane;

/// <summary>Runs at the player it notices and then rages through the room.</summary>
[Pending]
public sealed partial class EnemyAnimal : EnemyController
{
    public enum State { Spawn, Idle, Roam, Investigate, PlayerNotice, GoToPlayer, WreakHavoc, Leave }

    [Authored] public EnemyAnimalAnim enemyAnimalAnim = null!;
    public State currentState;
    public PlayerAvatar? playerTarget;

    /// <summary>Seconds left for the present point of the rampage.</summary>
    public float havocTimer;

    /// <summary>The last point of the rampage, which does not come twice in a row.</summary>
    public LevelPoint? ignorePoint;

    public void OnSpawn() { }

    public void OnHurt() { }

    public void OnDeath() { }

    public void OnVision() { }

    public void OnInvestigate() { }

    public void OnGrabbed() { }

    /// <summary>Begins a state, also the present one anew.</summary>
    public void UpdateState(State state)
    {
        (currentState, stateImpulse, stateTimer) = (state, true, 0f);
        SendUpdateStateRPC(RpcTarget.Others, state);
    }

    [Rpc(RpcSender.Master)]
    private void UpdateStateRPC(State state) => currentState = state;

    [Rpc(RpcSender.Master)]
    private void NoticeRPC() => enemyAnimalAnim.NoticeSet();
}
