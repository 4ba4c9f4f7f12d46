namespace Morvane;

/// <summary>A prop that is worth nothing: furniture, boxes, junk. Some take only so many breaks.</summary>
[Order(1)]
public sealed class NotValuableObject : Component
{
    [Authored] public PhysAttribute physAttributePreset = null!;
    public PhysAudio? audioPreset;

    /// <summary>Without one the prop shows no breaks.</summary>
    public Durability? durabilityPreset;
    public Gradient? particleColors;
    public float audioPresetPitch = 1f;
    public PhysGrabObject? physGrabObject;
    public Rigidbody? rb;
    public bool hasHealth;
    public int healthCurrent;
    public int healthMax;
    public int healthLossOnBreakLight;
    public int healthLossOnBreakMedium;
    public int healthLossOnBreakHeavy;

    /// <summary>A break of this kind wears it down. For the master.</summary>
    public void Impact(PhysGrabObjectImpactDetector.ImpactState _impactState)
    {
        healthCurrent -= _impactState switch
        {
            PhysGrabObjectImpactDetector.ImpactState.Light => healthLossOnBreakLight,
            PhysGrabObjectImpactDetector.ImpactState.Medium => healthLossOnBreakMedium,
            PhysGrabObjectImpactDetector.ImpactState.Heavy => healthLossOnBreakHeavy,
            _ => 0,
        };
        if (healthCurrent <= 0)
            Object.Get<PhysGrabObjectImpactDetector>().DestroyObject();
    }

    protected override void Created()
    {
        if (hasHealth)
            healthCurrent = healthMax;
    }

    protected override void FirstFrame()
    {
        physGrabObject = Object.Find<PhysGrabObject>();
        rb = Object.Find<Rigidbody>();
        if (Object.Find<WayBlocker>() is not null)
            Log.Error($"'{Object.Name}' can be carried away: remove its {nameof(WayBlocker)}.", this);

        if (rb is not null)
            rb.Mass = physAttributePreset.mass;

        if (physGrabObject is not null)
            physGrabObject.massOriginal = physAttributePreset.mass;
    }
}
