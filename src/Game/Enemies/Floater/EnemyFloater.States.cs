namespace Morvane;

/// <summary>What it does in each of its states, on the master.</summary>
public sealed partial class EnemyFloater
{
    private const int MostAttacks = 2;

    private void RunState()
    {
        switch (currentState)
        {
            case State.Spawn: Bide(1f, State.Idle); break;
            case State.Idle: Rest(1f, 1f, State.Roam); break;
            case State.Roam: Roam(State.Idle, 10f, 25f); break;
            case State.Investigate: Investigate(State.Idle); break;
            case State.Notice: StateNotice(); break;
            case State.GoToPlayer: StateGoToPlayer(); break;
            case State.Sneak: StateSneak(); break;
            case State.ChargeAttack: Hold(7f, State.DelayAttack); break;
            case State.DelayAttack: Hold(3f, State.Attack); break;
            case State.Attack: StateAttack(); break;
            case State.Stun: StayDownWithBody(State.Idle); break;
            case State.Leave: Leave(State.Idle, 1.5f, Agent.DefaultAcceleration); break;
            case State.Despawn: Vanish(); break;
        }
    }

    private void StateNotice()
    {
        const float Near = 2.5f;
        if (Take(ref stateImpulse))
        {
            StopWalking();
            stateTimer = 1f;
        }

        if (!CountDown(ref stateTimer))
            return;

        if (!HasTarget)
        {
            UpdateState(State.Idle);
        }
        else
        {
            UpdateState(
                Vector3.Distance(feetTransform.Position, playerTarget!.Transform.Position) < Near ? State.ChargeAttack : State.GoToPlayer);
        }
    }

    private void StateGoToPlayer()
    {
        const float SeenLately = 1.5f;
        if (!Approach(2f))
            UpdateState(State.Idle);
        else if (IsAtPathEnd() && stateTimer > SeenLately)
            UpdateState(State.ChargeAttack);
    }

    /// <summary>As long as nobody looks.</summary>
    private void StateSneak()
    {
        if (stateImpulse)
        {
            Body.notMovingTimer = 0f;
            StopWalking();
        }

        if (!Approach(1.5f))
            UpdateState(State.Idle);
        else if (IsAtPathEnd() || enemy.OnScreen.OnScreenAny)
            UpdateState(State.Notice);
    }

    /// <summary>False when it has lost him.</summary>
    private bool Approach(float speed)
    {
        if (!HasTarget)
            return false;

        if (Take(ref stateImpulse))
            stateTimer = 2f;

        targetPosition = playerTarget!.Transform.Position;
        Agent.SetDestination(targetPosition);
        Agent.OverrideAgent(speed, Agent.DefaultAcceleration, 0.2f);
        return !CountDown(ref stateTimer);
    }

    private bool IsAtPathEnd() => Vector3.Distance(feetTransform.Position, Agent.GetPoint()) < 2f;

    private void Hold(float time, State next)
    {
        if (Take(ref stateImpulse))
        {
            StopWalking();
            stateTimer = time;
        }

        if (CountDown(ref stateTimer))
            UpdateState(next);
    }

    private void StateAttack()
    {
        const float LeaveChance = 0.3f;
        if (Take(ref stateImpulse))
        {
            stateTimer = 2f;
            attackCount++;
        }

        if (!CountDown(ref stateTimer))
            return;

        bool leaves = attackCount > MostAttacks || World.Random.Range(0f, 1f) <= LeaveChance;
        if (leaves)
            attackCount = 0;

        UpdateState(leaves ? State.Leave : State.Idle);
    }
}
