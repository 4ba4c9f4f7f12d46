namespace Morvane;

/// <summary>The beam from the healer to a player. It lives for a moment.</summary>
public sealed class TruckHealerLine : Component
{
    private const float Speed = 2.5f;
    private const float Sag = 0.5f;

    public Transform? lineTarget;
    [Authored] public LineStrip lineRenderer = null!;
    [Authored] public Curve wobbleCurve = Curve.EaseInOut;
    [Authored] public Curve widthCurve = Curve.EaseInOut;
    public float curveEval;

    private readonly Vector3[] points = new Vector3[20];

    protected override void Created() => lineRenderer.Width = 0f;

    protected override void Update()
    {
        if (!lineTarget.IsAlive() || curveEval >= 1f)
        {
            Object.Destroy();
            return;
        }

        curveEval += Speed * Delta;
        lineRenderer.Width = widthCurve.At(curveEval);
        float time = (float)(World.Time % 3600.0);
        for (int i = 0; i < points.Length; i++)
        {
            float share = i / (points.Length - 1f);
            Vector3 point = Vector3.Lerp(Transform.Position, lineTarget.Position, share);
            point.Y -= Sag * MathF.Sin(MathF.PI * share);
            float wobble = 0.04f * wobbleCurve.At(share) * (1f - 2f * MathF.Abs(share - 0.5f));
            (float sin, float cos) = MathF.SinCos(30f * time + i);
            points[i] = point + new Vector3(sin, 0f, cos) * wobble;
        }

        lineRenderer.SetPoints(points);
        lineRenderer.Material.PictureOffset = new Vector2(-2f * time, 0f);
    }
}

/// <summary>Where things and heads reappear that fell out of the level.</summary>
public sealed class TruckSafetySpawnPoint : Component
{
    public static TruckSafetySpawnPoint? instance => World.Find<TruckSafetySpawnPoint>();
}
