namespace Morvane;

/// <summary>The lights and cameras of the recording tools. There only while they are on.</summary>
[Pending]
public sealed class RecordingDirector : Component
{
    public static RecordingDirector instance => World.Find<RecordingDirector>();
}
