namespace Morvane;

/// <summary>The forces that bring a body to where it is wanted.</summary>
public static class Steering
{
    /// <summary>Turns the forward axis towards a place.</summary>
    public static void LookAt(Rigidbody rb, Transform transform, Vector3 position, float forceMultiplier)
    {
        Vector3 torque = Vector3.Cross(transform.Forward, Rotations.Direction(position - transform.Position));
        if (torque.Length() >= Turns.ShortestAxis)
            rb.AddTorque(torque * forceMultiplier);
    }

    /// <summary>The change of velocity that brings a body to a place within one step.</summary>
    public static Vector3 FollowPosition(
        Vector3 currentPosition, Vector3 targetPosition, Vector3 currentVelocity, float maxSpeed) =>
        Shorten((targetPosition - currentPosition) / World.StepTime, maxSpeed) - currentVelocity;

    /// <summary>The torque that brings a body to a rotation within one step, the short way round.</summary>
    public static Vector3 FollowRotation(
        Transform transform, Quaternion targetRotation, Rigidbody rigidbody, float maxSpeed)
    {
        Quaternion way = targetRotation * Quaternion.Conjugate(transform.Rotation);
        Vector3 wanted = Turns.ToVector(way.W < 0f ? -way : way) / World.StepTime;
        return Shorten(rigidbody.InertiaTimes(wanted - rigidbody.AngularVelocity), maxSpeed);
    }

    /// <summary>The torque that turns a body towards a direction.</summary>
    public static Vector3 FollowDirection(
        Transform transform, Vector3 targetDirection, Rigidbody rigidbody, float maxSpeed)
    {
        Vector3 axis = Rotations.Direction(Vector3.Cross(Vector3.UnitY, targetDirection));
        Quaternion target = Rotations.FromAngles(axis * 100f) * transform.Rotation;
        return FollowRotation(transform, target, rigidbody, maxSpeed);
    }

    public static Vector3 Shorten(Vector3 vector, float longest)
    {
        float length = vector.Length();
        return length > longest ? vector * (longest / length) : vector;
    }
}
