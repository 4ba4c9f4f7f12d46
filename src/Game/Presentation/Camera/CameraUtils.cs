namespace Morvane;

/// <summary>Says which camera the player sees through.</summary>
public sealed class CameraUtils : Component
{
    public static CameraUtils Instance => World.Find<CameraUtils>();

    public Camera MainCamera = null!;

    /// <summary>Where held tools hang before the eyes.</summary>
    [Authored] public Transform toolMount = null!;

    protected override void FirstFrame() => MainCamera = GameDirector.instance.MainCamera;
}
