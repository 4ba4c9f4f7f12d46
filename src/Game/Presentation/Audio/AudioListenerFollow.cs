namespace Morvane;

/// <summary>Carries the ears along with what the player sees from.</summary>
public sealed class AudioListenerFollow : Component
{
    public static AudioListenerFollow instance => World.Find<AudioListenerFollow>();

    public Transform? TargetPositionTransform;
    public Transform? TargetRotationTransform;

    protected override void Created() => World.Audio.Listener = Transform;

    protected override void FirstFrame()
    {
        Transform camera = GameDirector.instance.MainCamera.Transform;
        (TargetPositionTransform, TargetRotationTransform) = (camera, camera);
    }

    protected override void AfterFrame()
    {
        if (!TargetPositionTransform.IsAlive())
            return;

        // The near plane of a spectator may cut away a wall; the ears go where the picture begins.
        bool looksDown = SpectateCamera.instance is { currentState: SpectateCamera.State.Death };
        float ahead = looksDown ? 0f : AssetManager.instance.mainCamera.Near;
        Transform.Position = TargetPositionTransform.Position + TargetPositionTransform.Forward * ahead;
        if (TargetRotationTransform.IsAlive())
            Transform.Rotation = TargetRotationTransform.Rotation;
    }
}
