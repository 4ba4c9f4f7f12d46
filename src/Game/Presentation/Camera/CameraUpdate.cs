namespace Morvane;

/// <summary>Lets cameras draw only now and then.</summary>
public sealed class CameraUpdate : Component
{
    public float updateRate = 0.5f;
    public float updateTimer;
    public List<Camera> cams = [];

    protected override void Update()
    {
        bool draws = updateTimer <= -updateRate;
        updateTimer += draws ? updateRate : -Delta;
        foreach (Camera camera in cams)
            camera.IsEnabled = draws;
    }
}
