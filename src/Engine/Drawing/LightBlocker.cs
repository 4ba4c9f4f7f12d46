namespace Morvane.Engine;

/// <summary>A box that may be turned about the vertical.</summary>
/// <param name="Center">Its middle.</param>
/// <param name="Size">Its whole edges.</param>
/// <param name="Yaw">Radians, turning z towards x.</param>
public readonly record struct TurnedBox(Vector3 Center, Vector3 Size, float Yaw = 0f)
{
    private readonly float sin = MathF.Sin(Yaw);
    private readonly float cos = MathF.Cos(Yaw);

    /// <summary>A point as the box sees it from its middle.</summary>
    public Vector3 ToBox(Vector3 point) => DirectionToBox(point - Center);

    public Vector3 DirectionToBox(Vector3 direction) =>
        new(direction.X * cos - direction.Z * sin, direction.Y, direction.X * sin + direction.Z * cos);
}

/// <summary>
/// What stops lamplight at its object: walls, furniture, lampshades, a door. Lamps take notice when
/// <see cref="Scenery.BakeLamps"/> is called.
/// </summary>
public sealed class LightBlocker : Component
{
    /// <summary>As the object sees them.</summary>
    public IReadOnlyList<TurnedBox> Boxes { get; set; } = [];
}
