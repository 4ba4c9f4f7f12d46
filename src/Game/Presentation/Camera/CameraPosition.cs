namespace Morvane;

/// <summary>The root of the view: follows the player's body a little late.</summary>
[Pending]
public sealed class CameraPosition : Component
{
    public static CameraPosition instance => World.Find<CameraPosition>();

    public Transform playerTransform = null!;
    public Vector3 playerOffset;
    public float positionSmooth = 2f;
    public float tumbleSetTimer;

    /// <summary>Trails the body for a moment, because it has begun to tumble.</summary>
    public void TumbleSet() { }
}
