namespace Morvane;

/// <summary>Holds the last picture for a moment.</summary>
[Pending]
public sealed class CameraFreeze : Component
{
    public static CameraFreeze instance => World.Find<CameraFreeze>();

    public List<Camera> cameras = [];
    public float timer;

    /// <summary>Stops the picture for some seconds; 0 lets it go on at once.</summary>
    public static void Freeze(float time) { }

    public static bool IsFrozen() => false;
}
