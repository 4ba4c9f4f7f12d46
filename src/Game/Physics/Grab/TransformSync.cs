namespace Morvane;

/// <summary>
/// Carries the pose of a body from the master to all others, who follow it smoothly. On their side the body is
/// kinematic.
/// </summary>
[Pending]
public sealed partial class TransformSync : Component
{
    /// <summary>Puts the body somewhere else at once, for everybody.</summary>
    public void Teleport(Vector3 position, Quaternion rotation) => Transform.SetPose(position, rotation);

    /// <summary>Others hold the body kinematic for some seconds, whatever else it is asked for.</summary>
    public void KinematicClientForce(float time) { }
}
