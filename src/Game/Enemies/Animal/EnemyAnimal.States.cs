namespace Morvane;

/// <summary>What it does in each of its states, on the master.</summary>
public sealed partial class EnemyAnimal
{
    private void StateSpawn() => Appear(1f, State.Idle);

    private void StateIdle() => Rest(2f, 6f, State.Roam);

    private void StateRoam()
    {
        BeginRoam();
        Agent.SetDestination(agentDestination);
        if (IsStalled() || HasArrived())
            UpdateState(State.Idle);

        LeaveIfAsked();
    }

    private void StateInvestigate()
    {
        if (Take(ref stateImpulse))
        {
            stateTimer = 5f;
            Body.notMovingTimer = 0f;
        }
        else
        {
            Agent.SetDestination(agentDestination);
            Agent.OverrideAgent(4f, 12f, OverrideTime);
            VexoFunc.EnemyCartJump(enemy);
            if (IsStalled() || HasArrived(2f))
            {
                VexoFunc.EnemyCartJumpReset(enemy);
                UpdateState(State.Idle);
            }
        }

        LeaveIfAsked();
    }

    private void StatePlayerNotice()
    {
        if (Take(ref stateImpulse))
            stateTimer = 0.5f;

        if (!HasTarget)
        {
            UpdateState(State.Leave);
            return;
        }

        Agent.ResetPath();
        Agent.Stop(0.1f);
        LookAtTarget();
        if (!CountDown(ref stateTimer))
            return;

        Agent.Stop(0f);
        UpdateState(State.GoToPlayer);
    }

    private void StateGoToPlayer()
    {
        const float Close = 3f;
        if (!HasTarget)
        {
            UpdateState(State.Leave);
            return;
        }

        Vector3 target = playerTarget!.Transform.Position;
        Agent.SetDestination(target);
        if (Take(ref stateImpulse))
        {
            stateTimer = 10f;
            return;
        }

        Vector3 place = Body.Transform.Position;
        if (Vector3.Distance(place, target) < Close)
        {
            Agent.ResetPath();
            UpdateState(State.WreakHavoc);
            return;
        }

        LeapWhereWayEnds(place, target);
        Agent.OverrideAgent(5f, 10f, OverrideTime);
        if (CountDown(ref stateTimer))
            UpdateState(State.Leave);
    }

    private void StateWreakHavoc()
    {
        if (Take(ref stateImpulse))
            (havocTimer, stateTimer, runsToCharge) = (0f, 20f, 0);

        bool hasArrived = Vector3.Distance(Transform.Position, Agent.GetDestination()) < 0.25f;
        if ((havocTimer <= 0f || hasArrived) && !PickHavocPoint())
        {
            UpdateState(State.Leave);
            return;
        }

        Agent.OverrideAgent(5f, 10f, OverrideTime);
        Agent.Trample(OverrideTime);
        CountDown(ref havocTimer);
        if (CountDown(ref stateTimer))
            UpdateState(State.Leave);
    }

    private void StateLeave()
    {
        if (Take(ref stateImpulse))
        {
            stateTimer = 10f;
            if (FindLeavePoint(25f) is { } point)
                agentDestination = point.Transform.Position;
            else
                enemy.EnemyParent.SpawnedTimerSet(0f);

            return;
        }

        Agent.SetDestination(agentDestination);
        Agent.OverrideAgent(6f, 12f, OverrideTime);
        if (IsStalled() || HasArrived())
            UpdateState(State.Idle);
    }

    private void LookAtTarget()
    {
        Vector3 way = playerTarget!.PlayerVisionTarget.VisionTransform.Position - Body.Transform.Position;
        Transform.Rotation = Easing.Ease(Transform.Rotation, YawAlong(way), 50f, Delta);
    }

    /// <summary>The way ends below or beside its victim: it leaps.</summary>
    private void LeapWhereWayEnds(Vector3 place, Vector3 target)
    {
        Vector3 end = Agent.HasPath() ? Agent.GetPoint() : Transform.Position;
        if (Vector3.Distance(place, end) >= 1f || Vector3.Distance(place, target) <= 1.5f)
            return;

        enemy.Jump.StuckTrigger(target - place);
        Body.DisableFollowPosition(1f, 10f);
    }

    /// <summary>Another place in the rooms of its victim. False when there is none.</summary>
    private bool PickHavocPoint()
    {
        const int RunsBetweenCharges = 4;
        if (!HasTarget)
            return false;

        RoomVolumeCheck rooms = playerTarget!.RoomVolumeCheck;
        LevelPoint? point = VexoFunc.LevelPointInTargetRoomGet(rooms, 1f, 10f, ignorePoint)
            ?? VexoFunc.LevelPointInTargetRoomGet(rooms, 0f, 999f, ignorePoint)
            ?? VexoFunc.LevelPointInTargetRoomGet(rooms, 0f, 999f); // a small room may have only one
        if (point is null || !FindWalkable(point, out Vector3 place))
            return false;

        havocTimer = 2f;
        if (runsToCharge-- <= 0 && Charge())
        {
            runsToCharge = RunsBetweenCharges;
            return true;
        }

        if (HasFloor(place))
        {
            (ignorePoint, agentDestination) = (point, place);
            Agent.SetDestination(place);
        }

        return true;
    }

    /// <summary>Right through its victim, and on. It overlooks who lies low.</summary>
    private bool Charge()
    {
        const float Beyond = 2f;
        Vector3 victim = playerTarget!.Transform.Position;
        bool isWorthIt = !playerTarget.victim.IsSpared && enemy.Vision.CouldSee(playerTarget);
        if (!isWorthIt || !World.Navigation.Nearest(victim, 1f, out Vector3 place))
            return false;

        Vector3 way = Rotations.Direction((victim - Body.Transform.Position) with { Y = 0f });
        if (World.Navigation.Nearest(victim + (way * Beyond), 0.5f, out Vector3 beyond))
            place = beyond;

        agentDestination = place;
        Agent.SetDestination(place);
        return true;
    }
}
