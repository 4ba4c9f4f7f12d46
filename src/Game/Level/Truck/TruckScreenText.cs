namespace Morvane;

/// <summary>
/// The talking screen in the truck. It types pages of text, takes the players' message while they hold it, and decides
/// whether the level may be left. The master chooses pages and lines; every client types them.
/// </summary>
[Pending]
public sealed partial class TruckScreenText : Component
{
    public enum ScreenType { TruckScreen, TruckLobbyScreen, TruckShopScreen }

    public enum TruckScreenPage { Start, EndNotEnough, EndEnough, AllPlayersInTruck }

    public enum LobbyScreenPage { Start, FailFirst, FailSecond, FailThird, HitRoad }

    public enum ShopScreenPage { Start, NotEnough, Enough, Stealing, AllPlayersInTruck }

    public static TruckScreenText instance => World.Find<TruckScreenText>();

    [Authored] public ScreenTextRevealDelaySettings textRevealNormalSetting = new();
    [Authored] public ScreenNextMessageDelaySettings nextMessageDelayNormalSetting = new();
    public ScreenType screenType;

    /// <summary>What the players say when they hold the screen.</summary>
    public string chatMessageString = "";

    public string nicknameTaxman = "\n\n<color=#4d0000><b>TAXMAN:</b></color>\n";

    /// <summary>The header of the next line.</summary>
    public string currentNickname = "";

    public bool screenActive;
    public int nextPageOverride = -1;

    public List<CustomEmojiSounds> customEmojiSounds = [];
    public Sound typingSound = new();
    public Sound emojiSound = new();
    public Sound newLineSound = new();
    public Sound newPageSound = new();

    public Picture? background;
    public Color mainBackgroundColor = new(0.6f, 0.6f, 0.6f);
    public Color offBackgroundColor = new(0f, 0f, 0f);
    public Color transitionBackgroundColor = new(0.5f, 0.5f, 0f);
    public float backgroundColorChangeTimer;
    public float backgroundColorChangeDuration = 0.5f;

    public Label? textMesh;
    public string testingText = "";
    public List<TextPages> pages = [];
    public int currentPageIndex;
    public int currentLineIndex;
    public int currentCharIndex;
    public float typingTimer;
    public float delayTimer;
    public bool isTyping;
    public float startWaitTimer;
    public bool started;
    public bool lobbyStarted;
    public float arrowPointAtGoalTimer;

    /// <summary>Turns to another page on every client. Does nothing on guests.</summary>
    public void GotoPage(int pageIndex) { }

    public void GotoPageAfterPageIsDone(int pageIndex) => nextPageOverride = pageIndex;

    /// <summary>Posts a whole line under a player's name, or the screen's own when the id is empty.</summary>
    /// <param name="playerSteamID">Who says it.</param>
    /// <param name="message">Without markup of its own.</param>
    /// <param name="emojis">0 adds none, 2 sad ones, others happy ones.</param>
    public void MessageSendCustom(string playerSteamID, string message, int emojis) { }

    public void ArrowPointAtGoal() => arrowPointAtGoalTimer = 4f;

    public void PageTransitionEffect() { }

    public void RestartTyping() { }

    /// <summary>Shows the rest of the line at once.</summary>
    public void ForceCompleteChatMessage() { }

    [Rpc(RpcSender.Master)]
    private void InitializeTextTypingRPC() { }

    [Rpc(RpcSender.Master)]
    private void NextLineRPC(int index, int _currentLineIndex) { }

    [Rpc(RpcSender.Master)]
    private void GotoPageRPC(int pageIndex) { }

    [Rpc(RpcSender.Anyone)]
    private void MessageSendCustomRPC(string playerSteamID, string text) { }
}
