namespace Morvane;

/// <summary>The moment in which an enemy without a controller of its own turns to its victim and cries out.</summary>
public sealed class EnemyStateChaseBegin : EnemySharedState
{
    public float StateTimeMin = 1.1f;
    public float StateTimeMax = 1.1f;
    public float StateTimer;
    public PlayerAvatar? TargetPlayer;

    /// <summary>Whoever is near is startled.</summary>
    public bool Stinger;

    protected override EnemyState State => EnemyState.ChaseBegin;

    protected override void Update()
    {
        if (Enemy.CurrentState == State && !Active)
            CryOut();

        base.Update();
    }

    protected override void Begin()
    {
        Enemy.StateChase.ChaseCanReach = true;
        Enemy.NavMeshAgent.ResetPath();
        StateTimer = World.Random.Range(StateTimeMin, StateTimeMax);
    }

    protected override void Run()
    {
        Enemy.NavMeshAgent.UpdateAgent(0f, 5f);
        Enemy.NavMeshAgent.Stop(0.1f);
        if (TargetPlayer.IsAlive())
            TurnTo(TargetPlayer.Transform.Position - Transform.Position);

        if (CountDown(ref StateTimer))
            Enemy.CurrentState = EnemyState.Chase;
    }

    private void CryOut()
    {
        TargetPlayer = FindTarget();
        if (PlayerAvatar.instance is { isDisabled: false } local)
            Startle(local);
    }

    private void TurnTo(Vector3 way)
    {
        way.Y = 0f;
        if (way.Length() > 0.01f)
            Transform.Rotation = Rotations.Look(way, Vector3.UnitY);
    }

    private void Startle(PlayerAvatar local)
    {
        GameDirector director = GameDirector.instance;
        bool isClose = !World.Room.IsMultiplayer || TargetPlayer == local
            || Enemy is { HasPlayerRoom: true, PlayerRoom.SameLocal: true } || Enemy is { HasOnScreen: true, OnScreen.OnScreenLocal: true };
        if (!isClose)
        {
            director.CameraImpact.ShakeDistance(5f, 5f, 10f, Transform.Position, 0.25f);
            director.CameraShake.ShakeDistance(3f, 5f, 10f, Transform.Position, 0.5f);
            return;
        }

        director.CameraImpact.Shake(5f, 0.25f);
        director.CameraShake.Shake(3f, 0.5f);
        if (!Stinger)
            return;

        CameraGlitch.Instance.PlayShort();
        AudioScare.instance?.PlayImpact();
    }
}
