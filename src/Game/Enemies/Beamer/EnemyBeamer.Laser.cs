namespace Morvane;

/// <summary>How it aims its beam, and where that ends.</summary>
public sealed partial class EnemyBeamer
{
    /// <summary>Doors stop the beam, too.</summary>
    private const int Opaque = 1 << Layers.Default | 1 << Layers.PhysGrabObjectHinge;

    /// <summary>The part that is raised and lowered.</summary>
    [Authored] public Transform aimVerticalTransform = null!;
    [Authored] public VexoLaser laser = null!;

    /// <summary>Where the beam is seen to begin.</summary>
    [Authored] public Transform laserStartTransform = null!;

    /// <summary>Inside its head: from there the beam is cast when its nose is in a wall.</summary>
    [Authored] public Transform laserRayTransform = null!;

    public Quaternion aimVerticalTarget = Quaternion.Identity;
    public Quaternion aimHorizontalTarget = Quaternion.Identity;
    [Authored] public Curve aimHorizontalCurve = null!;

    /// <summary>Degrees to each side.</summary>
    public float aimHorizontalSpread = 25f;

    /// <summary>Sweeps a second.</summary>
    public float aimHorizontalSpeed = 0.9f;
    public float aimHorizontalLerp;

    /// <summary>Degrees by which it aims beside him now.</summary>
    public float aimHorizontalResult;
    public float laserCooldown;
    public float laserRange = 10f;
    public Vector3 hitPosition;
    public Vector3 hitPositionSmooth;
    public bool hitPositionImpact;

    /// <summary>On other clients: how far the beam's end was off when they last heard of it.</summary>
    public float hitPositionClientDistance;
    public bool hitPositionStartImpulse = true;
    public float hitPositionTimer;

    /// <summary>At his head, until the beam lights. Who ducks after that is missed.</summary>
    private void AimVertically()
    {
        const float Speed = 2f, Haste = 20f, Began = 0.1f;
        if (World.Room.IsMaster)
        {
            bool aims = currentState == State.AttackStart || (currentState == State.AttackEnd && aimHorizontalLerp < Began);
            if (aims && HasTarget)
            {
                Vector3 way = playerTarget!.PlayerVisionTarget.VisionTransform.Position - laserRayTransform.Position;
                float pitch = -MathF.Atan2(way.Y, new Vector2(way.X, way.Z).Length()) * (180f / MathF.PI);
                Quaternion goal = Rotations.FromAngles(new Vector3(pitch, 0f, 0f));
                aimVerticalTarget = aimVerticalTarget == Quaternion.Identity ? goal : Easing.Ease(aimVerticalTarget, goal, Speed, Delta);
            }
            else if (currentState is not (State.AttackStart or State.Attack or State.AttackEnd))
            {
                aimVerticalTarget = Quaternion.Identity;
            }
        }

        aimVerticalTransform.LocalRotation = Easing.Ease(aimVerticalTransform.LocalRotation, aimVerticalTarget, Haste, Delta);
        laserRayTransform.LocalRotation = aimVerticalTarget;
    }

    private void MoveLaser()
    {
        const float Cooldown = 3f;
        if (currentState is not (State.AttackStart or State.Attack or State.AttackEnd))
            CountDown(ref laserCooldown);

        if (World.Room.IsMaster && currentState is State.AttackStart or State.Attack)
            CastLaser(); // before it lights, too: guests would see it leap there from where the last one ended

        if (currentState != State.Attack)
        {
            hitPositionStartImpulse = true;
            return;
        }

        laserCooldown = Cooldown;
        if (!World.Room.IsMaster)
        {
            hitPositionSmooth =
                Easing.Toward(hitPositionSmooth, hitPosition, hitPositionClientDistance * Delta * Room.StatesPerSecond * 0.8f);
        }

        if (Take(ref hitPositionStartImpulse))
            hitPositionSmooth = hitPosition;

        Vector3 head = laserRayTransform.Position;
        Vector3 way = hitPositionSmooth - head;
        float farthest = Vector3.Distance(head, hitPosition);
        if (way.Length() > farthest)
            hitPositionSmooth = head + (Rotations.Direction(way) * farthest);

        laser.LaserActive(laserStartTransform.Position, hitPositionSmooth, hitPositionImpact);
    }

    private void CastLaser()
    {
        const float Interval = 0.05f, Haste = 20f;
        if (CountDown(ref hitPositionTimer))
        {
            hitPositionTimer = Interval;
            Transform origin = IsNoseInWall() ? laserRayTransform : laserStartTransform;
            hitPositionImpact = World.Physics.Ray(origin.Position, origin.Forward, laserRange, out RayHit hit, Opaque);
            hitPosition = hitPositionImpact ? hit.Point : origin.Position + (origin.Forward * laserRange);
        }

        hitPositionSmooth = Easing.Ease(hitPositionSmooth, hitPosition, Haste, Delta);
    }

    private bool IsNoseInWall()
    {
        const float Width = 0.25f;
        Vector3 nose = laserStartTransform.Position, way = laserRayTransform.Position - nose;
        if (World.Physics.Ray(nose, way, way.Length(), out _, Opaque))
            return true;

        using Borrowed<Collider> around = World.Borrow<Collider>();
        World.Physics.OverlapSphere(nose, Width, around.List, Opaque);
        return around.List.Count > 0;
    }
}
