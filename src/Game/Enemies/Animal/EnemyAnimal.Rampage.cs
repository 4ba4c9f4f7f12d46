namespace Morvane;

/// <summary>
/// The rampage, move by move. Whom it sees it threatens and charges: who steps aside in time is not bitten. After each
/// bite it feasts, and he can run. Whom it has lost it looks for, round the place where he vanished or from end to end of
/// his rooms.
/// </summary>
public sealed partial class EnemyAnimal
{
    public enum Move
    {
        Race, // through his rooms, or to where it hears him
        Threaten, // rears before him
        Charge,
        Skid, // has missed, and gathers itself
        Leap, // up to who stands on a table
        Worry, // shakes what it has just bitten
        Reel, // has been knocked over
        Smash, // runs down something that lies about
        Circle, // round who gets up, and into the view of who looks elsewhere
        Feast, // carries its prize aside and eats
        Glare,
        Prowl, // round where he hides
        Sniff,
        Peer, // rears to look about
        Approach, // the edge of what he lies under
        Reach, // snaps under it
    }

    /// <summary>Where it saw its victim last.</summary>
    private Vector3 trail;

    private bool seesVictim;

    /// <summary>What it does within its rampage, on every client.</summary>
    public Move CurrentMove { get; private set; }

    /// <summary>It gallops, and its jaws reach far.</summary>
    public bool IsRushing => IsRampaging && CurrentMove is Move.Race or Move.Charge or Move.Leap or Move.Smash;

    public bool IsSearching => IsRampaging && CurrentMove is Move.Prowl or Move.Sniff or Move.Peer or Move.Approach;

    private bool HoldsBack => playerTarget!.truce.Holds;

    private bool MayBite => !HoldsBack && seesVictim;

    private bool IsSeen => enemy.OnScreen.GetOnScreen(playerTarget!);

    private Vector3 VictimPlace => playerTarget!.Transform.Position;

    private Vector3 ToVictim => (VictimPlace - Body.Transform.Position) with { Y = 0f };

    /// <summary>It tugs backwards, or it would run on over the face of who has fallen.</summary>
    public void OnStruckPlayer()
    {
        const float Tug = 0.8f;
        (attacks, isFirstTaste) = (attacks + 1, tasted.Add(enemy.onStruckPlayerAvatar!));
        if (!World.Room.IsMaster || !IsRampaging || enemy.IsStunned())
            return;

        Halt(Move.Worry, 1.2f);
        StepBack(Tug);
    }

    private void StateWreakHavoc()
    {
        seesVictim = HasTarget && enemy.Vision.CouldSee(playerTarget!);
        if (HasTarget && Take(ref stateImpulse))
            BeginRampage();

        if (!HasTarget || CountDown(ref stateTimer))
        {
            UpdateState(State.Leave);
            return;
        }

        if (seesVictim)
            trail = VictimPlace;

        CountDown(ref havocTimer);
        if (enemy.IsStunned())
            Halt(Move.Reel, 0.4f);
        else if (!KeepMoving() && !ChooseMove())
            UpdateState(State.Leave);
    }

    private void BeginRampage()
    {
        (stateTimer, trail) = (20f, VictimPlace);
        turning = World.Random.Range(0, 2) == 0 ? 1f : -1f;
        if (attacks > 0 && playerTarget!.truce.Why == Truce.Reason.ThrownDown)
            Halt(Move.Worry, 0.5f); // he has run into its jaws
        else if (MayBite && IsSeen)
            Threaten(); // he sees it coming, and can still step aside
        else
            Halt(Move.Glare, 0f);
    }

    /// <summary>One frame of the present move; false when that is over.</summary>
    private bool KeepMoving()
    {
        Pace();
        if (IsSeizable)
            seizableTime += Delta;

        if (CurrentMove == Move.Charge)
            Aim();
        else if (CurrentMove is Move.Threaten or Move.Leap or Move.Glare or Move.Sniff or Move.Reach)
            PlayerLookAt();
        else if (CurrentMove == Move.Feast)
            Chew();
        else if (CurrentMove is Move.Circle or Move.Prowl)
            TurnBackIfBlocked();

        return havocTimer > 0f && CurrentMove switch
        {
            Move.Threaten or Move.Skid or Move.Leap or Move.Worry or Move.Reel or Move.Feast => true,
            Move.Charge => !HasRunOut && !HoldsBack,
            Move.Smash => !IsWithin(0.25f),
            Move.Race or Move.Prowl or Move.Approach => !IsWithin(0.25f) && !MayBite,
            Move.Circle => !IsWithin(0.7f) && (HoldsBack || !IsSeen || VictimHeight > HighestStep),
            _ => !MayBite,
        };
    }

    /// <summary>False when the rampage is over.</summary>
    private bool ChooseMove()
    {
        const float TimeForABite = 2.5f, Missed = 4f;
        if (CurrentMove is Move.Charge or Move.Leap)
            enemy.EnemyParent.SpendFury(); // who is bitten is worried at once

        bool hasEaten = !MayBiteOnce && CurrentMove is not (Move.Worry or Move.Smash);
        if (hasEaten)
            return false;

        if (CurrentMove == Move.Threaten && !HoldsBack && HasWarned)
            Charge();
        else if (CurrentMove == Move.Charge && isCommitted && !HoldsBack && ToVictim.Length() < Missed)
            Miss();
        else if (stateTimer < TimeForABite)
            return false;
        else if (CurrentMove is Move.Worry or Move.Smash)
            return EnjoyBite();
        else if (MayBite)
            Provoke();
        else if (!HoldsBack || playerTarget!.IsUnderCover)
            return Search();
        else if (seesVictim && playerTarget.truce.Why is Truce.Reason.Reading or Truce.Reason.Escaping)
            Taunt();
        else
            Circle();

        return true;
    }

    /// <summary>It rears again and again while it may not bite him yet, and paces to and fro before him.</summary>
    private void Taunt()
    {
        if (CurrentMove != Move.Threaten)
        {
            Threaten();
            return;
        }

        turning = -turning;
        Circle();
    }

    /// <summary>He has stepped aside.</summary>
    private void Miss()
    {
        misses++;
        Halt(Move.Skid, 1.1f);
    }

    private void Pace()
    {
        const float Gallop = 5f, Stalk = 1.5f;
        bool mustShowItself = playerTarget is { truce.IsReading: true } && !IsSeen; // else that time ends while it is still beside him
        bool runs = IsRushing || CurrentMove == Move.Feast || (CurrentMove == Move.Circle && (!HoldsBack || mustShowItself));
        float hurry = runs ? 1f : Easing.Share(3.5f, 6f, Vector3.Distance(trail, Transform.Position));
        Agent.OverrideAgent(float.Lerp(Stalk, Gallop, hurry), 10f, OverrideTime);
        if (IsRushing)
            Agent.Trample(OverrideTime);
    }

    private bool IsWithin(float distance) =>
        Vector3.Distance(Transform.Position, Agent.GetDestination()) < distance || Agent.Agent.IsAtTakenGoal();

    /// <summary>Puts what the body follows behind the body, which is drawn there backwards.</summary>
    private void StepBack(float distance)
    {
        Agent.Agent.Velocity = default;
        Agent.SlideTo(Body.Transform.Position - (distance * Body.Transform.Forward));
    }

    private void Begin(Move move, float time)
    {
        havocTimer = time;
        if (move != CurrentMove)
            SendMoveRPC(RpcTarget.All, move);
    }

    private void Halt(Move move, float time)
    {
        Begin(move, time);
        Agent.ResetPath();
    }

    private void GoTo(Vector3 place, Move move, float time)
    {
        Begin(move, time);
        agentDestination = place;
        Agent.SetDestination(place);
    }

    [Rpc(RpcSender.Master)]
    private void MoveRPC(Move move)
    {
        CurrentMove = move;
        if (HasTarget && move == Move.Reach)
            playerTarget!.victim.Advise(enemy, "Its jaws don't fit under here. Keep still");
    }
}
