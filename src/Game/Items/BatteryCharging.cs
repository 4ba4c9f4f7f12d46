namespace Morvane;

/// <summary>What the charging station takes, and how fast it fills it.</summary>
public static class BatteryCharging
{
    /// <summary>May the station charge this one?</summary>
    public static bool CanCharge(ItemBattery? battery) =>
        battery.IsAlive() && !battery.isUnchargable && battery.batteryLife < (battery.batteryActive ? 100f : 99f);

    /// <summary>What the charging station gives at its level.</summary>
    public static float RateAt(int chargeLevel) => chargeLevel switch
    {
        <= 0 => 0f,
        1 => 1f,
        2 => 2f,
        _ => 5f,
    };
}
