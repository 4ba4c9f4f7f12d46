namespace Morvane;

/// <summary>Every client pays its own wallet, in thousands.</summary>
public partial class ExtractionPoint
{
    [Authored] public Sound completeJingleLocal = new(), completeJingleGlobal = new();

    /// <summary>Shot out of the tube when the whole bill is paid.</summary>
    [Authored] public Particles receipts = null!;

    /// <summary>Dollars that the running extraction pays, as the master works it out; once paid, thousands.</summary>
    public int extractionHaul;

    /// <summary>It has taken its part, though it may still hand back the rest: signs lead to the next one.</summary>
    public bool HasPaid => currentState is State.TaxReturn or State.Complete;

    /// <summary>The wallet has it already.</summary>
    private bool isPaidAhead;

    /// <summary>Now only the truck's screen has something to say to him, and nothing lies over it.</summary>
    private static bool IsBoardNeeded => PlayerAvatar.instance is { isDisabled: false, IsHome: true };

    /// <summary>For whoever leaves while the tube sucks: once the sum is told, he has read that this point is completed.</summary>
    internal void PayAhead()
    {
        if (currentState != State.Extracting || extractionHaul == 0 || isPaidAhead)
            return;

        isPaidAhead = true;
        RunMoney.Pay(extractionHaul);
    }

    protected virtual void StateComplete()
    {
        if (stateTimer > 0f && !IsBoardNeeded)
        {
            ShowPaid();
            if (RoundDirector.instance.IsBillPaid && PlayerAvatar.instance is { isDisabled: false })
                Getaway.instance?.ShowCall(emojiScreen.Transform.Position);
        }

        LiftTube(taxReturn ? HeightOfTaxReturn : 0f, tubeStartPosition.Y);
    }

    protected virtual void BeginComplete()
    {
        stateTimer = 3f;
        SetTubeScreen("COMPLETED", green);
        ShowMapLook(mapUsed);
        if (taxReturn)
            StartRise();
        else
            Pay();

        RoundDirector round = RoundDirector.instance;
        round.extractionPointActive = round.extractionPointCurrent is { } other && other != this; // a guest's line may have hung
        round.ExtractionPointsUnlock();
    }

    /// <summary>At once: who is paid wants to be off. What comes back names the next point, too.</summary>
    private void TellWhatIsNext()
    {
        RoundDirector round = RoundDirector.instance;
        (string next, Func<bool> until, string detail) = round.IsBillPaid
            ? ("Get back to the truck!", (Func<bool>)PlayerFinder.IsSelfInTruck, "")
            : ("Find the next extraction point", round.IsNextOpen, $". It asks for ${GameText.Dollars(round.GoalOfPoint)}");
        MissionUI.instance?.SetTask(next, until, detail, isCalled: round.IsBillPaid || (taxReturn && IsPlayerNear));
    }

    /// <summary>The host's wallet, and how it came to its sum: nobody takes the bill out of it. Guests read what they earned.</summary>
    private void ShowPaid()
    {
        if (World.Room.IsMaster)
            CurrencyUI.instance?.Show();

        if (extractionHaul <= 0)
            return;

        if (World.Room.IsMaster)
            ShopCostUI.instance?.ShowSum(extractionHaul);
        else
            ShopCostUI.instance?.ShowGain(extractionHaul, note: "");
    }

    private void Pay()
    {
        ReleaseTube();
        tubeHitParticles.IsActive = true;
        platform.Object.IsActive = roomVolume.IsActive = false;
        extractionHaul = isPaidAhead ? RunMoney.ToPayout(extractionHaul) : RunMoney.Pay(extractionHaul);
        CurrencyUI.instance?.FetchCurrency();
        ShowFace("check", green);
        ShowAmount($"+${extractionHaul}K", green);
        RoundDirector round = RoundDirector.instance;
        round.ExtractionCompleted();
        completeJingleGlobal.Play(Transform.Position);
        completeJingleLocal.Play(Transform.Position);
        TellWhatIsNext();
        if (!round.IsBillPaid)
            return;

        receipts.Play();
        ColorLights(gold);
        Getaway.instance?.CallHome();
    }
}
