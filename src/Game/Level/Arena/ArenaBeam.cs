namespace Morvane;

/// <summary>A thread that trembles between two things, and fades when the other one is gone.</summary>
public sealed class ArenaBeam : Component
{
    private const int Points = 20;
    private const float Width = 0.2f;

    public Transform? lineTarget;
    [Authored] public LineStrip lineRenderer = null!;
    public bool outro;

    private readonly Vector3[] places = new Vector3[Points];

    protected override void FirstFrame() => lineRenderer.Width = 0f;

    protected override void Update()
    {
        outro = !lineTarget.IsAlive();
        float share = Math.Clamp(2f * Delta, 0f, 1f);
        lineRenderer.Width = float.Lerp(lineRenderer.Width, outro ? 0f : Width, share);
        if (outro && lineRenderer.Width <= 0.005f)
        {
            lineRenderer.Width = 0f;
            Object.Parent?.IsActive = false;
            return;
        }

        if (lineRenderer.Width >= 0.195f)
            lineRenderer.Width = Width;

        if (!outro)
            Draw(lineTarget!.Position);
    }

    private void Draw(Vector3 target)
    {
        float time = (float)(World.Time % 3600.0);
        for (int i = 0; i < Points; i++)
        {
            float along = i / (Points - 1f);
            (float sin, float cos) = MathF.SinCos(30f * time + i);
            float swing = 0.05f * (1f - MathF.Abs(along - 0.3f) * 2f);
            places[i] = Vector3.Lerp(Transform.Position, target, along) + new Vector3(sin, 0f, cos) * swing;
        }

        lineRenderer.SetPoints(places);
        lineRenderer.Material.PictureOffset = new Vector2(2f * time % 1f, 0f);
    }
}
