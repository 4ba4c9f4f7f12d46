namespace Morvane;

/// <summary>How a head is shown in lists.</summary>
/// <param name="characterId">What the inventory calls it.</param>
/// <param name="characterName">What it is chosen by.</param>
/// <param name="icon">A picture of the canvas.</param>
/// <param name="description">One line.</param>
public sealed record CharacterData(string characterId, string characterName, string icon, string description);

/// <summary>The heads that the player owns.</summary>
public sealed class CharacterListUI : Component
{
    private const float WidestStep = 45f;

    /// <summary>The template of one of them.</summary>
    public string characterListItemPrefab = "";

    [Authored] public SceneObject listContentParent = null!;
    public CharacterDetailsUI? characterDetailsPanel;
    public List<CharacterData> allCharacterData = [];

    public void PopulateCharacterList()
    {
        for (int i = listContentParent.Children.Count - 1; i >= 0; i--)
            listContentParent.Children[i].Destroy();

        List<string> owned = InventoryManager.Instance.CurrentInventory.characters;
        float step = StepFor(owned.Count, listContentParent);
        float x = 0f;
        foreach (string id in owned)
        {
            if (allCharacterData.Find(data => data.characterId == id) is not { } known)
            {
                Log.Warning("CharacterData not found for ID: " + id, this);
                continue;
            }

            SceneObject item = World.Create(characterListItemPrefab, parent: listContentParent);
            item.Get<Rectangle>().Position = new Vector2(x, 0f);
            item.Get<CharacterListItemUI>().Setup(known, this);
            x += step;
        }
    }

    /// <summary>How far apart things stand on a shelf: closer when there are many.</summary>
    internal static float StepFor(int count, SceneObject shelf) =>
        MathF.Min(WidestStep, shelf.Get<Rectangle>().Size.X / Math.Max(count, 1));

    public void ShowCharacterDetails(CharacterData data)
    {
        if (characterDetailsPanel is not { } details)
            return;

        details.Object.IsActive = true;
        details.DisplayCharacter(data);
    }

    protected override void FirstFrame()
    {
        InventoryManager.Instance.OnInventoryUpdated += PopulateCharacterList;
        PopulateCharacterList();
        characterDetailsPanel?.Object.IsActive = false;
    }
}

/// <summary>One of the player's heads. It is tried on while the pointer is over it.</summary>
public sealed class CharacterListItemUI : Component
{
    [Authored] public Picture characterIcon = null!;
    [Authored] public Label characterNameText = null!;
    [Authored] public MenuButton selectButton = null!;

    private CharacterData? characterData;
    private CharacterListUI? listUI;

    public void Setup(CharacterData data, CharacterListUI list)
    {
        (characterData, listUI) = (data, list);
        (characterIcon.Sprite, characterNameText.Text) = (data.icon, data.characterName);
        List<Color> colors = AssetManager.instance.playerColors;
        characterIcon.Color = colors[DataDirector.instance.ColorGetBody() % colors.Count];
    }

    public void OnSelect()
    {
        if (characterData is not null)
            listUI?.ShowCharacterDetails(characterData);
    }

    protected override void Update()
    {
        if (selectButton.hovering && characterData is not null)
            PlayerAvatarMenu.instance?.playerVisuals.TryHead(characterData.characterName);
    }
}
