namespace Morvane;

/// <summary>Leads a pack of walking bombs. What one of them sees, those beside it see too.</summary>
public sealed class EnemyBangDirector : SwarmDirector<EnemyBang>
{
    public static EnemyBangDirector? instance => World.Find<EnemyBangDirector>();

    /// <summary>Whistling, they hear nothing: whoever has got out of their sight has got away, however loud he runs.</summary>
    protected override bool MayInvestigate =>
        base.MayInvestigate && (IsAttacking || !units.Exists(static unit => unit is { fuseActive: true, enemy.EnemyParent.Spawned: true }));

    protected override void SetUp()
    {
        foreach (EnemyBang unit in units)
        {
            foreach (EnemyBangFuse fuse in unit.enemy.EnemyParent.Object.AllBelow<EnemyBangFuse>(alsoInactive: true))
                (fuse.controller, fuse.setup) = (unit, true);
        }
    }

    /// <summary>Guests see whom the pack looks at.</summary>
    protected override void SyncState(ref StateStream stream) => stream.Sync(ref attackVisionPosition);

    /// <summary>A hand's breadth above his eyes, or the edge of a table would hide him. Not if he lies below one.</summary>
    protected override void TakeAim()
    {
        const float Above = 0.25f;
        base.TakeAim();
        if (!playerTarget!.isCrawling)
            attackVisionPosition.Y += Above;
    }

    /// <summary>A sighting spreads through those who stand together.</summary>
    public void TriggerNearby(Vector3 position)
    {
        const float Near = 2f;
        foreach (EnemyBang unit in units)
        {
            if (unit.Object.IsActiveInTree && Vector3.Distance(unit.Transform.Position, position) < Near)
                unit.OnVision();
        }
    }
}
