namespace Morvane;

/// <summary>What a spare part improves. Its template binds <see cref="Upgrade"/> to the event of its <see cref="ItemUpgrade"/>.</summary>
/// <param name="raise">Adds one for the player with this id, and answers how many he has then.</param>
public abstract class UpgradeKind(Func<PunManager, string, int> raise) : Component
{
    private ItemToggle itemToggle = null!;

    /// <summary>How many of this kind the player has now.</summary>
    public int Level { get; private set; }

    /// <summary>Gives it to whoever has switched it on.</summary>
    public void Upgrade()
    {
        if (PlayerFinder.WithView(itemToggle.playerTogglePhotonID) is { } player)
            Level = raise(PunManager.instance, player.steamID);
    }

    protected override void Created() => itemToggle = Object.Get<ItemToggle>();
}

/// <summary>20 more health.</summary>
public sealed class ItemUpgradePlayerHealth() : UpgradeKind(static (upgrades, player) => upgrades.UpgradePlayerHealth(player));

/// <summary>Longer sprints.</summary>
public sealed class ItemUpgradePlayerEnergy() : UpgradeKind(static (upgrades, player) => upgrades.UpgradePlayerEnergy(player));

/// <summary>One more jump in the air.</summary>
public sealed class ItemUpgradePlayerExtraJump() : UpgradeKind(static (upgrades, player) => upgrades.UpgradePlayerExtraJump(player));

/// <summary>The map counts the friends who are alive.</summary>
public sealed class ItemUpgradeMapPlayerCount() : UpgradeKind(static (upgrades, player) => upgrades.UpgradeMapPlayerCount(player));

/// <summary>Who lets himself fall flies farther.</summary>
public sealed class ItemUpgradePlayerTumbleLaunch() : UpgradeKind(static (upgrades, player) => upgrades.UpgradePlayerTumbleLaunch(player));

/// <summary>Faster sprints.</summary>
public sealed class ItemUpgradePlayerSprintSpeed() : UpgradeKind(static (upgrades, player) => upgrades.UpgradePlayerSprintSpeed(player));

/// <summary>Lifts heavier things.</summary>
public sealed class ItemUpgradePlayerGrabStrength() : UpgradeKind(static (upgrades, player) => upgrades.UpgradePlayerGrabStrength(player));

/// <summary>Throws farther.</summary>
public sealed class ItemUpgradePlayerGrabThrow() : UpgradeKind(static (upgrades, player) => upgrades.UpgradePlayerThrowStrength(player));

/// <summary>Takes hold from farther away.</summary>
public sealed class ItemUpgradePlayerGrabRange() : UpgradeKind(static (upgrades, player) => upgrades.UpgradePlayerGrabRange(player));
