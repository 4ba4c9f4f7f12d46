namespace Morvane;

/// <summary>Shows an ordinary prop where a trap was taken away.</summary>
public sealed class TrapPropSwitch : Component
{
    private const float PollTime = 0.5f;

    [Authored] public SceneObject TrapParent = null!;
    [Authored] public SceneObject PropParent = null!;
    public string DebugState = "...";
    public bool DebugSwitch;

    /// <summary>Previews the other one.</summary>
    public void DebugToggle()
    {
        DebugSwitch = !DebugSwitch;
        DebugState = DebugSwitch ? "Prop Active" : "Trap Active";
        if (PropParent.IsAlive())
            PropParent.IsActive = DebugSwitch;

        if (TrapParent.IsAlive())
            TrapParent.IsActive = !DebugSwitch;
    }

    protected override void FirstFrame()
    {
        TrapParent.IsActive = PropParent.IsActive = true;
        StartRoutine(Setup());
    }

    private IEnumerator<Wait> Setup()
    {
        while (TrapDirector.instance is not { TrapListUpdated: true })
            yield return Wait.Seconds(PollTime);

        yield return Wait.Seconds(PollTime);
        if (Object.FindBelow<Trap>() is not null)
            PropParent.IsActive = false;
    }
}
