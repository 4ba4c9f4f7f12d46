namespace Morvane;

/// <summary>The moves by which it bites.</summary>
public sealed partial class EnemyAnimal
{
    /// <summary>What is higher it can't walk up to, and its jaws hardly reach over the edge.</summary>
    private const float HighestStep = 0.4f;
    private const float LeapReach = 2.6f;

    /// <summary>From his eyes.</summary>
    private const float WeaponReach = 2.2f;

    private float aimTimer;
    private double nextFlinch;

    /// <summary>This charge is to end in a spring at his throat.</summary>
    private bool pounces;

    /// <summary>It is too near to turn: who steps aside now is missed.</summary>
    private bool isCommitted;

    /// <summary>Seconds for which its victim has seen it within reach of his hand, since it began to threaten him.</summary>
    private float seizableTime;

    /// <summary>
    /// Friends who know it see its teeth for no longer than they have to: a mouth that stands open and waits is a joke. Who is alone has
    /// all of the warning each time, and so has who can't be bitten yet, or has a weapon to strike with.
    /// </summary>
    private bool IsBrief => IsKnown && !HoldsBack && !IsVictimArmed && !PlayerFinder.IsOneLeft();

    private float VictimHeight => VictimPlace.Y - Body.Transform.Position.Y;

    /// <summary>He can do something to it, with his hand or with a weapon.</summary>
    private bool IsSeizable => IsSeen
        && Vector3.Distance(Hand.Eyes.Position, enemy.CenterTransform.Position) < (IsVictimArmed ? WeaponReach : Hand.grabRange);

    private bool IsVictimArmed => Hand.grabbedPhysGrabObject is { isMelee: true } weapon && weapon.playerGrabbing.Contains(Hand);

    private PhysGrabber Hand => playerTarget!.physGrabber;

    private bool HasRunOut => IsWithin(0.25f) && Body.Lag < 0.4f;

    /// <summary>No way leads to him, but a leap does.</summary>
    private bool MustLeap => ToVictim.Length() < LeapReach && playerTarget!.isGrounded
        && (VictimHeight > HighestStep || (HasRunOut && MayBite && Easing.Angle(Body.Transform.Forward, ToVictim) < 40f));

    /// <summary>
    /// A player pushes something against it: too gently for a blow, but it leaps back and roars. It doesn't when it is
    /// about to bite him, or he could hold it off for ever.
    /// </summary>
    public void OnPushed()
    {
        const double Pause = 5;
        bool isBusy = enemy.IsStunned() || IsLeavingLevel || (IsRampaging && HasTarget && (IsRushing || MayBite));
        if (!World.Room.IsMaster || isBusy || World.Time < nextFlinch)
            return;

        nextFlinch = World.Time + Pause;
        Vector3 away = Rotations.Direction((Body.Transform.Position - Body.onTouchPlayerGrabbedObjectPosition) with { Y = 0f });
        Body.DisableFollowPosition(0.3f, 10f);
        Body.rb.Velocity = (2.5f * away) + (2f * Vector3.UnitY);
        if (!IsRampaging || !HasTarget)
            return; // it has felt whoever it was

        Halt(Move.Glare, 0.8f);
        SendNoticeRPC(RpcTarget.All);
    }

    /// <summary>
    /// Who stands with his back to it shall see it first: it runs round him, unless friends have felled it before. Where it has leapt
    /// in vain it was too near, and backs off for a run-up.
    /// </summary>
    private void Provoke()
    {
        const float Distance = 3f, RunUp = 3.5f, Aside = 25f, Leeway = 0.7f, Running = 2f, Afar = 4f;
        PlayerAvatar victim = playerTarget!;
        float side = Vector3.Dot(ToVictim, victim.Transform.Right) < 0f ? Aside : -Aside;
        bool hasLeapt = CurrentMove == Move.Leap;
        Vector3 way = hasLeapt ? -RunUp * Rotations.Direction(ToVictim)
            : Distance * Vector3.Transform(victim.Transform.Forward, Rotations.FromAngles(Vector3.UnitY * side)); // into his view
        bool mayRunRound = hasLeapt
            || (FriendsVictories == 0 && CurrentMove != Move.Circle && !IsSeen && victim.rbVelocityRaw.Length() < Running);
        Vector3 goal = (VictimPlace + way) with { Y = Body.Transform.Position.Y }; // he may stand on a table
        if (mayRunRound && World.Navigation.Nearest(goal, Leeway, out Vector3 place) && IsInVictimsRoom(place))
            GoTo(place, Move.Circle, 2f);
        else if (HasWarned && Vector3.Dot(Rotations.Direction(ToVictim), victim.rbVelocityRaw) > Running)
            Charge(); // each time that it roared behind who runs, he would win a room
        else if (HasWarned && IsSeen && ToVictim.Length() > Afar)
            ChargeFromAfar();
        else
            Threaten();
    }

    /// <summary>Who watches from across the room would take it for stuck if it reared there. It does so before him.</summary>
    private void ChargeFromAfar()
    {
        seizableTime = 0f;
        Charge();
    }

    private void Threaten()
    {
        float left = WarningTime - warnedTime + Delta; // a frame less, and it would rear twice
        seizableTime = 0f;
        Rear(MathF.Max(IsBrief ? 0f : TimeToDodge(World.Random.Range(0.8f, 1.1f)), left));
    }

    private void Rear(float time)
    {
        Halt(Move.Threaten, time);
        SendNoticeRPC(RpcTarget.All);
    }

    /// <summary>
    /// Who sees it only as it comes would have half a second to seize it: it gathers itself before him first, once in each charge. Who
    /// looks elsewhere is bitten at once.
    /// </summary>
    private bool Gather()
    {
        const float Enough = 0.7f;
        if (IsBrief || seizableTime >= Enough || ToVictim.Length() >= LeapReach || !IsSeizable || !MayBite)
            return false;

        seizableTime = Enough;
        Rear(TimeToDodge(World.Random.Range(0.9f, 1.1f)));
        return true;
    }

    private void Charge()
    {
        (pounces, isCommitted) = (World.Random.Range(0, 5) < 2, false);
        Agent.Agent.Obstacles.Clear(); // while it circled, he was one
        GoTo(PlaceBehindVictim(), Move.Charge, 3f);
    }

    /// <summary>It follows a victim who runs, but can't turn in the last moment.</summary>
    private void Aim()
    {
        const float PointOfNoReturn = 2f, Interval = 0.1f;
        if (Gather())
            return;

        isCommitted |= ToVictim.Length() < PointOfNoReturn;
        if (MustLeap)
            Leap();
        else if (ToVictim.Length() < LeapReach && !IsVictimArmed && Take(ref pounces))
            Pounce();
        else if (!isCommitted && Every(Interval, ref aimTimer) && Vector3.Dot(ToVictim, Agent.AgentVelocity) >= 0f && MayBite)
            GoTo(PlaceBehindVictim(), Move.Charge, havocTimer);
    }

    private void Pounce()
    {
        const float Spring = 4f;
        if (!playerTarget!.isCrouching && enemy.Grounded!.grounded && IsStraightWay(VictimPlace))
            Body.rb.Velocity = Body.rb.Velocity with { Y = Spring };
    }

    /// <summary>The top of a table is no refuge.</summary>
    private void Leap()
    {
        const float Clearance = 0.4f, LowestLeap = 0.6f, HighestLeap = 2f, Short = 0.7f;
        float gravity = -World.Physics.Gravity.Y;
        float time = MathF.Sqrt(2f * Math.Clamp(VictimHeight + Clearance, LowestLeap, HighestLeap) / gravity);
        Halt(Move.Leap, 1.5f);
        Body.DisableFollowPosition(2f * time, 10f);
        Body.rb.Velocity = (ToVictim * (Short / time)) + (Vector3.UnitY * (gravity * time));
    }

    /// <summary>Through him, or as near to him as it gets from its side: the nearest floor may be behind what he sits in.</summary>
    private Vector3 PlaceBehindVictim()
    {
        const float Beyond = 1.5f, Short = 2.1f, Step = 0.6f, Leeway = 0.2f;
        Vector3 way = Rotations.Direction(ToVictim);
        for (float distance = Beyond; distance >= -Short; distance -= Step)
        {
            if (World.Navigation.Nearest(VictimPlace + (way * distance), Leeway, out Vector3 place) && IsStraightWay(place))
                return place;
        }

        return VictimPlace;
    }

    private bool IsStraightWay(Vector3 place)
    {
        using Borrowed<Vector3> corners = World.Borrow<Vector3>();
        return Agent.CalculatePath(place, corners.List) == PathKind.Complete && corners.List.Count <= 2;
    }
}
