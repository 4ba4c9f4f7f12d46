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

        const int Targets = Layers.Sight | 1 << Layers.Enemy;
        (Vector3 chamber, Vector3 ahead, float range) = (Chamber, gunMuzzle.Forward, gunRange + ChamberDepth);
        for (int i = 0; i < numberOfBullets; i++)
        {
            bool isHit = World.Physics.Ray(chamber, Scattered(ahead), range, out RayHit hit, Targets);
            ShootBullet(isHit ? hit.Point : chamber + ahead * range, isHit);
        }

        Recoil(gunRecoilForce);
        if (batteryDrainFullBars > 0)
            itemBattery.RemoveFullBar(batteryDrainFullBars);
        else
            itemBattery.Take(batteryDrain);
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
