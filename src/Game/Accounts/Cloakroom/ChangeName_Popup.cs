namespace Morvane;

/// <summary>Lets the player call himself something else, everywhere.</summary>
public sealed class ChangeName_Popup : PanelController
{
    [Authored] public MenuTextField _usernameText = null!;

    /// <summary>Masks crude words, then cuts between two letters.</summary>
    public void OnInputEnd() => _usernameText.SetText(
        ForeignText.Clean(SensitiveWordUtil.ReplaceSensitiveWords(_usernameText.text), ForeignText.LongestName));

    public void Done()
    {
        string name = _usernameText.text;
        if (string.IsNullOrWhiteSpace(name))
        {
            TopCanvasManager.Instance.ShowTip("The user name cannot be empty!");
            return;
        }

        Wardrobe.Instance.Rename(name);
        Hide();
    }

    protected override void FirstFrame()
    {
        _usernameText.onEndEdit += OnInputEnd;
        _usernameText.SetText(SteamManager.instance.SteamName);
        _usernameText.Focus();
    }

    protected override void Update()
    {
        if (IsGivenUp)
            Hide();
    }
}
