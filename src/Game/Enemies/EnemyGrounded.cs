namespace Morvane;

/// <summary>Whether an enemy's body stands on something.</summary>
public sealed class EnemyGrounded : Component
{
    [Authored] public Enemy enemy = null!;
    [Authored] public BoxCollider boxCollider = null!;
    public bool grounded;
    public bool logicActive;
    public float groundedDisableTimer;

    /// <summary>The ground does not count for a while.</summary>
    public void GroundedDisable(float time) => groundedDisableTimer = time;

    protected override void Created()
    {
        enemy.Grounded = this;
        if (!boxCollider.IsTrigger)
            Report("Collider is not a trigger");

        if (boxCollider.Transform.LocalScale != Vector3.One)
            Report("Scale is not 1");

        if (boxCollider.Transform.LocalPosition != Vector3.Zero)
            Report("Position is not 0");
    }

    protected override void Enabled()
    {
        logicActive = true;
        StartRoutine(Feel());
    }

    protected override void Disabled()
    {
        StopRoutines();
        logicActive = false;
    }

    private void Report(string fault) => Log.Error($"EnemyGrounded: {fault} on {enemy.EnemyParent?.Object.Name}", this);

    private IEnumerator<Wait> Feel()
    {
        yield return Wait.Seconds(0.1f);
        while (true)
        {
            FeelOnce();
            float pause = enemy.HasJump ? 0.05f : 0.25f;
            yield return Wait.Seconds(pause);
            groundedDisableTimer -= pause;
        }
    }

    private void FeelOnce()
    {
        const int Ground = 1 << Layers.Default | 1 << Layers.PhysGrabObject | 1 << Layers.PhysGrabObjectHinge
            | 1 << Layers.PhysGrabObjectCart;
        grounded = false;
        using Borrowed<Collider> found = World.Borrow<Collider>();
        World.Physics.OverlapBox(
            boxCollider.Bounds.Center, boxCollider.Size / 2f, boxCollider.Transform.Rotation, found.List, Ground);
        foreach (Collider collider in found.List)
        {
            if (collider.Object.FindAbove<EnemyRigidbody>() is not null)
                continue;

            grounded |= groundedDisableTimer <= 0f;
            if (enemy is { HasJump: true, Jump.surfaceJump: true } && collider.Object.Find<EnemyJumpSurface>() is { } edge)
                JumpFrom(edge);
        }
    }

    /// <summary>Only if the enemy wants to go where the edge leads, or is after somebody who stands below it.</summary>
    private void JumpFrom(EnemyJumpSurface edge)
    {
        Vector3 direction = edge.Transform.DirectionToWorld(edge.jumpDirection);
        Vector3 way = enemy.HasRigidbody
            ? enemy.Transform.Position - enemy.Rigidbody.Transform.Position
            : enemy.Transform.Forward;
        if (Vector3.Dot(direction, way) > 0.5f || Vector3.Dot(direction, WayDownToVictim()) > 0.5f)
            enemy.Jump.SurfaceJumpTrigger(direction);
    }

    /// <summary>His stairs may be far off.</summary>
    private Vector3 WayDownToVictim()
    {
        const float Below = 0.6f;
        if (enemy.Controller is not { IsHunting: true, HasTarget: true, playerTarget: { } victim })
            return default;

        Vector3 way = victim.Transform.Position - Transform.Position;
        return way.Y < -Below ? Rotations.Direction(way with { Y = 0f }) : default;
    }
}
