using Jitter2.Dynamics;

namespace Morvane.Engine;

/// <summary>What the solver moves as one piece: the colliders of a <see cref="Rigidbody"/>, or one fixed collider.</summary>
internal sealed class Solid
{
    private readonly PhysicsWorld physics;
    private readonly List<Collider> colliders = [];

    public Solid(PhysicsWorld physics, Rigidbody? carrier, Vector3 position, Quaternion rotation)
    {
        (this.physics, Carrier) = (physics, carrier);
        Body = physics.Solver.CreateRigidBody();
        Body.Tag = this;
        Body.Position = position;
        Body.Orientation = rotation;
        Body.Restitution = 0f; // friction and bounce belong to pairs of colliders
        if (carrier is null)
            Body.MotionType = MotionType.Static;
    }

    public RigidBody Body { get; }

    /// <summary>Null for a fixed collider.</summary>
    public Rigidbody? Carrier { get; }

    public List<Collider> Colliders => colliders;

    /// <summary>For fixed colliders; wakes what rests on them.</summary>
    public void SetPose(Vector3 position, Quaternion rotation)
    {
        if ((Vector3)Body.Position == position && (Quaternion)Body.Orientation == rotation)
            return;

        WakeNeighbours();
        Body.Position = position;
        Body.Orientation = rotation;
    }

    public void Take(Collider collider)
    {
        colliders.Add(collider);
        physics.Register(collider);
        Body.AddShapes(collider.Shapes, MassInertiaUpdateMode.Preserve);
        Carrier?.UpdateMass();
    }

    public void Drop(Collider collider)
    {
        WakeNeighbours();
        colliders.Remove(collider);
        Body.RemoveShapes(collider.Shapes, MassInertiaUpdateMode.Preserve);
        physics.Unregister(collider);
        Carrier?.UpdateMass();
    }

    /// <summary>Lets the next step find the contacts anew, after a change of what the collider touches.</summary>
    public void RenewContacts(Collider collider)
    {
        physics.ForgetContacts(this, collider);
        Carrier?.UpdateMass();
    }

    public void Remove()
    {
        WakeNeighbours();
        physics.Solver.Remove(Body);
    }

    private void WakeNeighbours()
    {
        foreach (Arbiter contact in Body.Contacts)
            ((contact.Body1 == Body ? contact.Body2 : contact.Body1).Tag as Solid)?.Carrier?.WakeUp();
    }
}
