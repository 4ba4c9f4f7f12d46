namespace Morvane;

/// <summary>
/// Who turns quickly leaves behind what he holds, and the hand would pull it straight through him. So it swings round him, back
/// into his sight.
/// </summary>
public sealed class SightGuide(PhysGrabObject thing)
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

    private static World World => World.Current;

    /// <summary>False while he has it before him, or a wall stands between.</summary>
    public bool Leads(PhysGrabber holder)
    {
        Vector3 eyes = holder.Eyes.Position, hand = holder.physGrabPointPullerPosition;
        Vector3 own = (thing.midPoint - eyes) with { Y = 0f }, wanted = (hand - eyes) with { Y = 0f };
        float turn = Easing.SignedAngle(own, wanted, Vector3.UnitY);
        if (!thing.IsLoad || thing.playerGrabbing.Count > 1 || MathF.Abs(turn) < (thing.isMelee ? WeaponAside : Aside)
            || wanted.Length() < HolderRadius
            || World.Physics.Ray(eyes, thing.midPoint - eyes, Vector3.Distance(eyes, thing.midPoint), out _, 1 << Layers.Default))
        {
            return false;
        }

        Quaternion lead = Rotations.FromAngles(new Vector3(0f, Math.Clamp(turn, -Lead, Lead), 0f));
        Vector3 bearing = Vector3.Transform(Rotations.Direction(own), lead);
        float nearest = HolderRadius + thing.ReachAlong(bearing);
        Vector3 place = eyes + bearing * Math.Clamp(own.Length(), nearest, MathF.Max(nearest, CloseBy));
        Vector3 speed = Steering.Shorten((place with { Y = hand.Y } - thing.midPoint) * Eagerness, MostSpeed)
            + holder.playerAvatar.Speed with { Y = 0f };
        float most = Pull * MathF.Min(1f, HeavyMass / thing.rb.Mass);
        Vector3 push = Steering.Shorten((speed - thing.rb.Velocity) / World.Delta, most);
        thing.rb.AddForce(push - World.Physics.Gravity, ForceMode.Acceleration);
        thing.OverrideBreakEffects(PhysGrabObject.HoldTime); // he can't mind what it strikes
        thing.OverrideMaterial(AssetManager.instance.physicMaterialSlipperyPlus);
        holder.detourTimer = 0f;
        return true;
    }
}
