namespace Morvane;

/// <summary>What it does while it is calm, and how it searches, on the master.</summary>
public sealed partial class EnemyRunner
{
    private const float CreepingSpeed = 1f;

    private void RunState()
    {
        switch (currentState)
        {
            case State.Spawn: Bide(1f, State.Idle); break;
            case State.Idle: Rest(2f, 6f, State.Roam); break;
            case State.Roam: Roam(State.Idle, 10f, 25f); break;
            case State.Investigate: Investigate(State.Idle, State.StuckAttackNotice); break;
            case State.SeekPlayer: StateSeekPlayer(); break;
            case State.Sneak: StateSneak(); break;
            case State.Notice: StandFor(0.9f, State.AttackPlayer); break;
            case State.AttackPlayer: StateAttackPlayer(); break;
            case State.AttackPlayerOver: StateAttackPlayerOver(); break;
            case State.AttackPlayerBackToNavMesh: StateAttackPlayerBackToNavMesh(); break;
            case State.StuckAttackNotice: StandFor(0.9f, State.StuckAttack); break;
            case State.StuckAttack: StandFor(1.5f, State.Idle); break;
            case State.LookUnderStart: StateLookUnderStart(); break;
            case State.LookUnder: StateLookUnder(); break;
            case State.LookUnderStop: StandFor(0.9f, State.SeekPlayer); break;
            case State.Stun: StayDownWithBody(State.Idle); break;
            case State.Leave: Leave(State.Idle, CreepingSpeed, Agent.DefaultAcceleration); break;
            case State.Despawn: Vanish(); break;
        }

        if (currentState is not (State.AttackPlayerOver or State.AttackPlayerBackToNavMesh))
            offMesh.NoteFloor();
    }

    private void StateSeekPlayer()
    {
        if (stateImpulse)
            targetPosition = Transform.Position;

        Creep();
        Search(ref targetPosition, State.Roam, State.StuckAttackNotice, State.Idle);
    }

    /// <summary>Who walks on is faster. Who looks round has it at his throat.</summary>
    private void StateSneak()
    {
        const float Near = 2f;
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

        targetPosition = playerTarget!.Transform.Position;
        Agent.SetDestination(targetPosition);
        Creep();
        bool isLost = CountDown(ref stateTimer);
        if (Body.notMovingTimer > 3f)
            StrikeWhatIsInTheWay(State.StuckAttackNotice, State.Idle);
        else if (isLost)
            UpdateState(State.Idle);
        else if (enemy.OnScreen.OnScreenAny || Vector3.Distance(Agent.GetPoint(), Body.Transform.Position) < Near)
            UpdateState(State.Notice);
    }

    private void Creep()
    {
        Agent.OverrideAgent(CreepingSpeed, Agent.DefaultAcceleration, OverrideTime);
        Body.OverrideFollowPosition(OverrideTime, CreepingSpeed);
    }
}
