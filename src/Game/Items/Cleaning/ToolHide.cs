namespace Morvane;

/// <summary>Swings a tool into view and out of it.</summary>
public sealed class ToolHide : Component
{
    [Authored] public ToolController ToolController = null!;
    [Authored] public Curve ShowCurve = null!;
    [Authored] public Curve ShowScaleCurve = null!;
    [Authored] public Curve HideCurve = null!;
    [Authored] public Curve HideScaleCurve = null!;
    public bool Active;
    public float ActiveLerp = 1f;
    public float ShowTimer;

    public void Show()
    {
        (ShowTimer, ActiveLerp, Active) = (0.02f, 0f, true);
        (Transform.LocalPosition, Transform.LocalAngles) = (ToolController.CurrentHidePosition, ToolController.CurrentHideRotation);
    }

    public void Hide() => (ActiveLerp, Active) = (0f, false);

    protected override void Update()
    {
        if (ActiveLerp < 1f)
            Move();

        if (RunsOut(ref ShowTimer))
            ToolController.ShowTool();
    }

    private void Move()
    {
        ActiveLerp = Math.Clamp(ActiveLerp + ToolController.CurrentHideSpeed * Delta, 0f, 1f);
        float away = Active ? 1f - ShowCurve.At(ActiveLerp) : HideCurve.At(ActiveLerp);
        float size = Active ? ShowScaleCurve.At(ActiveLerp) : 1f - HideScaleCurve.At(ActiveLerp);
        if (!Active && ActiveLerp >= 1f)
        {
            (away, size) = (0f, 1f);
            ToolController.HideTool();
        }

        Transform.LocalPosition = ToolController.CurrentHidePosition * away;
        Transform.LocalRotation = Quaternion.Slerp(Quaternion.Identity, Rotations.FromAngles(ToolController.CurrentHideRotation), away);
        Transform.LocalScale = new Vector3(MathF.Max(size, 0.01f));
    }
}
