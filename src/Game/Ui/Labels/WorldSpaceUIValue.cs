namespace Morvane;

/// <summary>What the held object is worth, or costs.</summary>
[Pending]
public sealed class WorldSpaceUIValue : WorldSpaceUIChild
{
    public static WorldSpaceUIValue instance => World.Find<WorldSpaceUIValue>();

    public float showTimer;
    public int value;
    public PhysGrabObject? currentPhysGrabObject;

    /// <summary>Shows a value in dollars or a price in thousands. Lapses unless it is repeated.</summary>
    public void Show(PhysGrabObject grabObject, int value, bool cost, Vector3 offset) { }
}
