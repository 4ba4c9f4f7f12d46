using Jitter2.Collision;
using Jitter2.Collision.Shapes;
using Jitter2.DataStructures;
using Jitter2.Dynamics;

namespace Morvane.Engine;

public sealed partial class PhysicsWorld
{
    private static readonly Comparison<IDynamicTreeProxy> byAge = static (a, b) =>
        ((RigidBodyShape)a).ShapeId.CompareTo(((RigidBodyShape)b).ShapeId);

    private readonly Dictionary<(long, long), TouchPair> pairs = [];
    private readonly List<TouchPair> livePairs = [];
    private readonly Stack<TouchPair> freePairs = [];
    private readonly List<(TouchPair Pair, TouchPhase Phase)> touches = [];
    private readonly List<Collider> triggers = [];
    private readonly ProxyList nearTrigger = new();

    /// <summary>Ends all touches of a collider that leaves. They are told after the next solve, or by the present round.</summary>
    internal void DropPairs(Collider collider)
    {
        for (int i = livePairs.Count - 1; i >= 0; i--)
        {
            TouchPair pair = livePairs[i];
            if (pair.A != collider && pair.B != collider)
                continue;

            touches.Add((pair, TouchPhase.End));
            pairs.Remove((pair.A.Serial, pair.B.Serial));
            livePairs.RemoveAt(i);
        }
    }

    /// <summary>The solver knows no triggers: each asks the tree what overlaps it.</summary>
    private void CollectTriggers()
    {
        foreach (Collider trigger in triggers)
        {
            if (touching[trigger.Layer] == 0)
                continue;

            foreach (RigidBodyShape shape in trigger.Shapes)
            {
                ProxyList sink = nearTrigger;
                Solver.DynamicTree.Query(ref sink, shape.WorldBoundingBox);
                nearTrigger.Proxies.Sort(byAge);
                foreach (IDynamicTreeProxy proxy in nearTrigger.Proxies)
                {
                    Collider other = ((IColliderShape)proxy).Collider;
                    if (MayTrigger(trigger, other) && Overlap(shape, (RigidBodyShape)proxy))
                        Touch(trigger, other, isTrigger: true);
                }

                nearTrigger.Proxies.Clear(); // at once, or it would keep a level that is left
            }
        }
    }

    private bool MayTrigger(Collider trigger, Collider other)
    {
        bool isSeenFromOther = other.IsTrigger && other.Serial < trigger.Serial;
        bool areFixed = trigger.Carrier is null && other.Carrier is null;
        return other.Solid != trigger.Solid && !isSeenFromOther && !areFixed && MayTouch(trigger, other);
    }

    private static bool Overlap(RigidBodyShape a, RigidBodyShape b)
    {
        ref RigidBodyData bodyA = ref a.RigidBody.Data;
        ref RigidBodyData bodyB = ref b.RigidBody.Data;
        return NarrowPhase.Overlap(a, b, bodyA.Orientation, bodyB.Orientation, bodyA.Position, bodyB.Position);
    }

    /// <summary>Triggers first, so that a hit knows where it happens. Gives the number of touches looked at.</summary>
    private int TellTriggers()
    {
        for (int i = 0; i < touches.Count; i++)
        {
            if (touches[i].Pair.IsTrigger)
                Tell(touches[i]);
        }

        return touches.Count;
    }

    /// <summary>Also triggers that handlers have ended since.</summary>
    private void TellContacts(int told)
    {
        for (int i = 0; i < touches.Count; i++)
        {
            if (i >= told || !touches[i].Pair.IsTrigger)
                Tell(touches[i]);
        }

        foreach ((TouchPair pair, TouchPhase phase) in touches)
        {
            if (phase != TouchPhase.End)
                continue;

            pair.Forget();
            freePairs.Push(pair);
        }

        touches.Clear();
    }

    /// <summary>Tells both sides. Handlers may change anything.</summary>
    private static void Tell((TouchPair Pair, TouchPhase Phase) touch)
    {
        (TouchPair pair, TouchPhase phase) = touch;
        if (phase == TouchPhase.End || pair.A.Solid is not null && pair.B.Solid is not null)
            pair.Tell(phase);
    }

    /// <summary>
    /// A contact that parts is told for one more step, without impulse, because game code sees a hit as a change of
    /// velocity one step after it.
    /// </summary>
    private void FindEnds()
    {
        for (int i = livePairs.Count - 1; i >= 0; i--)
        {
            TouchPair pair = livePairs[i];
            bool isAsleep = !pair.IsTrigger && pair.A.Carrier is not { IsSleeping: false } && pair.B.Carrier is not { IsSleeping: false };
            if (pair.LastStep == StepCount || isAsleep)
                continue;

            if (pair.LastStep == StepCount - 1 && !pair.IsTrigger)
            {
                pair.ForgetImpulse();
                touches.Add((pair, TouchPhase.Stay));
                continue;
            }

            touches.Add((pair, TouchPhase.End));
            pairs.Remove((pair.A.Serial, pair.B.Serial));
            livePairs.RemoveAt(i);
        }
    }

    private void BreakJoints()
    {
        for (int i = joints.Count - 1; i >= 0; i--)
        {
            if (i < joints.Count) // a handler may have removed some
                joints[i].BreakUnderLoad();
        }
    }

    /// <summary>What the solver's tree found.</summary>
    private sealed class ProxyList : ISink<IDynamicTreeProxy>
    {
        public readonly List<IDynamicTreeProxy> Proxies = [];

        public void Add(in IDynamicTreeProxy item) => Proxies.Add(item);
    }
}
