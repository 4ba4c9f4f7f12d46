namespace Morvane;

/// <summary>The players' own line on the screen, and the answers to it.</summary>
public sealed partial class TruckScreenText
{
    public enum PlayerChatBoxState { Idle, Typing, LockedDestroySlackers, LockedStartingTruck }

    public SceneObject? staticGrabCollider;
    public StaticGrabObject? staticGrabObject;
    public Label? chatMessage;

    /// <summary>A message has been sent. Bound to the answer of this kind of screen.</summary>
    public readonly Signal onChatMessage = new();

    public float chatMessageTimer;
    public float chatMessageTimerMax = 2f;
    public bool chatActive;
    public int chatCharacterIndex;
    public float chatActiveTimer;
    public Transform? chatMessageLoadingBar;
    public SceneObject? chatMessageResultBar;
    public Light? chatMessageResultBarLight;
    public float chatMessageResultBarTimer;
    public string chatMessageIdleString1 = "<sprite name=message>";
    public string chatMessageIdleString2 = "<sprite name=message_arrow>";
    public string chatMessageIdleStringCurrent = "<sprite name=message>";
    public float chatMessageIdleStringTimer;
    public bool selfDestructingPlayers;
    public TuckScreenLocked? truckScreenLocked;
    public PlayerChatBoxState playerChatBoxState;
    public bool playerChatBoxStateStart;

    public Sound chargeChatLoop = new();
    public Sound chatMessageResultSuccess = new();
    public Sound chatMessageResultFail = new();
    public Sound engineRevSound = new();
    public Sound engineSuccessSound = new();
    public Transform? engineSoundTransform;
    public float engineSoundTimer;

    public void StartChat() { }

    public void ReleaseChat() { }

    public void ChatMessageLevel() { }

    public void ChatMessageLobby() { }

    public void ChatMessageShop() { }

    public void ChatMessageTutorial() { }

    public void GotoNextLevel() { }

    public void ShopCompleted() { }

    public void SelfDestructPlayersOutsideTruck() { }

    public void PlayerChatBoxStateUpdate(PlayerChatBoxState state) { }

    public void PlayerChatBoxStateUpdateToLockedDestroySlackers() =>
        PlayerChatBoxStateUpdate(PlayerChatBoxState.LockedDestroySlackers);

    public void PlayerChatBoxStateUpdateToLockedStartingTruck() =>
        PlayerChatBoxStateUpdate(PlayerChatBoxState.LockedStartingTruck);

    public void TutorialFinish() { }

    public void EngineStartSound() { }

    [Rpc(RpcSender.Master)]
    private void ChatMessageSendRPC(string playerName) { }

    [Rpc(RpcSender.Master)]
    private void PlayerChatBoxStateUpdateRPC(PlayerChatBoxState _state) { }

    [Rpc(RpcSender.Master)]
    private void SelfDestructPlayersOutsideTruckRPC() { }

    [Rpc(RpcSender.Master)]
    private void EngineStartRPC() { }

    [Rpc(RpcSender.Anyone)]
    private void StartChatRPC() { }

    [Rpc(RpcSender.Anyone)]
    private void ReleaseChatRPC() { }
}
