using static Morvane.Content.Durabilities;

namespace Morvane.Content;

/// <summary>
/// An item that the shop sells: one entry makes its template, its picture and its place in the catalogue. What its kind
/// alone can do is added by <see cref="Thing.Extras"/>.
/// </summary>
/// <param name="Name">Its path is "Items/Item " and this.</param>
/// <param name="Type">What the game takes it for.</param>
/// <param name="Class">The size of the places on which it stands.</param>
/// <param name="Price">From and to, in thousands.</param>
/// <param name="Size">Its real size.</param>
/// <param name="Mass">In kilograms.</param>
/// <param name="Material">What it sounds like, by the names of <see cref="SoundPresets.Thing"/>.</param>
/// <param name="Color">Of its light, its battery and whatever else of it glows.</param>
/// <param name="Draw">Its shape, without what moves.</param>
internal sealed record ItemKind(
    string Name, VexoFunc.itemType Type, VexoFunc.itemVolume Class, (int From, int To) Price, Vector3 Size, float Mass,
    string Material, Color Color, Action<PropKit> Draw)
    : Thing(Name, Size, Mass, Sturdy, Material, DebrisColors.Metal, Draw)
{
    /// <summary>A price is four times this many dollars for each thousand.</summary>
    private const float DollarsPerThousand = 250f;

    public string AssetName => "Item " + Name;

    /// <summary>What players read; left out, the name.</summary>
    public string Title { get; init; } = Name;

    /// <summary>One sentence for who looks at it in the shop.</summary>
    public string Description { get; init; } = "";

    /// <summary>Its picture in texts; the icon is painted under the same name.</summary>
    public VexoFunc.emojiIcon? Emoji { get; init; }

    /// <summary>Nobody owns more than the truck brings.</summary>
    public int Limit { get; init; } = 1;

    /// <summary>Only found where one has to climb.</summary>
    public bool IsHidden { get; init; }

    /// <summary>Nobody who plays alone is offered it.</summary>
    public bool IsForFriends { get; init; }

    /// <summary>It goes into a pocket.</summary>
    public bool HasPocket { get; init; } = true;

    /// <summary>The key for use does something.</summary>
    public bool HasKey { get; init; } = true;

    /// <summary>It clicks when it is switched.</summary>
    public bool Clicks { get; init; } = true;

    public bool HasBattery { get; init; }

    /// <summary>How it stands on its place.</summary>
    public Quaternion Standing { get; init; } = Quaternion.Identity;

    /// <summary>The name of its picture.</summary>
    public string Icon => Emoji?.ToString() ?? AssetName;

    /// <summary>Puts it into the catalogue, and lets everybody create it.</summary>
    public void Register(World world)
    {
        Item item = MakePreset();
        world.Resources.Add("ScriptableObjects/" + AssetName, item);
        Register(world, "Items/" + AssetName).Extend(made => made.Get<ItemAttributes>().item = item);
    }

    protected override void AddKind(SceneObject item)
    {
        AddWorthless(item);
        item.Get<PhysGrabObjectImpactDetector>().destroyDisable = true; // whoever uses it up clears this first
        item.Add<ItemAttributes>().costOffset = new Vector3(0f, Size.Y / 2f + 0.15f, 0f);
        ItemParts.AddTag(item, Size);
        if (HasKey)
            item.Add<ItemToggle>().playSound = Clicks;

        if (HasPocket)
            item.Add<ItemEquippable>();

        if (HasPocket && Type != VexoFunc.itemType.pocket_cart)
            ItemParts.AddLight(item, Color);

        if (HasBattery)
            ItemParts.AddBattery(item, Size);
    }

    private Item MakePreset() => new()
    {
        itemAssetName = AssetName,
        itemName = Title,
        description = Description,
        itemType = Type,
        itemVolume = Class,
        itemSecretShopType = IsHidden ? VexoFunc.itemSecretShopType.shop_attic : VexoFunc.itemSecretShopType.none,
        emojiIcon = Emoji ?? default,
        icon = Icon,
        colorPreset = new ColorPresets(Color, Color.Lerp(Color, Color.White, 0.35f), Color * 0.6f),
        value = new Value { valueMin = DollarsPerThousand * (Price.From - 1) + 1f, valueMax = DollarsPerThousand * Price.To },
        maxAmount = Limit,
        maxAmountInShop = Limit,
        isForFriends = IsForFriends,
        spawnRotationOffset = Standing,
    };
}
