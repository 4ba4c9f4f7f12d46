namespace Morvane.Content;

/// <summary>The way of the gown's slipper. It hops to where it should have been when it set out, so it is always late.</summary>
internal sealed class Slipper
{
    private const float HopTime = 0.27f, RestTime = 0.1f;

    /// <summary>It stays while it is this near, and gives up hopping when it is that far.</summary>
    private const float Near = 0.2f, Lost = 4f;

    private Vector3 from;
    private Vector3 to;
    private Quaternion facing = Quaternion.Identity;
    private float time = HopTime + RestTime;

    public Matrix4x4 Pose
    {
        get
        {
            float share = MathF.Min(time / HopTime, 1f);
            float height = (0.12f + (0.2f * Vector3.Distance(from, to))) * 4f * share * (1f - share);
            return Matrix4x4.CreateRotationX(-0.6f * MathF.Sin(share * MathF.Tau)) * Matrix4x4.CreateFromQuaternion(facing)
                * Matrix4x4.CreateTranslation(Vector3.Lerp(from, to, share) + (height * Vector3.UnitY));
        }
    }

    public void Put(Vector3 place, Quaternion rotation) =>
        (from, to, facing, time) = (place, place, rotation, HopTime + RestTime);

    public void Follow(Vector3 goal, float delta)
    {
        time += delta;
        float distance = Vector3.Distance(to, goal);
        if (distance > Lost)
            Put(goal, facing);
        else if (distance > Near && time > HopTime + RestTime)
            (from, to, time) = (to, goal, 0f);

        Vector3 way = (to - from) with { Y = 0f };
        if (time < HopTime && way.LengthSquared() > 1e-4f)
            facing = Easing.Ease(facing, Rotations.Look(way, Vector3.UnitY), 15f, delta);
    }
}
