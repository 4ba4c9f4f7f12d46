namespace Morvane;

/// <summary>Heals whoever is hurt, and lets go of him when he is whole.</summary>
public sealed class ItemDroneHeal : DroneEffect, ITargetingCondition
{
    /// <summary>Seconds between two gulps.</summary>
    public float healRate = 2f;

    public int healAmount = 10;

    private float healTimer;

    public bool CustomTargetingCondition(SceneObject target) =>
        target.Find<PlayerAvatar>() is { deadSet: false } player && player.playerHealth.health < player.playerHealth.maxHealth;

    /// <summary>Each player heals himself, on his own client.</summary>
    protected override void Affect()
    {
        if (Drone.PlayerTarget is not { } player)
            return;

        if (Every(healRate, ref healTimer))
            player.playerHealth.Heal(healAmount, effect: true);

        if (!CustomTargetingCondition(player.Object)) // word of it comes a moment later
            Drone.MagnetActiveToggle(false);
    }

    protected override void Rest() => healTimer = 0f;
}

/// <summary>Things can't break.</summary>
public sealed class ItemDroneIndestructible : DroneEffect
{
    protected override void Affect()
    {
        if (World.Room.IsMaster)
            Drone.magnetTargetPhysGrabObject?.OverrideIndestructible();
    }
}

/// <summary>Fills the battery of a thing from its own.</summary>
public sealed class ItemDroneBattery : DroneEffect, ITargetingCondition
{
    private const float Rate = 5f;
    private const float Full = 99f;

    public bool CustomTargetingCondition(SceneObject target) => BatteryCharging.CanCharge(target.Find<ItemBattery>());

    protected override void Affect()
    {
        if (!World.Room.IsMaster || Drone.ObjectTarget?.Object.Find<ItemBattery>() is not { } other)
            return;

        other.ChargeBattery(Object, Rate);
        Battery.Drain(Rate);
        if (other is { batteryLife: >= Full, batteryActive: false, autoDrain: true })
            Drone.MagnetActiveToggle(false);
    }
}

/// <summary>Makes heavy things light, and players float down.</summary>
public sealed class ItemDroneFeather : DroneEffect
{
    private const float PlayerDrain = 2f;

    protected override void Affect()
    {
        if (Drone.targetIsLocalPlayer)
            PlayerController.instance.Feather(0.1f);

        if (!World.Room.IsMaster)
            return;

        if (Drone.PlayerTarget is not null)
            Battery.Take(PlayerDrain * Delta);

        if (Drone.playerTumbleTarget is { } fallen)
        {
            fallen.DisableCustomGravity(0.1f);
            fallen.physGrabObject.OverrideMass(0.5f);
        }
        else if (Drone.ObjectTarget is { } thing)
        {
            thing.OverrideMass(1f);
            thing.OverrideDrag(1f);
            thing.OverrideAngularDrag(5f);
        }
    }
}

/// <summary>Takes the weight off whatever it holds. Monsters fight it, and end up dazed.</summary>
public sealed class ItemDroneZeroGravity : DroneEffect
{
    private const float PlayerDrain = 2f;

    private float tumbleEnemyTimer;

    protected override void Affect()
    {
        if (Drone.targetIsLocalPlayer && Drone.playerAvatarTarget is not null)
            PlayerController.instance.AntiGravity(0.1f);

        if (!World.Room.IsMaster)
            return;

        if (Drone.PlayerTarget is not null)
            Battery.Take(PlayerDrain * Delta);

        if (Drone.magnetTargetPhysGrabObject is not { } body)
            return;

        body.OverrideDrag(0.1f);
        body.OverrideAngularDrag(0.1f);
        body.OverrideZeroGravity();
        if (Drone.playerTumbleTarget is not null)
            body.OverrideMaterial(AssetManager.instance.physicMaterialStickyExtreme);

        if (body.isEnemy && body.Object.FindAbove<EnemyParent>() is { } enemy)
        {
            HeldEnemy.DrainBattery(enemy, Battery, tumbleEnemyTimer, Delta);
            tumbleEnemyTimer += Delta;
        }
    }

    protected override void Rest() => tumbleEnemyTimer = 0f;
}

/// <summary>Only monsters will do.</summary>
public sealed class ItemDroneTargetingCondition : Component, ITargetingCondition
{
    public bool CustomTargetingCondition(SceneObject target) => target.Tag == Tags.Enemy;
}
