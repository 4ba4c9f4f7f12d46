namespace Morvane;

/// <summary>Keeps an enemy stunned: its body is left to gravity until the time is over.</summary>
[Pending]
public sealed class EnemyStateStunned : Component
{
    public Enemy enemy = null!;
    public bool active;
    public float stunTimer;
    public Signal onStunnedStart = new();
    public Signal onStunnedEnd = new();

    /// <summary>Stuns for at least this time. Only the master's calls count.</summary>
    public void Set(float time)
    {
        if (enemy.TeleportedTimer <= 0f)
            stunTimer = MathF.Max(stunTimer, time);
    }

    /// <summary>Ends the stun.</summary>
    public void Reset() => stunTimer = 0.1f;

    public void Spawn() => stunTimer = 0f;
}
