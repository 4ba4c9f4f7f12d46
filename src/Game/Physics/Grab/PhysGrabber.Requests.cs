namespace Morvane;

/// <summary>What others ask of the beam.</summary>
public sealed partial class PhysGrabber
{
    /// <summary>The loose thing that it holds, or null.</summary>
    public PhysGrabObject? HeldThing => grabbed ? grabbedObject?.Object.Find<PhysGrabObject>() : null;

    /// <summary>The beam lets go in its next step.</summary>
    public void Drop()
    {
        if (grabbed)
            OverrideGrabRelease();
    }

    /// <summary>Makes everybody let go who holds a thing. For so many seconds they can't grab anything.</summary>
    public static void DropAll(List<PhysGrabber> holders, float time)
    {
        for (int i = holders.Count - 1; i >= 0 && i < holders.Count; i--)
            holders[i].SendReleaseObjectRPC(RpcTarget.All, false, time);
    }
}
