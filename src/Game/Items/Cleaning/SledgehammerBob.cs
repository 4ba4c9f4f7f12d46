/*
 * Lets the hammer trail the camera's step bob. Update reads tilt and height from CameraBob, sends
 * each through a spring of its own, and writes the result to the local pose. Place and velocity of
 * the springs stay in the fields between frames, so a swing goes on after the step that caused it.
 */
namespace Morvane;

/// <summary>So much iron swings after each step.</summary>
public sealed class SledgehammerBob : Component
{
    public float SpringFreqPosZ = 15f;
    public float SpringDampingPosZ = 0.5f;
    public float TargetPosZ;
    public float CurrentPosZ;
    public float VelocityPosZ;
    public SpringUtils.tDampedSpringMotionParams SpringParamsPosZ = new();
    public float SpringFreqPosY = 15f;
    public float SpringDampingPosY = 0.5f;
    public float TargetPosY;
    public float CurrentPosY;
    public float VelocityPosY;
    public SpringUtils.tDampedSpringMotionParams SpringParamsPosY = new();

    public CameraBob CameraBob => CameraBob.Instance;

    protected override void Update()
    {
        Transform steps = CameraBob.Transform;
        // Z of a quaternion, not an angle: a tilt of 1 degree gives about 0.0087, and so a target
        // of about -4.4 degrees.
        TargetPosY = -500f * steps.LocalRotation.Z;
        // Worked out anew in each frame, because the parameters depend on Delta.
        SpringUtils.CalcDampedSpringMotionParams(SpringParamsPosY, Delta, SpringFreqPosY, SpringDampingPosY);
        SpringUtils.UpdateDampedSpringMotion(ref CurrentPosY, ref VelocityPosY, TargetPosY, SpringParamsPosY);
        TargetPosZ = -0.5f * steps.LocalPosition.Y;
        SpringUtils.CalcDampedSpringMotionParams(SpringParamsPosZ, Delta, SpringFreqPosZ, SpringDampingPosZ);
        SpringUtils.UpdateDampedSpringMotion(ref CurrentPosZ, ref VelocityPosZ, TargetPosZ, SpringParamsPosZ);
        Transform.LocalAngles = new Vector3(-CurrentPosY, 0f, CurrentPosY);
        // A steady height of 0.02 comes through at once; then the spring takes half of it back and
        // leaves 0.01.
        Transform.LocalPosition = new Vector3(0f, 0f, steps.LocalPosition.Y + CurrentPosZ);
    }
}
