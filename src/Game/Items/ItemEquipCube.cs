namespace Morvane;

/// <summary>
/// The room that a large item needs when it comes out of a pocket, as a trigger on it. What has one waits a moment for the
/// player to step back, and never wedges him against a wall.
/// </summary>
public sealed class ItemEquipCube : Component
{
    /// <summary>Something stands in it.</summary>
    public bool isObstructed;
    public float obstructedTimer;

    /// <summary>From the middle of the item to its ends.</summary>
    public float reach;

    private const float RememberTime = 0.1f;

    private PhysGrabObject own = null!;

    protected override void Created() => own = Object.FindAbove<PhysGrabObject>()!;

    protected override void OnTrigger(in TriggerTouch touch)
    {
        if (touch.Phase != TouchPhase.End && !touch.Other.IsTrigger && touch.OtherObject != own.Object)
            (isObstructed, obstructedTimer) = (true, RememberTime);
    }

    protected override void Update()
    {
        if (RunsOut(ref obstructedTimer))
            isObstructed = false;
    }
}
