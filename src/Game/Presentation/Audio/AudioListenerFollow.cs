namespace Morvane;

/// <summary>Carries the ears along with what the player sees from.</summary>
[Pending]
public sealed class AudioListenerFollow : Component
{
    public static AudioListenerFollow instance => World.Find<AudioListenerFollow>();

    public Transform? TargetPositionTransform;
    public Transform? TargetRotationTransform;
}
