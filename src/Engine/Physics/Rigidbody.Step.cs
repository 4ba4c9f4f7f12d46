using Jitter2.Dynamics;
using Jitter2.LinearMath;

namespace Morvane.Engine;

public sealed partial class Rigidbody
{
    private const float CalmSpeed = 0.05f;
    private const float CalmSpin = 0.15f;

    /// <summary>Metres inside a wall from which the solver alone doesn't bring a thing out again.</summary>
    private const float DeepestHold = 0.05f;

    private Vector3 velocityBefore;
    private Vector3 withheld;
    private bool isWoken;
    private bool isFast;
    private bool isRising;

    /// <summary>Before this step's forces: what a hit is judged by.</summary>
    internal Vector3 VelocityBefore => velocityBefore;

    /// <summary>How far the body can move in a step without passing through something.</summary>
    private float SafeWay => thickness * 0.45f;

    internal void BeforeStep(float delta, Vector3 gravity, long step)
    {
        RigidBody body = solid!.Body;
        if (IsKinematic != (body.MotionType == MotionType.Kinematic))
            SwitchMotion(body);

        if (!IsKinematic)
            moveTarget = null; // it was kinematic for a moment between two steps

        if (!body.IsActive && !isPushed && !isWoken && moveTarget is null)
            return;

        (previousPosition, previousRotation, previousStep) = (TruePosition, TrueRotation, step);
        if (IsKinematic)
            MoveAlong(body, delta);
        else
            PushAlong(body, delta, gravity);
    }

    /// <summary>
    /// The corner that hits first does not stop the rest of a fast body, and further corners are only found in the next
    /// step: too late. So after the first part of a step its centre does not go on into the surface.
    /// </summary>
    internal void AfterFirstPart()
    {
        ref RigidBodyData data = ref solid!.Body.Data;
        if (isFast)
            data.Velocity = LimitInward(data.Velocity, SafeWay * 0.25f / Clock.StepTime);

        isFast = false;
        if (IsPulled && !IsKinematic)
            LeaveWall(ref data);
    }

    /// <summary>
    /// A thing pulled against a wall turns about the corner that touches, and its middle could go on and through. So what
    /// has sunk deep is moved out as a whole.
    /// </summary>
    private void LeaveWall(ref RigidBodyData data)
    {
        (float deepest, Vector3 outward, ArbiterKey deepestKey) = (DeepestHold, default, default);
        foreach (Arbiter contact in solid!.Body.Contacts)
        {
            bool isFirst = contact.Body1 == solid.Body;
            if ((isFirst ? contact.Body2 : contact.Body1).MotionType != MotionType.Static)
                continue;

            ref ContactData touch = ref contact.Handle.Data;
            float depth = PhysicsWorld.DepthOf(touch);
            bool isTie = depth == deepest && outward != default;
            if (depth > deepest || isTie && ComesFirst(touch.Key, deepestKey))
                (deepest, outward, deepestKey) = (depth, PhysicsWorld.NormalOf(touch) * (isFirst ? -1f : 1f), touch.Key);
        }

        if (outward == default)
            return;

        data.Position += outward * (deepest - DeepestHold);
        data.Velocity += outward * MathF.Max(0f, -Vector3.Dot(data.Velocity, outward));
    }

    internal void AfterStep()
    {
        ForgetShot();
        RelieveSqueeze();
        // The solver ignores a wake-up of a body that it has already chosen to put to sleep in this step: repeat it.
        RigidBody body = solid!.Body;
        if (isWoken && !body.IsActive)
            body.SetActivationState(true);

        isWoken = false;
        if (!IsKinematic && body.IsActive)
            body.Data.AngularVelocity = Capped(body.Data.AngularVelocity, FastestSpin);
    }

    private void SwitchMotion(RigidBody body)
    {
        body.MotionType = IsKinematic ? MotionType.Kinematic : MotionType.Dynamic;
        if (IsKinematic)
        {
            body.Velocity = default;
            body.AngularVelocity = default;
        }

        WakeUp();
    }

    private void MoveAlong(RigidBody body, float delta)
    {
        (Vector3 velocity, Vector3 spin) = (default, default);
        if (moveTarget is var (position, rotation))
        {
            velocity = (position + Vector3.Transform(centerOfMass, rotation) - (Vector3)body.Position) / delta;
            spin = Turn(TrueRotation, rotation) / delta;
            moveTarget = null;
        }

        ForgetPushes();
        if (velocity != (Vector3)body.Velocity)
            body.Velocity = velocity;

        if (spin != (Vector3)body.AngularVelocity)
            body.AngularVelocity = spin;

        velocityBefore = velocity;
    }

    /// <summary>
    /// The solver lets things sink a centimetre into what they rest on. A plate would drown, so it is lifted out, slowly
    /// enough not to be seen. What still rocks is left alone: the lift would keep it rocking.
    /// </summary>
    private void RiseToSurface(ref RigidBodyData data)
    {
        isRising = false;
        if (data.Velocity.LengthSquared() > CalmSpeed * CalmSpeed || data.AngularVelocity.LengthSquared() > CalmSpin * CalmSpin)
            return;

        const float Unseen = 0.001f;
        const float PerStep = 0.0005f;
        float depth = 0f;
        foreach (Arbiter contact in solid!.Body.Contacts)
        {
            ref ContactData touch = ref contact.Handle.Data;
            bool isFirst = contact.Body1 == solid.Body;
            float up = PhysicsWorld.NormalOf(touch).Y * (isFirst ? -1f : 1f);
            bool isSupportRising = (isFirst ? contact.Body2 : contact.Body1).Tag is Solid { Carrier.isRising: true };
            if (up > 0.7f && !isSupportRising)
                depth = MathF.Max(depth, PhysicsWorld.DepthOf(touch));
        }

        isRising = depth > Unseen;
        if (isRising)
            data.Position.Y += MathF.Min(depth - Unseen, PerStep);
    }

    /// <summary>Impulses act at once; forces and gravity in equal parts over the step, which keeps stacks stable.</summary>
    private void PushAlong(RigidBody body, float delta, Vector3 gravity)
    {
        ref RigidBodyData data = ref body.Data;
        RiseToSurface(ref data);
        int parts = World.Physics.Solver.SubstepCount;
        bool isHitting = withheld != default;
        velocityBefore = data.Velocity + (JVector)withheld;
        withheld = default;

        Vector3 start = isHitting ? Capped(velocityBefore, SafeWay * parts / delta) : velocityBefore;
        Vector3 velocity = (start + push.Change + push.Impulse / Mass) * MathF.Max(0f, 1f - Drag * delta);
        velocity = Unfrozen(velocity, (int)Freeze);

        Vector3 spin = data.AngularVelocity + JVector.Transform(twist.Impulse, data.InverseInertiaWorld);
        float resistance = AngularDrag + (RollingResistance > 0f && body.Contacts.Count > 0 ? RollingResistance : 0f);
        spin = (spin + twist.Change) * MathF.Max(0f, 1f - resistance * delta);
        spin = Capped(Unfrozen(spin, (int)Freeze >> 3), FastestSpin);

        float part = delta / parts;
        Vector3 acceleration = push.Force / Mass + push.Acceleration + (UseGravity ? gravity : default);
        Vector3 pushPart = Unfrozen(acceleration * part, (int)Freeze);
        Vector3 twistPart = JVector.Transform(twist.Force * part, data.InverseInertiaWorld);

        if (isPushed)
            WakeUp();

        StopShort(ref velocity, ref pushPart, delta, parts, isHitting);
        if (isFast)
            velocity = LimitInward(velocity, SafeWay / part);

        data.Velocity = velocity; // not the property: it would keep the body awake for ever
        data.AngularVelocity = spin;
        data.DeltaVelocity = pushPart;
        data.DeltaAngularVelocity = twistPart + twist.Acceleration * part;
        (push, twist) = (default, default);
        isPushed = false;
    }

    /// <summary>
    /// Contacts are only found between overlapping shapes, so a fast body could pass a thin one between two steps. Such a
    /// body is stopped at the surface for this step and gets the speed back for the next, when the contact is known and
    /// the hit is resolved with its true speed.
    /// </summary>
    private void StopShort(ref Vector3 velocity, ref Vector3 pushPart, float delta, int parts, bool isHitting)
    {
        Vector3 full = velocity + pushPart * parts;
        float way = full.Length() * delta;
        isFast = way > SafeWay;
        if (!isFast)
            return;

        // A cast misses what it starts in, so look from 1 cm behind. But what the body was stopped at is now to be hit.
        PhysicsWorld physics = World.Physics;
        Vector3 direction = full * (delta / way);
        if (!physics.SweepForContact(this, direction, out RayHit hit, way, 0.01f, SafeWay))
            return;

        if (isHitting && hit.Distance < 0f && !physics.SweepForContact(this, direction, out hit, way, 0f, SafeWay))
            return;

        // Spin may lift the touching corner again, and what moves away must still be reached in this step.
        float turn = ((Vector3)solid!.Body.Data.AngularVelocity).Length() * radius * delta;
        float ahead = MathF.Max(0f, Vector3.Dot(hit.Collider.Carrier?.Velocity ?? default, direction)) * delta;
        velocity = direction * (MathF.Min(way, MathF.Max(0f, hit.Distance) + 0.005f + turn + ahead) / delta);
        pushPart = default;
        withheld = full - velocity;
    }

    /// <summary>
    /// Limits the speed towards unmovable surfaces that the body touches. The worst one first: the order in which the
    /// solver lists contacts must not matter.
    /// </summary>
    private Vector3 LimitInward(Vector3 velocity, float most)
    {
        for (int round = 0; round < 4; round++)
        {
            (float worst, Vector3 outward, ArbiterKey worstKey) = (most, default, default);
            foreach (Arbiter contact in solid!.Body.Contacts)
            {
                bool isFirst = contact.Body1 == solid.Body;
                if ((isFirst ? contact.Body2 : contact.Body1).MotionType == MotionType.Dynamic)
                    continue;

                ref ContactData data = ref contact.Handle.Data;
                Vector3 normal = PhysicsWorld.NormalOf(data) * (isFirst ? -1f : 1f);
                float inward = -Vector3.Dot(velocity, normal);
                bool isTie = inward == worst && outward != default;
                if (inward > worst || isTie && ComesFirst(data.Key, worstKey))
                    (worst, outward, worstKey) = (inward, normal, data.Key);
            }

            if (outward == default)
                break;

            velocity += outward * (worst - most);
        }

        return velocity;
    }

    private static bool ComesFirst(in ArbiterKey key, in ArbiterKey other) =>
        (key.Key1, key.Key2).CompareTo((other.Key1, other.Key2)) < 0;

    private static Vector3 Capped(Vector3 vector, float longest) =>
        vector.LengthSquared() > longest * longest ? vector * (longest / vector.Length()) : vector;

    private static Vector3 Unfrozen(Vector3 vector, int axes) => new(
        (axes & 1) != 0 ? 0f : vector.X,
        (axes & 2) != 0 ? 0f : vector.Y,
        (axes & 4) != 0 ? 0f : vector.Z);

    /// <summary>The turn between two rotations: its axis, as long as its angle in radians.</summary>
    private static Vector3 Turn(Quaternion from, Quaternion to)
    {
        Quaternion way = to * Quaternion.Conjugate(from);
        if (way.W < 0f)
            way = -way;

        var axis = new Vector3(way.X, way.Y, way.Z);
        float sine = axis.Length();
        return sine < 1e-7f ? axis * 2f : axis * (2f * MathF.Atan2(sine, way.W) / sine);
    }
}
