namespace Morvane;

/// <summary>Remembers who wears the crown of the arena.</summary>
[Pending]
public sealed class PlayerCrownSet : Component
{
    public static PlayerCrownSet instance => World.Find<PlayerCrownSet>();

    public bool crownOwnerFetched;
    public string crownOwnerSteamID = "";
}
