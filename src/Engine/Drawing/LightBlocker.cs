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
/// What stops lamplight at its object: walls, furniture, lampshades, a door. When it comes to rest after it has moved,
/// the lamps around are baked anew.
/// </summary>
public sealed class LightBlocker : Component
{
    private const float RestTime = 0.3f, LeastMove = 0.01f, LeastTurn = 0.99999f;

    private Vector3 knownPosition;
    private Quaternion knownRotation;
    private float stillTime;

    /// <summary>As the object sees them.</summary>
    public IReadOnlyList<TurnedBox> Boxes { get; set; } = [];

    /// <summary>A door on its way closes nothing.</summary>
    internal bool IsMoving { get; private set; }

    protected internal override void FirstFrame() => (knownPosition, knownRotation) = (Transform.Position, Transform.Rotation);

    /// <summary>A door that was struck to pieces in its frame has never moved, and closes nothing any more.</summary>
    protected internal override void Disabled()
    {
        World.Scenery.HaveOpeningsChanged = true;
        World.Scenery.BakeLamps(Transform.Position, FindReach());
    }

    internal override void Settle()
    {
        if (HasMoved())
        {
            stillTime = 0f;
            World.Scenery.HaveOpeningsChanged |= !IsMoving;
            IsMoving = true;
            return;
        }

        if (!IsMoving)
            return;

        stillTime += Delta;
        if (stillTime < RestTime)
            return;

        IsMoving = false;
        World.Scenery.BakeLamps(Transform.Position, FindReach());
    }

    private bool HasMoved()
    {
        (Vector3 position, Quaternion rotation) = (Transform.Position, Transform.Rotation);
        bool isSame = Vector3.DistanceSquared(position, knownPosition) < LeastMove * LeastMove
            && MathF.Abs(Quaternion.Dot(rotation, knownRotation)) > LeastTurn;
        if (!isSame)
            (knownPosition, knownRotation) = (position, rotation);

        return !isSame;
    }

    private float FindReach()
    {
        float reach = 0f;
        for (int i = 0; i < Boxes.Count; i++)
            reach = MathF.Max(reach, Boxes[i].Center.Length() + Boxes[i].Size.Length() / 2f);

        return reach;
    }
}
