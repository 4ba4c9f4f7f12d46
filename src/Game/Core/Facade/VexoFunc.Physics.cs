namespace Morvane;

/// <summary>What all code that moves bodies has in common.</summary>
public static partial class VexoFunc
{
    public static int LayerMaskGetVisionObstruct() => Layers.Sight;

    public static int LayerMaskGetPhysGrabObject() => Layers.Grabbable;

    public static int LayerMaskGetShouldHits() => Layers.Solid;

    public static int LayerMaskGetPlayersAndPhysObjects() => 1 << Layers.Player | 1 << Layers.PhysGrabObject;

    /// <summary>Is there ground right below, other than the object itself?</summary>
    public static bool OnGroundCheck(Vector3 _position, float _distance, PhysGrabObject? _notMe = null)
    {
        World world = World.Current;
        using Borrowed<RayHit> hits = world.Borrow<RayHit>();
        world.Physics.RayAll(_position, -Vector3.UnitY, _distance, hits.List, Layers.Ground);
        foreach (RayHit hit in hits.List)
        {
            if (_notMe is null || hit.Collider.Object.FindAbove<PhysGrabObject>() != _notMe)
                return true;
        }

        return false;
    }

    /// <summary>The loose objects around a place; one with several colliders there comes several times.</summary>
    public static List<PhysGrabObject> PhysGrabObjectGetAllWithinRange(
        float range, Vector3 position, bool doRaycastCheck = false, int layerMask = Layers.Sight,
        PhysGrabObject? _thisPhysGrabObject = null)
    {
        World world = World.Current;
        using Borrowed<Collider> colliders = world.Borrow<Collider>();
        world.Physics.OverlapSphere(position, range, colliders.List, 1 << Layers.PhysGrabObject);
        List<PhysGrabObject> found = [];
        foreach (Collider collider in colliders.List)
        {
            if (collider.Object.FindAbove<PhysGrabObject>() is { } near
                && (!doRaycastCheck || IsReachable(near, position, range, layerMask, _thisPhysGrabObject)))
            {
                found.Add(near);
            }
        }

        return found;
    }

    /// <summary>Turns the forward axis towards a place.</summary>
    public static void PhysLookAtPositionWithForce(
        Rigidbody rb, Transform transform, Vector3 position, float forceMultiplier)
    {
        Vector3 torque = Vector3.Cross(transform.Forward, Rotations.Direction(position - transform.Position));
        if (torque.Length() >= ShortestAxis)
            rb.AddTorque(torque * forceMultiplier);
    }

    /// <summary>The change of velocity that brings a body to a place within one step.</summary>
    public static Vector3 PhysFollowPosition(
        Vector3 _currentPosition, Vector3 _targetPosition, Vector3 _currentVelocity, float _maxSpeed) =>
        Shorten((_targetPosition - _currentPosition) / World.StepTime, _maxSpeed) - _currentVelocity;

    /// <summary>The torque that brings a body to a rotation within one step, the short way round.</summary>
    public static Vector3 PhysFollowRotation(
        Transform _transform, Quaternion _targetRotation, Rigidbody _rigidbody, float _maxSpeed)
    {
        Quaternion way = _targetRotation * Quaternion.Conjugate(_transform.Rotation);
        Vector3 wanted = Turn(way.W < 0f ? -way : way) / World.StepTime;
        return Shorten(_rigidbody.InertiaTimes(wanted - _rigidbody.AngularVelocity), _maxSpeed);
    }

    /// <summary>The torque that turns a body towards a direction.</summary>
    public static Vector3 PhysFollowDirection(
        Transform _transform, Vector3 _targetDirection, Rigidbody _rigidbody, float _maxSpeed)
    {
        Vector3 axis = Rotations.Direction(Vector3.Cross(Vector3.UnitY, _targetDirection));
        Quaternion target = Rotations.FromAngles(axis * 100f) * _transform.Rotation;
        return PhysFollowRotation(_transform, target, _rigidbody, _maxSpeed);
    }

    /// <summary>Limits the turn about each axis, in degrees.</summary>
    public static Quaternion ClampRotation(Quaternion _quaternion, Vector3 _bounds)
    {
        Vector3 halves = new Vector3(_quaternion.X, _quaternion.Y, _quaternion.Z) / _quaternion.W;
        for (int axis = 0; axis < 3; axis++)
        {
            float most = _bounds[axis] * (MathF.PI / 180f);
            halves[axis] = MathF.Tan(Math.Clamp(2f * MathF.Atan(halves[axis]), -most, most) / 2f);
        }

        return Quaternion.Normalize(new Quaternion(halves, 1f));
    }

    /// <summary>Keeps a direction within some degrees of another one.</summary>
    public static Vector3 ClampDirection(Vector3 _direction, Vector3 _forward, float _maxAngle)
    {
        if (Easing.Angle(_direction, _forward) <= _maxAngle)
            return _direction;

        Vector3 axis = Rotations.Direction(Vector3.Cross(_forward, _direction));
        return Vector3.Transform(_forward, ToQuaternion(_maxAngle * (MathF.PI / 180f), axis));
    }

    /// <summary>Moves a value from one range into another, and never out of it.</summary>
    public static float Remap(float origFrom, float origTo, float targetFrom, float targetTo, float value) =>
        Easing.Lerp(targetFrom, targetTo, Easing.Share(origFrom, origTo, value));

    public static PhysicsMaterial PhysicMaterialSticky() => AssetManager.instance.physicMaterialStickyExtreme;

    public static PhysicsMaterial PhysicMaterialSlippery() => AssetManager.instance.physicMaterialSlipperyExtreme;

    public static PhysicsMaterial PhysicMaterialSlipperyPlus() => AssetManager.instance.physicMaterialSlipperyPlus;

    public static PhysicsMaterial PhysicMaterialDefault() => AssetManager.instance.physicMaterialDefault;

    public static PhysicsMaterial PhysicMaterialPhysGrabObject() => AssetManager.instance.physicMaterialPhysGrabObject;

    internal static Vector3 Shorten(Vector3 vector, float longest)
    {
        float length = vector.Length();
        return length > longest ? vector * (longest / length) : vector;
    }

    private static bool IsReachable(PhysGrabObject target, Vector3 from, float range, int mask, PhysGrabObject? asking)
    {
        World world = World.Current;
        using Borrowed<RayHit> hits = world.Borrow<RayHit>();
        world.Physics.RayAll(from, Rotations.Direction(target.midPoint - from), range, hits.List, mask);
        foreach (RayHit hit in hits.List)
        {
            PhysGrabObject? between = hit.Collider.Object.FindAbove<PhysGrabObject>();
            if (between is null || (between != asking && between != target))
                return false;
        }

        return true;
    }
}
