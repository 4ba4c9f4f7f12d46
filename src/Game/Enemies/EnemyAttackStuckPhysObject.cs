namespace Morvane;

/// <summary>Finds the thing that a stuck enemy should hit.</summary>
[Pending]
public sealed class EnemyAttackStuckPhysObject : Component
{
    public Enemy Enemy = null!;
    public float Range = 1f;

    /// <summary>How often the enemy must have been stuck.</summary>
    public int StuckCount = 3;

    public Signal OnActiveImpulse = new();
    public bool Active;
    public PhysGrabObject? TargetObject;
    public float CheckTimer;

    /// <summary>True when it has just found a target. Callers repeat it, or the target is dropped.</summary>
    public bool Check() => false;

    /// <summary>Takes the nearest thing as the target.</summary>
    public void Get() { }

    public void Reset() => (Active, TargetObject) = (false, null);
}
