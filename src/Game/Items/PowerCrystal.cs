namespace Morvane;

/// <summary>Feeds the charging station, as long as it is owned.</summary>
public sealed class PowerCrystal : Component
{
    protected override void FirstFrame() => ItemManager.instance?.powerCrystals.Add(Object.Get<PhysGrabObject>());
}
