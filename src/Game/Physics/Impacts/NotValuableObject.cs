namespace Morvane;

/// <summary>A prop that is worth nothing: furniture, boxes, junk. Some take only so many breaks.</summary>
[Pending]
public sealed class NotValuableObject : Component
{
    public PhysAttribute physAttributePreset = null!;
    public PhysAudio? audioPreset;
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

    public void Impact(PhysGrabObjectImpactDetector.ImpactState _impactState) { }
}
