namespace Morvane;

/// <summary>Shows what the tape does: play, stop or rewind.</summary>
[Pending]
public sealed class OverlayState : Component
{
    public SceneObject Play = null!;
    public SceneObject Stop = null!;
    public SceneObject Rewind = null!;
    public RewindEffect RewindEffect = null!;
}
