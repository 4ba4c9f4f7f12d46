namespace Morvane;

/// <summary>Peers may call it as a level begins to load. Lists of players follow the room by themselves.</summary>
public sealed partial class PlayerListDisplay : Component
{
    [Rpc(RpcSender.Anyone, "does nothing")]
    private void StartLoadingRPC() { }
}
