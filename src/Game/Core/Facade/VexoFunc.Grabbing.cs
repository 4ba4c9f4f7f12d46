/*
 * Answers who holds what by reading the grab state from the held object and from the beam, and
 * passes orders to grab or let go on to the beam itself. The Local grab and drop methods hand
 * PhysGrabber.instance to their general twins, so that instance has to exist before they are
 * called.
 */
namespace Morvane;

/// <summary>Who holds what.</summary>
public static partial class VexoFunc
{
    public static bool PhysGrabObjectIsGrabbed(PhysGrabObject physGrabObject) => physGrabObject.grabbed;

    /// <summary>The list itself.</summary>
    public static List<PhysGrabber> PhysGrabObjectGetPhysGrabbersGrabbing(PhysGrabObject physGrabObject) =>
        physGrabObject.playerGrabbing;

    /// <summary>
    /// ConvertAll builds a new list in the order of the holders, so changing it does not change who
    /// holds the object.
    /// </summary>
    public static List<PlayerAvatar> PhysGrabObjectGetPlayerAvatarsGrabbing(PhysGrabObject physGrabObject) =>
        physGrabObject.playerGrabbing.ConvertAll(static grabber => grabber.playerAvatar);

    public static bool PhysGrabberIsGrabbing(PhysGrabber physGrabber) => physGrabber.grabbed;

    /// <summary>
    /// The flag is asked first, so an object still noted in grabbedObject is not reported once the
    /// beam has let go.
    /// </summary>
    public static PhysGrabObject? PhysGrabberGetGrabbedPhysGrabObject(PhysGrabber physGrabber) =>
        physGrabber.grabbed ? physGrabber.grabbedObject?.Object.Find<PhysGrabObject>() : null;

    /// <summary>The beam lets go in its next step.</summary>
    public static void PhysGrabberForceDrop(PhysGrabber physGrabber)
    {
        // A beam that holds nothing gets no order to release.
        if (physGrabber.grabbed)
            physGrabber.OverrideGrabRelease();
    }

    public static void PhysGrabberForceGrab(PhysGrabber physGrabber, PhysGrabObject physGrabObject) =>
        physGrabber.OverrideGrab(physGrabObject);

    public static bool PhysGrabberLocalIsGrabbing() => PhysGrabberIsGrabbing(PhysGrabber.instance);

    public static PhysGrabObject? PhysGrabberLocalGetGrabbedPhysGrabObject() =>
        PhysGrabberGetGrabbedPhysGrabObject(PhysGrabber.instance);

    public static void PhysGrabberLocalForceDrop() => PhysGrabberForceDrop(PhysGrabber.instance);

    public static void PhysGrabberLocalForceGrab(PhysGrabObject physGrabObject) =>
        PhysGrabberForceGrab(PhysGrabber.instance, physGrabObject);

    /// <summary>Makes everybody let go who holds a thing. For so many seconds they can't grab anything.</summary>
    internal static void PhysGrabbersForceDrop(List<PhysGrabber> holders, float time)
    {
        // Walks backwards and compares the index with Count again at each step, because a release
        // may shorten the list meanwhile. If there are 3 holders and handling index 2 empties the
        // list, i becomes 1, 1 < 0 fails and the loop ends instead of reading past the end.
        for (int i = holders.Count - 1; i >= 0 && i < holders.Count; i--)
            holders[i].SendReleaseObjectRPC(RpcTarget.All, false, time);
    }

    /// <summary>Fades the player's own beam while it is repeated.</summary>
    public static void PhysGrabberLocalChangeAlpha(float alpha) => PhysGrabber.instance.ChangeBeamAlpha(alpha);
}
