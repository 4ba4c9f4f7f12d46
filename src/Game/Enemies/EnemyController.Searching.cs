namespace Morvane;

/// <summary>How those search who have lost somebody, or can't get at him.</summary>
public abstract partial class EnemyController<TState>
{
    /// <summary>The state in which it stays where it is, before it does something else.</summary>
    protected void StandFor(float time, TState next)
    {
        if (stateImpulse)
            StopWalking();

        Agent.Stop(0.1f);
        Bide(time, next);
    }

    /// <summary>The state in which it walks to a noise, and strikes what holds it up.</summary>
    protected void Investigate(TState next, TState strike, float near = 2f)
    {
        if (Take(ref stateImpulse))
            (stateTimer, Body.notMovingTimer) = (5f, 0f);

        WalkOn(next, strike, near: near);
    }

    /// <summary>The rest of a state in which it walks somewhere, and strikes what holds it up.</summary>
    protected void WalkOn(TState next, TState strike, float patience = 2f, float near = 2f)
    {
        Agent.SetDestination(agentDestination);
        if (IsStalled(patience))
            StrikeWhatIsInTheWay(strike, next);
        else if (HasArrived(near))
            UpdateState(next);

        LeaveIfAsked();
    }

    /// <summary>The state in which it goes where a lost victim may have gone, from one place to the next.</summary>
    /// <param name="trail">Where he was last, then where the search leads.</param>
    /// <param name="next">When it has searched for long enough.</param>
    /// <param name="strike">When something holds it up.</param>
    /// <param name="idle">When nothing does, and it still doesn't get on.</param>
    protected void Search(ref Vector3 trail, TState next, TState strike, TState idle)
    {
        const float Longest = 20f, Near = 2f, Patience = 3f;
        bool begins = Take(ref stateImpulse);
        if (begins)
            (stateTimer, Body.notMovingTimer) = (Longest, 0f);

        if ((begins || Vector3.Distance(Transform.Position, Agent.GetPoint()) < Near) && enemy.GetLevelPointAhead(trail) is { } ahead)
            trail = ahead.Transform.Position;

        Agent.SetDestination(trail);
        if (Body.notMovingTimer >= Patience)
            StrikeWhatIsInTheWay(strike, idle);
        else if (CountDown(ref stateTimer))
            UpdateState(next);
    }

    /// <summary>The state in which it walks to where it can look at somebody who has crawled under something.</summary>
    protected void GoToHidingPlace(float near, float pause, TState look, TState giveUp)
    {
        const float Patience = 3f;
        if (!HasTarget)
        {
            UpdateState(giveUp);
            return;
        }

        if (Take(ref stateImpulse))
        {
            NoteHidingPlace();
            (stateTimer, Body.notMovingTimer) = (pause, 0f);
        }

        Agent.SetDestination(lookUnderPositionNavmesh);
        bool isThere = Vector3.Distance(Transform.Position, lookUnderPositionNavmesh) < near;
        if (isThere && CountDown(ref stateTimer))
            UpdateState(look);
        else if (!isThere && Body.notMovingTimer > Patience)
            UpdateState(giveUp);
    }

    protected void StrikeWhatIsInTheWay(TState strike, TState otherwise) => UpdateState(FindWhatIsInTheWay() ? strike : otherwise);
}
