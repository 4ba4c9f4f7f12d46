namespace Morvane;

/// <summary>
/// Lets a find catch the player's flashlight: a bright band runs over it and ends in a spark. Nothing else in a room does
/// so; that tells players in the dark what is worth carrying.
/// </summary>
public sealed class ValuableGlint : Component
{
    [Authored] public Model model = null!;
    [Authored] public Particles spark = null!;

    private const float LookInterval = 0.15f;
    private const float Reach = 11f;
    private const float SweepSpeed = 1.3f;

    /// <summary>Where on its way the band strikes the spark.</summary>
    private const float SparkAt = 0.6f;

    private const int Opaque = 1 << Layers.Default | 1 << Layers.PhysGrabObjectHinge;

    private PhysGrabObject body = null!;
    private ValuableObject valuable = null!;
    private float lookTimer;
    private float sweep = 1f;
    private bool hasSparked;

    /// <summary>The band runs over it now.</summary>
    public bool IsShining => sweep < 1f;

    protected override void Created() => (body, valuable) = (Object.Get<PhysGrabObject>(), Object.Get<ValuableObject>());

    protected override void FirstFrame() => lookTimer = World.EffectRandom.Range(0f, LookInterval);

    protected override void Update()
    {
        if (IsShining)
            Sweep();
        else if (CountDown(ref lookTimer))
            Look();
    }

    private void Look()
    {
        lookTimer = LookInterval;
        if (body.grabbed || valuable.inStartRoom || !IsInBeam())
            return;

        (sweep, hasSparked) = (0f, false);
        lookTimer = World.EffectRandom.Range(0.8f, 1.6f);
    }

    private bool IsInBeam()
    {
        if (FlashlightController.Instance is not { LightActive: true } flashlight)
            return false;

        Transform beam = flashlight.spotlight.Transform;
        Vector3 way = model.Bounds.Center - beam.Position;
        float distance = way.Length();
        float edge = MathF.Cos(float.DegreesToRadians(flashlight.spotlight.OuterAngle / 2f));
        return distance < Reach
            && Vector3.Dot(way, beam.Forward) > distance * edge
            && !World.Physics.Ray(beam.Position, way, distance, out _, Opaque);
    }

    /// <summary>Slantwise over the side that the player sees.</summary>
    private void Sweep()
    {
        sweep = MathF.Min(sweep + SweepSpeed * Delta, 1f);
        Transform eyes = AssetManager.instance.mainCamera.Transform;
        Vector3 along = Vector3.Normalize(eyes.Right + eyes.Up * 0.7f);
        Bounds box = model.Bounds;
        float half = Vector3.Dot(box.Extents, Vector3.Abs(along));
        float width = MathF.Max(half * 0.3f, 0.03f);
        float at = Vector3.Dot(box.Center, along) + (sweep * 2f - 1f) * (half + width * 2f);
        model.Material.Glint = IsShining ? new Plane(along / width, -at / width) : null;
        if (hasSparked || sweep < SparkAt)
            return;

        hasSparked = true;
        Vector3 toEyes = eyes.Position - box.Center;
        float distance = toEyes.Length();
        spark.Transform.Position = box.Center + along * half * 0.5f + toEyes / distance * MathF.Min(half, distance / 2f);
        float size = 0.06f + 0.095f * distance; // as large from afar, or a ring would be lost in the grain
        spark.Size = (size, size);
        spark.Emit(1);
    }
}
