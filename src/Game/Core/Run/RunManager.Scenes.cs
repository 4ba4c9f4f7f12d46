namespace Morvane;

public sealed partial class RunManager
{
    private Engine.Barrier outros = null!;

    /// <summary>Lets every player's outro run, and then loads the scene anew.</summary>
    public void RestartScene()
    {
        if (!restarting)
        {
            restarting = true;
            outros = new Engine.Barrier(World, "leave the level");
            foreach (PlayerAvatar player in GameDirector.instance?.PlayerList ?? [])
                player.OutroStart();
        }
        else if (!restartingDone && GameDirector.instance.IsAlive() && AreOutrosDone())
        {
            LoadNext();
        }
    }

    /// <summary>Goes home once the connection is closed.</summary>
    public IEnumerator<Wait> LeaveToMainMenu()
    {
        SteamManager.instance.LeaveLobby();
        GameManager.instance.SetGameMode(0);
        while (World.Room.Connection is not (ConnectionState.New or ConnectionState.Disconnected))
            yield return Wait.NextFrame;

        Log.Info("Leave to Main Menu", this);
        RunFlow.LeaveScene(gameOver, leaveGame: true);
        levelCurrent = levelMainMenu ?? levelCurrent;
        Load("Reload");
    }

    private bool AreOutrosDone()
    {
        List<PlayerAvatar> avatars = GameDirector.instance.PlayerList;
        foreach (RoomPlayer player in World.Room.Players)
        {
            if (!avatars.Exists(avatar => avatar.View.Owner == player.Number && !avatar.outroDone))
                outros.Report(player.Number);
        }

        return outros.IsOpen;
    }

    private void LoadNext()
    {
        if (Take(ref gameOver))
            NetworkManager.instance?.DestroyAll();

        if (Take(ref lobbyJoin))
        {
            restartingDone = true;
            Load("LobbyJoin");
        }
        else if (!waitToChangeScene)
        {
            restartingDone = true;
            Load(World.Room.IsMultiplayer ? "Reload" : "Main");
        }
    }

    private void Load(string scene)
    {
        Log.Info("Loading scene " + scene, this);
        World.LoadSceneInBackground(scene);
    }
}
