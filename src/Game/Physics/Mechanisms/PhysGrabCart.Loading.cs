namespace Morvane;

/// <summary>
/// Nobody judges well how high a thing hangs over a cart, or how far behind its wall. So what a player holds while he looks
/// into the cart comes over the opening by itself, and the cart shows when it would stay in if he let go.
/// </summary>
public sealed partial class PhysGrabCart
{
    /// <summary>Metres by which a thing may sway over the wall: it slips in.</summary>
    private const float Sway = 0.02f;

    /// <summary>Metres above the rim from which a thing still falls in, and not beside it.</summary>
    private const float HighestDrop = 0.7f;

    /// <summary>Metres above the rim up to which the middle of a thing may lie on the load without falling off.</summary>
    private const float HighestSeat = 0.8f;

    private const float OfferTime = 0.2f;

    /// <summary>Metres: how far somebody reaches over a cart, and how far beside it he may look.</summary>
    private const float Reach = 3.2f, Wide = 0.4f;

    /// <summary>Seconds in which load is pushed off the rim after anything has come in.</summary>
    private const double LoadingTime = 3;

    private double loadingEnd;
    private float offerTimer;
    private (int Haul, int Value) offered;
    private string offerText = "";

    /// <summary>The cart into which somebody looks, over its rim or at its wall.</summary>
    public static PhysGrabCart? FindBefore(Transform eyes)
    {
        using Borrowed<RayHit> hits = World.Current.Borrow<RayHit>();
        World.Current.Physics.SphereCastAll(eyes.Position, Wide, eyes.Forward, Reach, hits.List, 1 << Layers.Triggers, triggers: true);
        return FirstIn(hits.List) is { } cart && cart.IsInRoomOf(eyes.Position) ? cart : null;
    }

    /// <summary>The cart before somebody, however high or low he looks.</summary>
    public static PhysGrabCart? FindAhead(Transform eyes)
    {
        const float Lowest = -1.8f, Highest = -0.2f; // from his eyes
        Vector3 ahead = Rotations.Direction(eyes.Forward with { Y = 0f });
        if (ahead == default)
            return null;

        Vector3 middle = eyes.Position + ahead * (Reach / 2f) + (Lowest + Highest) / 2f * Vector3.UnitY;
        var half = new Vector3(Wide, (Highest - Lowest) / 2f, Reach / 2f);
        using Borrowed<Collider> found = World.Current.Borrow<Collider>();
        World.Current.Physics.OverlapBox(
            middle, half, Rotations.Look(ahead, Vector3.UnitY), found.List, 1 << Layers.Triggers, triggers: true);
        foreach (Collider part in found.List)
        {
            if (part.Object.Tag == Tags.Cart && part.Object.FindAbove<PhysGrabCart>() is { } cart && cart.IsInRoomOf(eyes.Position))
                return cart;
        }

        return null;
    }

    /// <summary>The cart into which a thing falls as soon as nobody holds it.</summary>
    public static PhysGrabCart? FindBelow(PhysGrabObject thing)
    {
        const float Above = 1f; // it may hang in the load space already
        World world = World.Current;
        using Borrowed<RayHit> hits = world.Borrow<RayHit>();
        world.Physics.RayAll(
            thing.midPoint + Above * Vector3.UnitY, -Vector3.UnitY, Above + 2f, hits.List, 1 << Layers.Triggers, triggers: true);
        return FirstIn(hits.List) is { } cart && cart.Catches(thing) ? cart : null;
    }

    /// <summary>Shows the player that what he holds will lie in the cart. Repeated every frame.</summary>
    public void Offer(PhysGrabObject thing)
    {
        if (offerTimer <= 0f)
            ShowGlow(handled);

        offerTimer = OfferTime;
        if (thing.Object.Find<ValuableObject>() is not { } valuable)
            return;

        (int, int) now = (haulCurrent, (int)valuable.dollarValueCurrent);
        if (now != offered)
            (offered, offerText) = (now, $"${GameText.Dollars(now.Item1)} + ${GameText.Dollars(now.Item2)}");

        ItemInfoExtraUI.instance?.ItemInfoText(offerText, handledText);
    }

    /// <summary>
    /// Tells the player why what he holds before the cart doesn't go in. Repeated every frame. A guest has it in his hand a moment before
    /// all know of it.
    /// </summary>
    public void Decline(PhysGrabObject thing, PhysGrabber holder)
    {
        string? reason = FindPose(thing, out _) is null ? "Too large for the cart"
            : thing.IsTooHeavy && thing.playerGrabbing.Count > 0 ? "Too heavy to lift into the cart"
            : !thing.CartLoader.IsForCarts ? null
            : !thing.CartLoader.HasBerth(this) ? "No room for it in the cart"
            : thing.CartLoader.IsTooFar(holder, this) ? "Too far from the cart, step closer"
            : null;
        if (reason is not null)
            ItemInfoExtraUI.instance?.ItemInfoText(LocalizeManager.GetLocalizeStringByKey(reason, "InGame"), dragged);
    }

    /// <summary>Nothing pushes the load about: it may sleep.</summary>
    internal bool IsSettled => World.Time > loadingEnd && !cartBeingPulled;

    /// <summary>What comes in pushes the rest aside: for a moment all of it is kept off the rim.</summary>
    internal void Unsettle() => loadingEnd = World.Time + LoadingTime;

    private void EndOffer()
    {
        if (RunsOut(ref offerTimer))
            ShowGlow(GlowOf(currentState));
    }

    /// <summary>No wall is between him and the cart.</summary>
    private bool IsInRoomOf(Vector3 eyes)
    {
        Vector3 way = inCart.PointToWorld(new Vector3(0f, 0.5f, 0f)) - eyes;
        return !World.Physics.Ray(eyes, way, way.Length(), out _, 1 << Layers.Default);
    }

    private bool Catches(PhysGrabObject thing)
    {
        Vector3 reach = ReachOf(thing, thing.Transform.Rotation), now = ToLoad(thing.midPoint);
        Vector3 room = Vector3.Max(inCart.WorldScale / 2f - reach, default) + new Vector3(Sway);
        float rim = inCart.WorldScale.Y / 2f;
        return MathF.Abs(now.X) < room.X && MathF.Abs(now.Z) < room.Z && now.Y - reach.Y < rim + HighestDrop
            && LandingSpot.FindFloor(thing, thing.midPoint, out Vector3 floor)
            && ToLoad(floor).Y + reach.Y < rim + HighestSeat; // else it is full
    }

    private static PhysGrabCart? FirstIn(List<RayHit> hits)
    {
        foreach (RayHit hit in hits)
        {
            if (hit.Collider.Object.Tag == Tags.Cart)
                return hit.Collider.Object.FindAbove<PhysGrabCart>();
        }

        return null;
    }
}
