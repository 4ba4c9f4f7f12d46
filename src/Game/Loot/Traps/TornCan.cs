namespace Morvane;

/// <summary>A tin can off a torn string: it hops and rolls on, and stays where it comes to rest.</summary>
public sealed class TornCan : Component
{
    private const float RollTime = 1.2f;
    private const float Radius = 0.056f;
    private const int Hops = 3;
    private const float Hop = 0.25f;

    private Vector3 start, way;
    private float share;

    /// <param name="floor">The place where it shall lie.</param>
    public void RollTo(Vector3 floor)
    {
        start = Transform.Position;
        way = floor + (Radius * Vector3.UnitY) - start;
    }

    protected override void Update()
    {
        share = MathF.Min(share + (Delta / RollTime), 1f);
        float rest = 1f - share, gone = 1f - (rest * rest * rest);
        float hop = Hop * rest * MathF.Abs(MathF.Sin(share * Hops * MathF.PI));
        Vector3 ahead = Rotations.Direction(way with { Y = 0f }), axle = Vector3.Cross(Vector3.UnitY, ahead);
        Transform.SetPose(
            start + (gone * way) + (hop * Vector3.UnitY),
            Quaternion.CreateFromAxisAngle(axle, gone * way.Length() / Radius) * Rotations.Look(ahead, axle));
        IsEnabled = share < 1f;
    }
}
