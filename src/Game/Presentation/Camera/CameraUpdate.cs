namespace Morvane;

/// <summary>Lets cameras draw only now and then.</summary>
[Pending]
public sealed class CameraUpdate : Component
{
    public float updateRate = 0.5f;
    public float updateTimer;
    public List<Camera> cams = [];
}
