namespace Morvane;

/// <summary>A part of a grabbable body; its number is the same for all players.</summary>
public sealed class PhysGrabObjectCollider : Component
{
    public int colliderID;
    public PhysGrabObject physGrabObject = null!;

    protected override void FirstFrame() => physGrabObject = Object.FindAbove<PhysGrabObject>()!;

    protected override void Destroyed() => physGrabObject?.colliders.Remove(Transform);
}

/// <summary>A box that may be solid only while its item is being put away.</summary>
public sealed class PhysGrabObjectBoxCollider : Component
{
    public bool unEquipCollider;

    protected override void FirstFrame()
    {
        if (unEquipCollider && Object.Find<BoxCollider>() is { } box)
            box.IsEnabled = false;
    }
}
