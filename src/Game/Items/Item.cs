namespace Morvane;

/// <summary>A kind of item, as the shop sells it. Made once for each world by the content.</summary>
public sealed class Item
{
    /// <summary>Unique; "Items/" and this name is the path of its template.</summary>
    public string itemAssetName = "";

    public VexoFunc.itemType itemType;
    public VexoFunc.itemVolume itemVolume;
    public VexoFunc.itemSecretShopType itemSecretShopType;
    public VexoFunc.emojiIcon emojiIcon;
    public Quaternion spawnRotationOffset = Quaternion.Identity;

    /// <summary>Buying it gives an object, and not an effect.</summary>
    public bool physicalItem = true;
}
