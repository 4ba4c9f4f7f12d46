using System.Runtime.InteropServices;
using Jitter2;
using Jitter2.Dynamics;
using Jitter2.LinearMath;

namespace Morvane.Engine;

public sealed partial class PhysicsWorld
{
    /// <summary>Slower hits do not bounce: they would tremble for ever.</summary>
    private const float SlowestBounce = 1f;

    /// <summary>Metres between two surfaces whose contact is a leftover of the step before.</summary>
    private const float PartedGap = 0.002f;

    private static readonly PhysicsMaterial ordinary = new("Ordinary");

    private Vector3[] impulses = new Vector3[1024];
    private UInt128[] keys = new UInt128[256];
    private int[] order = new int[256];
    private int part;

    /// <summary>
    /// The solver has one friction and bounce for each body and fixes them when a contact begins. Here every contact gets
    /// those of its two colliders before it is solved: friction always, since materials are swapped while things touch,
    /// bounce only when the contact is new.
    /// </summary>
    private void ApplyMaterials(TimeStep step)
    {
        foreach (Rigidbody body in bodies)
            body.BeforePart();

        if (part > 0)
            return;

        foreach (ref ContactData contact in Solver.RawData.ActiveContacts)
        {
            PhysicsMaterial a = byShape[contact.Key.Key1].Material ?? ordinary;
            PhysicsMaterial b = byShape[contact.Key.Key2].Material ?? ordinary;
            contact.Friction = Combine(a.Friction, b.Friction, a.FrictionRule, b.FrictionRule);
            bool isSolvedBefore = (contact.UsageMask & 0xF0) != 0;
            if (isSolvedBefore)
                continue;

            contact.Restitution = Math.Clamp((a.Bounce + b.Bounce) / 2f, 0f, 1f);
            if (contact.Restitution == 0f)
                continue;

            SetBounce(ref contact, ref contact.Contact0, 1);
            SetBounce(ref contact, ref contact.Contact1, 2);
            SetBounce(ref contact, ref contact.Contact2, 4);
            SetBounce(ref contact, ref contact.Contact3, 8);
        }
    }

    private static void SetBounce(ref ContactData contact, ref ContactData.Contact point, uint place)
    {
        if ((contact.UsageMask & place) == 0)
            return;

        ref RigidBodyData a = ref contact.Body1.Data;
        ref RigidBodyData b = ref contact.Body2.Data;
        JVector relative = b.Velocity + b.AngularVelocity % point.RelativePosition2
            - a.Velocity - a.AngularVelocity % point.RelativePosition1;
        float approach = -JVector.Dot(relative, point.Normal);
        point.Bias = approach > SlowestBounce ? contact.Restitution * approach : 0f;
    }

    private static float Combine(float a, float b, CombineRule ruleA, CombineRule ruleB) =>
        (CombineRule)Math.Max((int)ruleA, (int)ruleB) switch
        {
            CombineRule.Minimum => MathF.Min(a, b),
            CombineRule.Multiply => a * b,
            CombineRule.Maximum => MathF.Max(a, b),
            _ => (a + b) * 0.5f,
        };

    /// <summary>
    /// Runs after each part of a step. The solver keeps the impulse of the latest part only, so they are summed; after the
    /// last one the contacts become pairs of colliders (a mesh has one contact for each triangle).
    /// </summary>
    private void GatherContacts(TimeStep step)
    {
        foreach (Rigidbody body in bodies)
            body.AfterPart();

        Span<ContactData> contacts = Solver.RawData.ActiveContacts;
        if (part == 0)
        {
            Array.Clear(impulses);
            foreach (Rigidbody body in bodies)
                body.AfterFirstPart();
        }

        if (impulses.Length < contacts.Length * 4)
            Array.Resize(ref impulses, contacts.Length * 8);

        bool isLast = ++part == step.SubstepCount;
        if (isLast)
            SortContacts(contacts);

        for (int next = 0; next < contacts.Length; next++)
        {
            int i = isLast ? order[next] : next;
            ref ContactData contact = ref contacts[i];
            TouchPair? pair = null;
            Gather(contact, contact.Contact0, 1, ref impulses[i * 4], isLast, ref pair);
            Gather(contact, contact.Contact1, 2, ref impulses[i * 4 + 1], isLast, ref pair);
            Gather(contact, contact.Contact2, 4, ref impulses[i * 4 + 2], isLast, ref pair);
            Gather(contact, contact.Contact3, 8, ref impulses[i * 4 + 3], isLast, ref pair);
        }

        foreach (HingeJoint joint in joints)
            joint.Measure();

        if (isLast)
            part = 0;
    }

    /// <summary>The solver's own order differs from run to run; game code must be told in the same one every time.</summary>
    private void SortContacts(ReadOnlySpan<ContactData> contacts)
    {
        if (order.Length < contacts.Length)
            (keys, order) = (new UInt128[contacts.Length * 2], new int[contacts.Length * 2]);

        for (int i = 0; i < contacts.Length; i++)
            (keys[i], order[i]) = (new UInt128(contacts[i].Key.Key1, contacts[i].Key.Key2), i);

        Array.Sort(keys, order, 0, contacts.Length);
    }

    private void Gather(
        in ContactData contact, in ContactData.Contact point, uint place, ref Vector3 sum, bool isLast, ref TouchPair? pair)
    {
        if ((contact.UsageMask & place) == 0)
            return;

        // In the contact's own frame: its normal, then the two directions of friction.
        sum += new Vector3(point.Impulse, point.TangentImpulse1, point.TangentImpulse2);
        if (!isLast)
            return;

        JVector onFirst = contact.Body1.Data.Position + point.RelativePosition1;
        JVector onSecond = contact.Body2.Data.Position + point.RelativePosition2;
        if (sum.X <= 0f && JVector.Dot(onSecond - onFirst, point.Normal) > PartedGap)
            return;

        Collider first = byShape[contact.Key.Key1];
        Collider second = byShape[contact.Key.Key2];
        pair ??= Touch(first, second, isTrigger: false);
        float side = pair.A == first ? 1f : -1f;
        Vector3 impulse = point.Normal * sum.X + point.Tangent1 * sum.Y + point.Tangent2 * sum.Z;
        pair.AddPoint((onFirst + onSecond) * 0.5f, (Vector3)point.Normal * side, impulse * side);
    }

    /// <summary>Unused points hold old data.</summary>
    internal static Vector3 NormalOf(in ContactData contact) => contact.UsageMask switch
    {
        var used when (used & 1) != 0 => contact.Contact0.Normal,
        var used when (used & 2) != 0 => contact.Contact1.Normal,
        var used when (used & 4) != 0 => contact.Contact2.Normal,
        var used when (used & 8) != 0 => contact.Contact3.Normal,
        _ => default(JVector),
    };

    /// <summary>With which two bodies were pressed apart in the latest part of a step.</summary>
    internal static float ImpulseOf(in ContactData contact) =>
        ((contact.UsageMask & 1) != 0 ? contact.Contact0.Impulse : 0f)
        + ((contact.UsageMask & 2) != 0 ? contact.Contact1.Impulse : 0f)
        + ((contact.UsageMask & 4) != 0 ? contact.Contact2.Impulse : 0f)
        + ((contact.UsageMask & 8) != 0 ? contact.Contact3.Impulse : 0f);

    /// <summary>How deep one body has sunk into the other, at the deepest point.</summary>
    internal static float DepthOf(in ContactData contact) => MathF.Max(
        MathF.Max(DepthAt(contact, contact.Contact0, 1), DepthAt(contact, contact.Contact1, 2)),
        MathF.Max(DepthAt(contact, contact.Contact2, 4), DepthAt(contact, contact.Contact3, 8)));

    private static float DepthAt(in ContactData contact, in ContactData.Contact point, uint place)
    {
        if ((contact.UsageMask & place) == 0)
            return 0f;

        JVector onFirst = contact.Body1.Data.Position + point.RelativePosition1;
        JVector onSecond = contact.Body2.Data.Position + point.RelativePosition2;
        return JVector.Dot(onFirst - onSecond, point.Normal);
    }

    private bool IsTouching(Rigidbody body, Collider collider)
    {
        foreach (Arbiter contact in body.Solid!.Body.Contacts)
        {
            ref ContactData data = ref contact.Handle.Data;
            bool hasPoints = (data.UsageMask & 15) != 0; // a contact outlives its last point by a step
            if (hasPoints && (byShape[data.Key.Key1] == collider || byShape[data.Key.Key2] == collider))
                return true;
        }

        return false;
    }

    private TouchPair Touch(Collider a, Collider b, bool isTrigger)
    {
        if (a.Serial > b.Serial)
            (a, b) = (b, a);

        ref TouchPair? pair = ref CollectionsMarshal.GetValueRefOrAddDefault(pairs, (a.Serial, b.Serial), out _);
        if (pair is null)
        {
            pair = freePairs.TryPop(out TouchPair? free) ? free : new TouchPair();
            pair.Begin(a, b);
            livePairs.Add(pair);
        }

        if (pair.LastStep == StepCount)
            return pair;

        touches.Add((pair, pair.LastStep < 0 ? TouchPhase.Begin : TouchPhase.Stay));
        pair.Renew(StepCount, isTrigger);
        return pair;
    }
}
