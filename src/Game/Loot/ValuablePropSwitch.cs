namespace Morvane;

/// <summary>Shows a valuable or, where none was created, the props that fill its place.</summary>
[Pending]
public sealed class ValuablePropSwitch : Component
{
    [Authored] public SceneObject ValuableParent = null!;
    [Authored] public SceneObject PropParent = null!;
    public bool SetupComplete;

    /// <summary>Decides for one side, after all volumes are set up.</summary>
    public void Setup() => SetupComplete = true;
}
