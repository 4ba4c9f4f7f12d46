namespace Morvane.Engine;

/// <summary>What a query met.</summary>
public readonly record struct RayHit(Collider Collider, Vector3 Point, Vector3 Normal, float Distance)
{
    public Rigidbody? Body => Collider.Body;

    /// <summary>The object of the body, or the collider's own.</summary>
    public SceneObject Object => Collider.Body?.Object ?? Collider.Object;
}

/// <summary>
/// The bodies and colliders of a world. Queries take a mask of layers, ignore triggers unless asked, see pose changes of
/// this frame, and sort hits by distance, then by the colliders' numbers. Lists are the caller's; they are cleared first.
/// </summary>
[Pending]
public sealed class PhysicsWorld
{
    public Vector3 Gravity { get; set; } = new(0f, -9.81f, 0f);

    /// <summary>Solves one step of 0.02 s, then raises its trigger, joint and contact events.</summary>
    internal void Step() { }

    /// <summary>Puts every body where it truly is, for the physics callbacks.</summary>
    internal void RestorePoses() { }

    /// <summary>Puts every body where it is drawn: between its last two steps.</summary>
    internal void BlendPoses() { }

    /// <summary>Lets the things on two layers touch, or not. At first all do.</summary>
    public void SetLayersTouch(int a, int b, bool touch) { }

    public bool LayersTouch(int a, int b) => true;

    /// <summary>The nearest thing on a ray. Colliders around the origin are ignored.</summary>
    public bool Ray(
        Vector3 origin, Vector3 direction, float distance, out RayHit hit, int mask = ~0, bool triggers = false)
    {
        hit = default;
        return false;
    }

    /// <summary>All things on a ray. Colliders around the origin are ignored.</summary>
    public void RayAll(
        Vector3 origin, Vector3 direction, float distance, List<RayHit> hits, int mask = ~0, bool triggers = false) =>
        hits.Clear();

    /// <summary>The first thing that a moving ball meets. What it overlaps at the start is ignored.</summary>
    public bool SphereCast(
        Vector3 origin, float radius, Vector3 direction, float distance, out RayHit hit, int mask = ~0, bool triggers = false)
    {
        hit = default;
        return false;
    }

    /// <summary>All that a moving ball meets. What it overlaps at the start has distance 0 and point 0.</summary>
    public void SphereCastAll(
        Vector3 origin, float radius, Vector3 direction, float distance, List<RayHit> hits, int mask = ~0, bool triggers = false) =>
        hits.Clear();

    /// <summary>All that a moving box meets. What it overlaps at the start has distance 0 and point 0.</summary>
    public void BoxCastAll(
        Vector3 center, Vector3 halfSize, Quaternion rotation, Vector3 direction, float distance, List<RayHit> hits, int mask = ~0, bool triggers = false) =>
        hits.Clear();

    public void OverlapSphere(Vector3 center, float radius, List<Collider> found, int mask = ~0, bool triggers = false) =>
        found.Clear();

    public void OverlapBox(
        Vector3 center, Vector3 halfSize, Quaternion rotation, List<Collider> found, int mask = ~0, bool triggers = false) =>
        found.Clear();

    /// <summary>The two points are the middles of the round ends.</summary>
    public void OverlapCapsule(
        Vector3 from, Vector3 to, float radius, List<Collider> found, int mask = ~0, bool triggers = false) =>
        found.Clear();
}
