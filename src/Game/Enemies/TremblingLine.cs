namespace Morvane;

/// <summary>A line from here to a victim that sags or rises, trembles, and fades when it is let go.</summary>
public sealed class TremblingLine : Component
{
    private const int Points = 20;

    private readonly Vector3[] points = new Vector3[Points];

    [Authored] public LineStrip line = null!;

    /// <summary>The other end; null lets it fade.</summary>
    public Transform? lineTarget;

    /// <summary>From there to where it is tied: a line to the eyes would hide everything from them.</summary>
    public Vector3 offset;

    /// <summary>Metres that its middle hangs down; less than 0 for an arch.</summary>
    public float sag = 0.5f;

    /// <summary>Metres that its middle trembles.</summary>
    public float tremble = 0.02f;

    /// <summary>Of the trembling, in radians a second.</summary>
    public float pace = 30f;

    public float fadeSpeed = 4f;

    private Vector3 end;

    /// <summary>Nothing is left to be seen of it.</summary>
    public bool IsGone => line.Width <= 0f;

    protected override void Created() => line.Width = 0f;

    /// <summary>Whoever comes back would begin with the line of his last victim.</summary>
    protected override void Disabled() => line.Width = 0f;

    protected override void AfterFrame()
    {
        line.Width = Math.Clamp(line.Width + ((lineTarget.IsAlive() ? fadeSpeed : -fadeSpeed) * Delta), 0f, 1f);
        line.IsEnabled = !IsGone;
        if (IsGone)
            return;

        if (lineTarget.IsAlive())
            end = lineTarget.Position + offset;

        Vector3 start = Transform.Position;
        for (int i = 0; i < Points; i++)
        {
            float along = i / (Points - 1f);
            (float sin, float cos) = MathF.SinCos((float)(World.Time * pace % MathF.Tau) + i);
            Vector3 shiver = (Transform.Right * sin) + (Transform.Forward * cos);
            points[i] = Vector3.Lerp(start, end, along) - (Vector3.UnitY * (sag * MathF.Sin(along * MathF.PI)))
                + (shiver * (tremble * (1f - (2f * MathF.Abs(along - 0.5f)))));
        }

        line.SetPoints(points);
    }
}
