namespace Morvane;

/// <summary>
/// Who turns quickly leaves behind what he holds, and the hand would pull it straight through him. So it swings round him, back
/// into his sight; from behind a corner it comes the way that he came.
/// </summary>
public sealed class SightGuide(PhysGrabObject thing, ObstacleEscape escape)
{
    /// <summary>Degrees between the thing and the hand from which on he may lose sight of it, and how far ahead it is led.</summary>
    private const float Aside = 35f, Lead = 50f;

    /// <summary>The same for a weapon, which swings behind the hand.</summary>
    private const float WeaponAside = 70f;

    /// <summary>Metres from his middle, past which nothing touches him; and how close it is drawn in meanwhile.</summary>
    private const float HolderRadius = 0.35f, CloseBy = 1.2f;

    /// <summary>Metres a second for each metre of the way, and at most.</summary>
    private const float Eagerness = 7f, MostSpeed = 8f;

    /// <summary>Metres per second squared, and kilograms from which on a thing takes its time.</summary>
    private const float Pull = 70f, HeavyMass = 2.5f;

    /// <summary>Seconds behind a wall. What hangs there for longer comes straight through: he doesn't see it, and would lose it.</summary>
    private const float PatientTime = 0.5f;

    /// <summary>Metres at which it has reached a place on its way back.</summary>
    private const float Near = 0.3f;

    /// <summary>The way back from behind a wall: where it was seen last, and from where. The rest is his own way.</summary>
    private readonly Vector3[] wayBack = new Vector3[2];
    private int passed;
    private float hiddenTime;

    private static World World => World.Current;

    /// <summary>False while he has it before him.</summary>
    public bool Leads(PhysGrabber holder)
    {
        Vector3 eyes = holder.Eyes.Position, own = thing.midPoint - eyes, wanted = holder.physGrabPointPullerPosition - eyes;
        if (!thing.IsLoad || thing.playerGrabbing.Count > 1 || (wanted with { Y = 0f }).Length() < HolderRadius)
            return false;

        if (IsHidden(eyes, own))
        {
            if (holder.detourTimer <= 0f && !PhysQueries.HasWallBetween(eyes, thing.midPoint, own.Length(), 1 << Layers.Default))
                return false; // he holds it behind something

            hiddenTime += World.Delta;
            bool isLost = escape.MaySlip && hiddenTime > (thing.isMelee ? 0f : PatientTime);
            if (isLost)
                escape.PassFurniture();

            Drive((isLost ? -Rotations.Direction(own) : Rotations.Direction(NextPlace(holder) - thing.midPoint)) * MostSpeed);
            return true;
        }

        hiddenTime = 0f;
        float turn = Easing.SignedAngle(own with { Y = 0f }, wanted with { Y = 0f }, Vector3.UnitY);
        if (MathF.Abs(turn) < (thing.isMelee ? WeaponAside : Aside))
        {
            (wayBack[0], wayBack[1], passed) = (thing.midPoint, eyes, 0);
            return false;
        }

        Vector3 place = WayRound(own, wanted.Y, Math.Clamp(turn, -Lead, Lead));
        if (IsHidden(eyes, place)) // a wall on that side
            place = WayRound(own, wanted.Y, -MathF.CopySign(Lead, turn));

        if (IsHidden(eyes, place))
            return false; // he stands in a corner

        holder.detourTimer = 0f;
        Drive(Steering.Shorten((place - own) * Eagerness, MostSpeed) + holder.playerAvatar.Speed with { Y = 0f });
        return true;
    }

    private static bool IsHidden(Vector3 eyes, Vector3 way) => World.Physics.Ray(eyes, way, way.Length(), out _, 1 << Layers.Default);

    private Vector3 NextPlace(PhysGrabber holder)
    {
        if (passed < wayBack.Length && Vector3.Distance(thing.midPoint, wayBack[passed]) < Near)
            passed++;

        return passed < wayBack.Length ? wayBack[passed] : holder.Trail.NextFrom(thing.midPoint);
    }

    /// <summary>Seen from his eyes.</summary>
    private Vector3 WayRound(Vector3 own, float height, float lead)
    {
        Vector3 bearing = Vector3.Transform(Rotations.Direction(own with { Y = 0f }), Rotations.FromAngles(new Vector3(0f, lead, 0f)));
        float nearest = HolderRadius + thing.ReachAlong(bearing);
        return (bearing * Math.Clamp((own with { Y = 0f }).Length(), nearest, MathF.Max(nearest, CloseBy))) with { Y = height };
    }

    private void Drive(Vector3 speed)
    {
        float most = Pull * MathF.Min(1f, HeavyMass / thing.rb.Mass);
        Vector3 push = Steering.Shorten((speed - thing.rb.Velocity) / World.Delta, most);
        thing.rb.AddForce(push - World.Physics.Gravity, ForceMode.Acceleration);
        thing.OverrideBreakEffects(PhysGrabObject.HoldTime); // he can't mind what it strikes
        thing.OverrideMaterial(AssetManager.instance.physicMaterialSlipperyPlus);
    }
}
