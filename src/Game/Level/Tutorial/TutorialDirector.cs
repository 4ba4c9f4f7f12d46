namespace Morvane;

/// <summary>Leads through the tutorial, and remembers what the player still has to learn.</summary>
[Pending]
public sealed class TutorialDirector : Component
{
    public static TutorialDirector instance => World.Find<TutorialDirector>();

    public int currentPage = -1;
    public bool tutorialActive;
    public float tutorialProgress;
    public bool deadPlayer;

    public bool playerJumped;
    public bool playerSprinted;
    public bool playerCrouched;
    public bool playerCrawled;
    public bool playerTumbled;
    public bool playerPushedAndPulled;
    public bool playerRotated;
    public bool playerSawHead;
    public bool playerRevived;
    public bool playerHealed;
    public bool playerUsedCart;
    public bool playerUsedToggle;
    public bool playerHadItemsAndUsedInventory;
    public bool playerUsedMap;
    public bool playerUsedChargingStation;
    public bool playerChatted;
    public bool playerReviveTipDone;

    public void Reset() => currentPage = -1;

    public void EndTutorial() { }

    public void TutorialActive() { }

    public void TutorialProgressFill(float amount) { }

    public void ActivateTip(string tipName, float delay, bool interrupt) { }

    /// <summary>The tip of this setting has been shown fewer times than that.</summary>
    public static bool TutorialSettingCheck(DataDirector.Setting setting, int max) => false;

    public void UpdateRoundEnd() { }

    public void TipsStore() { }

    public void TipsShow() { }

    public void TipCancel() { }
}
