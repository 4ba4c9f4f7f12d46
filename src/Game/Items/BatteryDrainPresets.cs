namespace Morvane;

/// <summary>How fast a kind of helper uses up its battery.</summary>
public sealed class BatteryDrainPresets
{
    /// <summary>A second, while it is at work.</summary>
    public float batteryDrainRate = 0.1f;

    public float GetBatteryDrainRate() => batteryDrainRate;
}
