namespace Morvane;

/// <summary>Rotations as an angle about an axis, which can be scaled, limited and turned into speeds.</summary>
public static class Turns
{
    internal const float ShortestAxis = 1e-5f;

    /// <summary>The angle of a rotation in radians, and its axis.</summary>
    public static void ToAngleAndAxis(out float angleRadians, out Vector3 axis, Quaternion q)
    {
        float length = q.Length();
        axis = new Vector3(q.X, q.Y, q.Z) / length;
        float sin = axis.Length();
        if (sin == 0f)
        {
            (angleRadians, axis) = (0f, Vector3.UnitX);
            return;
        }

        // Near its ends the arc cosine is too coarse.
        float cos = q.W / length;
        angleRadians = MathF.Abs(cos) > 0.99f ? 2f * MathF.Asin(MathF.Min(sin, 1f)) : 2f * MathF.Acos(cos);
        axis /= sin;
    }

    public static Quaternion FromAngleAndAxis(float angleRadians, Vector3 axis)
    {
        (float sin, float cos) = MathF.SinCos(angleRadians / 2f);
        return new Quaternion(Rotations.Direction(axis) * sin, cos);
    }

    /// <summary>The angular velocity that turns through a rotation within a time.</summary>
    public static Vector3 ToAngularVelocity(Quaternion dQ, float dT) => ToVector(dQ) / dT;

    public static Quaternion FromAngularVelocity(Vector3 omega, float time)
    {
        float speed = omega.Length();
        return speed <= ShortestAxis ? Quaternion.Identity : FromAngleAndAxis(speed * time, omega);
    }

    /// <summary>A rotation with the same axis and a multiple of the angle.</summary>
    public static Quaternion Scale(Quaternion q, float power)
    {
        ToAngleAndAxis(out float angle, out Vector3 axis, q);
        return FromAngleAndAxis(angle * power, axis);
    }

    /// <summary>The axis of a rotation, as long as its angle in radians.</summary>
    public static Vector3 ToVector(Quaternion rotation)
    {
        ToAngleAndAxis(out float angle, out Vector3 axis, rotation);
        return axis * angle;
    }

    /// <summary>Limits the turn about each axis, in degrees.</summary>
    public static Quaternion Limit(Quaternion quaternion, Vector3 bounds)
    {
        Vector3 halves = new Vector3(quaternion.X, quaternion.Y, quaternion.Z) / quaternion.W;
        for (int axis = 0; axis < 3; axis++)
        {
            float most = bounds[axis] * (MathF.PI / 180f);
            halves[axis] = MathF.Tan(Math.Clamp(2f * MathF.Atan(halves[axis]), -most, most) / 2f);
        }

        return Quaternion.Normalize(new Quaternion(halves, 1f));
    }

    /// <summary>Keeps a direction within some degrees of another one.</summary>
    public static Vector3 LimitDirection(Vector3 direction, Vector3 forward, float maxAngle)
    {
        if (Easing.Angle(direction, forward) <= maxAngle)
            return direction;

        Vector3 axis = Rotations.Direction(Vector3.Cross(forward, direction));
        return Vector3.Transform(forward, FromAngleAndAxis(maxAngle * (MathF.PI / 180f), axis));
    }
}
