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

    /// <summary>The servers where friends have met lately, to be chosen by a click while no other is written.</summary>
    [Authored] public MenuButton[] knownServers = null!;

    /// <summary>Says why the last attempt has failed.</summary>
    [Authored] public Label faultText = null!;

    /// <summary>Says which run will be driven.</summary>
    [Authored] public Label runText = null!;

    /// <summary>The room is open to everybody on this network, else only to those with its code.</summary>
    public bool isPublic = true;

    public void CreateHandler()
    {
        if (!KeepWishes())
            return;

        RunFlow.StartHosting();
        Hide();
    }

    /// <summary>Another run is chosen on the page of runs.</summary>
    public void ChangeRunHandler()
    {
        if (!KeepWishes())
            return;

        MainMenuOpen.instance.mainMenuGameModeState = MainMenuOpen.MainMenuGameModeState.MultiPlayer;
        MenuManager.instance.PageCloseAll();
        MenuManager.instance.PageOpen(MenuPageIndex.Saves);
    }

    public void KnownServerHandler(int index) => InputField_Server.SetText(SteamManager.instance.KnownServers[index]);

    protected override void Created()
    {
        isPublic = SteamManager.instance.Lobby_IsPulibc;
        Toggle_Public.fetchSetting += () => Toggle_Public.startSettingFetch = isPublic;
    }

    protected override void FirstFrame()
    {
        SteamManager player = SteamManager.instance;
        RoomFault fault = player.HostingFault;
        player.HostingFault = RoomFault.None;
        faultText.Text = FaultTexts.Of(fault);
        InputField_Roomname.SetText(fault == RoomFault.None ? $"{player.SteamName}'s truck" : player.Lobby_RoomName);
        InputField_Server.SetText(fault == RoomFault.ServerFull ? "" : player.Server);
        InputField_Password.SetText(player.ServerPassword);
        runText.Text = SavedRuns.Outlook is { Length: > 0 } outlook ? outlook : "a new one";
        for (int i = 0; i < knownServers.Length && i < player.KnownServers.Count; i++)
            knownServers[i].SetText(player.KnownServers[i]);

        ShowServerRows();
        if (fault == RoomFault.WantsPassword)
            InputField_Password.Focus();
    }

    protected override void Update()
    {
        ShowServerRows();
        if (Page is { WantsBack: true })
            Hide();
    }

    /// <summary>Below the server's address lies its password, and below none those that could be written there.</summary>
    private void ShowServerRows()
    {
        passwordRow.IsActive = InputField_Server.text.Length > 0;
        int known = passwordRow.IsActive ? 0 : SteamManager.instance.KnownServers.Count;
        for (int i = 0; i < knownServers.Length; i++)
            knownServers[i].Object.IsActive = i < known;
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
