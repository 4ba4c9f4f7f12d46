namespace Morvane;

/// <summary>Finds whoever breaks the beam of an armed mine. Only on the master.</summary>
public sealed class ItemMineTrigger : Component
{
    /// <summary>Half of the beam's width.</summary>
    public float reach = 0.22f;

    private const float CheckTime = 0.06f;
    private const int Watched = Layers.Grabbable | 1 << Layers.Player | 1 << Layers.Enemy;
    private const float RestingSpeed = 0.1f;

    private ItemMine itemMine = null!;
    private PhysGrabObject parentPhysGrabObject = null!;
    private float visionCheckTimer;

    protected override void Created()
    {
        itemMine = Object.Get<ItemMine>();
        parentPhysGrabObject = Object.Get<PhysGrabObject>();
    }

    protected override void PhysicsStep()
    {
        if (!World.Room.IsMaster || itemMine.state != ItemMine.States.Armed || !Every(CheckTime, ref visionCheckTimer))
            return;

        Transform beam = itemMine.triggerTransform;
        using Borrowed<Collider> found = World.Borrow<Collider>();
        World.Physics.OverlapCapsule(
            beam.Position + beam.Forward * reach, beam.Position + beam.Forward * MathF.Max(itemMine.BeamReach, reach), reach, found.List,
            Watched, triggers: true);
        foreach (Collider collider in found.List)
        {
            if (FindTarget(collider) is not { } target || IsHidden(target.Place!.Position))
                continue;

            itemMine.SetTriggered(target);
            return;
        }
    }

    private ItemMine.Target? FindTarget(Collider collider)
    {
        PhysGrabObject? body = collider.Object.FindAbove<PhysGrabObject>();
        if (body == parentPhysGrabObject)
            return null;

        if (body is { isEnemy: true })
        {
            return itemMine.triggeredByEnemies
                ? new ItemMine.Target(null, body, collider.Object.FindAbove<EnemyRigidbody>()!.enemy.CenterTransform) : null;
        }

        bool isPlayer = collider.Object.Tag == Tags.Player || body is { isPlayer: true };
        if (isPlayer && PlayerLookup.Of(collider) is { deadSet: false } player)
            return itemMine.triggeredByPlayers ? new ItemMine.Target(player, body, player.PlayerVisionTarget.VisionTransform) : null;

        bool counts = !isPlayer && body is { isActive: true } && itemMine.triggeredByRigidBodies && (body.grabbed || IsMoving(body));
        return counts ? new ItemMine.Target(null, body, body!.Transform) : null;
    }

    /// <summary>What lies in its beam already may stay there.</summary>
    private static bool IsMoving(PhysGrabObject body) =>
        body.rbVelocity.Length() >= RestingSpeed || body.rbAngularVelocity.Length() >= RestingSpeed;

    private bool IsHidden(Vector3 place)
    {
        using Borrowed<RayHit> between = World.Borrow<RayHit>();
        Vector3 from = itemMine.triggerTransform.Position;
        World.Physics.RayAll(from, place - from, Vector3.Distance(from, place), between.List, Layers.Sight);
        return between.List.Exists(static hit => hit.Collider.Object.Tag is Tags.Wall or "Ceiling");
    }
}
