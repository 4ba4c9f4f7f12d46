namespace Morvane;

/// <summary>Who stands in it, and how he gets out.</summary>
public sealed partial class PhysGrabCart
{
    private const float StruckTime = 3f;

    private string struck = "";
    private float struckTimer;

    /// <summary>Above it one gets out.</summary>
    internal float Rim => inCart.Position.Y + (inCart.WorldScale.Y / 2f);

    /// <summary>Somebody stands there in it: his feet touch its floor.</summary>
    public bool Carries(Vector3 feet) => IsInside(feet + (0.1f * Vector3.UnitY));

    /// <summary>Its driver looks at it, and not at whom it strikes.</summary>
    internal void TellOfStruck(string news) => (struck, struckTimer) = (news, StruckTime);

    /// <summary>Over the nearest side behind which a body has room; none where there is none.</summary>
    internal Vector3 FindWayOut(Vector3 feet)
    {
        const float Chest = 0.95f, Body = 0.27f, Outside = 0.4f;
        const int Solid = 1 << Layers.Default | 1 << Layers.PlayerOnlyCollision | Layers.Grabbable;
        Vector3 half = inCart.WorldScale / 2f, place = feet - inCart.Position, best = default;
        float nearest = float.MaxValue;
        ReadOnlySpan<(Vector3 Way, float Half)> sides =
            [(Transform.Right, half.X), (-Transform.Right, half.X), (Transform.Forward, half.Z), (-Transform.Forward, half.Z)];
        foreach ((Vector3 way, float width) in sides)
        {
            float distance = width + Outside - Vector3.Dot(place, way);
            if (distance < nearest && !World.Physics.SphereCast(feet + (Chest * Vector3.UnitY), Body, way, distance, out _, Solid))
                (best, nearest) = (way, distance);
        }

        return best;
    }
}
