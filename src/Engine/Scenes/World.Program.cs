namespace Morvane.Engine;

public sealed partial class World
{
    /// <summary>Tells every component that the program was minimised, or comes back.</summary>
    internal void SendPause(bool isPaused) => TellAll(component => component.OnPause(isPaused));

    /// <summary>Tells every component that the program ends now. The last chance to save.</summary>
    internal void SendQuit() => TellAll(static component => component.OnQuit());

    private void TellAll(Action<Component> tell)
    {
        using Scope scope = Enter();
        foreach (Component component in FindAll<Component>(alsoInactive: true))
        {
            try
            {
                tell(component);
            }
            catch (Exception error) when (!ThrowsErrors)
            {
                Log.Error($"{component.GetType().Name} on '{component.Object.Name}' failed: {error}", component);
            }
        }
    }
}
