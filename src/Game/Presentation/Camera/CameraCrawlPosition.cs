namespace Morvane;

/// <summary>Lowers the view further while the player crawls or slides.</summary>
[Pending]
public sealed class CameraCrawlPosition : Component
{
    public float Position;
    public float PositionSpeed;
    public Curve curve = Curve.EaseInOut;

    public float Lerp;
    public bool Active;
    public bool ActivePrev;
}
