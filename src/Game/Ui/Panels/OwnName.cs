namespace Morvane;

/// <summary>The field with the name that friends read. Left empty, it keeps the old one.</summary>
public sealed class OwnName : Component
{
    private MenuTextField field = null!;

    protected override void FirstFrame()
    {
        field = Object.Get<MenuTextField>();
        field.onEndEdit += Take;
        field.SetText(SteamManager.instance.SteamName);
        EventManager.AddListener<string>(GameEvent.UserNameEvent, field.SetText);
    }

    private void Take()
    {
        string name = ForeignText.Clean(field.text, ForeignText.LongestName);
        if (name.Length > 0 && name != SteamManager.instance.SteamName)
            Wardrobe.Instance.Rename(name);

        field.SetText(SteamManager.instance.SteamName);
    }
}
