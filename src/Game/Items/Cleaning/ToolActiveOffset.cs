namespace Morvane;

/// <summary>Moves a part of a tool between rest and work.</summary>
public sealed class ToolActiveOffset : Component
{
    public bool Active;
    public bool ActivePrev;
    public bool ActiveCurrent;
    public float ActiveLerp = 1f;
    [Authored] public Curve IntroCurve = Curve.EaseInOut;
    public float IntroSpeed = 1.5f;
    [Authored] public Curve OutroCurve = Curve.EaseInOut;
    public float OutroSpeed = 1.5f;
    public Vector3 InactivePosition;
    public Vector3 InactiveRotation;
    public Vector3 ActivePosition;
    public Vector3 ActiveRotation;

    protected override void Update()
    {
        if (Active != ActivePrev && ActiveLerp >= 1f)
        {
            ActiveLerp = 0f;
            ActivePrev = ActiveCurrent = Active;
        }
        else
        {
            ActiveLerp = Math.Clamp(ActiveLerp + (ActiveCurrent ? IntroSpeed : OutroSpeed) * Delta, 0f, 1f);
        }

        float share = ActiveCurrent ? IntroCurve.At(ActiveLerp) : 1f - OutroCurve.At(ActiveLerp);
        Transform.LocalPosition = Vector3.Lerp(InactivePosition, ActivePosition, share);
        Transform.LocalRotation = Quaternion.Slerp(Rotations.FromAngles(InactiveRotation), Rotations.FromAngles(ActiveRotation), share);
    }
}
