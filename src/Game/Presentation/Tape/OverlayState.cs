namespace Morvane;

/// <summary>Shows what the tape does: play, stop or rewind.</summary>
public sealed class OverlayState : Component
{
    [Authored] public SceneObject Play = null!;
    [Authored] public SceneObject Stop = null!;
    [Authored] public SceneObject Rewind = null!;
    [Authored] public RewindEffect RewindEffect = null!;

    protected override void Update()
    {
        bool rewinds = RewindEffect.PlayRewind;
        Rewind.IsActive = rewinds;
        Play.IsActive = !rewinds && Timecode.IsRecording;
        Stop.IsActive = !rewinds && !Timecode.IsRecording;
    }
}
