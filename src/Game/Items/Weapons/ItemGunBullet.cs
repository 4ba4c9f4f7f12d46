namespace Morvane;

/// <summary>A shot: a line that is gone at once, and where it struck sparks and, for a moment, harm.</summary>
public sealed class ItemGunBullet : Component
{
    public Vector3 hitPosition;

    /// <summary>It struck something, and did not end in the air.</summary>
    public bool bulletHit;

    [Authored] public LineStrip shootLine = null!;
    [Authored] public Curve shootLineWidthCurve = null!;

    /// <summary>All that shows where it struck, and hurts there.</summary>
    [Authored] public SceneObject hitEffect = null!;
    [Authored] public HurtCollider hurtCollider = null!;
    [Authored] public Light hitLight = null!;
    public List<Particles> particles = [];

    private const float LineSpeed = 5f;
    private const float HurtTime = 0.25f;

    private float age;

    protected override void FirstFrame()
    {
        Vector3 way = Rotations.Direction(hitPosition - Transform.Position) * 0.5f;
        shootLine.SetPoints([Transform.Position, Transform.Position + way, hitPosition - way, hitPosition]);
        hitEffect.IsActive = bulletHit;
        if (!bulletHit)
            return;

        hitEffect.Transform.Position = hitPosition;
        foreach (Particles burst in particles)
            burst.Play();
    }

    protected override void Update()
    {
        age += Delta;
        shootLine.Width = shootLineWidthCurve.At(age * LineSpeed);
        shootLine.IsEnabled = age * LineSpeed < 1f;
        hurtCollider.Object.IsActive = bulletHit && age < HurtTime;
        hitLight.Intensity = Easing.Ease(hitLight.Intensity, 0f, 10f, Delta);
        hitLight.IsEnabled = hitLight.Intensity > 0.01f;
        if (age > HurtTime && !shootLine.IsEnabled && !particles.Exists(static burst => burst.IsPlaying))
            Object.Destroy();
    }
}

/// <summary>Fire and smoke at a muzzle.</summary>
public sealed class ItemGunMuzzleFlash : Component
{
    [Authored] public Light shootLight = null!;
    public List<Particles> particles = [];

    private float age;

    protected override void FirstFrame()
    {
        foreach (Particles burst in particles)
            burst.Play();
    }

    protected override void Update()
    {
        age += Delta;
        shootLight.Intensity = Easing.Ease(shootLight.Intensity, 0f, 10f, Delta);
        shootLight.IsEnabled = shootLight.Intensity > 0.01f;
        if (age > 0.1f && !shootLight.IsEnabled && !particles.Exists(static burst => burst.IsPlaying))
            Object.Destroy();
    }
}
