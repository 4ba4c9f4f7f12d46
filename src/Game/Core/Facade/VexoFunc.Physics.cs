/*
 * Offers layer masks, physics queries, steering, rotations, springs and grabbing as static calls,
 * and leaves the work to Layers, PhysQueries, Steering, Turns, SpringMotion and the grabber
 * itself. It keeps no state of its own, so whatever has to last from one step to the next is held
 * by the objects passed in or by the caller. The materials come from AssetManager and the Local
 * methods use PhysGrabber.instance; both have to exist first.
 */
namespace Morvane;

public static partial class VexoFunc
{
    /// <summary>
    /// This is a mask for queries and not the number of a single layer.
    /// </summary>
    public static int LayerMaskGetVisionObstruct() => Layers.Sight;

    public static int LayerMaskGetPhysGrabObject() => Layers.Grabbable;

    public static int LayerMaskGetShouldHits() => Layers.Solid;

    public static int LayerMaskGetPlayersAndPhysObjects() => Layers.PlayersAndThings;

    public static bool OnGroundCheck(Vector3 _position, float _distance, PhysGrabObject? _notMe = null) =>
        PhysQueries.IsOnGround(_position, _distance, _notMe);

    /// <summary>
    /// Layers.Sight has to stay a compile-time constant because it is a default value here. Callers
    /// that leave the mask out have that value compiled in.
    /// </summary>
    public static List<PhysGrabObject> PhysGrabObjectGetAllWithinRange(
        float range, Vector3 position, bool doRaycastCheck = false, int layerMask = Layers.Sight,
        PhysGrabObject? _thisPhysGrabObject = null) =>
        PhysQueries.ThingsWithin(range, position, doRaycastCheck, layerMask, _thisPhysGrabObject);

    /// <summary>
    /// Returns nothing, so the result shows only in what Steering.LookAt does with the body.
    /// </summary>
    public static void PhysLookAtPositionWithForce(
        Rigidbody rb, Transform transform, Vector3 position, float forceMultiplier) =>
        Steering.LookAt(rb, transform, position, forceMultiplier);

    /// <summary>
    /// Only vectors come in and no body, so this moves nothing by itself; the caller has to apply
    /// the returned vector.
    /// </summary>
    public static Vector3 PhysFollowPosition(
        Vector3 _currentPosition, Vector3 _targetPosition, Vector3 _currentVelocity, float _maxSpeed) =>
        Steering.FollowPosition(_currentPosition, _targetPosition, _currentVelocity, _maxSpeed);

    public static Vector3 PhysFollowRotation(
        Transform _transform, Quaternion _targetRotation, Rigidbody _rigidbody, float _maxSpeed) =>
        Steering.FollowRotation(_transform, _targetRotation, _rigidbody, _maxSpeed);

    public static Vector3 PhysFollowDirection(
        Transform _transform, Vector3 _targetDirection, Rigidbody _rigidbody, float _maxSpeed) =>
        Steering.FollowDirection(_transform, _targetDirection, _rigidbody, _maxSpeed);

    public static Quaternion ClampRotation(Quaternion _quaternion, Vector3 _bounds) =>
        Turns.Limit(_quaternion, _bounds);

    public static Vector3 ClampDirection(Vector3 _direction, Vector3 _forward, float _maxAngle) =>
        Turns.LimitDirection(_direction, _forward, _maxAngle);

    /// <summary>Moves a value from one range into another, and never out of it.</summary>
    public static float Remap(float origFrom, float origTo, float targetFrom, float targetTo, float value) =>
        Easing.Lerp(targetFrom, targetTo, Easing.Share(origFrom, origTo, value));

    /// <summary>
    /// Hands out the material that AssetManager holds, without copying it here. Changing its values
    /// would reach whatever else uses that material.
    /// </summary>
    public static PhysicsMaterial PhysicMaterialSticky() => AssetManager.instance.physicMaterialStickyExtreme;

    /// <summary>
    /// This is the extreme grade; PhysicMaterialSlipperyPlus returns a separate asset, so the two
    /// are not interchangeable.
    /// </summary>
    public static PhysicsMaterial PhysicMaterialSlippery() => AssetManager.instance.physicMaterialSlipperyExtreme;

    public static PhysicsMaterial PhysicMaterialSlipperyPlus() => AssetManager.instance.physicMaterialSlipperyPlus;

    public static PhysicsMaterial PhysicMaterialDefault() => AssetManager.instance.physicMaterialDefault;

    public static PhysicsMaterial PhysicMaterialPhysGrabObject() => AssetManager.instance.physicMaterialPhysGrabObject;

    /// <summary>
    /// Neither the current value nor its speed is a parameter, so only _attributes can carry them
    /// between calls: keep one for each motion and pass the same one each time. The default of -1
    /// cannot be a real time step and tells SpringMotion.Move that none was given.
    /// </summary>
    public static float SpringFloatGet(SpringFloat _attributes, float _targetFloat, float _deltaTime = -1f) =>
        SpringMotion.Move(_attributes, _targetFloat, _deltaTime);

    public static Vector3 SpringVector3Get(
        SpringVector3 _attributes, Vector3 _targetPosition, float _deltaTime = -1f) =>
        SpringMotion.Move(_attributes, _targetPosition, _deltaTime);

    public static Quaternion SpringQuaternionGet(
        SpringQuaternion _attributes, Quaternion _targetRotation, float _deltaTime = -1f) =>
        SpringMotion.Move(_attributes, _targetRotation, _deltaTime);

    /// <summary>
    /// Unlike SpringFloatGet, this takes the whole state as arguments and hands the new state back,
    /// so the caller feeds _newX and _newV into the next step. The inputs are passed by value, so
    /// the same variables may serve as input and output.
    /// </summary>
    public static void DampedSpringGeneralSolution(
        out float _newX, out float _newV, float _currentX, float _currentV, float _time, float _criticality,
        float _naturalFrequency) =>
        SpringMotion.Solve(out _newX, out _newV, _currentX, _currentV, _time, _criticality, _naturalFrequency);

    /// <summary>
    /// The same step for a rotation, with its speed as a vector. The compiler picks the overload by
    /// the argument types.
    /// </summary>
    public static void DampedSpringGeneralSolution(
        out Quaternion _newX, out Vector3 _newV, Quaternion _currentX, Vector3 _currentV, float _time,
        float _criticality, float _naturalFrequency) =>
        SpringMotion.Solve(out _newX, out _newV, _currentX, _currentV, _time, _criticality, _naturalFrequency);

    /// <summary>
    /// The angle comes first and is in radians: a half turn is about 3.14, not 180.
    /// </summary>
    public static void ToAngleAndAxis(out float _angleRadians, out Vector3 _axis, Quaternion _Q) =>
        Turns.ToAngleAndAxis(out _angleRadians, out _axis, _Q);

    /// <summary>
    /// Takes the pair that ToAngleAndAxis gives, again in radians; a quarter turn is about 1.57.
    /// </summary>
    public static Quaternion ToQuaternion(float _angleRadians, Vector3 _axis) =>
        Turns.FromAngleAndAxis(_angleRadians, _axis);

    /// <summary>
    /// _dT has to be the time in which the turn _dQ took place, and must not be zero, since a rate
    /// over no time has no meaning.
    /// </summary>
    public static Vector3 ToAngularVelocity(Quaternion _dQ, float _dT) => Turns.ToAngularVelocity(_dQ, _dT);

    /// <summary>
    /// The way back from ToAngularVelocity: the turn that a steady _omega makes in _time.
    /// </summary>
    public static Quaternion ToQuaternionFromAngularVelocityAndTime(Vector3 _omega, float _time) =>
        Turns.FromAngularVelocity(_omega, _time);

    public static Quaternion QuaternionScale(Quaternion _Q, float _power) => Turns.Scale(_Q, _power);

    /// <summary>
    /// Equals the inverse turn only for a quaternion of length one. (0, 0, 0, 2) stays as it is,
    /// while its inverse would be (0, 0, 0, 0.5).
    /// </summary>
    public static Quaternion Conjugate(Quaternion q) => Quaternion.Conjugate(q);

    public static bool PhysGrabObjectIsGrabbed(PhysGrabObject physGrabObject) => physGrabObject.grabbed;

    /// <summary>The list itself.</summary>
    public static List<PhysGrabber> PhysGrabObjectGetPhysGrabbersGrabbing(PhysGrabObject physGrabObject) =>
        physGrabObject.playerGrabbing;

    /// <summary>
    /// An object that nobody holds gives an empty list, so callers can loop without a test.
    /// </summary>
    public static List<PlayerAvatar> PhysGrabObjectGetPlayerAvatarsGrabbing(PhysGrabObject physGrabObject) =>
        physGrabObject.playerGrabbing.ConvertAll(static grabber => grabber.playerAvatar);

    public static bool PhysGrabberIsGrabbing(PhysGrabber physGrabber) => physGrabber.grabbed;

    /// <summary>
    /// Can be null, so test the result before using it.
    /// </summary>
    public static PhysGrabObject? PhysGrabberGetGrabbedPhysGrabObject(PhysGrabber physGrabber) => physGrabber.HeldThing;

    /// <summary>
    /// Whether the beam holds anything is not checked here but left to Drop.
    /// </summary>
    public static void PhysGrabberForceDrop(PhysGrabber physGrabber) => physGrabber.Drop();

    public static void PhysGrabberForceGrab(PhysGrabber physGrabber, PhysGrabObject physGrabObject) =>
        physGrabber.OverrideGrab(physGrabObject);

    public static bool PhysGrabberLocalIsGrabbing() => PhysGrabberIsGrabbing(PhysGrabber.instance);

    public static PhysGrabObject? PhysGrabberLocalGetGrabbedPhysGrabObject() =>
        PhysGrabberGetGrabbedPhysGrabObject(PhysGrabber.instance);

    /// <summary>
    /// Goes through PhysGrabberForceDrop, so a change to dropping there applies to the local player
    /// too.
    /// </summary>
    public static void PhysGrabberLocalForceDrop() => PhysGrabberForceDrop(PhysGrabber.instance);

    public static void PhysGrabberLocalForceGrab(PhysGrabObject physGrabObject) =>
        PhysGrabberForceGrab(PhysGrabber.instance, physGrabObject);

    /// <summary>Fades the player's own beam while it is repeated.</summary>
    public static void PhysGrabberLocalChangeAlpha(float alpha) => PhysGrabber.instance.ChangeBeamAlpha(alpha);
}
