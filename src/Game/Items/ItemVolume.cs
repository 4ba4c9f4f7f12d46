namespace Morvane;

/// <summary>A place on a shelf or in the truck for an item of one size. The item's bottom comes to stand on it.</summary>
public sealed class ItemVolume : Component
{
    public VexoFunc.itemVolume itemVolume;
    public VexoFunc.itemSecretShopType itemSecretShopType;

    /// <summary>What the department sells; empty where anything may stand.</summary>
    public VexoFunc.itemType[] itemTypes = [];

    public bool Suits(Item item) =>
        item.itemVolume == itemVolume && (itemTypes.Length == 0 || itemTypes.Contains(item.itemType));
}
