namespace Morvane;

/// <summary>Whether an enemy's body stands on something.</summary>
[Pending]
public sealed class EnemyGrounded : Component
{
    [Authored] public Enemy enemy = null!;
    [Authored] public BoxCollider boxCollider = null!;
    public bool grounded;
    public bool logicActive;
    public float groundedDisableTimer;

    /// <summary>The ground does not count for a while.</summary>
    public void GroundedDisable(float time) => groundedDisableTimer = time;
}
