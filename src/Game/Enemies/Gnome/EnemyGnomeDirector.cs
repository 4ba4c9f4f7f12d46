namespace Morvane;

/// <summary>Leads the gnomes to whatever is worth most beside the player whom they see. Him they bite only for want of that.</summary>
public sealed class EnemyGnomeDirector : SwarmDirector<EnemyGnome>
{
    private const float Reach = 0.7f;

    /// <summary>Seconds without a bite, and seconds away from what they follow.</summary>
    private const float LongestWait = 10f;

    /// <summary>Seconds after which they see where what they attack is now.</summary>
    private const float AimInterval = 0.2f;

    /// <summary>What they attack, and afterwards what they attacked last.</summary>
    public PhysGrabObject? valuableTarget;

    public float valuableAttackPositionTimer;

    /// <summary>Until those who are there, but get no bite, want something else.</summary>
    private float patience;

    /// <summary>What hung too high for them, and how high that was. Lower they want it again.</summary>
    private (PhysGrabObject? Thing, float Height) outOfReach;

    /// <summary>Until they look again whether he whom they bite has something better for them.</summary>
    private float baitTimer;

    /// <summary>Bites since the pack was hungry.</summary>
    private int bites;

    /// <summary>Seconds for which they had enough the last time.</summary>
    private float rest;

    private double fedUntil;

    public static EnemyGnomeDirector? instance => World.Find<EnemyGnomeDirector>();

    /// <summary>No noise calls them off.</summary>
    protected override bool MayInvestigate => currentState is State.Idle or State.Leave or State.ChangeDestination;

    protected override bool MayAttack => World.Time >= fedUntil;

    /// <summary>
    /// One of them has bitten something. Who has nothing to bite but himself shall live to tell it, and who has a cart full shall
    /// save most of it: each time they have had enough for longer.
    /// </summary>
    public void OnBite()
    {
        const int Enough = 6;
        const float LongerRest = 40f;
        patience = LongestWait;
        if (!World.Room.IsMaster || ++bites < Enough)
            return;

        rest += LongerRest;
        (bites, fedUntil) = (0, World.Time + rest);
        UpdateState(State.Leave);
    }

    /// <summary>May this gnome bite now?</summary>
    public bool CanAttack(EnemyGnome gnome)
    {
        const float Interval = 0.5f;
        if (gnome.attackCooldown > 0f || gnome.enemy.Jump.jumping)
            return false;

        Vector3 place = gnome.enemy.Rigidbody.Transform.Position;
        if (currentState == State.AttackPlayer)
            return Vector3.Distance(place, attackPosition) < Reach && playerTarget is not { truce.IsReading: true };

        if (!valuableTarget.IsAlive())
            return false;

        gnome.overlapCheckCooldown = 1f;
        if (gnome.overlapCheckTimer <= 0f)
            (gnome.overlapCheckTimer, gnome.overlapCheckPrevious) = (Interval, Touches(place, valuableTarget));

        return gnome.overlapCheckPrevious;
    }

    protected override void RunState()
    {
        const float Interval = 0.5f;
        if (currentState == State.AttackValuable)
            StateAttackValuable();
        else if (currentState == State.AttackPlayer && Every(Interval, ref baitTimer) && FindDearest() is not null)
            UpdateState(State.AttackSet); // he has thrown them something
        else
            base.RunState();
    }

    protected override void ChooseAttack()
    {
        valuableTarget = FindDearest();
        UpdateState(!playerTarget.IsAlive() ? State.Idle
            : valuableTarget is null ? State.AttackPlayer
            : State.AttackValuable);
    }

    /// <summary>What is worth most beside him whom they see.</summary>
    private PhysGrabObject? FindDearest()
    {
        const float Greed = 3f;
        if (!playerTarget.IsAlive())
            return null;

        (float best, PhysGrabObject? dearest) = (0f, null);
        using Borrowed<Collider> found = World.Borrow<Collider>();
        World.Physics.OverlapSphere(playerTarget.Transform.Position, Greed, found.List, 1 << Layers.PhysGrabObject);
        foreach (Collider collider in found.List)
        {
            if (collider.Object.FindAbove<ValuableObject>() is { } valuable && valuable.dollarValueCurrent > best
                && !IsOutOfReach(valuable.physGrabObject))
            {
                (best, dearest) = (valuable.dollarValueCurrent, valuable.physGrabObject);
            }
        }

        return dearest;
    }

    private bool IsOutOfReach(PhysGrabObject thing) => thing == outOfReach.Thing && thing.centerPoint.Y > outOfReach.Height;

    /// <summary>They follow it wherever it is carried, until they have been away from it for too long, or below it in vain.</summary>
    private void StateAttackValuable()
    {
        const float Lower = 0.3f;
        if (Take(ref stateImpulse))
            (stateTimer, patience, valuableAttackPositionTimer) = (LongestWait, LongestWait, AimInterval); // the first time at once

        PauseSpawnedTimers();
        if (valuableTarget.IsAlive())
            Aim(valuableTarget.centerPoint);
        else
            stateTimer = 0f;

        bool isThere = IsAnyoneThere(out bool isAnyoneHere);
        if (!isThere)
            CountDown(ref stateTimer);

        if (stateTimer <= 0f || !isAnyoneHere)
        {
            EndAttack();
        }
        else if (isThere && CountDown(ref patience))
        {
            outOfReach = (valuableTarget, valuableTarget!.centerPoint.Y - Lower);
            UpdateState(State.AttackSet);
        }
    }

    private void Aim(Vector3 center)
    {
        const float Highest = 2f;
        attackVisionPosition = center;
        if (!Every(AimInterval, ref valuableAttackPositionTimer))
            return;

        bool hasFloor = World.Physics.Ray(center, -Vector3.UnitY, Highest, out RayHit floor, 1 << Layers.Default);
        attackPosition = hasFloor ? floor.Point : center;
    }

    private bool IsAnyoneThere(out bool isAnyoneHere)
    {
        bool isThere = isAnyoneHere = false;
        foreach (EnemyGnome gnome in units)
        {
            if (!gnome.Object.IsActiveInTree)
                continue;

            isAnyoneHere = true;
            isThere |= ((gnome.enemy.Rigidbody.Transform.Position - attackPosition) with { Y = 0f }).Length() < 1f; // also below it
        }

        return isThere;
    }

    private bool Touches(Vector3 place, PhysGrabObject thing)
    {
        using Borrowed<Collider> found = World.Borrow<Collider>();
        World.Physics.OverlapSphere(place, Reach, found.List, 1 << Layers.PhysGrabObject);
        foreach (Collider collider in found.List)
        {
            if (collider.Object.FindAbove<PhysGrabObject>() == thing)
                return true;
        }

        return false;
    }
}
