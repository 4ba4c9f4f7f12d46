namespace Morvane;

public sealed partial class PlayerAvatar
{
    public bool spawned;
    public bool spawnImpulse = true;
    public int spawnFrames = 3;
    public bool spawnDoneImpulse = true;
    public Vector3 spawnPosition;
    public Quaternion spawnRotation = Quaternion.Identity;

    public PlayerVoiceChat? voiceChat;
    public WorldSpaceUIPlayerName? worldSpaceUIPlayerName;
    public bool voiceChatFetched;

    /// <summary>Places the player for everybody. Called on the master.</summary>
    public void Spawn(Vector3 position, Quaternion rotation) => SendSpawnRPC(RpcTarget.All, position, rotation);

    public void PlayerAvatarSetColor(int colorIndex) => SendSetColorRPC(RpcTarget.AllBuffered, colorIndex);

    [Pending, Rpc(RpcSender.Owner)]
    private void AddToStatsManagerRPC(string name, string id) => (playerName, steamID) = (name, id);

    [Pending, Rpc(RpcSender.Owner)]
    private void UpdateMyPlayerVoiceChat([SendersOwn] PlayerVoiceChat voice) => voiceChat = voice;

    [Pending, Rpc(RpcSender.Master)]
    private void SpawnRPC(Vector3 position, Quaternion rotation) => spawned = true;

    [Pending, Rpc(RpcSender.Owner)]
    private void SetColorRPC(int colorIndex) { }
}
