namespace Morvane;

/// <summary>The curved line from a player's hand to what he holds.</summary>
public sealed class PhysGrabBeam : Component
{
    private const float StraightenSpeed = 10f;

    [Authored] public PlayerAvatar playerAvatar = null!;
    [Authored] public Transform PhysGrabPointOrigin = null!;

    /// <summary>Where the line begins on the avatars of others.</summary>
    [Authored] public Transform PhysGrabPointOriginClient = null!;
    [Authored] public Transform PhysGrabPoint = null!;
    [Authored] public Transform PhysGrabPointPuller = null!;
    public Material? greenScreenMaterial;
    public Material? originalMaterial;
    public Vector3 physGrabPointPullerSmoothPosition;
    public float CurveStrength = 1f;
    public int CurveResolution = 20;
    public Vector2 scrollSpeed = new(5f, 0f);
    public Vector2 originalScrollSpeed;
    [Authored] public LineStrip lineRenderer = null!;
    public Material? lineMaterial;

    private Vector3[] points = [];

    public void SetMaterial(Material material) => lineRenderer.Material = lineMaterial = material;

    protected override void Created()
    {
        if (!playerAvatar.View.IsMine)
            PhysGrabPointOrigin = PhysGrabPointOriginClient;

        originalScrollSpeed = scrollSpeed;
        originalMaterial = lineMaterial = lineRenderer.Material;
    }

    protected override void Enabled()
    {
        physGrabPointPullerSmoothPosition = PhysGrabPointPuller.Position;
        if (greenScreenMaterial is not null && GameDirector.instance is { greenScreenActive: true })
            SetMaterial(greenScreenMaterial);
    }

    protected override void Disabled()
    {
        if (greenScreenMaterial is not null && originalMaterial is not null)
            SetMaterial(originalMaterial);
    }

    protected override void AfterFrame()
    {
        Draw();
        if (lineMaterial is null)
            return;

        bool isHealing = playerAvatar.physGrabber.colorState == (int)PhysGrabber.ColorState.Green;
        lineMaterial.PictureScale = new Vector2(isHealing ? -1f : 1f, 1f);
        lineMaterial.PictureOffset = scrollSpeed * (float)(World.Time % 1000.0);
    }

    /// <summary>Bends the line towards the pull point; it straightens while the held thing catches up.</summary>
    private void Draw()
    {
        if (!PhysGrabPointPuller.IsAlive() || !PhysGrabPoint.IsAlive())
            return;

        physGrabPointPullerSmoothPosition = Easing.Ease(
            physGrabPointPullerSmoothPosition, PhysGrabPointPuller.Position, StraightenSpeed, Delta);
        (Vector3 start, Vector3 end) = (PhysGrabPointOrigin.Position, PhysGrabPoint.Position);
        Vector3 middle = (start + end) / 2f;
        Vector3 bend = middle + (physGrabPointPullerSmoothPosition - middle) * CurveStrength;
        if (points.Length != CurveResolution)
            points = new Vector3[CurveResolution];

        for (int i = 0; i < points.Length; i++)
        {
            float t = i / (float)(points.Length - 1);
            points[i] = (1f - t) * (1f - t) * start + 2f * (1f - t) * t * bend + t * t * end;
        }

        lineRenderer.SetPoints(points);
    }
}
