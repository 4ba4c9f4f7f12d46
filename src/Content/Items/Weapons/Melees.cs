namespace Morvane.Content;

/// <summary>
/// Household things for striking. They stand on the end by which they are held, and strike with the other one; only the pan
/// is drawn from its middle, as it lies on shelves.
/// </summary>
internal static class Melees
{
    private static readonly Color brass = new(1f, 0.75f, 0.3f);

    /// <summary>On its back, the handle to the side.</summary>
    private static readonly Quaternion lying = Rotations.Look(Vector3.UnitY, Vector3.UnitX);

    /// <summary>Its flat side shows to the front, and has to lead the blow.</summary>
    private static readonly Quaternion flatFirst = Rotations.FromAngles(new Vector3(0f, 90f, 0f));

    public static readonly ItemKind[] All =
    [
        Make("Frying Pan", VexoFunc.itemVolume.medium, (7, 9), new(0.32f, 0.6f, 0.1f), 1.1f, "Metal", MeleeDrawings.PanGrip) with
        {
            Title = "Frying Pan",
            Description = "Swing it. Most monsters see stars for three seconds.",
            Emoji = VexoFunc.emojiIcon.weapon_frying_pan,
            Standing = lying,
            Parts = [new("Mesh Healthy", new("Pan Head", MeleeDrawings.PanHead), default)],
            Solids = static parts =>
            {
                parts.Box(0f, -0.3f, 0.025f, 0.04f, 0.24f, 0.04f);
                parts.Box(0f, -0.02f, 0.03f, 0.29f, 0.29f, 0.06f);
            },
            Extras = static item =>
            {
                ItemMelee pan = AddMelee(item, "Frying Pan", new("Pan Broken", MeleeDrawings.BrokenPanHead), grip: -0.22f, tip: 0.2f);
                Weigh(pan, damage: 30, stun: 3f, EnemyType.Heavy, multiplier: 0.38f, drain: 1.5f);
                pan.customRotation = flatFirst;
                item.Get<RoomVolumeCheck>().CheckPosition = Vector3.Zero;
            },
        },
        Make("Baseball Bat", VexoFunc.itemVolume.large_high, (9, 12), new(0.17f, 0.95f, 0.17f), 0.8f, "Wood", MeleeDrawings.LegGrip) with
        {
            Title = "Table Leg",
            Description = "A light, quick club. The table won't miss it.",
            Emoji = VexoFunc.emojiIcon.weapon_baseball_bat,
            Parts = [new("Mesh Healthy", new("Leg Head", MeleeDrawings.LegHead), default)],
            Solids = static parts =>
            {
                parts.Round(0f, 0f, 0f, 0.07f, 0.76f);
                parts.Ball(0f, 0.78f, 0f, 0.16f);
            },
            Extras = static item => Weigh(
                AddMelee(item, "Baseball Bat", new("Leg Broken", MeleeDrawings.BrokenLegHead), grip: 0.15f, tip: 0.86f),
                damage: 40, stun: 1.5f, EnemyType.Medium, multiplier: 0.5f, drain: 2.5f),
        },
        Make("Sword", VexoFunc.itemVolume.large_high, (15, 19), new(0.28f, 1.15f, 0.28f), 0.9f, "Metal", MeleeDrawings.Crook) with
        {
            Title = "Umbrella Sword",
            Description = "For really bad weather. Cuts deep, and stops most charges.",
            Emoji = VexoFunc.emojiIcon.weapon_sword,
            Parts =
            [
                new("Mesh Healthy", new("Sword Blade", MeleeDrawings.WholeBlade), default),
                new("Mesh Healthy/Guard", new("Sword Guard", MeleeDrawings.Guard), new(0f, 0.42f, 0f)),
            ],
            Solids = static parts =>
            {
                parts.Box(0f, 0f, 0f, 0.05f, 1.12f, 0.03f);
                parts.Round(0f, 0.32f, 0f, 0.2f, 0.08f);
            },
            Extras = static item =>
            {
                ItemMelee sword = AddMelee(item, "Sword", new("Sword Broken", MeleeDrawings.BrokenBlade), grip: 0.2f, tip: 1.05f);
                Weigh(sword, damage: 60, stun: 1f, EnemyType.Medium, multiplier: 0.58f, drain: 3f);
                AddFlourish(sword, "Guard", scale: new(0.6f, 1.25f, 0.6f), swungScale: new(1.15f, 0.8f, 1.15f));
            },
        },
        Make("Sledgehammer", VexoFunc.itemVolume.large_high, (20, 25), new(0.3f, 1f, 0.25f), 1.8f, "Metal", MeleeDrawings.HammerShaft) with
        {
            Title = "Door Knocker",
            Description = "Slow and heavy. Monsters and doors answer it lying down.",
            Emoji = VexoFunc.emojiIcon.weapon_sledgehammer,
            Parts =
            [
                new("Mesh Healthy", new("Knocker Face", MeleeDrawings.KnockerFace), default),
                new("Mesh Healthy/Ring", new("Knocker Ring", MeleeDrawings.KnockerRing), new(0f, 0.815f, 0.135f), new(-12f, 0f, 0f)),
            ],
            Solids = static parts =>
            {
                parts.Round(0f, 0f, 0f, 0.05f, 0.98f);
                parts.Box(0f, 0.79f, 0.02f, 0.29f, 0.16f, 0.2f);
            },
            Extras = static item =>
            {
                ItemMelee hammer =
                    AddMelee(item, "Sledgehammer", new("Knocker Broken", MeleeDrawings.BrokenKnocker), grip: 0.2f, tip: 0.87f);
                Weigh(hammer, damage: 110, stun: 2f, EnemyType.Heavy, multiplier: 0.50f, drain: 5f);
                (hammer.torqueStrength, hammer.turnWeaponStrength) = (4f, 10f);
                (hammer.hurtCollider.physHingeDestroy, hammer.hurtCollider.physImpact) = (true, HurtCollider.BreakImpact.Heavy);
                (hammer.hurtCollider.physHitForce, hammer.hurtCollider.enemyHitForce) = (12f, 12f);
                AddFlourish(hammer, "Ring", scale: Vector3.One, swungScale: Vector3.One, swungAngles: new(-75f, 0f, 0f));
            },
        },
        Make("Inflatable Hammer", VexoFunc.itemVolume.large_high, (11, 14), new(0.3f, 0.9f, 0.2f), 0.7f, "Plastic",
            MeleeDrawings.Valve) with
        {
            Title = "Pool Hammer",
            Description = "Sends anyone it hits flying. Mostly harmless.",
            Emoji = VexoFunc.emojiIcon.weapon_inflatable_hammer,
            IsHidden = true,
            Parts = [new("Mesh Healthy", new("Pool Hammer", MeleeDrawings.PoolHammer), default)],
            Solids = static parts =>
            {
                parts.Round(0f, 0f, 0f, 0.08f, 0.7f);
                parts.Round(0f, 0.64f, 0f, 0.21f, 0.29f, new(0f, 0f, 90f));
            },
            Extras = static item =>
            {
                ItemMelee hammer =
                    AddMelee(item, "Inflatable Hammer", new("Pool Hammer Broken", MeleeDrawings.BrokenPoolHammer), grip: 0.15f, tip: 0.79f);
                Weigh(hammer, damage: 10, stun: 0f, EnemyType.Light, multiplier: 0.45f, drain: 2.5f);
                HurtCollider harm = hammer.hurtCollider;
                (harm.physImpact, harm.enemyHitForce, harm.physHitForce) = (HurtCollider.BreakImpact.None, 30f, 30f);
                (harm.playerTumbleForce, harm.enemyFreezeTime) = (30f, 0f);
                var bang = item.Add<ItemMeleeInflatableHammer>();
                bang.particleScriptExplosion = Explosions.AddExplosion(item, Blast.Toy);
                bang.explosionPosition = hammer.swingPoint;
                hammer.onHit += bang.OnHit;
            },
        },
    ];

    private static ItemKind Make(
        string name, VexoFunc.itemVolume size, (int, int) price, Vector3 extent, float mass, string material, Action<PropKit> draw) =>
        new("Melee " + name, VexoFunc.itemType.melee, size, price, extent, mass, material, brass, draw)
        {
            HasBattery = true,
            HasKey = false,
        };

    /// <param name="item">The item.</param>
    /// <param name="name">Of its sounds.</param>
    /// <param name="broken">All but the grip, when it is spent.</param>
    /// <param name="grip">How high it is held.</param>
    /// <param name="tip">How high the part is with which it strikes.</param>
    private static ItemMelee AddMelee(SceneObject item, string name, PropShape broken, float grip, float tip)
    {
        var melee = item.Add<ItemMelee>();
        melee.meshHealthy = item.Child("Mesh Healthy");
        broken.Show(melee.meshBroken = item.Child("Mesh Broken"));
        item.Child("Force Grab Point").Transform.LocalPosition = new Vector3(0f, grip, 0f);
        // a heavy head would tremble
        item.Child("Center of Mass").Transform.LocalPosition = new Vector3(0f, float.Lerp(grip, tip, 0.3f), 0f);
        melee.swingPoint = Place("Swing Point");
        melee.hurtColliderRotation = Place("Hurt Collider Rotation");
        AddHarm(melee, (tip - grip) * 0.8f);
        melee.trailRenderer = ItemParts.AddTrail(melee.swingPoint.Object, new Color(1f, 0.93f, 0.8f, 0.06f), 0.14f);
        melee.particleSystem = ItemParts.Sparks(Place("Particles").Object, 14, 5f);
        melee.particleSystemGroundHit = ItemParts.Smoke(Place("Particles Ground Hit").Object, 5);
        melee.soundSwing = Sounds.Get($"ItemMelee/{name} swing");
        melee.soundHit = Sounds.Get($"ItemMelee/{name} hit");
        melee.soundSwingLoop = Sounds.Loop("ItemMelee/loop", melee.swingPoint.Object);
        item.Get<PhysGrabObjectImpactDetector>().onImpactMedium += melee.GroundHit;
        return melee;

        Transform Place(string part)
        {
            Transform place = item.Child(part).Transform;
            place.LocalPosition = new Vector3(0f, tip, 0f);
            return place;
        }
    }

    /// <summary>It reaches down the weapon, a little ahead of it and beyond its tip: who strikes sees no metres.</summary>
    private static void AddHarm(ItemMelee melee, float length)
    {
        SceneObject carrier = melee.hurtColliderRotation.Object.Child("Hurt Collider");
        carrier.Transform.LocalPosition = new Vector3(0f, 0.15f - length / 2f, 0.12f);
        carrier.Add<BoxCollider>().Size = new Vector3(0.7f, length + 0.3f, 0.6f);
        HurtCollider harm = melee.hurtCollider = Explosions.AddHarmless(carrier);
        (harm.physImpact, harm.physHitForce, harm.physHitTorque) = (HurtCollider.BreakImpact.Medium, 6f, 2f);
        (harm.enemyImpact, harm.enemyHitForce, harm.enemyHitTorque) = (HurtCollider.BreakImpact.Medium, 6f, 3f);
        (harm.playerTumbleForce, harm.playerTumbleTime) = (8f, 1f);
        (harm.playerRayCast, harm.physRayCast, harm.enemyRayCast) = (true, true, true);
        (harm.playerDamageCooldown, harm.physDamageCooldown, harm.enemyDamageCooldown) = (1f, 1f, 1f); // once a swing
        harm.onImpactAny += melee.SwingHit;
        harm.onImpactEnemy += melee.EnemyOrPVPSwingHit;
        harm.onImpactPlayer += melee.EnemyOrPVPSwingHit;
    }

    private static void Weigh(ItemMelee melee, int damage, float stun, EnemyType stunned, float multiplier, float drain)
    {
        HurtCollider harm = melee.hurtCollider;
        (harm.enemyDamage, harm.enemyStun, harm.enemyStunTime, harm.enemyStunType) = (damage, stun > 0f, stun, stunned);
        (melee.durabilityDrain, melee.durabilityDrainOnEnemiesAndPVP) = (drain, 2f * drain);
        melee.swingDetectSpeedMultiplier = multiplier;
    }

    private static void AddFlourish(ItemMelee melee, string part, Vector3 scale, Vector3 swungScale, Vector3 swungAngles = default)
    {
        var flourish = melee.Object.Add<MeleeFlourish>();
        flourish.part = melee.meshHealthy.Child(part).Transform;
        flourish.part.LocalScale = scale;
        (flourish.swungScale, flourish.swungAngles) = (swungScale, swungAngles);
    }
}
