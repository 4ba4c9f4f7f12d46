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

        // The near plane of a spectator may cut away a wall; ears that follow his view go where the picture begins.
        Camera camera = AssetManager.instance.mainCamera;
        float ahead = TargetPositionTransform == camera.Transform ? camera.Near : 0f;
        Transform.Position = TargetPositionTransform.Position + TargetPositionTransform.Forward * ahead;
        if (TargetRotationTransform.IsAlive())
            Transform.Rotation = TargetRotationTransform.Rotation;
    }
}
