namespace Morvane;

/// <summary>Holds the last picture for a moment.</summary>
public sealed class CameraFreeze : Component
{
    public static CameraFreeze instance => World.Find<CameraFreeze>();

    public List<Camera> cameras = [];
    public float timer;

    /// <summary>Stops the picture for some seconds; 0 lets it go on at once.</summary>
    public static void Freeze(float time)
    {
        CameraFreeze freeze = instance;
        if (time <= 0f)
            freeze.SetEnabled(true);
        else if (!IsFrozen())
            freeze.SetEnabled(false);

        freeze.timer = time;
    }

    public static bool IsFrozen() => instance.timer > 0f;

    protected override void Update()
    {
        if (RunsOut(ref timer))
            SetEnabled(true);
    }

    private void SetEnabled(bool isEnabled)
    {
        foreach (Camera camera in cameras)
            camera.IsEnabled = isEnabled;
    }
}
