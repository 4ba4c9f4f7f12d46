namespace Morvane;

/// <summary>Charges batteries in the truck.</summary>
[Pending]
public sealed class ChargingStation : Component
{
    public static ChargingStation instance => World.Find<ChargingStation>();

    /// <summary>Whole segments that are left.</summary>
    public int chargeInt;
}
