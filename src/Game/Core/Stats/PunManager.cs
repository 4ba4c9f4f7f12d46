namespace Morvane;

/// <summary>Changes the tables of <see cref="StatsManager"/> for all players. The master decides.</summary>
public sealed partial class PunManager : Component
{
    public static PunManager instance => World.Find<PunManager>();

    public int totalHaul;

    public void UpdateStat(string dictionaryName, string key, int value) =>
        SendUpdateStatRPC(RpcTarget.All, dictionaryName, key, value);

    /// <summary>Sets a number of the run and answers what is stored then: only the master changes it.</summary>
    [Pending] public int SetRunStatSet(string statName, int value) => value;

    /// <summary>Gives the master's tables to all others.</summary>
    [Pending] public void SyncAllDictionaries() { }

    /// <summary>One more battery upgrade for an item; answers how many it has.</summary>
    [Pending] public int UpgradeItemBattery(string itemName) => 0;

    [Pending] public void CrownPlayerSync(string steamID) { }

    [Pending, Rpc(RpcSender.Anyone)]
    private void UpdateStatRPC(string dictionaryName, string key, int value) { }

    [Pending, Rpc(RpcSender.Master)]
    private void SetRunStatRPC(string statName, int value) { }

    [Pending, Rpc(RpcSender.Master)]
    private void ReceiveSyncData(OrderedDictionary<string, OrderedDictionary<string, int>> data, bool finalChunk) { }

    [Pending, Rpc(RpcSender.Master)]
    private void UpgradeItemBatteryRPC(string itemName, int value) { }

    [Pending, Rpc(RpcSender.Master)]
    private void CrownPlayerRPC(string steamID) { }

    [Pending, Rpc(RpcSender.Master)]
    private void SyncHaul(int value) { }
}
