namespace Morvane;

/// <summary>
/// Nobody judges well how high a thing hangs over a cart, or how far behind its wall. So what a player holds while he looks
/// into the cart comes over the opening by itself, and the cart shows when it would stay in if he let go.
/// </summary>
public sealed partial class PhysGrabCart
{
    /// <summary>Metres between the rim and what hangs over it.</summary>
    private const float Clearance = 0.08f;

    /// <summary>Metres by which a thing may be too large, and by which it may sway over the wall: it slips in.</summary>
    private const float Slack = 0.05f, Sway = 0.02f;

    /// <summary>Metres above the rim from which a thing still falls in, and not beside it.</summary>
    private const float HighestDrop = 0.7f;

    /// <summary>Metres that a beam gives way under a load.</summary>
    private const float SagPerKilogram = 0.14f;

    private const float OfferTime = 0.2f;

    private float offerTimer;
    private (int Haul, int Value) offered;
    private string offerText = "";

    /// <summary>The cart into which somebody looks, over its rim or at its wall.</summary>
    public static PhysGrabCart? FindBefore(Transform eyes)
    {
        const float Reach = 3.2f, Wide = 0.4f;
        World world = World.Current;
        using Borrowed<RayHit> hits = world.Borrow<RayHit>();
        world.Physics.SphereCastAll(eyes.Position, Wide, eyes.Forward, Reach, hits.List, 1 << Layers.Triggers, triggers: true);
        if (FirstIn(hits.List) is not { } cart)
            return null;

        Vector3 way = cart.inCart.PointToWorld(new Vector3(0f, 0.5f, 0f)) - eyes.Position;
        return world.Physics.Ray(eyes.Position, way, way.Length(), out _, 1 << Layers.Default) ? null : cart; // it stands next door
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

    /// <summary>Where the middle of a thing goes that shall come into the cart.</summary>
    /// <param name="thing">It hangs anywhere.</param>
    /// <param name="reach">Of its pose in the cart: see <see cref="FindPose"/>.</param>
    /// <param name="eyes">Its holder chooses the place by looking there.</param>
    /// <param name="isOver">It has passed the wall.</param>
    public Vector3 FindWayIn(PhysGrabObject thing, Vector3 reach, Transform eyes, out bool isOver)
    {
        float rim = inCart.WorldScale.Y / 2f;
        Vector3 room = Vector3.Max(inCart.WorldScale / 2f - reach - new Vector3(Slack), default);
        float fall = (eyes.Position.Y - inCart.Position.Y - rim) / MathF.Max(-eyes.Forward.Y, 0.01f);
        Vector3 goal = Vector3.Clamp(ToLoad(eyes.Position + eyes.Forward * Math.Clamp(fall, 0f, 3f)), -room, room);

        Vector3 now = ToLoad(thing.midPoint);
        float height = ReachOf(thing, thing.Transform.Rotation).Y;
        isOver = MathF.Abs(now.X) < room.X + 2f * Slack && MathF.Abs(now.Z) < room.Z + 2f * Slack;
        if (!isOver && now.Y - height < rim)
            (goal.X, goal.Z) = (now.X, now.Z); // first up, or it would push against the wall

        goal.Y = rim + height + Clearance + thing.massOriginal * SagPerKilogram;
        return inCart.Position + Vector3.Transform(goal, inCart.Rotation);
    }

    /// <summary>
    /// The pose next to its present one in which a thing lies straight in the cart; null if it is too large. Also tells how far
    /// it then reaches from its middle.
    /// </summary>
    public Quaternion? FindPose(PhysGrabObject thing, out Vector3 reach)
    {
        Quaternion turn = Quaternion.Conjugate(inCart.Rotation) * thing.Transform.Rotation;
        Vector3 up = NearestAxis(Vector3.Transform(Vector3.UnitY, turn));
        Vector3 forward = Vector3.Transform(Vector3.UnitZ, turn);
        forward = NearestAxis(forward - up * Vector3.Dot(forward, up));
        for (int quarter = 0; quarter < 2; quarter++)
        {
            Quaternion pose = inCart.Rotation * Rotations.Look(forward, up);
            reach = ReachOf(thing, pose);
            if (MathF.Max(reach.X - inCart.WorldScale.X / 2f, reach.Z - inCart.WorldScale.Z / 2f) < Slack)
                return pose;

            forward = new Vector3(forward.Z, forward.Y, -forward.X);
            up = new Vector3(up.Z, up.Y, -up.X);
        }

        reach = default;
        return null;
    }

    /// <summary>Shows the player that what he holds will lie in the cart. Repeated every frame.</summary>
    public void Offer(ValuableObject thing)
    {
        if (offerTimer <= 0f)
            ShowGlow(handled);

        offerTimer = OfferTime;
        WorldSpaceUIValue.instance?.ShowAsSafe();
        if (itemsInCart.Contains(thing.physGrabObject))
            return; // it is in the sum already

        (int, int) now = (haulCurrent, (int)thing.dollarValueCurrent);
        if (now != offered)
            (offered, offerText) = (now, $"${GameText.Dollars(now.Item1)} + ${GameText.Dollars(now.Item2)}");

        ItemInfoExtraUI.instance?.ItemInfoText(offerText, handledText);
    }

    private void EndOffer()
    {
        if (RunsOut(ref offerTimer))
            ShowGlow(GlowOf(currentState));
    }

    private bool Catches(PhysGrabObject thing)
    {
        Vector3 reach = ReachOf(thing, thing.Transform.Rotation), now = ToLoad(thing.midPoint);
        Vector3 room = Vector3.Max(inCart.WorldScale / 2f - reach, default) + new Vector3(Sway);
        float rim = inCart.WorldScale.Y / 2f;
        return MathF.Abs(now.X) < room.X && MathF.Abs(now.Z) < room.Z && now.Y - reach.Y < rim + HighestDrop
            && LandingSpot.FindFloor(thing, thing.midPoint, out Vector3 floor) && ToLoad(floor).Y + reach.Y < rim; // else it is full
    }

    /// <summary>Metres from the middle of the load space.</summary>
    private Vector3 ToLoad(Vector3 place) => Vector3.Transform(place - inCart.Position, Quaternion.Conjugate(inCart.Rotation));

    /// <summary>How far a thing reaches from its middle in some pose, along the axes of the cart.</summary>
    private Vector3 ReachOf(PhysGrabObject thing, Quaternion pose)
    {
        Vector3 half = thing.boundingBox / 2f;
        Quaternion turn = Quaternion.Conjugate(inCart.Rotation) * pose;
        return Vector3.Abs(Vector3.Transform(half with { Y = 0f, Z = 0f }, turn))
            + Vector3.Abs(Vector3.Transform(half with { X = 0f, Z = 0f }, turn))
            + Vector3.Abs(Vector3.Transform(half with { X = 0f, Y = 0f }, turn));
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

    private static Vector3 NearestAxis(Vector3 direction)
    {
        Vector3 size = Vector3.Abs(direction);
        if (size.Y >= MathF.Max(size.X, size.Z))
            return new Vector3(0f, MathF.Sign(direction.Y), 0f);

        return size.X > size.Z ? new Vector3(MathF.Sign(direction.X), 0f, 0f) : new Vector3(0f, 0f, MathF.Sign(direction.Z));
    }
}
