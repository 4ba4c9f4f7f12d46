namespace Morvane;

/// <summary>
/// What is no spare part for a player is never used up. Held and switched on, it clings to the nearest thing that is no loot,
/// and makes it light. The master searches and pulls.
/// </summary>
public sealed partial class ItemUpgrade
{
    public bool isPlayerUpgrade = true;

    /// <summary>It has caught something.</summary>
    public bool magnetActive;
    public Transform? magnetTarget;
    public PhysGrabObject? magnetTargetPhysGrabObject;

    /// <summary>Drawn to what it has caught.</summary>
    public LineBetweenTwoPoints? lineBetweenTwoPoints;
    public Transform? lineStartPoint;
    public Sound soundCatch = new();
    public Sound soundLetGo = new();

    private const float CatchReach = 0.75f;
    private const float LostAt = 1f;
    private const float SearchTime = 0.5f;

    private ITargetingCondition? customTargetingCondition;
    private ItemBattery? itemBattery;

    /// <summary>Where it sticks to the target, in the target's frame.</summary>
    private Vector3 rayHitPosition;
    private float checkTimer;
    private float tumbleEnemyTimer;

    private bool IsCatching => itemToggle.toggleState && physGrabObject.grabbed && itemBattery is not { IsEmpty: true };

    public Vector3 connectionPoint => magnetTarget!.PointToWorld(rayHitPosition);

    protected override void PhysicsStep()
    {
        if (!World.Room.IsMaster || !magnetActive)
            return;

        Vector3 way = magnetTarget.IsAlive() ? physGrabObject.midPoint - connectionPoint : default;
        if (!IsCatching || magnetTargetPhysGrabObject is not { isActive: true, dead: false } body || way.Length() > LostAt)
        {
            SendMagnetActiveToggleRPC(RpcTarget.All, false);
            return;
        }

        body.OverrideZeroGravity();
        body.OverrideMass(0.1f);
        body.OverrideMaterial(AssetManager.instance.physicMaterialStickyExtreme);
        body.rb.AddForce(Rotations.Direction(way));
        if (!body.isEnemy)
            return;

        HeldEnemy.DrainBattery(body.Object.FindAbove<EnemyParent>(), itemBattery, tumbleEnemyTimer, Delta);
        tumbleEnemyTimer += Delta;
    }

    private void CatchThings()
    {
        if (magnetActive && magnetTarget.IsAlive() && lineStartPoint is not null)
            lineBetweenTwoPoints?.DrawLine(lineStartPoint.Position, connectionPoint);

        if (World.Room.IsMaster && !magnetActive && IsCatching && Every(SearchTime, ref checkTimer)
            && NearestThing.Find(physGrabObject.midPoint, CatchReach, MayCatch) is { } part)
        {
            Vector3 point = part.Object.Get<Collider>().ClosestPoint(physGrabObject.midPoint);
            SendNewRayHitPointRPC(RpcTarget.All, point, part.physGrabObject.View.Id, part.colliderID);
        }
    }

    private bool MayCatch(PhysGrabObject body) => body != physGrabObject && body is { isValuable: false, isPlayer: false, dead: false }
        && customTargetingCondition?.CustomTargetingCondition(body.Object) != false;

    [Rpc(RpcSender.Master)]
    private void NewRayHitPointRPC(Vector3 newAttachPoint, int photonViewId, int colliderID)
    {
        magnetTargetPhysGrabObject = World.Room.Find<PhysGrabObject>(photonViewId);
        magnetTarget = magnetTargetPhysGrabObject?.FindColliderFromID(colliderID);
        rayHitPosition = magnetTarget?.PointToLocal(newAttachPoint) ?? default;
        (magnetActive, tumbleEnemyTimer) = (magnetTarget is not null, 0f);
        soundCatch.Play(Transform.Position);
    }

    [Rpc(RpcSender.Master)]
    private void MagnetActiveToggleRPC(bool active)
    {
        (magnetActive, magnetTarget, magnetTargetPhysGrabObject) = (active, null, null);
        soundLetGo.Play(Transform.Position);
    }
}
