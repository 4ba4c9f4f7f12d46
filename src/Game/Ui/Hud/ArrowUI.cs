namespace Morvane;

/// <summary>An arrow that flies to something on the screen and points at it.</summary>
[Pending]
public sealed class ArrowUI : Component
{
    public static ArrowUI instance => World.Find<ArrowUI>();

    public Curve arrowCurveMove = Curve.EaseInOut;
    public float arrowCurveMoveEval;
    public Curve arrowCurveBop = Curve.EaseInOut;
    public float bopEval;
    public float showArrowTimer;
    public Vector3 startPosition;
    public Vector3 endPosition;
    public float endRotation;
    public bool endShow;

    /// <summary>Points from one place of the canvas to another. Lapses unless it is repeated.</summary>
    public void ArrowShow(Vector3 startPos, Vector3 endPos, float rotation) { }

    /// <summary>The same for places in the world.</summary>
    public void ArrowShowWorldPos(Vector3 startPos, Vector3 endPos, float rotation) { }
}
