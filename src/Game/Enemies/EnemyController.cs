namespace Morvane;

/// <summary>
/// What the controllers of all enemy types share. Each has states of its own, which the master runs; the events of the
/// enemy's other parts are bound to its On... methods by the template.
/// </summary>
[Pending]
public abstract class EnemyController : Component
{
    public Enemy enemy = null!;

    /// <summary>The state begins: it does its entry work and clears this.</summary>
    public bool stateImpulse;

    public float stateTimer;
    public Vector3 agentDestination;

    /// <summary>A leaving enemy turns on who grabs it, but not again while this runs.</summary>
    public float grabAggroTimer;
}
