namespace Morvane;

/// <summary>Shows one of two sets of props, as a side of its room leads on or not.</summary>
[Pending]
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

    public void Setup() { }

    /// <summary>Previews the other set.</summary>
    public void Toggle() { }
}
