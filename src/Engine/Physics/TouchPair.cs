namespace Morvane.Engine;

/// <summary>Two colliders that touch, or overlap if one is a trigger, over the steps. Used again for others later.</summary>
internal sealed class TouchPair
{
    private Vector3 pointSum;
    private Vector3 normalSum;
    private Vector3 impulse;
    private Vector3 relativeVelocity;
    private int points;

    /// <summary>The older one.</summary>
    public Collider A { get; private set; } = null!;

    public Collider B { get; private set; } = null!;

    public bool IsTrigger { get; private set; }

    /// <summary>The step in which they were last found together; -1 at first.</summary>
    public long LastStep { get; private set; }

    public void Begin(Collider a, Collider b) => (A, B, LastStep) = (a, b, -1);

    /// <summary>Waits for another use, and keeps nothing of the last.</summary>
    public void Forget() => (A, B) = (null!, null!);

    public void Renew(long step, bool isTrigger)
    {
        (LastStep, IsTrigger) = (step, isTrigger);
        (pointSum, normalSum, impulse, points) = (default, default, default, 0);
        relativeVelocity = (B.Carrier?.VelocityBefore ?? default) - (A.Carrier?.VelocityBefore ?? default);
    }

    /// <param name="point">In the world.</param>
    /// <param name="normal">From A to B.</param>
    /// <param name="blow">What the contact gave to B.</param>
    public void AddPoint(Vector3 point, Vector3 normal, Vector3 blow)
    {
        pointSum += point;
        normalSum += normal;
        impulse += blow;
        points++;
    }

    public void ForgetImpulse() => impulse = default;

    public void Tell(TouchPhase phase)
    {
        if (IsTrigger)
        {
            Tell(A, new TriggerTouch(phase, A, B));
            Tell(B, new TriggerTouch(phase, B, A));
            return;
        }

        Vector3 point = pointSum / Math.Max(1, points);
        Vector3 normal = Rotations.Direction(normalSum);
        float blow = impulse.Length();
        Tell(A, new Contact(phase, A, B, point, -normal, relativeVelocity, blow));
        Tell(B, new Contact(phase, B, A, point, normal, -relativeVelocity, blow));
    }

    private static void Tell(Collider own, in Contact contact)
    {
        Tell(own.Object, contact);
        if (CarrierOf(own) is { } body && body.Object != own.Object)
            Tell(body.Object, contact);
    }

    private static void Tell(SceneObject item, in Contact contact)
    {
        for (int i = 0; i < item.Components.Count; i++)
            item.Components[i].Receive(contact);
    }

    private static void Tell(Collider own, in TriggerTouch touch)
    {
        Tell(own.Object, touch);
        if (CarrierOf(own) is { } body && body.Object != own.Object)
            Tell(body.Object, touch);
    }

    private static void Tell(SceneObject item, in TriggerTouch touch)
    {
        for (int i = 0; i < item.Components.Count; i++)
            item.Components[i].Receive(touch);
    }

    /// <summary>A collider that has left the solver still tells the body above it of the end.</summary>
    private static Rigidbody? CarrierOf(Collider own) =>
        own.Solid is null ? own.Object.FindAbove<Rigidbody>() : own.Carrier;
}
