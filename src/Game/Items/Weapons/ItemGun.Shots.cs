namespace Morvane;

public sealed partial class ItemGun
{
    /// <summary>
    /// Where shots begin: inside the gun. A ray doesn't meet what it begins in, and a monster may press against the muzzle.
    /// </summary>
    private Vector3 Chamber => gunMuzzle.Position - (ChamberDepth * gunMuzzle.Forward);

    /// <summary>For the master. An empty gun clicks; once in a lifetime it fires all the same.</summary>
    private void Shoot()
    {
        if (itemBattery.batteryLifeInt == 0 && World.Random.Range(0, LuckyOutOf) != 0)
            SendClickRPC(RpcTarget.All);
        else
            SendShootRPC(RpcTarget.All);
    }

    private void Recoil(float force) =>
        physGrabObject.rb.AddForceAt(-gunMuzzle.Forward * force, gunMuzzle.Position, ForceMode.Impulse);

    private void CastShots()
    {
        if (investigateRadius > 0f && EnemyDirector.instance.IsAlive())
            EnemyDirector.instance.SetInvestigate(Transform.Position, investigateRadius);

        (Vector3 from, Vector3 ahead) = FindAim();
        float range = gunRange + ChamberDepth;
        for (int i = 0; i < numberOfBullets; i++)
        {
            Vector3 way = Scattered(ahead);
            bool isHit = Meets(from, way, range, out RayHit hit);
            if (cloudRadius > 0f && FindInCloud(from, way, isHit ? hit.Distance : range) is { } place)
                ShootBullet(place, true);
            else
                ShootBullet(isHit ? hit.Point : from + ahead * range, isHit);
        }

        Recoil(gunRecoilForce);
        if (batteryDrainFullBars > 0)
            itemBattery.RemoveFullBar(batteryDrainFullBars);
        else
            itemBattery.Take(batteryDrain);
    }

    /// <summary>
    /// Whoever holds it hits what he looks at, though it hangs below his eyes, and comes round after them. What only the gun has before it,
    /// as the rim of a cart, stops no shot, unless it is a monster.
    /// </summary>
    private (Vector3 From, Vector3 Ahead) FindAim()
    {
        const float Widest = 90f, Near = 0.1f; // farther round, it would go through him
        (Vector3 chamber, Vector3 barrel) = (Chamber, gunMuzzle.Forward);
        if (physGrabObject.playerGrabbing is not [{ } holder, ..] || holder.isRotating)
            return (chamber, barrel);

        (Vector3 eyes, Vector3 look) = (holder.Eyes.Position, holder.Look);
        Vector3 before = eyes + (look * MathF.Max(Vector3.Dot(gunMuzzle.Position - eyes, look), 0f));
        Vector3 goal = before + (look * (Meets(before, look, gunRange, out RayHit seen) ? seen.Distance : gunRange));
        Vector3 way = goal - chamber;
        if (Easing.Angle(way, barrel) > Widest)
            return (chamber, barrel);

        bool isCovered = Meets(chamber, way, way.Length() - Near, out RayHit cover) && cover.Object.Tag != Tags.Enemy;
        return isCovered ? (before, look) : (chamber, Rotations.Direction(way));
    }

    /// <summary>What a shot meets first. The gun itself is drawn between two steps of physics, and may lie in its own way.</summary>
    private bool Meets(Vector3 from, Vector3 way, float reach, out RayHit met)
    {
        using Borrowed<RayHit> hits = World.Borrow<RayHit>();
        World.Physics.RayAll(from, way, reach, hits.List, Layers.Solid);
        int first = hits.List.FindIndex(hit => hit.Body != physGrabObject.rb);
        met = first >= 0 ? hits.List[first] : default;
        return first >= 0;
    }

    /// <summary>Where the nearest monster is in it.</summary>
    private Vector3? FindInCloud(Vector3 from, Vector3 way, float reach)
    {
        using Borrowed<RayHit> hits = World.Borrow<RayHit>();
        World.Physics.SphereCastAll(from, cloudRadius, way, reach, hits.List, Layers.Grabbable);
        foreach (RayHit hit in hits.List)
        {
            if (hit.Object.Find<EnemyRigidbody>() is not null)
                return hit.Distance > 0f ? hit.Point : hit.Collider.ClosestPoint(from);
        }

        return null;
    }

    private void ShootBullet(Vector3 endPosition, bool hit) => SendShootBulletRPC(RpcTarget.All, endPosition, hit);

    private Vector3 Scattered(Vector3 ahead)
    {
        Vector3 aside = Rotations.Direction(Vector3.Cross(ahead, World.Random.InSphere()));
        if (gunRandomSpread <= 0f || aside == default)
            return ahead;

        float angle = World.Random.Range(0f, gunRandomSpread / 2f) * MathF.PI / 180f;
        return Vector3.Transform(ahead, Quaternion.CreateFromAxisAngle(aside, angle));
    }

    [Rpc(RpcSender.Master)]
    private void ClickRPC()
    {
        soundNoAmmoClick.Play(gunMuzzle.Position);
        StartTriggerAnimation();
        if (physGrabObject.heldByLocalPlayer)
            GameDirector.instance.CameraImpact.Shake(1f, 0.1f);

        if (World.Room.IsMaster)
            Recoil(1f);
    }

    [Rpc(RpcSender.Master)]
    private void ShootRPC()
    {
        Vector3 place = gunMuzzle.Position;
        (float near, float far) = (3f * cameraShakeMultiplier, 16f * cameraShakeMultiplier);
        GameDirector.instance.CameraImpact.ShakeDistance(5f * cameraShakeMultiplier, near, far, place, 0.1f);
        GameDirector.instance.CameraShake.ShakeDistance(0.1f * cameraShakeMultiplier, near, far, place, 0.1f * cameraShakeMultiplier);
        soundShoot.Play(place);
        soundShootGlobal.Play(place);
        muzzleFlashPrefab.Create(place, gunMuzzle.Rotation, gunMuzzle.Object);
        StartTriggerAnimation();
        if (World.Room.IsMaster)
            CastShots();
    }

    [Rpc(RpcSender.Master)]
    private void ShootBulletRPC(Vector3 endPosition, bool hit)
    {
        if (physGrabObject.playerGrabbing.Count > 1)
        {
            foreach (PhysGrabber holder in physGrabObject.playerGrabbing)
                holder.OverrideGrabRelease();
        }

        var bullet = bulletPrefab.Create(gunMuzzle.Position, Rotations.Look(endPosition - Chamber)).Get<ItemGunBullet>();
        (bullet.hitPosition, bullet.bulletHit, bullet.hurtCollider.gun) = (endPosition, hit, physGrabObject);
        soundHit.Play(endPosition);
    }
}
