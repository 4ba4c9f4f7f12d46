namespace Morvane;

/// <summary>
/// How a thing comes from the hand into a cart. While its holder looks there, it hangs over the free part of the bed, and sinks
/// as he looks down. When he lets go it is set down.
/// </summary>
public sealed partial class PhysGrabObject
{
    /// <summary>Seconds between two looks for a free place, and those that a thing has to lie down.</summary>
    private const float BerthInterval = 0.2f, SettleTime = 1.5f;

    /// <summary>Metres a second past a cart: what is faster is meant to fly. Who turns to the cart swings his load faster.</summary>
    private const float ThrownSpeed = 2.5f, FastestTurn = 6f;

    /// <summary>Metres from its place at which a thing lies.</summary>
    private const float AtRest = 0.04f;

    // A spring that doesn't swing. It pulls no harder than if it were stretched so many metres.
    private const float GuideStiffness = 60f, GuideDamping = 15f, GuideStretch = 0.6f;

    private const float GuideSpin = 6f;

    private PhysGrabCart.Berth berth;
    private float berthTimer;
    private float settleTimer;

    /// <summary>It is on its way into this cart.</summary>
    internal PhysGrabCart? LoadedInto { get; private set; }

    /// <summary>Leads a held thing into the cart that its holder looks at; false if there is none for it.</summary>
    private bool IsGuidedByCart(PhysGrabber holder)
    {
        PhysGrabCart? cart = FindCartBefore(holder);
        if (cart != LoadedInto)
            (LoadedInto, berthTimer) = (cart, 0f);

        if (cart is null || !HasBerth(cart))
            return false;

        holder.detourTimer = 0f;
        Vector3 gaze = holder.Eyes.Forward;
        float distance = ((midPoint - holder.Eyes.Position) with { Y = 0f }).Length();
        float depth = holder.Eyes.Position.Y + gaze.Y * distance / MathF.Max((gaze with { Y = 0f }).Length(), 0.1f);
        Guide(cart, depth, StrengthOf(holder));
        if (holder.isRotating)
            return true;

        TurnTo(cart.PoseOf(berth));
        holder.cameraRelativeGrabbedForward = holder.Eyes.DirectionToLocal(Transform.Forward);
        holder.cameraRelativeGrabbedUp = holder.Eyes.DirectionToLocal(Transform.Up);
        return true;
    }

    /// <summary>In newtons.</summary>
    private static float StrengthOf(PhysGrabber holder) => holder.forceMax * holder.forceConstant * 2f * holder.grabStrength;

    private PhysGrabCart? FindCartBefore(PhysGrabber holder)
    {
        const float Spare = 0.9f; // what they can only drag must not fly in
        float weight = -World.Physics.Gravity.Y * rb.Mass;
        if (!IsLoad || !(isValuable || isNonValuable) || weight > StrengthOf(holder) * playerGrabbing.Count * Spare
            || PhysGrabCart.FindBefore(holder.Eyes) is not { } cart || cart.IsInside(holder.Transform.Position))
        {
            return null;
        }

        Vector3 toEyes = holder.Eyes.Position - midPoint;
        return World.Physics.Ray(midPoint, toEyes, toEyes.Length(), out _, 1 << Layers.Default) ? null : cart; // round the corner first
    }

    private bool HasBerth(PhysGrabCart cart)
    {
        if (!CountDown(ref berthTimer))
            return true;

        if (cart.FindBerth(this) is not { } found)
            return false;

        (berth, berthTimer) = (found, BerthInterval);
        return true;
    }

    private void Guide(PhysGrabCart cart, float depth, float strongest)
    {
        OverrideBreakEffects(HoldTime); // nobody sees how near the rim is
        OverrideMaterial(AssetManager.instance.physicMaterialSlipperyPlus);
        Vector3 way = Limit(cart.FindWayIn(this, berth, depth) - midPoint, GuideStretch);
        Vector3 push = way * GuideStiffness - (rb.Velocity - cart.VelocityAt(midPoint)) * GuideDamping - World.Physics.Gravity;
        rb.AddForce(Limit(push * rb.Mass / Math.Max(playerGrabbing.Count, 1), strongest));
    }

    private void TurnTo(Quaternion pose)
    {
        Quaternion turn = pose * Quaternion.Conjugate(Transform.Rotation);
        Vector3 axis = new Vector3(turn.X, turn.Y, turn.Z) * (turn.W < 0f ? -2f : 2f);
        rb.AngularVelocity = Vector3.Lerp(rb.AngularVelocity, Limit(axis * GuideSpin * 2f, GuideSpin), 0.4f);
    }

    /// <summary>Lies down in the cart that its holder looks at, or in the one below it.</summary>
    private bool IsLaidIntoCart(PhysGrabber holder)
    {
        if (playerGrabbing.Count > 1)
            return false;

        (PhysGrabCart? cart, float fastest) = (FindCartBefore(holder), FastestTurn);
        if (cart is null && isValuable)
            (cart, fastest) = (PhysGrabCart.FindBelow(this), ThrownSpeed);

        bool isLaid = cart is not null && ((rb.Velocity - cart.VelocityAt(midPoint)) with { Y = 0f }).Length() < fastest && HasBerth(cart);
        (LoadedInto, settleTimer) = (isLaid ? cart : null, SettleTime);
        return isLaid;
    }

    /// <summary>Nobody waits until it hangs still. So the cart takes it from there.</summary>
    private void Settle()
    {
        if (LoadedInto is not { } cart)
            return;

        Vector3 place = cart.inCart.Position + Vector3.Transform(berth.Place, cart.inCart.Rotation);
        if (cart.IsAlive() && !CountDown(ref settleTimer) && Vector3.Distance(midPoint, place) > AtRest)
        {
            Guide(cart, float.MinValue, float.MaxValue);
            TurnTo(cart.PoseOf(berth));
            return;
        }

        LoadedInto = null;
        (rb.Velocity, rb.AngularVelocity) = (cart.IsAlive() ? cart.VelocityAt(midPoint) : default, default);
        OverrideBreakEffects(BerthInterval);
    }
}
