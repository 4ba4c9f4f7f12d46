namespace Morvane;

/// <summary>Says which camera the player sees through.</summary>
[Pending]
public sealed class CameraUtils : Component
{
    public static CameraUtils Instance => World.Find<CameraUtils>();

    public Camera MainCamera = null!;
}
