namespace Morvane.Engine;

/// <summary>Ways to bring a value to its goal, and small helpers for numbers.</summary>
public static class Easing
{
    /// <summary>Closes the gap by a share that grows with the speed, and never more than all of it.</summary>
    public static float Ease(float value, float goal, float speed, float delta) =>
        value + (goal - value) * Math.Clamp(speed * delta, 0f, 1f);

    /// <inheritdoc cref="Ease(float, float, float, float)"/>
    public static Vector3 Ease(Vector3 value, Vector3 goal, float speed, float delta) =>
        value + (goal - value) * Math.Clamp(speed * delta, 0f, 1f);

    /// <inheritdoc cref="Ease(float, float, float, float)"/>
    public static Color Ease(Color value, Color goal, float speed, float delta) => Color.Lerp(value, goal, speed * delta);

    /// <inheritdoc cref="Ease(float, float, float, float)"/>
    public static Quaternion Ease(Quaternion value, Quaternion goal, float speed, float delta) =>
        Quaternion.Slerp(value, goal, Math.Clamp(speed * delta, 0f, 1f));

    /// <summary>Between two numbers; a share outside 0 to 1 counts as 0 or 1.</summary>
    public static float Lerp(float from, float to, float share) => float.Lerp(from, to, Math.Clamp(share, 0f, 1f));

    /// <summary>Where a number stands between two others, from 0 to 1.</summary>
    public static float Share(float from, float to, float value) =>
        from == to ? 0f : Math.Clamp((value - from) / (to - from), 0f, 1f);

    /// <summary>Moves by at most a step, never past the goal.</summary>
    public static float Toward(float value, float goal, float step) =>
        MathF.Abs(goal - value) <= step ? goal : value + MathF.CopySign(step, goal - value);

    /// <inheritdoc cref="Toward(float, float, float)"/>
    public static Vector3 Toward(Vector3 value, Vector3 goal, float step)
    {
        Vector3 gap = goal - value;
        float distance = gap.Length();
        return distance <= step || distance < 1e-6f ? goal : value + gap * (step / distance);
    }

    /// <summary>Turns by at most some degrees, never past the goal.</summary>
    public static Quaternion Toward(Quaternion value, Quaternion goal, float degrees)
    {
        float angle = Angle(value, goal);
        return angle <= degrees ? goal : Quaternion.Slerp(value, goal, degrees / angle);
    }

    /// <summary>Swings one vector toward another about the zero point: the direction turns, the length blends.</summary>
    public static Vector3 Swing(Vector3 from, Vector3 to, float share)
    {
        (float length, float goal) = (from.Length(), to.Length());
        float angle = Angle(from, to) * (MathF.PI / 180f);
        if (angle < 1e-3f || length < 1e-5f || goal < 1e-5f)
            return Vector3.Lerp(from, to, share);

        if (angle > 3.14f) // opposite: every way round is as short, so take one over a third direction
        {
            Vector3 aside = Vector3.Normalize(Vector3.Cross(from, MathF.Abs(from.Y) < 0.9f * length ? Vector3.UnitY : Vector3.UnitX));
            return (from / length * MathF.Cos(share * angle) + aside * MathF.Sin(share * angle)) * float.Lerp(length, goal, share);
        }

        Vector3 direction = from / length * MathF.Sin((1f - share) * angle) + to / goal * MathF.Sin(share * angle);
        return direction / MathF.Sin(angle) * float.Lerp(length, goal, share);
    }

    /// <summary>Degrees between two rotations.</summary>
    public static float Angle(Quaternion a, Quaternion b)
    {
        float same = MathF.Min(MathF.Abs(Quaternion.Dot(a, b)), 1f);
        return same > 0.999999f ? 0f : 2f * MathF.Acos(same) * (180f / MathF.PI);
    }

    /// <summary>Degrees between two directions; 0 when one of them is none.</summary>
    public static float Angle(Vector3 a, Vector3 b)
    {
        float lengths = MathF.Sqrt(a.LengthSquared() * b.LengthSquared());
        return lengths < 1e-10f ? 0f : MathF.Acos(Math.Clamp(Vector3.Dot(a, b) / lengths, -1f, 1f)) * (180f / MathF.PI);
    }

    /// <summary>Degrees from one direction to another, positive when the way turns left-handed about the axis.</summary>
    public static float SignedAngle(Vector3 from, Vector3 to, Vector3 axis) =>
        Angle(from, to) * (Vector3.Dot(axis, Vector3.Cross(from, to)) < 0f ? -1f : 1f);

    /// <summary>The shorter way between two angles, from -180 to 180.</summary>
    public static float DeltaAngle(float from, float to)
    {
        float gap = (to - from) % 360f;
        return gap > 180f ? gap - 360f : gap < -180f ? gap + 360f : gap;
    }

    /// <summary>Runs from 0 to a length and back.</summary>
    public static float PingPong(float time, float length)
    {
        float place = time % (2f * length);
        place = place < 0f ? place + 2f * length : place;
        return length - MathF.Abs(place - length);
    }

    /// <summary>From 0 to 1, slow at both ends.</summary>
    public static float Smooth(float share)
    {
        share = Math.Clamp(share, 0f, 1f);
        return share * share * (3f - 2f * share);
    }
}
