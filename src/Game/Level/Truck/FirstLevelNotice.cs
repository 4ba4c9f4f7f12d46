namespace Morvane;

/// <summary>Hangs in the truck until the first level of the run is done, for something that comes only then.</summary>
public sealed class FirstLevelNotice : Component
{
    protected override void FirstFrame()
    {
        if (RunManager.instance.levelsCompleted > 0)
            Object.Destroy();
    }
}
