namespace Morvane;

/// <summary>What lies in the room of the point, against its goal, and what the screens say of it.</summary>
public sealed partial class ExtractionPoint
{
    /// <summary>From an empty platform to a full one.</summary>
    private static readonly string[] moods = [":'(", ":(", "mellow", ":)", ":D", "cryinglaughing"];

    /// <summary>A friend's head lies on the platform, and not enough beside it.</summary>
    private bool holdsFriend;

    private void FetchHaul()
    {
        haulPrevious = haulCurrent;
        haulCurrent = isShop
            ? ShopCheckout.Bill
            : RoundDirector.instance.currentHaul + RoundDirector.instance.extractionPointSurplus;
    }

    private void CheckHaul()
    {
        FetchHaul();
        if (haulCurrent != haulPrevious)
            NoteChange();

        NoteFriend();

        if (emojiDelay > 0f)
            return; // the screens are still waking up

        if (haulUpdateEffectTimer > 0f)
        {
            haulUpdateEffectTimer -= Delta;
            haulGoalScreen.Color = deductedFromHaul != isShop ? red : Color.White; // a bill that grows is no good news
            Glitch(haulGoalScreen);
        }
        else if (!resetHaulText)
        {
            resetHaulText = true;
            WriteHaul();
        }

        ShowMood();
        AwaitSuccess();
    }

    private void NoteChange()
    {
        (haulUpdateEffectTimer, resetHaulText) = (0.3f, false);
        deductedFromHaul = haulCurrent < haulPrevious;
        (deductedFromHaul ? soundHaulDecrease : soundHaulIncrease).Play(emojiScreen.Transform.Position);
    }

    /// <summary>Who brings a head here wonders why nothing happens.</summary>
    private void NoteFriend()
    {
        if (holdsFriend == (LacksHaul && GameDirector.instance.PlayerList.Exists(IsHere)))
            return;

        holdsFriend = !holdsFriend;
        ShowWork();
        WriteHaul();

        static bool IsHere(PlayerAvatar player) => player.playerDeathHead is { triggered: true, inExtractionPoint: true };
    }

    private void ShowWork()
    {
        if (holdsFriend)
            SetTubeScreen("FRIEND NEEDS", orange);
        else
            SetTubeScreen("ACTIVE", green);
    }

    private void WriteHaul()
    {
        int shown = isShop ? haulGoal - haulCurrent : Math.Max(haulCurrent, 0);
        haulGoalScreen.Color = shown < 0 ? red : originalHaulColor;
        haulGoalScreen.Text = holdsFriend ? $"${GameText.Dollars(haulGoal - haulCurrent)} MORE"
            : (shown < 0 ? "" : "<color=#bd4300>$</color>") + GameText.Dollars(shown);
        haulBarTargetScale = haulGoal > 0 ? haulCurrent / (float)haulGoal : Math.Sign(haulCurrent);
    }

    private void ShowMood()
    {
        if (isShop)
        {
            ShowFace(isThief ? "thief" : haulCurrent <= 0 ? moods[0] : haulCurrent > haulGoal ? moods[1] : "shoppingcart");
            return;
        }

        int mood = haulCurrent <= 0 ? 0
            : haulGoal <= 0 ? moods.Length - 1
            : (int)Math.Clamp(haulCurrent * 5L / haulGoal, 0, moods.Length - 1);
        ShowFace(moods[mood]);
    }

    private void AwaitSuccess()
    {
        if (isShop)
            return; // here somebody rings for it

        if (haulCurrent < haulGoal || !haulGoalFetched)
            successDelay = SuccessTime;
        else if (CountDown(ref successDelay))
            StateSet(State.Success);
    }

    /// <summary>Somebody has taken out too much: the point goes back. True when it does.</summary>
    private bool CancelCheck()
    {
        if (isCompletedRightAway)
            return false;

        FetchHaul();
        if (isShop ? ShopCheckout.IsPayable : haulCurrent >= haulGoal)
            return false;

        StateSet(State.Cancel);
        return true;
    }

    private void MoveHaulBar()
    {
        float width = Easing.Ease(haulBar.Scale.X, haulBarTargetScale, 10f, Delta);
        haulBar.Scale = haulBar.Scale with { X = Math.Clamp(width, 0f, 1f) };
    }
}
