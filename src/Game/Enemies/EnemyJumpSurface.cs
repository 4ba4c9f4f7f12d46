namespace Morvane;

/// <summary>Marks a collider as an edge that enemies jump from.</summary>
public sealed class EnemyJumpSurface : Component
{
    /// <summary>In the object's own space.</summary>
    public Vector3 jumpDirection;
}
