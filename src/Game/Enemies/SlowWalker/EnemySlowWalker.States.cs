namespace Morvane;

/// <summary>What it does in each of its states, on the master.</summary>
public sealed partial class EnemySlowWalker
{
    private void RunState()
    {
        switch (currentState)
        {
            case State.Spawn: Appear(1f, State.Idle); break;
            case State.Idle: Rest(1f, 1f, State.Roam); break;
            case State.Roam: StateRoam(); break;
            case State.Investigate: StateInvestigate(); break;
            case State.Notice: Stand(1f, State.GoToPlayer); break;
            case State.GoToPlayer: StateGoToPlayer(); break;
            case State.Sneak: StateSneak(); break;
            case State.Attack: Stand(5f, State.Idle); break;
            case State.StuckAttack: Stand(3f, State.Idle); break;
            case State.LookUnderStart: StateLookUnderStart(); break;
            case State.LookUnderIntro: Stand(1f, State.LookUnder); break;
            case State.LookUnder: StateLookUnder(); break;
            case State.LookUnderAttack: Stand(0.6f, HasTarget ? State.LookUnder : State.LookUnderStop); break;
            case State.LookUnderStop: Stand(1f, State.Idle); break;
            case State.Stun: StateStun(); break;
            case State.Leave: Leave(State.Idle, Agent.DefaultSpeed, Agent.DefaultAcceleration); break;
            case State.Despawn: StateDespawn(); break;
        }
    }

    private void StateRoam()
    {
        BeginRoam(10f, 25f);
        WalkOn(patience: 3f);
    }

    private void StateInvestigate()
    {
        if (Take(ref stateImpulse))
            (stateTimer, Body.notMovingTimer) = (5f, 0f);

        WalkOn(patience: 2f);
    }

    private void WalkOn(float patience)
    {
        Agent.SetDestination(agentDestination);
        if (IsStalled(patience))
            StrikeWhatIsInTheWay();
        else if (HasArrived())
            UpdateState(State.Idle);

        LeaveIfAsked();
    }

    private void StateGoToPlayer()
    {
        const float SwingDistance = 8f, LastChance = 1.5f, JustSeen = 9f;
        if (!HasTarget)
        {
            UpdateState(State.Idle);
            return;
        }

        if (Take(ref stateImpulse))
            (stateTimer, Body.notMovingTimer) = (10f, 0f);

        Creep();
        if (CountDown(ref stateTimer))
            UpdateState(State.Idle);
        else if (stateTimer > JustSeen && !playerTarget!.isTumbling && HasTargetHidden())
            UpdateState(State.LookUnderStart);
        else if (IsWithin(SwingDistance) && stateTimer > LastChance && enemy.Jump.timeSinceJumped > 1f && MayStrike(playerTarget!))
            UpdateState(State.Attack);
        else if (Body.notMovingTimer > 3f)
            StrikeWhatIsInTheWay();
    }

    /// <summary>Whom she has struck may get up first, and whoever hides is sought, not struck.</summary>
    private static bool MayStrike(PlayerAvatar player) => !player.victim.IsSpared && !player.IsUnderCover;

    private void StateSneak()
    {
        const float Near = 5f;
        if (!HasTarget)
        {
            UpdateState(State.Idle);
            return;
        }

        if (Take(ref stateImpulse))
        {
            StopWalking();
            (stateTimer, Body.notMovingTimer) = (2f, 0f);
        }

        Creep();
        if (CountDown(ref stateTimer))
            UpdateState(State.Idle);
        else if (IsWithin(Near))
            UpdateState(State.GoToPlayer);
        else if (enemy.OnScreen.OnScreenAny)
            UpdateState(State.Notice);
    }

    /// <summary>Nobody needs to run from her. One only needs to go.</summary>
    private void Creep()
    {
        const float Speed = 0.8f, Acceleration = 30f;
        Agent.OverrideAgent(Speed, Acceleration, OverrideTime);
        Agent.SetDestination(playerTarget!.Transform.Position);
    }

    private bool IsWithin(float distance) =>
        Agent.HasPath() && Vector3.Distance(Body.Transform.Position, Agent.GetPoint()) < distance;

    private void StateLookUnderStart()
    {
        if (!HasTarget)
        {
            UpdateState(State.Idle);
            return;
        }

        if (Take(ref stateImpulse))
        {
            NoteHidingPlace();
            lookUnderLookAtPosition = lookUnderPosition;
            (stateTimer, Body.notMovingTimer) = (1f, 0f);
        }

        Agent.SetDestination(lookUnderPositionNavmesh);
        if (Vector3.Distance(Transform.Position, lookUnderPositionNavmesh) < 0.5f)
        {
            if (CountDown(ref stateTimer))
                UpdateState(State.LookUnderIntro);
        }
        else if (Body.notMovingTimer > 3f)
        {
            UpdateState(State.Idle);
        }
    }

    private void StateLookUnder()
    {
        const float Reach = 3f, InFront = 0.5f;
        if (Take(ref stateImpulse))
            stateTimer = 3f;

        enemy.Vision.StandOverride(0.25f);
        if (HasTarget && playerTarget!.isCrawling && !playerTarget.victim.IsSpared
            && Vector3.Distance(playerTarget.Transform.Position, Body.Transform.Position) < Reach
            && Vector3.Dot(lookAtTransform.Forward, playerTarget.Transform.Position - lookAtTransform.Position) > InFront)
        {
            UpdateState(State.LookUnderAttack);
        }
        else if (CountDown(ref stateTimer))
        {
            UpdateState(State.LookUnderStop);
        }
    }

    private void StateStun()
    {
        const float Topple = -15f;
        if (Take(ref stateImpulse) && !Body.grabbed)
            Body.rb.AddTorque(Topple * Transform.Right, ForceMode.Impulse);

        Agent.Disable(0.1f);
        Transform.Position = Body.Transform.Position;
        if (!enemy.IsStunned())
            UpdateState(State.Idle);
    }

    /// <summary>A clip ends this.</summary>
    private void StateDespawn()
    {
        if (Take(ref stateImpulse))
            StopWalking();
    }

    /// <summary>It stays where it is, and then does something else.</summary>
    private void Stand(float time, State next)
    {
        if (Take(ref stateImpulse))
        {
            StopWalking();
            stateTimer = time;
        }

        Agent.Stop(OverrideTime);
        if (CountDown(ref stateTimer))
            UpdateState(next);
    }

    private void StrikeWhatIsInTheWay() => UpdateState(FindWhatIsInTheWay() ? State.StuckAttack : State.Idle);
}
