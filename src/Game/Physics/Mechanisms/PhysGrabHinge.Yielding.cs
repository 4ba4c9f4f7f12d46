namespace Morvane;

/// <summary>
/// A door weighs next to nothing for what is carried through it. Against its full weight every second bottle broke at
/// walking pace.
/// </summary>
public sealed partial class PhysGrabHinge
{
    private const float YieldingMass = 0.5f;
    private const float YieldingDistance = 1.6f;

    private void GiveWay()
    {
        foreach (PlayerAvatar player in GameDirector.instance.PlayerList)
        {
            if (!player.IsAlive() || player.physGrabber is not { grabbed: true, grabbedPhysGrabObject: { } load })
                continue;

            bool isNear = Vector3.DistanceSquared(load.midPoint, physGrabObject.midPoint) < YieldingDistance * YieldingDistance;
            if (isNear && load != physGrabObject && physGrabObject.massOriginal > YieldingMass)
                physGrabObject.OverrideMass(YieldingMass);
        }
    }
}
