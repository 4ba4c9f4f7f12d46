namespace Morvane;

/// <summary>One of a pack.</summary>
public interface ISwarmUnit
{
    /// <summary>Its place in the lists of its director.</summary>
    int DirectorIndex { set; }
}

/// <summary>What the units of all packs share: they keep out of each other's way.</summary>
public abstract class EnemySwarmUnit<TState> : EnemyController<TState>, ISwarmUnit where TState : struct, Enum
{
    public int directorIndex;

    /// <summary>Others of its pack within this box push it away. It is off: only its size counts.</summary>
    [Authored] public BoxCollider avoidCollider = null!;

    public float avoidTimer;
    public Vector3 avoidForce;

    public int DirectorIndex
    {
        set => directorIndex = value;
    }

    /// <summary>It is on its way, and may be in somebody else's.</summary>
    protected abstract bool IsWalking { get; }

    /// <summary>Its director has the target, and may mean his things. Whoever sees a pack hunt has something to lose.</summary>
    public override bool Threatens(PlayerAvatar player) => IsHunting;

    protected override void PhysicsStep()
    {
        const float Strength = 2f;
        if (World.Room.IsMaster && avoidForce.LengthSquared() > 1e-4f)
            Body.rb.AddForce(Strength * avoidForce);
    }

    /// <summary>What it follows waits for it, or it would be dragged off afterwards.</summary>
    protected void StandStill(float resetSpeed)
    {
        Agent.Stop(0.1f);
        Hold(resetSpeed);
    }

    private void Hold(float resetSpeed)
    {
        const float Leeway = 0.3f;
        Body.DisableFollowPosition(0.1f, resetSpeed);
        if (Body.Lag > Leeway && !Agent.IsDisabled())
            Agent.SlideTo(Body.Transform.Position);
    }

    /// <summary>The same for who has nothing to do, and lets others pass.</summary>
    protected void StandAbout(float resetSpeed)
    {
        if (!Agent.MakesWay)
            Hold(resetSpeed);
    }

    /// <summary>Call it in every frame on the master.</summary>
    protected void KeepApart()
    {
        const float Interval = 0.25f;
        if (!IsWalking)
        {
            avoidForce = default;
            return;
        }

        if (!Every(Interval, ref avoidTimer))
            return;

        avoidForce = default;
        if (enemy is { HasJump: true, Jump.jumping: true })
            return;

        Transform around = avoidCollider.Transform;
        using Borrowed<Collider> found = World.Borrow<Collider>();
        World.Physics.OverlapBox(around.Position, avoidCollider.Size / 2f, around.Rotation, found.List, 1 << Layers.PhysGrabObject);
        foreach (Collider collider in found.List)
        {
            if (collider.Object.FindAbove<EnemyRigidbody>()?.enemy is { } other && other != enemy
                && other.Object.Find<ISwarmUnit>() is not null)
            {
                avoidForce += Rotations.Direction(Transform.Position - other.Transform.Position);
            }
        }
    }
}
