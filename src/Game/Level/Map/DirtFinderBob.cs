namespace Morvane;

/// <summary>Before the eyes: the map sways with steps and jumps, less than the view.</summary>
public sealed class DirtFinderBob : Component
{
    public float PosYMultiplier = 1f;
    public float SpringFreqPosY = 15f;
    public float SpringDampingPosY = 0.5f;
    public float TargetPosY;
    public float CurrentPosY;
    public float VelocityPosY;
    public SpringUtils.tDampedSpringMotionParams SpringParamsPosY = new();

    protected override void Update()
    {
        TargetPosY = CameraBob.Instance.Transform.LocalRotation.Y * PosYMultiplier;
        SpringUtils.CalcDampedSpringMotionParams(SpringParamsPosY, Delta, SpringFreqPosY, SpringDampingPosY);
        SpringUtils.UpdateDampedSpringMotion(ref CurrentPosY, ref VelocityPosY, TargetPosY, SpringParamsPosY);
        Transform jump = CameraJump.instance.Transform;
        Transform.LocalPosition = new Vector3(0f, CurrentPosY * 0.0025f + jump.LocalPosition.Y, 0f);
        Transform.LocalAngles = new Vector3(2f * Easing.DeltaAngle(0f, jump.LocalAngles.X), 0f, 0f);
    }
}
