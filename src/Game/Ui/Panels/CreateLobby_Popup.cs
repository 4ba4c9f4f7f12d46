namespace Morvane;

/// <summary>Names the player's own truck and says who may come along.</summary>
public sealed class CreateLobby_Popup : PanelController
{
    [Authored] public MenuTextField InputField_Roomname = null!;
    [Authored] public MenuTwoOptions Toggle_Public = null!;

    /// <summary>The address of a server that is to hold the room; empty for this computer.</summary>
    [Authored] public MenuTextField InputField_Server = null!;

    /// <summary>What that server wants to hear. It is forgotten when the program ends.</summary>
    [Authored] public MenuTextField InputField_Password = null!;

    /// <summary>Holds the password, which only a server asks for.</summary>
    [Authored] public SceneObject passwordRow = null!;

    /// <summary>Says which run will be driven.</summary>
    [Authored] public Label runText = null!;

    /// <summary>The room is open to everybody on this network, else only to those with its code.</summary>
    public bool isPublic = true;

    public void CreateHandler()
    {
        if (!KeepWishes())
            return;

        VexoFunc.MenuActionHostGame("");
        Hide();
    }

    /// <summary>Another run is chosen on the page of runs.</summary>
    public void ChangeRunHandler()
    {
        if (!KeepWishes())
            return;

        VexoFunc.MainMenuSetMultiplayer();
        MenuManager.instance.PageCloseAll();
        MenuManager.instance.PageOpen(MenuPageIndex.Saves);
    }

    protected override void FirstFrame()
    {
        InputField_Roomname.SetText($"{SteamManager.instance.SteamName}'s truck");
        InputField_Server.SetText(SteamManager.instance.Server);
        InputField_Password.SetText(SteamManager.instance.ServerPassword);
        runText.Text = RunManager.instance.levelsCompleted > 0 ? $"level {RunManager.instance.levelsCompleted + 1}" : "a new one";
    }

    protected override void Update()
    {
        passwordRow.IsActive = InputField_Server.text.Length > 0;
        if (Page is { WantsBack: true })
            Hide();
    }

    private bool KeepWishes()
    {
        if (InputField_Roomname.text.Length == 0)
        {
            TopCanvasManager.Instance.ShowTip("The room name cannot be empty");
            return false;
        }

        SteamManager.instance.Lobby_RoomName = InputField_Roomname.text;
        SteamManager.instance.Lobby_IsPulibc = isPublic;
        SteamManager.instance.Server = InputField_Server.text.Trim();
        SteamManager.instance.ServerPassword = InputField_Password.text;
        return true;
    }
}
