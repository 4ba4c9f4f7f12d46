namespace Morvane;

/// <summary>What it does in each of its states, on the master.</summary>
public sealed partial class EnemyBang
{
    private void RunState()
    {
        switch (currentState)
        {
            case State.Spawn: Bide(2f, State.Idle); break;
            case State.Idle: StateIdle(); break;
            case State.Roam: StateRoam(); break;
            case State.FuseDelay: Wait(World.Random.Range(0.1f, 1f), State.Fuse); break;
            case State.Fuse: StateFuse(); break;
            case State.Move: StateMove(); break;
            case State.MoveUnder: StateOffMesh(isOver: false); break;
            case State.MoveOver: StateOffMesh(isOver: true); break;
            case State.MoveBack: StateMoveBack(); break;
            case State.Stun: StayDown(State.StunEnd); break;
            case State.StunEnd: Bide(1f, State.MoveBack); break;
            case State.Despawn when !fuseActive: Vanish(); break;
        }
    }

    private void Wait(float time, State next)
    {
        if (stateImpulse)
            StopWalking();

        StandStill(5f);
        Bide(time, next);
    }

    private void StateIdle()
    {
        const float Far = 2f;
        if (Take(ref stateImpulse))
            StopWalking();

        StandAbout(5f);
        if (Vector3.Distance(Body.Transform.Position, Place) > Far)
            UpdateState(State.Roam);
    }

    private void StateRoam()
    {
        const float Near = 2f, There = 0.5f;
        if (Take(ref stateImpulse))
            stateTimer = 2f;

        Agent.SetDestination(Place);
        offMesh.NoteFloor();
        enemy.JumpCarts(0.1f);
        float distance = Vector3.Distance(Body.Transform.Position, Place);
        if (distance < There || (distance < Near && CountDown(ref stateTimer)))
            UpdateState(State.Idle);
    }

    private void StateFuse()
    {
        if (stateImpulse)
            FuseSet(true, 0f);

        Wait(1.5f, State.Move);
    }

    private void StateMove()
    {
        const float Near = 1.5f, Level = 0.3f, Higher = 0.2f;
        Vector3 goal = Director.attackPosition;
        if (Vector3.Distance(Body.Transform.Position, goal) > Near)
            Agent.SetDestination(goal);
        else
            StandStill(5f);

        offMesh.NoteFloor();
        enemy.JumpCarts(0.1f);
        if (!Director.IsAttacking)
        {
            UpdateState(State.Idle);
            return;
        }

        if (!offMesh.IsAtDeadEnd(goal))
            return;

        if (!IsJumping && !IsViewBlocked(Director.attackVisionPosition))
        {
            OffMeshWay way = offMesh.Choose(goal, Level);
            if (way == OffMeshWay.Over || (way == OffMeshWay.Under && Director.playerTarget is { isCrawling: true }))
            {
                UpdateState(way == OffMeshWay.Under ? State.MoveUnder : State.MoveOver);
                return;
            }
        }

        if (goal.Y > Body.Transform.Position.Y + Higher)
            enemy.Jump.StuckTrigger(Director.attackVisionPosition - enemy.Vision.VisionTransform.Position);
    }

    private void StateOffMesh(bool isOver)
    {
        const float Near = 1f, Higher = 0.3f;
        if (Take(ref stateImpulse))
        {
            stateTimer = 2f;
            Transform.Position = Body.Transform.Position;
        }

        Vector3 goal = Director.attackPosition;
        enemy.Vision.StandOverride(0.25f);
        enemy.JumpCarts(0.1f);
        if (Vector3.Distance(Body.Transform.Position, goal) > Near)
            offMesh.Step(goal, Agent.DefaultSpeed);
        else
            offMesh.Step(Body.Transform.Position, Agent.DefaultSpeed);

        if (!isOver)
            enemy.Jump.StuckDisable(0.5f);
        else if (!IsJumping && goal.Y > Body.Transform.Position.Y + Higher)
            offMesh.Climb(goal);

        if (IsJumping)
            return;

        bool mayStay = Director.IsAttacking && !OffMeshChase.HasFloor(goal);
        if (mayStay && !IsViewBlocked(Director.attackVisionPosition))
        {
            Director.SeeTarget();
            stateTimer = 2f;
        }
        else if (!mayStay || CountDown(ref stateTimer))
        {
            UpdateState(State.MoveBack);
        }
    }

    private void StateMoveBack()
    {
        if (Take(ref stateImpulse))
        {
            (stateTimer, Body.notMovingTimer) = (2f, 0f);
            Transform.Position = Body.Transform.Position;
        }

        enemy.JumpCarts(0.1f);
        if (offMesh.StepBack(Agent.DefaultSpeed, mayJump: CountDown(ref stateTimer)))
            UpdateState(fuseActive ? State.Move : State.Idle);
    }
}
