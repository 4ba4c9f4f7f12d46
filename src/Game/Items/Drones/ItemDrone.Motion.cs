namespace Morvane;

/// <summary>How it stays with its target: on a damped spring, and at once beside it when it was left behind.</summary>
public sealed partial class ItemDrone
{
    /// <summary>Keeps it from being caught on what it slips past.</summary>
    public PhysicsMaterial? physicMaterialSlippery;

    private const float SpringConstant = 40f;
    private const float DampingCoefficient = 10f;
    private const float MostForce = 20f;
    private const float Distance = 0.5f;
    private const float LeftBehind = 4f;
    private const float NudgeTime = 0.5f;
    private const float RetryTime = 0.2f;
    private const float Room = 0.2f;

    /// <summary>Where it wants to be, in the target's frame.</summary>
    private Vector3? attachPoint;

    public float newAttachPointTimer;
    private float rayTimer;
    private float randomNudgeTimer;
    private float teleportSpotTimer;

    private Rigidbody Body => physGrabObject.rb;

    protected override void PhysicsStep()
    {
        if (!World.Room.IsMaster || !itemActivated || !magnetActive)
            return;

        if (HasLostTarget)
        {
            MagnetActiveToggle(false);
            return;
        }

        Vector3 target = magnetTarget!.Position;
        float distance = Vector3.Distance(Transform.Position, target);
        if (distance > LeftBehind)
            TeleportBeside(target);

        if (physicMaterialSlippery is not null)
            physGrabObject.OverrideMaterial(physicMaterialSlippery);

        if (Every(NudgeTime, ref randomNudgeTimer) && distance > 1.5f)
            Nudge(target);

        if (caughtPlayer is null)
            FindAttachPoint(target);

        Pull(target, distance);
    }

    private void Pull(Vector3 target, float distance)
    {
        if (attachPoint is { } point)
        {
            Vector3 way = magnetTarget!.PointToWorld(point) - Transform.Position;
            Vector3 force = SpringConstant * way - DampingCoefficient * Body.Velocity;
            Body.AddForce(force.Length() > MostForce ? Vector3.Normalize(force) * MostForce : force);
        }
        else
        {
            Body.AddForce(distance > 0.8f ? Rotations.Direction(target - Transform.Position) * 3f : -0.9f * Body.Velocity);
        }

        Steering.LookAt(Body, Transform, connectionPoint, 1f);
    }

    /// <summary>Looks for a free side of the thing. One that it can't hold on to is given up.</summary>
    private void FindAttachPoint(Vector3 target)
    {
        if (attachPoint is not null)
        {
            newAttachPointTimer = Body.Velocity.Length() > 0.2f ? newAttachPointTimer + Delta : 0f;
            if (newAttachPointTimer > NudgeTime)
                (attachPoint, newAttachPointTimer, rayTimer) = (null, 0f, 0f);

            return;
        }

        if (!CountDown(ref rayTimer))
            return;

        rayTimer = NudgeTime;
        for (int i = 0; i < 6; i++)
        {
            Vector3 way = target - Transform.Position + Scatter(0.5f);
            if (!World.Physics.Ray(Transform.Position, way, Reach, out RayHit hit, Layers.Grabbable)
                || hit.Collider.Object.FindAbove<PhysGrabObject>() != magnetTargetPhysGrabObject
                || hit.Collider.Object.Find<PhysGrabObjectCollider>() is not { } part)
            {
                continue;
            }

            SendNewRayHitPointRPC(RpcTarget.All, hit.Point, magnetTargetPhysGrabObject!.View.Id, part.colliderID);
            Vector3 back = Rotations.Direction(Transform.Position - hit.Point);
            attachPoint = magnetTarget!.PointToLocal(hit.Point + back * Distance);
            return;
        }
    }

    /// <summary>It may be stuck behind something.</summary>
    private void Nudge(Vector3 target)
    {
        ReadOnlySpan<Vector3> axes = [Vector3.UnitY, -Vector3.UnitY, Vector3.UnitX, -Vector3.UnitX];
        Vector3 aside = Rotations.Direction(Vector3.Cross(Transform.Position - target, axes[World.Random.Range(0, axes.Length)]));
        Body.AddForce(aside, ForceMode.Impulse);
        Body.AddTorque(aside * 10f, ForceMode.Impulse);
    }

    private void TeleportBeside(Vector3 target)
    {
        if (!CountDown(ref teleportSpotTimer))
            return;

        teleportSpotTimer = RetryTime;
        for (int i = 0; i < 10; i++)
        {
            Vector3 place = target + Scatter(1f);
            if (!IsFree(place, target))
                continue;

            SendTeleportEffectRPC(RpcTarget.All, Transform.Position, place);
            physGrabObject.Teleport(place, Transform.Rotation);
            return;
        }
    }

    private bool IsFree(Vector3 place, Vector3 target)
    {
        using Borrowed<Collider> near = World.Borrow<Collider>();
        World.Physics.OverlapBox(place, new Vector3(Room), Transform.Rotation, near.List, Layers.Sight);
        float distance = MathF.Max(Vector3.Distance(place, target) - Room, 0f);
        return near.List.Count == 0
            && !World.Physics.Ray(place, target - place, distance, out _, 1 << Layers.Default);
    }

    private Vector3 Scatter(float reach)
    {
        RandomSource random = World.Random;
        return new Vector3(random.Range(-reach, reach), random.Range(-reach, reach), random.Range(-reach, reach));
    }
}
