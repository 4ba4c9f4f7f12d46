namespace Morvane;

/// <summary>The players gather in this scene before a run.</summary>
[Pending]
public sealed class LobbyMenuOpen : Component
{
    public static LobbyMenuOpen instance => World.Find<LobbyMenuOpen>();
}
