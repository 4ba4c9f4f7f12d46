namespace Morvane;

/// <summary>
/// Who turns quickly leaves behind what he holds, and the hand would pull it straight through him. So it swings round him, back
/// into his sight; from behind a corner it comes the way that he came.
/// </summary>
public sealed class SightGuide(PhysGrabObject thing)
{
    /// <summary>Degrees between the thing and the hand, and how far ahead it is led. Whoever turns by less may mean a blow.</summary>
    private const float Aside = 90f, Lead = 50f;

    /// <summary>Degrees at which it leaves the picture of who walks, and at which one has it before him again.</summary>
    private const float OutOfView = 40f, InView = 15f;

    /// <summary>Metres a second.</summary>
    private const float Walking = 1.5f;

    /// <summary>Metres from his middle, past which nothing touches him; and how close it is drawn in meanwhile.</summary>
    private const float HolderRadius = 0.35f, CloseBy = 1.2f;

    /// <summary>Metres round its middle. Only its edges may brush past a door frame.</summary>
    private const float Core = 0.1f;

    /// <summary>Metres a second for each metre of the way, and at most.</summary>
    private const float Eagerness = 7f, MostSpeed = 8f;

    /// <summary>Metres per second squared, and kilograms from which on a thing takes its time.</summary>
    private const float Pull = 70f, HeavyMass = 2.5f;

    private bool leads;

    /// <summary>Round which side of him it comes: 1 or -1, as the sign of a turn.</summary>
    private float side;

    private static World World => World.Current;

    /// <summary>False while he has it before him.</summary>
    public bool Leads(PhysGrabber holder)
    {
        Vector3 eyes = holder.Eyes.Position, own = thing.midPoint - eyes, wanted = holder.physGrabPointPullerPosition - eyes;
        if (!thing.IsLoad || thing.playerGrabbing.Count > 1 || (wanted with { Y = 0f }).Length() < HolderRadius)
            return leads = false;

        Vector3 walk = holder.playerAvatar.Speed with { Y = 0f };
        bool isWalking = walk.Length() > Walking;
        float turn = Easing.SignedAngle(own with { Y = 0f }, wanted with { Y = 0f }, Vector3.UnitY);
        if (!leads)
            side = MathF.Sign(turn);

        leads = MathF.Abs(turn) > (leads ? InView : isWalking && !thing.isMelee ? OutOfView : Aside);
        bool isHidden = World.Physics.Ray(eyes, own, own.Length(), out _, 1 << Layers.Default);
        if (!leads && !(isHidden && holder.detourTimer > 0f))
            return false;

        Vector3 step = StepRound(own, wanted.Y, turn);
        bool isBarred = isHidden || World.Physics.SphereCast(thing.midPoint, Core, step, step.Length(), out _, 1 << Layers.Default);
        if (isBarred && (isHidden || isWalking))
        {
            Drive(WayBehind(holder, own));
            return true;
        }

        if (isBarred)
        {
            if (MathF.Abs(turn) < Aside)
                return leads = false; // there is no room before him

            side = -side;
            step = StepRound(own, wanted.Y, turn);
        }

        holder.detourTimer = 0f;
        Drive(Steering.Shorten(step * Eagerness, MostSpeed) + walk);
        return true;
    }

    private Vector3 StepRound(Vector3 own, float height, float turn)
    {
        float lead = MathF.Sign(turn) == side ? Math.Clamp(turn, -Lead, Lead) : side * Lead;
        Vector3 bearing = Vector3.Transform(
            Rotations.Direction(own with { Y = 0f }), Rotations.FromAngles(new Vector3(0f, lead, 0f)));
        float nearest = HolderRadius + thing.ReachAlong(bearing);
        float distance = Math.Clamp((own with { Y = 0f }).Length(), nearest, MathF.Max(nearest, CloseBy));
        return ((bearing * distance) with { Y = height }) - own;
    }

    /// <summary>Along the way that he came, as far as his back.</summary>
    private Vector3 WayBehind(PhysGrabber holder, Vector3 own)
    {
        Vector3 way = Rotations.Direction(holder.Trail.NextFrom(thing.midPoint) - thing.midPoint);
        float room = (own with { Y = 0f }).Length() - HolderRadius - thing.ReachAlong(Rotations.Direction(own));
        float speed = MathF.Max(0f, room) * Eagerness + (holder.playerAvatar.Speed with { Y = 0f }).Length();
        return way * MathF.Min(speed, MostSpeed);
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
