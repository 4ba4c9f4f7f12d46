using Jitter2.Collision;
using Jitter2.Collision.Shapes;
using Jitter2.LinearMath;

namespace Morvane.Engine;

public abstract partial class Collider
{
    /// <summary>The solver cannot work with anything flatter.</summary>
    private protected const float Thinnest = 1e-3f;

    private Solid? solid;
    private RigidBodyShape[] shapes = [];
    private bool isReshaped = true;
    private Vector3 scale;

    /// <summary>Where the shape's origin lies in the solid that carries it.</summary>
    internal Vector3 Place { get; private set; }

    internal Quaternion Turn { get; private set; }

    /// <summary>The object's layer as the solver knows it.</summary>
    internal int Layer { get; private set; }

    internal Solid? Solid => solid;

    internal RigidBodyShape[] Shapes => shapes;

    internal Rigidbody? Carrier => solid?.Carrier;

    private protected virtual Vector3 Middle => Vector3.Zero;

    private protected virtual RigidBodyShape[] CreateShapes(Vector3 place, Quaternion turn, Vector3 scale) =>
        [new ConvexPart(this, CreateConvex(Vector3.Abs(scale)), place, turn)];

    private protected virtual RigidBodyShape CreateConvex(Vector3 scale) => throw new NotSupportedException();

    /// <summary>Sets a measure of the shape. The solver learns of it before it is asked the next time.</summary>
    private protected void Change<T>(ref T measure, T value)
    {
        if (EqualityComparer<T>.Default.Equals(measure, value))
            return;

        measure = value;
        isReshaped = true;
        if (IsRunning)
            World.Physics.Note(Object);
    }

    protected internal override void Enabled() => World.Physics.Watch(Object);

    protected internal override void Disabled() => LeaveSolver();

    protected internal override void Destroyed() => World.Physics.ForgetIgnored(this);

    /// <summary>Brings the solver's copy in line with the object: its carrier, place, size and layer.</summary>
    internal void Fit()
    {
        if (!IsRunning || !Object.IsActiveInTree)
            return;

        Rigidbody? carrier = Object.FindAbove<Rigidbody>();
        Solid? home = carrier?.Solid;
        if (solid is not null && solid.Carrier != home?.Carrier)
            LeaveSolver();

        (Vector3 place, Quaternion turn) = home is null ? (Vector3.Zero, Quaternion.Identity) : PlaceBelow(carrier!);
        Vector3 newScale = Transform.WorldScale;
        place += Vector3.Transform(Middle * newScale, turn);

        bool isMoved = place != Place || turn != Turn || newScale != scale;
        if (solid is null || isReshaped || isMoved)
        {
            (Place, Turn, scale, isReshaped) = (place, turn, newScale, false);
            solid?.Drop(this);
            shapes = CreateShapes(place, turn, newScale);
            Layer = Object.Layer;
            solid ??= home ?? new Solid(World.Physics, null, Transform.Position, Transform.Rotation);
            solid.Take(this);
        }
        else if (Layer != Object.Layer)
        {
            Layer = Object.Layer;
            solid.RenewContacts(this);
        }

        if (home is null)
            solid.SetPose(Transform.Position, Transform.Rotation);
    }

    /// <summary>Takes the collider out of the solver.</summary>
    internal void LeaveSolver()
    {
        if (solid is not { } left)
            return;

        solid = null;
        World.Physics.DropPairs(this);
        left.Drop(this);
        if (left.Carrier is null)
            left.Remove();
    }

    /// <summary>Worked out from local places alone, so that a moving body never seems to shift its colliders.</summary>
    private (Vector3 Place, Quaternion Turn) PlaceBelow(Rigidbody carrier)
    {
        (Vector3 place, Quaternion turn) = (Vector3.Zero, Quaternion.Identity);
        for (Transform step = Transform; step != carrier.Transform; step = step.Parent!)
        {
            place = step.LocalPosition + Vector3.Transform(place * step.LocalScale, step.LocalRotation);
            turn = step.LocalRotation * turn;
        }

        return (place * carrier.Transform.WorldScale, turn);
    }

    private Bounds Measure()
    {
        RigidBodyShape[] measured = shapes;
        (JVector place, JQuaternion turn) = (Transform.Position, Transform.Rotation);
        if (solid is not null)
            (place, turn) = (solid.Body.Position, solid.Body.Orientation);
        else
            measured = CreateShapes(Middle * Transform.WorldScale, Quaternion.Identity, Transform.WorldScale);

        (Vector3 min, Vector3 max) = (new(float.MaxValue), new(float.MinValue));
        foreach (RigidBodyShape shape in measured)
        {
            shape.CalculateBoundingBox(turn, place, out JBoundingBox box);
            (min, max) = (Vector3.Min(min, box.Min), Vector3.Max(max, box.Max));
        }

        return measured.Length == 0 ? new Bounds(place, place) : new Bounds(min, max);
    }

    private Vector3 ClosestPointOfShapes(Vector3 point)
    {
        float nearest = float.MaxValue;
        Vector3 closest = point;
        foreach (RigidBodyShape shape in shapes)
        {
            bool isOutside = shape.Distance(
                default(SupportPrimitives.Point), JQuaternion.Identity, point, out _, out JVector onShape, out _, out float distance);
            if (!isOutside)
                return point;

            if (distance < nearest)
                (nearest, closest) = (distance, onShape);
        }

        return closest;
    }
}

/// <summary>A shape that knows its collider.</summary>
internal interface IColliderShape
{
    Collider Collider { get; }
}

/// <summary>A convex shape, placed relative to its body's centre of mass.</summary>
internal sealed class ConvexPart(Collider collider, RigidBodyShape original, Vector3 place, Quaternion turn)
    : TransformedShape(original, place, JMatrix.CreateFromQuaternion(turn)), IColliderShape
{
    public Collider Collider => collider;

    /// <summary>Asks the shape itself: boxes and balls have exact answers, the base class would search for one.</summary>
    public override bool LocalRayCast(in JVector origin, in JVector direction, out JVector normal, out float lambda)
    {
        JVector start = JVector.TransposedTransform(origin - Translation, Transformation);
        JVector way = JVector.TransposedTransform(direction, Transformation);
        bool hit = OriginalShape.LocalRayCast(start, way, out normal, out lambda);
        normal = JVector.Transform(normal, Transformation);
        return hit;
    }
}

/// <summary>One triangle of a fixed mesh.</summary>
internal sealed class MeshTriangle(Collider collider, TriangleMesh mesh, int index)
    : TriangleShape(mesh, index), IColliderShape
{
    public Collider Collider => collider;
}
