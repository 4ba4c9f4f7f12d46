namespace Morvane;

/// <summary>What it does in each of its states, on the master.</summary>
public sealed partial class EnemyAnimal
{
    private void StateInvestigate()
    {
        Agent.OverrideAgent(4f, 12f, OverrideTime);
        Investigate(State.Idle);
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
        PlayerLookAt();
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

    private void StateLeave()
    {
        if (Take(ref stateImpulse))
        {
            stateTimer = 10f;
            if (FindLeavePoint(25f) is { } point)
                agentDestination = point.Transform.Position;
            else if (RunManager.AreAllPlayersDead())
                UpdateState(State.Idle);
            else
                enemy.EnemyParent.SpawnedTimerSet(0f);

            return;
        }

        Agent.SetDestination(agentDestination);
        Agent.OverrideAgent(6f, 12f, OverrideTime);
        if (IsStalled() || HasArrived())
            UpdateState(State.Idle);
    }

    private void PlayerLookAt()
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
}
