namespace Morvane;

/// <summary>Lets an element be nudged, blown up and turned; it swings back to its place.</summary>
[Pending]
public sealed class MenuElementAnimations : Component
{
    public SpringFloat springFloatPosX = new();
    public SpringFloat springFloatPosY = new();
    public SpringFloat springFloatScale = new();
    public SpringFloat springFloatRotation = new();
    public Rectangle rectTransform = null!;
    public Vector2 initialPosition;
    public float initialScale = 1f;
    public float initialRotation;
    public bool forceMiddlePivot = true;

    public void UIAniNudgeX(float nudgeForce = 10f, float dampen = 0.2f, float springStrengthMultiplier = 1f) { }

    public void UIAniNudgeY(float nudgeForce = 10f, float dampen = 0.2f, float springStrengthMultiplier = 1f) { }

    public void UIAniScale(float scaleForce = 2f, float dampen = 0.2f, float springStrengthMultiplier = 1f) { }

    public void UIAniRotate(float rotateForce = 2f, float dampen = 0.2f, float springStrengthMultiplier = 1f) { }

    public void UIAniNewInitialPosition(Vector2 newPos) => initialPosition = newPos;
}
