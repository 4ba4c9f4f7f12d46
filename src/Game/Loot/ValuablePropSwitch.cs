namespace Morvane;

/// <summary>Shows a valuable or, where none was created, the props that fill its place.</summary>
public sealed class ValuablePropSwitch : Component
{
    [Authored] public SceneObject ValuableParent = null!;
    [Authored] public SceneObject PropParent = null!;
    public bool SetupComplete;

    /// <summary>Decides for one side, after all volumes are set up.</summary>
    public void Setup()
    {
        if (Object.Parent?.FindAbove<ValuablePropSwitch>() is not null)
            Log.Error("ValuablePropSwitch: Switches inside switches is not supported...", this);

        if (Object.FindBelow<ValuableVolume>(alsoInactive: true) is null)
        {
            string room = Object.FindAbove<Module>()?.Object.Name ?? Object.Name;
            Log.Error($"{room}  |  ValuablePropSwitch: No ValuableVolume found in children...", this);
            return;
        }

        Show(Object.AllBelow<ValuableObject>(alsoInactive: true).Exists(static valuable => valuable.Object.IsActive));
        SetupComplete = true;
    }

    /// <summary>The places of valuables must be there when the valuables are dealt out.</summary>
    protected override void FirstFrame() => Show(valuable: true);

    private void Show(bool valuable)
    {
        ValuableParent.IsActive = valuable;
        PropParent.IsActive = !valuable;
    }
}
