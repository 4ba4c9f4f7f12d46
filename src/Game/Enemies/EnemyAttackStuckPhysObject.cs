namespace Morvane;

/// <summary>Finds the thing that a stuck enemy should hit.</summary>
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
    public bool Check()
    {
        CheckTimer = 0.1f;
        if (Active || Enemy.StuckCount < StuckCount)
            return false;

        Get();
        return true;
    }

    /// <summary>Takes the nearest thing as the target.</summary>
    public void Get()
    {
        if (Active || EnemyFinder.NearestThing(Enemy.Vision.VisionTransform.Position, Range) is not { } target)
            return;

        (Active, TargetObject) = (true, target);
        OnActiveImpulse.Raise();
        Enemy.StuckCount = 0;
    }

    public void Reset()
    {
        (Active, TargetObject) = (false, null);
        Enemy.StuckCount = 0;
    }

    protected override void Created() => Enemy = Object.Get<Enemy>();

    protected override void Update()
    {
        if (CountDown(ref CheckTimer) && Active)
            Reset();
    }
}
