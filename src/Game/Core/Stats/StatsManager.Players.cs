namespace Morvane;

public sealed partial class StatsManager
{
    [Pending] public void PlayerAdd(string steamID, string playerName) { }

    [Pending] public void PlayersAddAll() { }

    public void PlayerAddName(string steamID, string playerName) => playerNames[steamID] = playerName;

    /// <summary>Sets the health of a player who has none yet.</summary>
    public void SetPlayerHealthStart(string steamID, int health) => playerHealth.TryAdd(steamID, health);

    [Pending] public void SetPlayerHealth(string steamID, int health, bool setInShop) => playerHealth[steamID] = health;

    public int GetPlayerHealth(string steamID) => playerHealth.GetValueOrDefault(steamID);

    /// <summary>What upgrades add to the usual health.</summary>
    public int GetPlayerMaxHealth(string steamID) => 20 * playerUpgradeHealth.GetValueOrDefault(steamID);

    /// <summary>Stores a colour; -1 hands out the next one to a player without any.</summary>
    [Pending] public void SetPlayerColor(string steamID, int colorIndex) { }

    public int GetPlayerColor(string steamID) => playerColor[steamID];

    [Pending] public void PlayerInventorySpotsInit(string steamID) { }

    /// <summary>Notes what a player carries in a slot, from 0 to 2; an empty name clears it.</summary>
    [Pending] public void PlayerInventoryUpdate(string steamID, string itemName, int spot, bool sync) { }

    /// <summary>The upgrades of a player, by the name that players read.</summary>
    [Pending] public Dictionary<string, int> FetchPlayerUpgrades(string steamID) => [];

    [Pending] public void UpdateCrown(string steamID) { }
}
