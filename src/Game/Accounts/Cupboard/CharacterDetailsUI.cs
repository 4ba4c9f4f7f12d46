namespace Morvane;

/// <summary>A head from near, and the button that puts it on.</summary>
public sealed class CharacterDetailsUI : Component
{
    [Authored] public Label characterNameText = null!;
    [Authored] public Label characterDescriptionText = null!;
    [Authored] public MenuButton useCharacterButton = null!;

    public CharacterData? currentCharacterData;

    /// <summary>The choice is on its way to the desk.</summary>
    public bool isRequesting;

    public void DisplayCharacter(CharacterData data)
    {
        currentCharacterData = data;
        (characterNameText.Text, characterDescriptionText.Text) = (data.characterName, data.description);
        useCharacterButton.disabled = isRequesting;
    }

    public void ClosePanel() => Object.IsActive = false;

    /// <summary>Keeps the choice at the desk, then wears it.</summary>
    public void UseCharacter()
    {
        if (isRequesting || currentCharacterData is not { } chosen)
            return;

        isRequesting = useCharacterButton.disabled = true;
        Wardrobe.Instance.Choose(chosen.characterName, Finish);
    }

    private void Finish(bool isWorn)
    {
        if (!this.IsAlive())
            return;

        isRequesting = useCharacterButton.disabled = false;
        if (isWorn)
            ClosePanel();
    }
}
