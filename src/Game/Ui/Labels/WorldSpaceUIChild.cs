namespace Morvane;

/// <summary>A label on the HUD that stays with a point of the world.</summary>
[Pending]
public abstract class WorldSpaceUIChild : Component
{
    public Vector3 worldPosition;
    public Rectangle myRect = null!;

    /// <summary>In canvas units.</summary>
    public Vector3 positionOffset;

    public void SetPosition() { }
}
