namespace Morvane.Content;

/// <summary>Household things that spit, grind and puff. What tells them apart are these settings.</summary>
internal static class Guns
{
    private static readonly Color red = new(1f, 0.3f, 0.2f);
    private static readonly Color night = new(0.35f, 0.5f, 1f);

    /// <summary>Whoever is stronger doesn't fall asleep.</summary>
    private const EnemyType StrongestSleeper = EnemyType.Heavy;

    /// <summary>From a shelf it must not point at whoever takes it.</summary>
    private static readonly Quaternion aside = Rotations.FromAngles(new Vector3(0f, 90f, 0f));

    private static readonly PropShape jaw = new("Nutcracker Jaw", GunDrawings.NutcrackerJaw);

    public static readonly ItemKind[] All =
    [
        Make("Handgun", VexoFunc.itemVolume.small, (22, 28), new(0.1f, 0.25f, 0.25f), 0.9f, "Wood", red, GunDrawings.Handgun) with
        {
            Title = "Nutcracker",
            Description = "Shoots nuts. Monsters turn out to be allergic.",
            Emoji = VexoFunc.emojiIcon.item_gun_handgun,
            Parts = [new("Jaw", jaw, new(0f, 0.132f, -0.05f), new(13f, 0f, 0f))],
            Solids = static parts =>
            {
                parts.Box(0f, 0f, -0.05f, 0.06f, 0.12f, 0.08f);
                parts.Box(0f, 0.11f, 0.01f, 0.08f, 0.12f, 0.2f);
            },
            Extras = static item =>
            {
                ItemGun gun = AddGun(item, "Handgun", new(0f, 0.129f, 0.12f), static harm =>
                {
                    (harm.enemyDamage, harm.playerDamage) = (60, 20);
                    (harm.enemyStun, harm.enemyStunTime, harm.enemyHitForce) = (true, 0.5f, 4f);
                    (harm.playerTumbleForce, harm.playerTumbleTime) = (4f, 1f);
                });
                (gun.gunRecoilForce, gun.shootCooldown, gun.gunTrigger) = (1.5f, 0.6f, item.Child("Jaw").Transform);
                gun.triggerAngles = new Vector3(-13f, 0f, 0f);
            },
        },
        Make("Shotgun", VexoFunc.itemVolume.large, (36, 44), new(0.18f, 0.36f, 0.78f), 1.6f, "Wood", red, GunDrawings.Shotgun) with
        {
            Title = "Pepper Mill",
            Description = "Peppers everything in front of you. Best from close up.",
            Emoji = VexoFunc.emojiIcon.item_gun_shotgun,
            Parts = [new("Crank", new("Pepper Crank", GunDrawings.Crank), new(0f, 0.2f, -0.34f), new(90f, 0f, 0f))],
            Solids = static parts =>
            {
                parts.Box(0f, 0f, -0.15f, 0.07f, 0.17f, 0.1f);
                parts.Box(0f, 0.12f, 0.02f, 0.15f, 0.16f, 0.7f);
            },
            Extras = static item =>
            {
                ItemGun gun = AddGun(item, "Shotgun", new(0f, 0.2f, 0.4f), static harm =>
                {
                    (harm.enemyDamage, harm.playerDamage) = (25, 8);
                    (harm.enemyStun, harm.enemyStunTime, harm.enemyHitForce) = (true, 1f, 3f);
                    (harm.physImpact, harm.physHitForce) = (HurtCollider.BreakImpact.Light, 3f);
                    (harm.playerTumbleForce, harm.playerTumbleTime) = (3f, 1.5f);
                });
                (gun.numberOfBullets, gun.gunRandomSpread, gun.gunRange) = (8, 14f, 12f);
                (gun.gunRecoilForce, gun.batteryDrainFullBars, gun.shootCooldown) = (5f, 2, 1.2f);
                (gun.cameraShakeMultiplier, gun.distanceKeep) = (1.5f, 0.9f);
                gun.soundHit.Volume *= 0.35f; // eight at once
                (gun.gunTrigger, gun.triggerAngles) = (item.Child("Crank").Transform, new Vector3(0f, 360f, 0f));
            },
        },
        Make("Tranq", VexoFunc.itemVolume.small, (14, 18), new(0.11f, 0.18f, 0.25f), 0.6f, "Metal", night, GunDrawings.Tranq) with
        {
            Title = "Fly Sprayer",
            Description = "Puts almost anything to sleep for ten seconds. Quietly.",
            Emoji = VexoFunc.emojiIcon.item_gun_tranq,
            Parts = [new("Plunger", new("Sprayer Plunger", GunDrawings.Plunger), new(0f, 0.138f, -0.06f), new(90f, 0f, 0f))],
            Solids = static parts =>
            {
                parts.Box(0f, 0f, 0.05f, 0.1f, 0.11f, 0.11f);
                parts.Box(0f, 0.105f, 0.02f, 0.07f, 0.07f, 0.24f);
            },
            Extras = static item =>
            {
                ItemGun gun = AddGun(item, "Tranq", new(0f, 0.138f, 0.14f), static harm =>
                {
                    (harm.enemyStun, harm.enemyStunTime, harm.enemyStunType) = (true, 10f, StrongestSleeper);
                    (harm.enemyFreezeTime, harm.playerTumbleForce, harm.playerTumbleTime) = (0f, 1f, 5f);
                });
                (gun.gunRange, gun.investigateRadius, gun.gunRecoilForce) = (8f, 5f, 0.3f);
                (gun.cloudRadius, gun.strongestVictim) = (0.35f, StrongestSleeper);
                (gun.cameraShakeMultiplier, gun.misfirePercentageChange) = (0.2f, 20f);
                (gun.gunTrigger, gun.triggerAngles, gun.triggerSlide) =
                    (item.Child("Plunger").Transform, default, new Vector3(0f, 0f, 0.04f));
            },
        },
    ];

    private static ItemKind Make(
        string name, VexoFunc.itemVolume size, (int, int) price, Vector3 extent, float mass, string material, Color color,
        Action<PropKit> draw) =>
        new("Gun " + name, VexoFunc.itemType.gun, size, price, extent, mass, material, color, draw)
        {
            HasBattery = true,
            Clicks = false,
            Standing = aside,
        };

    /// <summary>Makes an item a gun: its muzzle, its shots, its sounds by the name under "ItemGun".</summary>
    private static ItemGun AddGun(SceneObject item, string name, Vector3 muzzle, Action<HurtCollider> hurt)
    {
        var gun = item.Add<ItemGun>();
        gun.gunMuzzle = item.Child("Muzzle").Transform;
        gun.gunMuzzle.LocalPosition = muzzle;
        gun.aimVerticalOffset = -5f; // it is held below the eyes, and hits what they look at six metres away
        gun.bulletPrefab = ItemParts.AddBullet(item.World, name, hurt);
        gun.muzzleFlashPrefab = ItemParts.AddMuzzleFlash(item.World);
        gun.soundShoot = Sounds.Get($"ItemGun/{name} shoot");
        gun.soundShootGlobal = Sounds.Get($"ItemGun/{name} far");
        gun.soundNoAmmoClick = Sounds.Get("ItemGun/click");
        gun.soundHit = Sounds.Get($"ItemGun/{name} hit");
        item.Get<ItemToggle>().autoTurnOffWhenEquipped = false; // switching fires it
        item.Get<PhysGrabObjectImpactDetector>().onImpactHeavy += gun.Misfire;
        return gun;
    }
}
