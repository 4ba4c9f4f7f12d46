namespace Morvane;

/// <summary>What it does in each of its states, on the master.</summary>
public sealed partial class EnemyBeamer
{
    /// <summary>Seconds that it bears with what is in its way.</summary>
    private const float Patience = 3f;

    private void RunState()
    {
        switch (currentState)
        {
            case State.Spawn: Bide(2f, State.Idle); break;
            case State.Idle: Rest(4f, 8f, State.Roam); break;
            case State.Roam: StateRoam(); break;
            case State.Investigate: StateInvestigate(); break;
            case State.AttackStart: StateAttackStart(); break;
            case State.Attack: StateAttack(); break;
            case State.AttackEnd: StateAttackEnd(); break;
            case State.MeleeStart: StateMeleeStart(); break;
            case State.Melee: StandFor(3f, State.Seek); break;
            case State.Seek: StateSeek(); break;
            case State.Leave: StateLeave(); break;
            case State.Stun: StayDown(State.Idle); break;
            case State.Despawn: Vanish(); break;
        }
    }

    private void StateRoam()
    {
        if (!KicksItsWayFree())
            Roam(State.Idle, 10f, 25f);
    }

    private void StateInvestigate()
    {
        if (!KicksItsWayFree())
            Investigate(State.Idle);
    }

    private void StateAttackStart()
    {
        const float Haste = 1.5f;
        if (!HasTarget)
        {
            UpdateState(State.Idle);
            return;
        }

        if (Take(ref stateImpulse))
        {
            StopWalking();
            (stateTimer, seekDestination, aimHorizontalLerp) = (1.5f, playerTarget!.Transform.Position, 0f);
        }

        Sweep(0f, -aimHorizontalSpread, Haste);
        aimHorizontalTarget = YawAlong(playerTarget!.PlayerVisionTarget.VisionTransform.Position - Body.Transform.Position);
        GatherItself();
        if (CountDown(ref stateTimer))
            UpdateState(State.Attack);
    }

    private void StateAttack()
    {
        if (Take(ref stateImpulse))
        {
            StopWalking();
            (stateTimer, aimHorizontalLerp) = (0.5f, 0f);
        }

        Sweep(-aimHorizontalSpread, aimHorizontalSpread, aimHorizontalSpeed);
        if (aimHorizontalLerp >= 1f && CountDown(ref stateTimer))
            UpdateState(State.AttackEnd);
    }

    private void StateAttackEnd()
    {
        const float Haste = 1.5f;
        if (Take(ref stateImpulse))
        {
            StopWalking();
            (stateTimer, aimHorizontalLerp) = (2f, 0f);
        }

        Sweep(aimHorizontalSpread, 0f, Haste);
        if (CountDown(ref stateTimer))
            UpdateState(State.Seek);
    }

    private void Sweep(float from, float to, float speed)
    {
        aimHorizontalResult = Easing.Lerp(from, to, aimHorizontalCurve.At(MathF.Min(aimHorizontalLerp, 1f)));
        aimHorizontalLerp += speed * Delta;
    }

    private void StateMeleeStart()
    {
        if (stateImpulse)
            seekDestination = meleeTarget;

        if (meleePlayer && HasTarget)
            meleeTarget = seekDestination = playerTarget!.Transform.Position;

        StandFor(0.5f, State.Melee);
    }

    /// <summary>To where it saw him, and on from there.</summary>
    private void StateSeek()
    {
        const float Far = 3f, Near = 1f;
        if (playerTarget is not null && !HasTarget)
        {
            UpdateState(State.Idle);
            return;
        }

        if (stateImpulse)
        {
            stateTimer = 20f;
            SetMoveFast(Vector3.Distance(Transform.Position, seekDestination) >= Far);
        }

        if (KicksItsWayFree())
            return;

        stateImpulse = false;
        Agent.SetDestination(seekDestination);
        if (moveFast)
            Agent.OverrideAgent(2f * Agent.DefaultSpeed, 2f * Agent.DefaultAcceleration, 0.1f);

        if (Vector3.Distance(Body.Transform.Position, Agent.GetPoint()) < Near)
        {
            seekDestination = enemy.GetLevelPointAhead(seekDestination)?.Transform.Position ?? seekDestination;
            SetMoveFast(false);
        }

        if (CountDown(ref stateTimer))
            UpdateState(State.Idle);
    }

    private void StateLeave()
    {
        if (stateImpulse)
            enemy.Vision.DisableVision(5f);

        if (!KicksItsWayFree())
            Leave(State.Idle, Agent.DefaultSpeed, Agent.DefaultAcceleration);
    }

    /// <summary>What holds it up is kicked; where nothing is, it gives up.</summary>
    private bool KicksItsWayFree()
    {
        if (stateImpulse)
            Body.notMovingTimer = 0f;

        if (IsJumping || Body.notMovingTimer < Patience)
            return false;

        if (FindWhatIsInTheWay(Patience))
        {
            (meleeTarget, meleePlayer) = (stuckAttackTarget!.Value, false);
            if (playerTarget is null)
                seekDestination = meleeTarget; // it has nobody to look for afterwards

            UpdateState(State.Melee);
        }
        else
        {
            UpdateState(State.Idle);
        }

        return true;
    }
}
