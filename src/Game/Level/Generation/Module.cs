namespace Morvane;

/// <summary>A room of the level. It learns from the master which of its sides lead on, and then reports itself ready.</summary>
public sealed partial class Module : Component
{
    public enum Type { Normal, Passage, DeadEnd, Extraction }

    private const float PollTime = 0.1f;

    public int GridX;
    public int GridY;

    /// <summary>It stands next to the start room.</summary>
    public bool First;

    // The sides that lead on, as the grid lies. They don't turn with the room.
    public bool ConnectingTop;
    public bool ConnectingRight;
    public bool ConnectingBottom;
    public bool ConnectingLeft;

    public bool SetupDone;
    public bool StartRoom;

    /// <summary>Every room has at least one way out, so one flag shows that all have arrived.</summary>
    private bool IsPlaced => ConnectingTop || ConnectingRight || ConnectingBottom || ConnectingLeft || First;

    protected override void SyncState(ref StateStream stream)
    {
        stream.Sync(ref ConnectingTop);
        stream.Sync(ref ConnectingRight);
        stream.Sync(ref ConnectingBottom);
        stream.Sync(ref ConnectingLeft);
        stream.Sync(ref First);
    }

    protected override void FirstFrame()
    {
        if (Object.Find<StartRoom>() is not null)
        {
            StartRoom = true;
            return;
        }

        Object.SetParent(LevelGenerator.Instance.LevelParent);
        StartRoutine(SetUp());
    }

    private IEnumerator<Wait> SetUp()
    {
        while (!IsPlaced)
            yield return Wait.Seconds(PollTime);

        SetupDone = true;
        foreach (ModulePropSwitch props in Object.AllBelow<ModulePropSwitch>())
        {
            props.Module = this;
            props.Setup();
        }

        foreach (LevelPoint point in Object.AllBelow<LevelPoint>())
        {
            if (point.ModuleConnect && !LeadsOn(point.Transform.Forward))
                point.LeaveGraph();
        }

        LevelGenerator.Instance.ModulesSpawned++;
        if (!IsCheckedOff)
            Log.Warning($"Module not checked off: {Object.Name}", this);
    }

    /// <summary>Is there another room in this direction?</summary>
    private bool LeadsOn(Vector3 direction) => MathF.Abs(direction.X) > MathF.Abs(direction.Z)
        ? direction.X > 0f ? ConnectingRight : ConnectingLeft
        : direction.Z > 0f ? ConnectingTop : ConnectingBottom;
}
