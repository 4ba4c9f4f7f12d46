namespace Morvane;

/// <summary>
/// A door weighs next to nothing for what is carried through it. Against its full weight every second bottle broke at
/// walking pace.
/// </summary>
public sealed partial class PhysGrabHinge
{
    private const float YieldingMass = 0.5f;
    private const float YieldingDistance = 1.6f;

    /// <summary>Radians a second: at the height of a chest the leaf gets away as fast as one walks, or sprints.</summary>
    private const float SlowestTopple = 3f, FastestTopple = 6f;

    private const float ChestHeight = 0.93f;

    /// <summary>Metres of its middle above its lowest edge; what is lower hides nothing.</summary>
    private const float ToppleHeight = 0.4f;

    /// <summary>Metres above its lowest edge up to which a loose leaf bears a man.</summary>
    private const float BearingHeight = 0.16f;

    /// <summary>A leaf counts as leaning this long after its upper half has touched something fixed.</summary>
    private const float LeaningTime = 0.1f;

    private float leaningTimer;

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
        bool isTrodden = contact.Normal.Y < -0.1f;
        if (!isTrodden || dead || contact.Other.Bounds.Min.Y - contact.Own.Bounds.Min.Y < BearingHeight)
            return;

        if (contact.Other.Body is { IsKinematic: false } walker)
            walker.Velocity = walker.Velocity with { Y = MathF.Min(walker.Velocity.Y, 0f) };

        DestroyHinge();
    }

    /// <summary>
    /// A loose leaf falls over before whoever walks into it. Left to itself it would slide along upright. One that leans on
    /// something can't fall: driven on, its foot would come up under him.
    /// </summary>
    private void Topple(in Contact contact)
    {
        float height = contact.Own.Bounds.Size.Y / 2f;
        if (!World.Room.IsMaster || IsHeld || leaningTimer > 0f || height < ToppleHeight)
            return;

        Vector3 away = Transform.Forward with { Y = 0f };
        away = Rotations.Direction(Vector3.Dot(away, contact.Normal) < 0f ? -away : away);
        float asked = MathF.Max(Body.AngularVelocity.Length(), contact.RelativeVelocity.Length() / ChestHeight);
        float spin = Math.Clamp(asked, SlowestTopple, FastestTopple);
        Body.AngularVelocity = Vector3.Cross(Vector3.UnitY, away) * spin;
        Body.Velocity = away * (spin * height) + Vector3.UnitY * MathF.Min(Body.Velocity.Y, 0f);
    }
}
