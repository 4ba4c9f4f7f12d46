using Jitter2;
using Jitter2.Collision;
using Jitter2.Collision.Shapes;

namespace Morvane.Engine;

/// <summary>
/// The bodies and colliders of a world. Queries take a mask of layers, ignore triggers unless asked, see pose changes of
/// this frame, and sort hits by distance, then by the colliders' numbers. Lists are the caller's; they are cleared first.
/// </summary>
public sealed partial class PhysicsWorld : IBroadPhaseFilter
{
    private const int LayerCount = 32;

    private readonly List<Rigidbody> bodies = [];
    private readonly List<HingeJoint> joints = [];
    private readonly List<SceneObject> noted = [];
    private readonly Dictionary<ulong, Collider> byShape = [];
    private readonly HashSet<(long, long)> ignored = [];
    private readonly uint[] touching = new uint[LayerCount];

    public PhysicsWorld()
    {
        Array.Fill(touching, ~0u);
        Solver.Gravity = default; // applied by each body
        Solver.BroadPhaseFilter = this;
        Solver.NarrowPhaseFilter = new SideBySide();
        Solver.SolveMode = SolveMode.Deterministic;
        Solver.SubstepCount = 6; // many short passes hold uneven stacks better than few long ones
        Solver.SolverIterations = (4, 2);
        Solver.PreSubStep += ApplyMaterials;
        Solver.PostSubStep += GatherContacts;
        query = new Query(this);
    }

    public Vector3 Gravity { get; set; } = new(0f, -9.81f, 0f);

    internal Jitter2.World Solver { get; } = new();

    /// <summary>Steps done so far.</summary>
    internal long StepCount { get; private set; }

    /// <summary>The body's object whose pose is being written into the transforms now.</summary>
    internal SceneObject? Shown { get; set; }

    /// <summary>Lets the things on two layers touch, or not. At first all do.</summary>
    public void SetLayersTouch(int a, int b, bool touch)
    {
        touching[a] = touch ? touching[a] | 1u << b : touching[a] & ~(1u << b);
        touching[b] = touch ? touching[b] | 1u << a : touching[b] & ~(1u << a);
        foreach (Rigidbody body in bodies)
            ForgetContacts(body.Solid!, null);
    }

    public bool LayersTouch(int a, int b) => (touching[a] >> b & 1) != 0;

    /// <summary>One step of the solver, then what came of it: triggers, broken joints, contacts.</summary>
    internal void Step()
    {
        Follow();
        StepCount++;
        for (int i = 0; i < joints.Count; i++)
            joints[i].Connect();

        foreach (Rigidbody body in bodies)
            body.BeforeStep(Clock.StepTime, Gravity, StepCount);

        part = 0; // the last step may have failed between two parts
        Solver.Step(Clock.StepTime, multiThread: false);
        foreach (Rigidbody body in bodies)
        {
            body.AfterStep();
            body.ShowTruth();
        }

        CollectTriggers();
        FindEnds();
        int told = TellTriggers();
        BreakJoints();
        TellContacts(told);
    }

    /// <summary>Puts every body where it truly is, for the physics callbacks.</summary>
    internal void RestorePoses()
    {
        Follow();
        foreach (Rigidbody body in bodies)
            body.ShowTruth();
    }

    /// <summary>Puts every body where it is drawn: between its last two steps.</summary>
    /// <param name="share">How much of the next step has already gone by.</param>
    internal void BlendPoses(float share)
    {
        Follow();
        foreach (Rigidbody body in bodies)
            body.ShowBetween(share);
    }

    internal void Add(Rigidbody body)
    {
        bodies.Add(body);
        Watch(body.Object);
        NoteBelow(body.Object);
    }

    internal void Remove(Rigidbody body)
    {
        foreach (HingeJoint joint in joints)
            joint.Release(body);

        bodies.Remove(body);
        NoteBelow(body.Object);
    }

    internal void Add(HingeJoint joint) => joints.Add(joint);

    internal void Remove(HingeJoint joint) => joints.Remove(joint);

    internal void CenterMoved(Rigidbody body, Vector3 shift)
    {
        foreach (HingeJoint joint in joints)
            joint.CenterMoved(body, shift);
    }

    /// <summary>From now on the object's transform tells of its moves.</summary>
    internal void Watch(SceneObject item)
    {
        item.Transform.IsWatched = true;
        Note(item);
    }

    /// <summary>The object moved, or its colliders changed: the solver learns of it before it is asked the next time.</summary>
    internal void Note(SceneObject item)
    {
        // While a body's pose is written, its colliders go along anyway. Only a body below it has to follow.
        if (Shown is null || item != Shown && item.Find<Rigidbody>() is not null)
            noted.Add(item);
    }

    /// <summary>Brings the solver in line with all that the game has changed.</summary>
    internal void Follow()
    {
        for (int i = 0; i < noted.Count; i++)
        {
            SceneObject item = noted[i];
            item.Transform.Refresh();
            for (int j = 0; j < item.Components.Count; j++)
            {
                if (item.Components[j] is Rigidbody body)
                    body.FollowTransform();
                else if (item.Components[j] is Collider collider)
                    collider.Fit();
            }
        }

        noted.Clear();
    }

    internal void Register(Collider collider)
    {
        foreach (RigidBodyShape shape in collider.Shapes)
            byShape.Add(shape.ShapeId, collider);

        if (collider.IsTrigger)
            triggers.Add(collider);
    }

    internal void Unregister(Collider collider)
    {
        foreach (RigidBodyShape shape in collider.Shapes)
            byShape.Remove(shape.ShapeId);

        triggers.Remove(collider);
    }

    private void NoteBelow(SceneObject item)
    {
        if (item.Transform.IsWatched)
            Note(item);

        foreach (SceneObject child in item.Children)
            NoteBelow(child);
    }
}
