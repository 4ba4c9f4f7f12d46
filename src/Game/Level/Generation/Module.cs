namespace Morvane;

/// <summary>A room of the level. It learns from the master which of its sides lead on, and then reports itself ready.</summary>
[Pending]
public sealed partial class Module : Component
{
    public enum Type { Normal, Passage, DeadEnd, Extraction }

    public int GridX;
    public int GridY;

    /// <summary>It stands next to the start room.</summary>
    public bool First;

    public bool ConnectingTop;
    public bool ConnectingRight;
    public bool ConnectingBottom;
    public bool ConnectingLeft;
    public bool SetupDone;
    public bool StartRoom;

    protected override void SyncState(ref StateStream stream)
    {
        stream.Sync(ref ConnectingTop);
        stream.Sync(ref ConnectingRight);
        stream.Sync(ref ConnectingBottom);
        stream.Sync(ref ConnectingLeft);
        stream.Sync(ref First);
    }
}
