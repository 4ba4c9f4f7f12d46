namespace Morvane;

/// <summary>What all code that moves bodies has in common.</summary>
public static partial class VexoFunc
{
    [Pending] public static int LayerMaskGetVisionObstruct() => ~0;

    [Pending] public static int LayerMaskGetPhysGrabObject() => ~0;

    [Pending] public static int LayerMaskGetShouldHits() => ~0;

    [Pending] public static int LayerMaskGetPlayersAndPhysObjects() => ~0;

    /// <summary>Is there ground right below, other than the object itself?</summary>
    [Pending] public static bool OnGroundCheck(Vector3 _position, float _distance, PhysGrabObject? _notMe) => false;

    /// <summary>The loose objects around a place; one with several colliders there comes several times.</summary>
    [Pending]
    public static List<PhysGrabObject> PhysGrabObjectGetAllWithinRange(
        float range, Vector3 position, bool doRaycastCheck = false, int layerMask = 0,
        PhysGrabObject? _thisPhysGrabObject = null) => [];

    /// <summary>Turns the forward axis towards a place.</summary>
    [Pending]
    public static void PhysLookAtPositionWithForce(
        Rigidbody rb, Transform transform, Vector3 position, float forceMultiplier)
    { }

    /// <summary>The change of velocity that brings a body to a place within one step.</summary>
    [Pending]
    public static Vector3 PhysFollowPosition(
        Vector3 _currentPosition, Vector3 _targetPosition, Vector3 _currentVelocity, float _maxSpeed) => default;

    /// <summary>The torque that brings a body to a rotation within one step.</summary>
    [Pending]
    public static Vector3 PhysFollowRotation(
        Transform _transform, Quaternion _targetRotation, Rigidbody _rigidbody, float _maxSpeed) => default;

    [Pending]
    public static Vector3 PhysFollowDirection(
        Transform _transform, Vector3 _targetDirection, Rigidbody _rigidbody, float _maxSpeed) => default;

    /// <summary>Limits the turn about each axis, in degrees.</summary>
    [Pending] public static Quaternion ClampRotation(Quaternion _quaternion, Vector3 _bounds) => _quaternion;

    /// <summary>Keeps a direction within some degrees of another one.</summary>
    [Pending] public static Vector3 ClampDirection(Vector3 _direction, Vector3 _forward, float _maxAngle) => _direction;

    /// <summary>Moves a value from one range into another, and never out of it.</summary>
    public static float Remap(float origFrom, float origTo, float targetFrom, float targetTo, float value) =>
        Easing.Lerp(targetFrom, targetTo, Easing.Share(origFrom, origTo, value));

    public static PhysicsMaterial PhysicMaterialSticky() => AssetManager.instance.physicMaterialStickyExtreme;

    public static PhysicsMaterial PhysicMaterialSlippery() => AssetManager.instance.physicMaterialSlipperyExtreme;

    public static PhysicsMaterial PhysicMaterialSlipperyPlus() => AssetManager.instance.physicMaterialSlipperyPlus;

    public static PhysicsMaterial PhysicMaterialDefault() => AssetManager.instance.physicMaterialDefault;

    public static PhysicsMaterial PhysicMaterialPhysGrabObject() => AssetManager.instance.physicMaterialPhysGrabObject;
}
