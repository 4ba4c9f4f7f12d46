namespace Morvane;

/// <summary>
/// A door weighs next to nothing for what is carried through it. Against its full weight every second bottle broke at
/// walking pace.
/// </summary>
public sealed partial class PhysGrabHinge
{
    private const float YieldingMass = 0.5f;
    private const float YieldingDistance = 1.6f;

    /// <summary>Radians a second: at the height of a chest the leaf gets away as fast as one walks.</summary>
    private const float ToppleSpin = 3f;

    /// <summary>Metres of its middle above its lowest edge; what is lower hides nothing.</summary>
    private const float ToppleHeight = 0.4f;

    /// <summary>Metres above its lowest edge up to which a loose leaf bears a man.</summary>
    private const float BearingHeight = 0.16f;

    public bool IsGivingWay => Body.Mass < physGrabObject.massOriginal;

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

    /// <summary>Who climbs a leaf that leans on something breaks through. As a ramp it would lift him into the lintel.</summary>
    private void BreakUnderFeet(in Contact contact)
    {
        bool isTrodden = contact.Normal.Y < -0.5f;
        if (isTrodden && !dead && !IsHeld && contact.Other.Bounds.Min.Y - contact.Own.Bounds.Min.Y > BearingHeight)
            DestroyHinge();
    }

    /// <summary>A loose leaf falls over before whoever walks into it. Left to itself it would slide along upright.</summary>
    private void Topple(in Contact contact)
    {
        float height = contact.Own.Bounds.Size.Y / 2f;
        if (!World.Room.IsMaster || IsHeld || height < ToppleHeight)
            return;

        Vector3 away = Transform.Forward with { Y = 0f };
        away = Rotations.Direction(Vector3.Dot(away, contact.Normal) < 0f ? -away : away);
        Body.AngularVelocity = Vector3.Cross(Vector3.UnitY, away) * ToppleSpin;
        Body.Velocity = away * (ToppleSpin * height) + Vector3.UnitY * MathF.Min(Body.Velocity.Y, 0f);
    }
}
