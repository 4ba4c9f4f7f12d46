namespace Morvane;

/// <summary>Tells the game's own service what players do.</summary>
[Pending]
public static class PlayFabStatic
{
    public static void SendEvent(string eventName, string state, string parma) { }
}
