namespace Morvane.Engine;

/// <summary>
/// A solid or, as a trigger, a felt part of an object. It has the layer, tag and scale of its own object and belongs to
/// the nearest <see cref="Rigidbody"/> above; without one it is fixed.
/// </summary>
public abstract partial class Collider : Component
{
    /// <summary>Null for the ordinary one.</summary>
    public PhysicsMaterial? Material { get; set; }

    /// <summary>Only felt: nothing bounces off it.</summary>
    public bool IsTrigger
    {
        get;
        set
        {
            if (field == value)
                return;

            field = value;
            solid?.RenewContacts(this);
        }
    }

    /// <summary>Solid, but its body turns and swings as if it weren't there. To be set before its size.</summary>
    public bool IsWeightless { get; set; }

    /// <summary>The body that carries this collider.</summary>
    public Rigidbody? Body
    {
        get
        {
            World.Physics.Follow();
            return solid is null ? Object.FindAbove<Rigidbody>() : solid.Carrier;
        }
    }

    /// <summary>The box around it in the world.</summary>
    public Bounds Bounds
    {
        get
        {
            World.Physics.Follow();
            return Measure();
        }
    }

    /// <summary>The box around it in its object's frame, without the scale.</summary>
    public abstract Bounds OwnBounds { get; }

    /// <summary>The nearest point of its surface; the point itself when it is inside.</summary>
    public Vector3 ClosestPoint(Vector3 point)
    {
        World.Physics.Follow();
        return solid is null ? Vector3.Clamp(point, Measure().Min, Measure().Max) : ClosestPointOfShapes(point);
    }

    /// <summary>These two pass through each other from now on.</summary>
    public void Ignore(Collider other, bool ignore = true) => World.Physics.Ignore(this, other, ignore);
}
