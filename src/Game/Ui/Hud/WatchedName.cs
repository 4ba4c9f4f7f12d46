namespace Morvane;

/// <summary>The name of the player whom a dead one watches.</summary>
public static class WatchedName
{
    /// <summary>Repeat it while it shall be seen.</summary>
    public static void Show()
    {
        bool isWatching = World.Current.Room.IsMultiplayer
            && SpectateCamera.instance.IsAlive()
            && SpectateCamera.instance.CheckState(SpectateCamera.State.Normal);
        if (isWatching
            && SpectateNameUI.instance is { spectateName.Length: > 0 } name
            && Arena.instance is not { currentState: Arena.States.GameOver })
        {
            name.Show();
        }
    }
}
