namespace Morvane;

/// <summary>
/// The curved line from a player's hand to what he holds. Its core has the colour of what the beam does; while that is only holding,
/// it lies in a band of the player's own paint.
/// </summary>
public sealed class PhysGrabBeam : Component
{
    private const float StraightenSpeed = 10f;

    /// <summary>Of the brightest part of a paint: a darker one would be lost in a dark room.</summary>
    private const float LeastLight = 0.65f;

    /// <summary>Times as opaque as the core, with which it fades.</summary>
    private const float BandOpacity = 4f;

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
    [Authored] public LineStrip ownBand = null!;
    public Material? lineMaterial;

    private Vector3[] points = [];

    public void SetMaterial(Material material) => lineRenderer.Material = lineMaterial = material;

    public void Paint(Color color)
    {
        Color lit = color * MathF.Max(1f, LeastLight / MathF.Max(color.R, MathF.Max(color.G, color.B)));
        ownBand.Color = lit * lit; // chosen on a screen, and seen in the light
    }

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

        var state = (PhysGrabber.ColorState)playerAvatar.physGrabber.colorState;
        ownBand.IsEnabled = state == PhysGrabber.ColorState.Orange && GameDirector.instance is not { greenScreenActive: true };
        ownBand.Color = ownBand.Color.WithAlpha(lineMaterial.Color.A * BandOpacity);
        lineMaterial.PictureScale = new Vector2(state == PhysGrabber.ColorState.Green ? -1f : 1f, 1f);
        lineMaterial.PictureOffset = scrollSpeed * (float)(World.Time % 1000.0);
    }

    /// <summary>Bends the line towards the pull point; it straightens while the held thing catches up.</summary>
    private void Draw()
    {
        if (!PhysGrabPointPuller.IsAlive() || !PhysGrabPoint.IsAlive())
            return;

        (Vector3 start, Vector3 end) = (PhysGrabPointOrigin.Position, PhysGrabPoint.Position);
        Vector3 middle = (start + end) / 2f;
        Vector3 pull = playerAvatar.physGrabber.IsStraining ? middle : PhysGrabPointPuller.Position; // then it is taut
        physGrabPointPullerSmoothPosition = Easing.Ease(physGrabPointPullerSmoothPosition, pull, StraightenSpeed, Delta);
        Vector3 bend = middle + (physGrabPointPullerSmoothPosition - middle) * CurveStrength;
        if (points.Length != CurveResolution)
            points = new Vector3[CurveResolution];

        for (int i = 0; i < points.Length; i++)
        {
            float t = i / (float)(points.Length - 1);
            points[i] = (1f - t) * (1f - t) * start + 2f * (1f - t) * t * bend + t * t * end;
        }

        ownBand.SetPoints(points);
        lineRenderer.SetPoints(points);
    }
}
