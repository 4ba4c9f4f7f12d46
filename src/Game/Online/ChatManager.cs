namespace Morvane;

/// <summary>What this player writes, and what things in the world make him say.</summary>
[Pending]
public sealed class ChatManager : Component
{
    public static ChatManager instance => World.Find<ChatManager>();

    public bool chatActive;

    /// <summary>Sends a line as if it had been typed.</summary>
    public void ForceSendMessage(string message) { }

    public void ClearAllChatBatches() { }

    /// <summary>The player falls over in the middle of a line, and only a cry comes out.</summary>
    public void TumbleInterruption() { }

    /// <summary>The player says goodbye, whether he wants to or not, and blows up.</summary>
    public void PossessSelfDestruction() { }

    /// <summary>A player who isn't in the truck counts down aloud, and then blows up.</summary>
    public void PossessLeftBehind() { }
}
