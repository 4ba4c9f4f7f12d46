namespace Morvane;

/// <summary>What it does in each of its states, on the master.</summary>
public sealed partial class EnemyTumbler
{
    private void RunState()
    {
        switch (currentState)
        {
            case State.Spawn: Bide(1f, State.Idle); break;
            case State.Idle: Rest(1f, 1f, State.Roam); break;
            case State.Roam: Roam(State.Idle, 10f, 25f); break;
            case State.Notice: StandFor(1f, State.MoveToPlayer); break;
            case State.Investigate: Investigate(State.Idle); break;
            case State.MoveToPlayer: StateMoveToPlayer(); break;
            case State.Tell: StateTell(); break;
            case State.Ready: StateReady(); break;
            case State.Tumble: StateTumble(); break;
            case State.TumbleEnd: StateTumbleEnd(); break;
            case State.BackToNavmesh: StateBackToNavmesh(); break;
            case State.Leave: Leave(State.Idle, Agent.DefaultSpeed, Agent.DefaultAcceleration); break;
            case State.Stunned: StateStunned(); break;
            case State.Despawn: Vanish(); break;
        }
    }

    private void StateMoveToPlayer()
    {
        const float Reach = 7f, Nearer = 1f, Patience = 3f;
        if (Take(ref stateImpulse))
            stateTimer = Persistence;

        agentDestination = playerTarget!.Transform.Position;
        if (enemy.Grounded.grounded)
            Agent.SetDestination(agentDestination);

        float distance = ((agentDestination - Body.Transform.Position) with { Y = 0f }).Length();
        if (distance < Reach - (Nearer * misses) && !IsJumping && !IsHidden())
            ThreatenHim();
        else if (HasLostHim() || Body.notMovingTimer > Patience)
            UpdateState(State.Idle);
    }

    /// <summary>To who reads about its knives it only hops nearer: they mustn't shoot up before he knows what that means.</summary>
    private void ThreatenHim()
    {
        if (playerTarget!.truce.IsReading)
            Body.notMovingTimer = 0f;
        else
            UpdateState(State.Tell);
    }

    /// <summary>
    /// It leaps to where he stands as it begins to crouch: who steps aside at the first sign has done right. Who has dodged it can't count
    /// along: nobody knows when its knives shoot up.
    /// </summary>
    private void StateTell()
    {
        const float Usual = 1.1f, Shortest = 0.4f, Longest = 1.6f;
        if (stateImpulse)
            aim = playerTarget!.Transform.Position;

        GatherItself();
        StandFor(misses == 0 ? Usual : World.Random.Range(Shortest, Longest), State.Ready);
    }

    /// <summary>Who turns to it only now and has to read first what that means sees its knives shoot up once more.</summary>
    private void StateReady()
    {
        if (playerTarget!.truce.IsReading)
            UpdateState(State.Tell);
        else
            StandFor(TimeToDodge(0.9f), State.Tumble);
    }

    private void StateTumble()
    {
        const float Resting = 1f, Landed = 0.9f;
        if (Take(ref stateImpulse))
        {
            (stateTimer, misses) = (1f, misses + 1); // until it hits
            Vector3 way = FindGoal() - Body.Transform.Position;
            Body.JumpImpulse();
            Body.rb.AddForce(Rotations.Direction((0.4f * way) + (0.6f * Vector3.UnitY)) * leapForce, ForceMode.Impulse);
            enemy.Grounded.GroundedDisable(0.25f);
        }

        Body.DisableFollowPosition(0.2f, 10f);
        StayWithBody();
        if (Body.velocity.Length() < Resting && CountDown(ref stateTimer))
            UpdateState(State.TumbleEnd);

        if (stateTimer < Landed && misses > 0)
            enemy.EnemyParent.SpendFury();
    }

    /// <summary>
    /// Half a step is no dodge. Who is still on the move gets away all the same, also if he runs back past where he stood at first.
    /// </summary>
    private Vector3 FindGoal()
    {
        const float HalfAStep = 0.4f, Slow = 1f;
        if (playerTarget is not { } player)
            return aim;

        Vector3 place = player.Transform.Position, speed = player.Speed with { Y = 0f };
        return speed.Length() < Slow ? Easing.Toward(aim, place, HalfAStep)
            : Vector3.Dot(aim - place, speed) > 0f ? place
            : aim;
    }

    private void StateTumbleEnd()
    {
        StayWithBody();
        Bide(1f, State.BackToNavmesh);
    }

    /// <summary>It has leapt in vain. Whom the next blow could kill it doesn't press so hard.</summary>
    private bool HuntsOn =>
        HasPrey && playerTarget!.playerHealth.health > PlayerHealth.BadlyHurt && !enemy.EnemyParent.forceLeave;

    /// <summary>Who has dodged it twice is no longer afraid of it. It goes, and comes back from elsewhere.</summary>
    private void StateBackToNavmesh()
    {
        const int Enough = 2;
        if (Take(ref stateImpulse))
            Transform.Position = Body.Transform.Position;

        Agent.Disable(0.1f);
        if (!World.Navigation.Nearest(Body.Transform.Position, 1f, out Vector3 floor))
            return;

        Agent.Enable();
        Agent.Warp(floor);
        if (misses >= Enough)
            (misses, enemy.EnemyParent.forceLeave) = (0, true);

        UpdateState(HuntsOn ? State.MoveToPlayer : State.Idle);
    }

    private void StateStunned()
    {
        (stateImpulse, playerTarget) = (false, null); // that was the end of its hunt
        StayWithBody();
        if (!enemy.IsStunned())
            UpdateState(State.BackToNavmesh);
    }

    private void StayWithBody()
    {
        Agent.Disable(0.1f);
        Transform.Position = Body.Transform.Position;
        if (World.Navigation.Nearest(Body.Transform.Position, 1f, out Vector3 floor))
            backToNavmeshPosition = floor;
    }
}
