namespace Morvane;

/// <summary>The green backdrop of the recording tools. There only while it is up.</summary>
[Pending]
public sealed class VideoGreenScreen : Component
{
    public static VideoGreenScreen instance => World.Find<VideoGreenScreen>();
}
