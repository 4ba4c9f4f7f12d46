/*
 * Reads and changes the numbers of a run, and passes on orders about saves, the shop and
 * batteries. Level, save level, lives and failures are stored by PunManager under text keys, while
 * both sums of money go through RunMoney. The manager instances are used without a null check, so
 * these calls belong after the managers are set up.
 */
namespace Morvane;

public static partial class VexoFunc
{
    // The setters answer what is stored afterwards: only the master changes these numbers.
    public static int StatSetRunLevel(int value) => PunManager.instance.SetRunStatSet("level", value);

    /// <summary>
    /// A key of its own: setting "level" does not touch it here. The compiler cannot catch a
    /// misspelt key.
    /// </summary>
    public static int StatSetSaveLevel(int value) => PunManager.instance.SetRunStatSet("save level", value);

    public static int StatSetRunLives(int value) => PunManager.instance.SetRunStatSet("lives", value);

    public static int StatSetRunTotalHaul(int value)
    {
        RunMoney.Earned = value;
        // Read back instead of returning value, because the change may not be accepted: if 300 is
        // stored and 500 is refused, the caller gets 300.
        return RunMoney.Earned;
    }

    public static int StatSetRunFailures(int value) => PunManager.instance.SetRunStatSet("failures", value);

    public static int StatSetRunCurrency(int value)
    {
        RunMoney.Wallet = value;
        // Read back for the same reason as in StatSetRunTotalHaul.
        return RunMoney.Wallet;
    }

    public static int StatGetRunCurrency() => RunMoney.Wallet;

    public static int StatGetRunTotalHaul() => RunMoney.Earned;

    /// <summary>
    /// A name without an entry gives 0, the same as an item never bought.
    /// </summary>
    public static int StatGetItemsPurchased(string itemName) =>
        StatsManager.instance.itemsPurchased.GetValueOrDefault(itemName);

    /// <summary>
    /// Here too 0 can mean that there is no entry, not only that the battery is empty.
    /// </summary>
    public static int StatGetItemBattery(string itemName) =>
        StatsManager.instance.itemStatBattery.GetValueOrDefault(itemName);

    /// <summary>
    /// Always asks for the new value to be synced, so callers need no StatSyncAll for it.
    /// </summary>
    public static void StatSetBattery(string itemName, int value) =>
        StatsManager.instance.ItemUpdateStatBattery(itemName, value, sync: true);

    public static int StatUpgradeItemBattery(string itemName) => PunManager.instance.UpgradeItemBattery(itemName);

    public static void StatSyncAll() => StatsManager.instance.SyncAll();

    public static bool StatsSynced() => StatsManager.instance.statsSynced;

    public static void SaveFileSave() => StatsManager.instance.SaveFileSave();

    public static List<string> SaveFileGetAll() => StatsManager.instance.SaveFileGetAll();

    public static void SaveFileDelete(string saveFileName) => SavedRuns.Delete(saveFileName);

    public static void ShopPopulateItemVolumes() => PunManager.instance.ShopPopulateItemVolumes();

    public static void TruckPopulateItemVolumes() => PunManager.instance.TruckPopulateItemVolumes();

    public static void ShopUpdateCost() => PunManager.instance.ShopUpdateCost();

    /// <summary>In thousands.</summary>
    public static int ShopGetTotalCost() => ShopManager.instance.totalCost;

    public static bool BatteryChargeCondition(ItemBattery? battery) => BatteryCharging.CanCharge(battery);

    public static int ValuableGetTotalNumber() => ValuableDirector.instance.valuableSpawnAmount;

    public static float BatteryGetChargeRate(int chargeLevel) => BatteryCharging.RateAt(chargeLevel);

    /// <summary>
    /// Each call asks for a new roll, so call it once per decision and keep the answer.
    /// </summary>
    public static bool ValuableTrapActivatedDiceRoll(int rarityLevel) => TrapDice.Roll(rarityLevel);
}
