namespace Morvane;

/// <summary>Shows one of two sets of props, as a side of its room leads on or not.</summary>
public sealed class ModulePropSwitch : Component
{
    public enum Connection { Top, Right, Bot, Left }

    public Module? Module;
    [Authored] public SceneObject ConnectedParent = null!;
    [Authored] public SceneObject NotConnectedParent = null!;
    public bool Connected;

    /// <summary>In the room's own frame.</summary>
    public Connection ConnectionSide;

    public string DebugState = "...";
    public bool DebugSwitch;

    public void Setup()
    {
        Module module = Module!;
        int quarterTurns = (int)MathF.Round(module.Transform.Angles.Y / 90f);
        ConnectionSide = (Connection)(((int)ConnectionSide + quarterTurns) % 4);
        Connected = ConnectionSide switch
        {
            Connection.Top => module.ConnectingTop,
            Connection.Right => module.ConnectingRight,
            Connection.Bot => module.ConnectingBottom,
            _ => module.ConnectingLeft,
        };
        Show(Connected);
    }

    /// <summary>Previews the other set.</summary>
    public void Toggle()
    {
        DebugSwitch = !DebugSwitch;
        DebugState = DebugSwitch ? "Not Connected" : "Connected";
        Show(!DebugSwitch);
    }

    private void Show(bool connected)
    {
        ConnectedParent.IsActive = connected;
        NotConnectedParent.IsActive = !connected;
    }
}
