namespace Morvane;

/// <summary>Brings the player into a room, then goes with the scene.</summary>
[Pending]
public sealed class NetworkConnect : Component
{
    public static NetworkConnect instance => World.Find<NetworkConnect>();

    public string RoomName = "";
    public bool joinedRoom;

    public void TryJoiningRoom() { }
}
