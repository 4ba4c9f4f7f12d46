namespace Morvane;

/// <summary>One of the states that minds can share. It runs while <see cref="Enemy.CurrentState"/> says so.</summary>
public abstract class EnemySharedState : Component
{
    public Enemy Enemy = null!;

    /// <summary>It has begun, on every client.</summary>
    public bool Active;

    protected abstract EnemyState State { get; }

    private bool IsChase => State is EnemyState.ChaseBegin or EnemyState.Chase or EnemyState.ChaseSlow or EnemyState.LookUnder;

    protected override void FirstFrame() => Enemy = Object.Get<Enemy>();

    protected override void Update()
    {
        if (Enemy.CurrentState != State)
        {
            if (Take(ref Active))
                End();

            return;
        }

        bool begins = !Active;
        Active = true;
        if (IsChase)
            Enemy.SetChaseTimer();

        if (!World.Room.IsMaster)
            return;

        if (begins)
            Begin();

        Run();
    }

    /// <summary>On the master, before the first <see cref="Run"/>.</summary>
    protected virtual void Begin() { }

    /// <summary>On the master, in every frame.</summary>
    protected abstract void Run();

    /// <summary>On every client.</summary>
    protected virtual void End() { }

    /// <summary>Whom the master named; the local player when that one is gone.</summary>
    protected PlayerAvatar? FindTarget() =>
        GameDirector.instance.PlayerList.FindLast(player => !player.isDisabled && player.View.Id == Enemy.TargetPlayerViewID)
        ?? PlayerAvatar.instance;
}
