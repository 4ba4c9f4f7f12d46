namespace Morvane;

/// <summary>How something to wear is shown on the shelves.</summary>
/// <param name="characterId">What the inventory calls it.</param>
/// <param name="characterName">What it is chosen by.</param>
/// <param name="icon">A picture of the canvas.</param>
/// <param name="description">One line.</param>
/// <param name="Key">What it is worn as: <see cref="Wardrobe.HeadKey"/> or <see cref="Wardrobe.CoatKey"/>.</param>
public sealed record CharacterData(
    string characterId, string characterName, string icon, string description, string Key = Wardrobe.HeadKey)
{
    public bool IsWorn => characterName == (Key == Wardrobe.HeadKey ? Wardrobe.Instance.Head : Wardrobe.Instance.Coat);
}

/// <summary>What the player owns, each at its own place on the shelves. It also puts on the turntable what is pointed at.</summary>
public sealed class CharacterListUI : Component
{
    private const int PerShelf = 5;
    private const float PointerTime = 0.1f;

    /// <summary>The template of one of them.</summary>
    public string characterListItemPrefab = "";

    [Authored] public SceneObject listContentParent = null!;
    [Authored] public CharacterDetailsUI characterDetailsPanel = null!;
    public List<CharacterData> allCharacterData = [];

    /// <summary>Whether heads or coats are on show.</summary>
    public string shownKey = Wardrobe.HeadKey;

    private CharacterData? pointed;
    private float pointedTimer;

    public void PopulateCharacterList()
    {
        ItemCloneManager.ClearChildren(listContentParent);
        PlayerInventoryData inventory = InventoryManager.Instance.CurrentInventory;
        List<string> owned = shownKey == Wardrobe.HeadKey ? inventory.characters : inventory.skins;
        string? worn = allCharacterData.Find(data => data.Key == shownKey && data.IsWorn)?.characterId;
        foreach (string id in worn is null || owned.Contains(worn) ? owned : [.. owned, worn]) // he keeps it though no desk answers
        {
            if (Find(id) is not { } known)
            {
                Log.Warning("CharacterData not found for ID: " + id, this);
                continue;
            }

            Put(characterListItemPrefab, listContentParent, known).Get<CharacterListItemUI>().Setup(known, this);
        }
    }

    public void ShowCharacterDetails(CharacterData data)
    {
        characterDetailsPanel.Object.IsActive = true;
        characterDetailsPanel.DisplayCharacter(data);
    }

    /// <summary>Lets the figure on the turntable wear something for as long as this is called.</summary>
    public void TryOn(CharacterData data) => (pointed, pointedTimer) = (data, PointerTime);

    internal CharacterData? Find(string id) => allCharacterData.Find(data => data.Key == shownKey && data.characterId == id);

    /// <summary>Puts something where it belongs: things keep their places, whoever owns them.</summary>
    internal SceneObject Put(string template, SceneObject shelves, CharacterData data)
    {
        int place = allCharacterData.Where(other => other.Key == data.Key).TakeWhile(other => other != data).Count();
        Vector2 size = shelves.Get<Rectangle>().Size;
        SceneObject item = World.Create(template, parent: shelves);
        item.Get<Rectangle>().Position =
            new Vector2(size.X / PerShelf * (place % PerShelf + 0.5f), place < PerShelf ? size.Y * 0.5f : 0f);
        return item;
    }

    /// <summary>What is pointed at comes nearer.</summary>
    internal static void Lift(Picture icon, bool isPointedAt, float delta)
    {
        var place = icon.Object.Get<Rectangle>();
        place.Scale = new Vector2(Easing.Ease(place.Scale.X, isPointedAt ? 1.18f : 1f, 18f, delta));
    }

    protected override void FirstFrame()
    {
        InventoryManager.Instance.OnInventoryUpdated += PopulateCharacterList;
        Wardrobe.Instance.OnWorn += PopulateCharacterList;
        PopulateCharacterList();
        characterDetailsPanel.Object.IsActive = false;
    }

    protected override void Update()
    {
        CountDown(ref pointedTimer);
        if ((pointedTimer > 0f ? pointed : characterDetailsPanel.currentCharacterData) is not { } tried)
            return;

        bool isHead = tried.Key == Wardrobe.HeadKey;
        PlayerAvatarMenu.instance?.playerVisuals.TryLook(isHead ? tried.characterName : null, isHead ? null : tried.characterName);
    }
}

/// <summary>Something that the player owns. What he wears isn't on the shelf: its place is empty.</summary>
public sealed class CharacterListItemUI : Component
{
    [Authored] public Picture characterIcon = null!;
    [Authored] public Label characterNameText = null!;
    [Authored] public MenuButton selectButton = null!;

    public CharacterData? _characterData;
    public CharacterListUI? _listUI;

    public void Setup(CharacterData data, CharacterListUI list)
    {
        (_characterData, _listUI) = (data, list);
        (characterIcon.Sprite, characterNameText.Text) = (data.icon, data.characterName);
        characterIcon.Color = data.IsWorn ? new Color(1f, 0.88f, 0.7f, 0.3f) // as paler paint shows where something hung
            : data.Key == Wardrobe.HeadKey ? Wardrobe.ColorOf(DataDirector.instance.ColorGetBody())
            : Color.White;
    }

    public void OnSelect()
    {
        if (_characterData is not null)
            _listUI?.ShowCharacterDetails(_characterData);
    }

    protected override void Update()
    {
        if (selectButton.hovering && _characterData is not null)
            _listUI?.TryOn(_characterData);

        CharacterListUI.Lift(characterIcon, selectButton.hovering, Delta);
    }
}
