namespace Morvane;

/// <summary>What most minds do about what they see, hear and feel. Who takes it otherwise overrides that.</summary>
public abstract partial class EnemyController<TState>
{
    /// <summary>It has nothing better to do than to go for somebody, or to look where a noise came from.</summary>
    protected virtual bool IsCalm => false;

    /// <summary>Seconds for which it goes on after whom it sees no more: through a door, and one room on.</summary>
    protected const float Persistence = 10f;

    /// <summary>It is on its way to its victim, until it <see cref="HasLostHim"/>.</summary>
    protected virtual bool IsPursuing => false;

    /// <summary>Begins to go for somebody; null for who never does in this way.</summary>
    protected virtual TState? NoticingState => null;

    /// <summary>Walks to a noise; null for who doesn't.</summary>
    protected virtual TState? InvestigatingState => null;

    public override void OnVision()
    {
        if (IsLeavingLevel || enemy.Vision.onVisionTriggeredPlayer is not { } player)
            return;

        EnemyParent self = enemy.EnemyParent;
        bool isFree = (IsCalm && !self.forceLeave)
            || (IsIn(LeavingState) && enemy.Vision.onVisionTriggeredNear && EnemyDirector.instance!.TakeUpAgain(self, player));
        if (isFree && NoticingState is { } notice)
            UpdateState(notice, player);
        else if (IsPursuing && player == playerTarget)
            stateTimer = Persistence;
    }

    public override void TurnOn(PlayerAvatar player)
    {
        if (NoticingState is { } notice)
            UpdateState(notice, player);
        else
            Attack(player);
    }

    public override void OnInvestigate()
    {
        if (IsCalm && InvestigatingState is { } investigate)
            GoToNoise(investigate);
    }

    /// <summary>Walking off, it turns on who holds it.</summary>
    public override void OnGrabbed()
    {
        if (NoticingState is { } notice && IsIn(LeavingState) && !IsLeavingLevel
            && Body.onGrabbedPlayerAvatar is { } player && TakesOffenceAt(player))
        {
            UpdateState(notice, player);
        }
    }

    /// <summary>Stunned, or called out of the level, it breaks off whatever it does. Call it in every frame on the master.</summary>
    protected bool BreakOff(TState stunned, TState despawning)
    {
        if (!enemy.Stunned && !IsLeavingLevel)
            return false;

        UpdateState(enemy.Stunned ? stunned : despawning);
        return true;
    }

    /// <summary>Nobody has struck its victim yet.</summary>
    protected bool HasPrey => HasTarget && !playerTarget!.truce.IsLetBe;

    /// <summary>Call it in every frame in which it is on its way to him.</summary>
    protected bool HasLostHim() => !HasPrey || CountDown(ref stateTimer);

    private bool IsIn(TState state) => EqualityComparer<TState>.Default.Equals(state, currentState);
}
