using Jitter2.LinearMath;

namespace Morvane.Engine;

public sealed partial class Rigidbody
{
    private Vector3 centerOfMass;
    private float thickness;
    private float radius;

    /// <summary>In the object's own space; null derives it from the colliders.</summary>
    public Vector3? CenterOfMass
    {
        get;
        set
        {
            field = value;
            UpdateMass();
        }
    }

    public Vector3 WorldCenterOfMass
    {
        get
        {
            World.Physics.Follow();
            return solid is null ? Transform.PointToWorld(CenterOfMass ?? Vector3.Zero) : solid.Body.Position;
        }
    }

    /// <summary>
    /// The body turns at least as heavily as a cube of its mass with this edge. Game torques that ignore the size of a
    /// thing would shake small and thin ones.
    /// </summary>
    public float InertiaFloor
    {
        get;
        set
        {
            field = value;
            UpdateMass();
        }
    }

    /// <summary>
    /// Spreads the mass over the solid colliders by volume, finds the centre of mass and the inertia about it, and moves
    /// the shapes so that the solver's origin is that centre.
    /// </summary>
    internal void UpdateMass()
    {
        if (solid is null)
            return;

        JSymmetricMatrix inertia = JSymmetricMatrix.Zero;
        JVector center = default;
        float volume = 0f;
        bool hasMesh = false;
        (thickness, radius) = (float.MaxValue, 0f);
        foreach (Collider collider in solid.Colliders)
        {
            hasMesh |= collider is MeshCollider;
            if (collider.IsTrigger || collider.IsWeightless || collider.Shapes[0] is not ConvexPart shape)
                continue;

            MeasureReach(collider, shape);
            JVector saved = shape.Translation;
            shape.Translation = collider.Place;
            shape.CalculateMassInertia(out JSymmetricMatrix part, out JVector partCenter, out float partVolume);
            shape.Translation = saved;
            inertia += part;
            center += partCenter * partVolume;
            volume += partVolume;
        }

        if (volume > 0f)
        {
            center *= 1f / volume;
            JSymmetricMatrix offset = JSymmetricMatrix.Identity * center.LengthSquared() - JSymmetricMatrix.Outer(center);
            inertia = (inertia - volume * offset) * (Mass / volume);
        }
        else
        {
            inertia = JSymmetricMatrix.Identity * (Mass * 0.1f);
        }

        float least = Mass * InertiaFloor * InertiaFloor / 6f;
        inertia.M11 = MathF.Max(inertia.M11, least);
        inertia.M22 = MathF.Max(inertia.M22, least);
        inertia.M33 = MathF.Max(inertia.M33, least);
        solid.Body.SetMassInertia(inertia, Mass);
        MoveCenter(hasMesh ? default : CenterOfMass * Transform.WorldScale ?? center);
    }

    /// <summary>Learns how thin and how wide the body is, which decides how far it may safely move in a step.</summary>
    private void MeasureReach(Collider collider, ConvexPart shape)
    {
        shape.OriginalShape.CalculateBoundingBox(JQuaternion.Identity, default, out JBoundingBox box);
        JVector size = box.Max - box.Min;
        thickness = MathF.Min(thickness, MathF.Min(size.X, MathF.Min(size.Y, size.Z)));
        radius = MathF.Max(radius, size.Length() / 2f + collider.Place.Length());
    }

    private void MoveCenter(Vector3 center)
    {
        Vector3 shift = center - centerOfMass;
        if (shift != default)
        {
            Vector3 root = TruePosition;
            Vector3 newCenter = root + Vector3.Transform(center, TrueRotation);
            Vector3 velocity = Velocity + Vector3.Cross(AngularVelocity, newCenter - solid!.Body.Position);
            centerOfMass = center;
            World.Physics.CenterMoved(this, shift);
            solid.Body.Position = newCenter;
            if (!IsKinematic)
                solid.Body.Data.Velocity = velocity;
        }

        foreach (Collider collider in solid!.Colliders)
        {
            if (collider.Shapes[0] is not ConvexPart shape || shape.Translation == (JVector)(collider.Place - center))
                continue;

            shape.Translation = collider.Place - center;
            if (shape.RigidBody is not null)
                World.Physics.Solver.DynamicTree.Update(shape);
        }
    }
}
