namespace Morvane;

/// <summary>Looks for something to hook on to.</summary>
public static class NearestThing
{
    /// <summary>The nearest loose thing that may be caught and that no wall hides: the part of it that is in reach.</summary>
    public static PhysGrabObjectCollider? Find(Vector3 place, float reach, Predicate<PhysGrabObject> mayCatch)
    {
        World world = World.Current;
        (PhysGrabObjectCollider? nearest, float least) = (null, float.MaxValue);
        using Borrowed<Collider> found = world.Borrow<Collider>();
        world.Physics.OverlapSphere(place, reach, found.List, Layers.Grabbable);
        foreach (Collider collider in found.List)
        {
            if (collider.Object.Find<PhysGrabObjectCollider>() is not { } part
                || collider.Object.FindAbove<PhysGrabObject>() is not { } body
                || !mayCatch(body))
            {
                continue;
            }

            float distance = Vector3.Distance(place, body.centerPoint);
            if (distance < least && !world.Physics.Ray(place, body.centerPoint - place, distance, out _, 1 << Layers.Default))
                (nearest, least) = (part, distance);
        }

        return nearest;
    }
}
