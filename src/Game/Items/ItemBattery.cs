namespace Morvane;

/// <summary>What an item runs on.</summary>
[Pending]
public sealed class ItemBattery : Component
{
    /// <summary>0 to 100.</summary>
    public float batteryLife = 100f;

    public bool batteryActive;
    public bool isUnchargable;

    public void SetBatteryLife(int life) => batteryLife = life;
}
