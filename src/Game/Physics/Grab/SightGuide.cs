namespace Morvane;

/// <summary>
/// Who turns quickly leaves behind what he holds, and the hand would pull it straight through him. So it swings round him, back
/// into his sight; from behind a corner it comes the way that he came.
/// </summary>
public sealed class SightGuide(PhysGrabObject thing)
{
    /// <summary>Degrees between the thing and the hand, and how far ahead it is led. Whoever turns by less may mean a blow.</summary>
    private const float Aside = 90f, Lead = 50f;

    /// <summary>Metres from his middle, past which nothing touches him; and how close it is drawn in meanwhile.</summary>
    private const float HolderRadius = 0.35f, CloseBy = 1.2f;

    /// <summary>Metres a second for each metre of the way, and at most.</summary>
    private const float Eagerness = 7f, MostSpeed = 8f;

    /// <summary>Metres per second squared, and kilograms from which on a thing takes its time.</summary>
    private const float Pull = 70f, HeavyMass = 2.5f;

    private static World World => World.Current;

    /// <summary>False while he has it before him.</summary>
    public bool Leads(PhysGrabber holder)
    {
        Vector3 eyes = holder.Eyes.Position, own = thing.midPoint - eyes, wanted = holder.physGrabPointPullerPosition - eyes;
        float turn = Easing.SignedAngle(own with { Y = 0f }, wanted with { Y = 0f }, Vector3.UnitY);
        if (!thing.IsLoad || thing.playerGrabbing.Count > 1 || (wanted with { Y = 0f }).Length() < HolderRadius)
            return false;

        bool isHidden = World.Physics.Ray(eyes, own, own.Length(), out _, 1 << Layers.Default);
        if (isHidden ? holder.detourTimer <= 0f : MathF.Abs(turn) < Aside)
            return false;

        if (isHidden)
        {
            Drive(Rotations.Direction(holder.Trail.NextFrom(thing.midPoint) - thing.midPoint) * MostSpeed);
            return true;
        }

        holder.detourTimer = 0f;
        Drive(WayRound(own, wanted.Y, turn) + holder.playerAvatar.Speed with { Y = 0f });
        return true;
    }

    private Vector3 WayRound(Vector3 own, float height, float turn)
    {
        Quaternion lead = Rotations.FromAngles(new Vector3(0f, Math.Clamp(turn, -Lead, Lead), 0f));
        Vector3 bearing = Vector3.Transform(Rotations.Direction(own with { Y = 0f }), lead);
        float nearest = HolderRadius + thing.ReachAlong(bearing);
        float distance = Math.Clamp((own with { Y = 0f }).Length(), nearest, MathF.Max(nearest, CloseBy));
        return Steering.Shorten(((bearing * distance) with { Y = height } - own) * Eagerness, MostSpeed);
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
