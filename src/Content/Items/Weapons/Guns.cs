namespace Morvane.Content;

/// <summary>Household things that spit, grind and puff. What tells them apart are these settings.</summary>
internal static class Guns
{
    private static readonly Color red = new(1f, 0.3f, 0.2f);

    /// <summary>From a shelf it must not point at whoever takes it.</summary>
    private static readonly Quaternion aside = Rotations.FromAngles(new Vector3(0f, 90f, 0f));

    private static readonly PropShape jaw = new("Nutcracker Jaw", GunDrawings.NutcrackerJaw);

    public static readonly ItemKind[] All =
    [
        new("Gun Handgun", VexoFunc.itemType.gun, VexoFunc.itemVolume.small, (22, 28), new(0.1f, 0.25f, 0.25f), 0.9f, "Wood", red, GunDrawings.Handgun)
        {
            Title = "Nutcracker",
            Description = "Spits the nut, hard.",
            Emoji = VexoFunc.emojiIcon.item_gun_handgun,
            HasBattery = true,
            Clicks = false,
            Standing = aside,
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
                gun.triggerAngle = -13f;
            },
        },
    ];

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
