namespace Morvane;

/// <summary>What it does in each of its states, on the master.</summary>
public sealed partial class EnemyBowtie
{
    private void RunState()
    {
        switch (currentState)
        {
            case State.Spawn: Bide(0f, State.Idle); break;
            case State.Idle: Rest(2f, 6f, State.Roam); break;
            case State.Roam: Roam(State.Idle); break;
            case State.Investigate: Investigate(State.Idle); break;
            case State.PlayerNotice: StatePlayerNotice(); break;
            case State.Yell: StateYell(); break;
            case State.YellEnd: StateYellEnd(); break;
            case State.Leave: Leave(State.Idle, speed: 5f, acceleration: 10f); break;
            case State.Stun: StayDown(State.Idle); break;
        }
    }

    private void StatePlayerNotice()
    {
        enemy.Jump.SurfaceJumpDisable(0.5f);
        GatherItself();
        StandFor(1f, State.Yell);
    }

    private void StateYell()
    {
        if (Take(ref stateImpulse))
        {
            Agent.ResetPath();
            stateTimer = 5f;
        }

        enemy.Jump.SurfaceJumpDisable(0.5f);
        if (CountDown(ref stateTimer))
            UpdateState(State.YellEnd);
    }

    private void StateYellEnd()
    {
        const int Patience = 2;
        const float ChanceToLeave = 0.3f;
        if (Take(ref stateImpulse))
        {
            stateTimer = 1f;
            attacks++;
        }

        enemy.Jump.SurfaceJumpDisable(0.5f);
        if (!CountDown(ref stateTimer))
            return;

        bool leaves = attacks > Patience || World.Random.Range(0f, 1f) <= ChanceToLeave;
        if (leaves)
            attacks = 0;

        UpdateState(leaves ? State.Leave : State.Idle);
    }
}
