namespace Morvane;

/// <summary>Changes the tables of <see cref="StatsManager"/> for all players. The master decides.</summary>
public sealed partial class PunManager : Component
{
    private const int TablesInAMessage = 4, MostRows = 500;

    public static PunManager instance => World.Find<PunManager>();

    private static StatsManager Stats => StatsManager.instance;

    public void UpdateStat(string dictionaryName, string key, int value)
    {
        if (World.Room.IsMaster)
            SendUpdateStatRPC(RpcTarget.All, dictionaryName, key, value);
    }

    /// <summary>Sets a number of the run and answers what is stored then: only the master changes it.</summary>
    public int SetRunStatSet(string statName, int value)
    {
        if (World.Room.IsMaster)
        {
            Stats.runStats[statName] = value;
            SendSetRunStatRPC(RpcTarget.Others, statName, value);
        }

        return Stats.runStats.GetValueOrDefault(statName);
    }

    /// <summary>Gives the master's tables to all others, a few at a time.</summary>
    public void SyncAllDictionaries()
    {
        if (!World.Room.IsMaster)
            return;

        Stats.statsSynced = true;
        OrderedDictionary<string, OrderedDictionary<string, int>> part = [];
        int left = Stats.KnownTables;
        foreach ((string name, OrderedDictionary<string, int> table) in Stats.dictionaryOfDictionaries.Take(left))
        {
            part[name] = RowsToShare(name, table);
            left--;
            if (part.Count < TablesInAMessage && left > 0)
                continue;

            SendReceiveSyncData(RpcTarget.Others, part, left == 0);
            part.Clear();
        }
    }

    /// <summary>
    /// All of a table could be too much for a message: whoever has once played along stays in it, and a run that a friend has sent may be
    /// full of what no game knows.
    /// </summary>
    private OrderedDictionary<string, int> RowsToShare(string name, OrderedDictionary<string, int> table)
    {
        const int LongestKey = 100;
        IEnumerable<KeyValuePair<string, int>> rows = table.Where(static row => row.Key.Length <= LongestKey);
        return new OrderedDictionary<string, int>(
            name.StartsWith("player", StringComparison.Ordinal) ? rows.Where(row => World.Room.Players.Any(player => player.Id == row.Key))
            : name.StartsWith("item", StringComparison.Ordinal) ? rows.Where(static row => Stats.IsItem(row.Key)).Take(MostRows)
            : rows.Take(MostRows));
    }

    /// <summary>One more battery upgrade for an item; answers how many it has.</summary>
    public int UpgradeItemBattery(string itemName)
    {
        int upgrades = Stats.itemBatteryUpgrades.GetValueOrDefault(itemName) + 1;
        Stats.itemBatteryUpgrades[itemName] = upgrades;
        if (World.Room.IsMaster)
            SendUpgradeItemBatteryRPC(RpcTarget.Others, itemName, upgrades);

        return upgrades;
    }

    public void CrownPlayerSync(string steamID)
    {
        if (World.Room.IsMaster)
            SendCrownPlayerRPC(RpcTarget.AllBuffered, steamID);
    }

    [Rpc(RpcSender.Master)]
    private void UpdateStatRPC(string dictionaryName, string key, int value) =>
        Stats.DictionaryUpdateValue(dictionaryName, key, value);

    [Rpc(RpcSender.Master)]
    private void SetRunStatRPC(string statName, int value) => Stats.runStats[statName] = value;

    [Rpc(RpcSender.Master)]
    private void ReceiveSyncData(OrderedDictionary<string, OrderedDictionary<string, int>> data, bool finalChunk)
    {
        Stats.TakeFromMaster(data);
        Stats.statsSynced |= finalChunk;
    }

    [Rpc(RpcSender.Master)]
    private void UpgradeItemBatteryRPC(string itemName, int value) => Stats.itemBatteryUpgrades[itemName] = value;

    [Rpc(RpcSender.Master)]
    private void CrownPlayerRPC(string steamID)
    {
        SessionManager session = SessionManager.instance!;
        session.crownedPlayerSteamID = steamID;
        Stats.UpdateCrown(steamID);
        var crown = session.crownPrefab.Create().Get<PlayerCrownSet>();
        (crown.crownOwnerSteamID, crown.crownOwnerFetched) = (steamID, true);
    }
}
