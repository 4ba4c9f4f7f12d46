namespace Morvane;

/// <summary>What the run remembers and buys.</summary>
public static partial class VexoFunc
{
    // The setters answer what is stored afterwards: only the master changes these numbers.
    public static int StatSetRunLevel(int value) => PunManager.instance.SetRunStatSet("level", value);

    public static int StatSetSaveLevel(int value) => PunManager.instance.SetRunStatSet("save level", value);

    public static int StatSetRunLives(int value) => PunManager.instance.SetRunStatSet("lives", value);

    public static int StatSetRunTotalHaul(int value) => PunManager.instance.SetRunStatSet("totalHaul", value);

    public static int StatSetRunFailures(int value) => PunManager.instance.SetRunStatSet("failures", value);

    /// <summary>Each player has a wallet of his own.</summary>
    public static int StatSetRunCurrency(int value) => GameDataStatic.Gold = value;

    public static int StatGetRunCurrency() => GameDataStatic.Gold;

    public static int StatGetRunTotalHaul() => StatsManager.instance.GetRunStatTotalHaul();

    public static int StatGetItemsPurchased(string itemName) =>
        StatsManager.instance.itemsPurchased.GetValueOrDefault(itemName);

    public static int StatGetItemBattery(string itemName) =>
        StatsManager.instance.itemStatBattery.GetValueOrDefault(itemName);

    public static void StatSetBattery(string itemName, int value) =>
        StatsManager.instance.ItemUpdateStatBattery(itemName, value, sync: true);

    public static int StatUpgradeItemBattery(string itemName) => PunManager.instance.UpgradeItemBattery(itemName);

    public static void StatSyncAll()
    {
        StatsManager.instance.statsSynced = false;
        PunManager.instance.SyncAllDictionaries();
    }

    public static bool StatsSynced() => StatsManager.instance.statsSynced;

    public static void SaveFileSave() => StatsManager.instance.SaveFileSave();

    public static List<string> SaveFileGetAll() => StatsManager.instance.SaveFileGetAll();

    /// <summary>Does nothing: there is one save, and a new run writes over it.</summary>
    public static void SaveFileDelete(string saveFileName) { }

    public static void ShopPopulateItemVolumes() => PunManager.instance.ShopPopulateItemVolumes();

    public static void TruckPopulateItemVolumes() => PunManager.instance.TruckPopulateItemVolumes();

    public static void ShopUpdateCost() => PunManager.instance.ShopUpdateCost();

    /// <summary>In thousands.</summary>
    public static int ShopGetTotalCost() => ShopManager.instance.totalCost;

    /// <summary>May the station charge this one?</summary>
    public static bool BatteryChargeCondition(ItemBattery? battery) =>
        battery.IsAlive() && !battery.isUnchargable && battery.batteryLife < (battery.batteryActive ? 100f : 99f);

    public static int ValuableGetTotalNumber() => ValuableDirector.instance.valuableSpawnAmount;

    /// <summary>What the charging station gives at its level.</summary>
    public static float BatteryGetChargeRate(int chargeLevel) => chargeLevel switch
    {
        <= 0 => 0f,
        1 => 1f,
        2 => 2f,
        _ => 5f,
    };

    /// <summary>Does a trap go off? Seldom ones go off less often.</summary>
    public static bool ValuableTrapActivatedDiceRoll(int rarityLevel) => rarityLevel switch
    {
        <= 0 => false,
        1 => World.Current.Random.Range(0, 2) == 0,
        2 => World.Current.Random.Range(0, 4) == 0,
        _ => World.Current.Random.Range(0, 9) == 0,
    };
}
