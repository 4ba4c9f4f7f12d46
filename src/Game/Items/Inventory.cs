namespace Morvane;

/// <summary>What the local player has in his pockets.</summary>
[Pending]
public sealed class Inventory : Component
{
    public static Inventory instance => World.Find<Inventory>();

    /// <summary>Drops it all where he stands; not in the arena.</summary>
    public void ForceUnequip() { }
}
