namespace Morvane;

/// <summary>A kind of item, as the shop sells it. Made once for each world by the content.</summary>
public sealed class Item
{
    /// <summary>Never on sale, and never in the truck.</summary>
    public bool disabled;

    /// <summary>Nobody who plays alone is offered it.</summary>
    public bool isForFriends;

    /// <summary>Unique; "Items/" and this name is the path of its template.</summary>
    public string itemAssetName = "";

    /// <summary>What players read.</summary>
    public string itemName = "N/A";

    public string description = "";
    public VexoFunc.itemType itemType;
    public VexoFunc.emojiIcon emojiIcon;

    /// <summary>The name of its picture.</summary>
    public string icon = "";

    public VexoFunc.itemVolume itemVolume;
    public VexoFunc.itemSecretShopType itemSecretShopType;
    public ColorPresets colorPreset = new();

    /// <summary>In dollars, before <see cref="ShopManager.itemValueMultiplier"/>.</summary>
    public Value value = new();

    /// <summary>The most that the truck brings, however many are owned.</summary>
    public int maxAmount = 1;

    /// <summary>The most that the shop offers, those included that are owned.</summary>
    public int maxAmountInShop = 1;

    /// <summary><see cref="maxPurchaseAmount"/> holds for the whole run.</summary>
    public bool maxPurchase;

    public int maxPurchaseAmount = 1;
    public Quaternion spawnRotationOffset = Quaternion.Identity;

    /// <summary>Buying it gives an object, and not an effect.</summary>
    public bool physicalItem = true;
}

/// <summary>The colours of a kind: for its paint, for its battery, for its beam.</summary>
public sealed record ColorPresets(Color colorMain, Color colorLight, Color colorDark)
{
    public ColorPresets() : this(Color.White, Color.White, Color.White) { }
}
