namespace Morvane;

/// <summary>The enemy creeps after a player who hasn't noticed it.</summary>
public sealed class EnemyStateSneak : EnemySharedState
{
    public float Speed = 1.5f;
    public float Acceleration = 5f;
    public float StateTimeMin = 5f;
    public float StateTimeMax = 10f;
    public float StateTimer;

    public PlayerAvatar? TargetPlayer => Enemy.TargetPlayerAvatar;

    protected override EnemyState State => EnemyState.Sneak;

    protected override void Run()
    {
        if (!TargetPlayer.IsAlive() || TargetPlayer.isDisabled || TargetPlayer.truce.IsRest)
        {
            Enemy.CurrentState = EnemyState.Roaming;
            return;
        }

        Enemy.NavMeshAgent.UpdateAgent(Speed, Acceleration);
        Enemy.NavMeshAgent.SetDestination(TargetPlayer.Transform.Position);
        if (Enemy.HasRigidbody)
            Enemy.Rigidbody.IdleSet(0.1f);

        if (Enemy.Vision.VisionsTriggered.GetValueOrDefault(Enemy.TargetPlayerViewID) >= Enemy.Vision.VisionsToTrigger)
            StateTimer = World.Random.Range(StateTimeMin, StateTimeMax);

        if (CountDown(ref StateTimer))
            Enemy.CurrentState = EnemyState.Roaming;
    }

    protected override void Begin() => StateTimer = World.Random.Range(StateTimeMin, StateTimeMax);
}
