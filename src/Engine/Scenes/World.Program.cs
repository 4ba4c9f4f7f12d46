namespace Morvane.Engine;

public sealed partial class World
{
    /// <summary>Seconds. Each try may hold up a frame.</summary>
    private const double TimeBetweenTries = 60d;

    private double nextTry;
    private bool isPaused;
    private bool hasQuit;

    /// <summary>Tells everybody that the program was minimised, or comes back.</summary>
    public void Pause(bool pauses)
    {
        if (isPaused == pauses)
            return;

        isPaused = pauses;
        TellAll("OnPause", component => component.OnPause(pauses));
    }

    /// <summary>Tells everybody that the program ends: friends first, who would take one that is slow to save for a dead line.</summary>
    public void Quit()
    {
        if (hasQuit)
            return;

        hasQuit = true;
        Room.SayFarewell();
        TellAll("OnQuit", component => component.OnQuit());
        using Scope scope = Enter();
        Preferences.Flush();
        Data.TryAgain();
        Room.Leave();
    }

    /// <summary>By now there may be room on the disk.</summary>
    private void SaveWhatIsStuck()
    {
        if (clock.RealTime < nextTry)
            return;

        nextTry = clock.RealTime + TimeBetweenTries;
        Data.TryAgain();
    }

    /// <summary>Also those that are switched off: they may hold what must be saved.</summary>
    private void TellAll(string callback, Action<Component> tell)
    {
        using Scope scope = Enter();
        foreach (Component component in FindAll<Component>(alsoInactive: true))
        {
            if (component is { WasCreated: true, IsDead: false })
                component.Guard(callback, () => tell(component));
        }
    }
}
