namespace Morvane;

/// <summary>What a spare part improves. Its template binds <see cref="Upgrade"/> to the event of its <see cref="ItemUpgrade"/>.</summary>
public abstract class UpgradeKind : Component
{
    private ItemToggle itemToggle = null!;

    /// <summary>How many of this kind the player has now.</summary>
    public int Level { get; private set; }

    /// <summary>Gives it to whoever has switched it on.</summary>
    public void Upgrade()
    {
        if (PlayerFinder.WithView(itemToggle.playerTogglePhotonID) is { } player)
            Level = Raise(PunManager.instance, player.steamID);
    }

    /// <summary>Answers how many the player has then.</summary>
    protected abstract int Raise(PunManager upgrades, string steamID);

    protected override void Created() => itemToggle = Object.Get<ItemToggle>();
}

/// <summary>20 more health.</summary>
public sealed class ItemUpgradePlayerHealth : UpgradeKind
{
    protected override int Raise(PunManager upgrades, string steamID) => upgrades.UpgradePlayerHealth(steamID);
}

/// <summary>Longer sprints.</summary>
public sealed class ItemUpgradePlayerEnergy : UpgradeKind
{
    protected override int Raise(PunManager upgrades, string steamID) => upgrades.UpgradePlayerEnergy(steamID);
}

/// <summary>One more jump in the air.</summary>
public sealed class ItemUpgradePlayerExtraJump : UpgradeKind
{
    protected override int Raise(PunManager upgrades, string steamID) => upgrades.UpgradePlayerExtraJump(steamID);
}

/// <summary>The map counts the friends who are alive.</summary>
public sealed class ItemUpgradeMapPlayerCount : UpgradeKind
{
    protected override int Raise(PunManager upgrades, string steamID) => upgrades.UpgradeMapPlayerCount(steamID);
}

/// <summary>Who lets himself fall flies farther.</summary>
public sealed class ItemUpgradePlayerTumbleLaunch : UpgradeKind
{
    protected override int Raise(PunManager upgrades, string steamID) => upgrades.UpgradePlayerTumbleLaunch(steamID);
}

/// <summary>Faster sprints.</summary>
public sealed class ItemUpgradePlayerSprintSpeed : UpgradeKind
{
    protected override int Raise(PunManager upgrades, string steamID) => upgrades.UpgradePlayerSprintSpeed(steamID);
}

/// <summary>Lifts heavier things.</summary>
public sealed class ItemUpgradePlayerGrabStrength : UpgradeKind
{
    protected override int Raise(PunManager upgrades, string steamID) => upgrades.UpgradePlayerGrabStrength(steamID);
}

/// <summary>Throws farther.</summary>
public sealed class ItemUpgradePlayerGrabThrow : UpgradeKind
{
    protected override int Raise(PunManager upgrades, string steamID) => upgrades.UpgradePlayerThrowStrength(steamID);
}

/// <summary>Takes hold from farther away.</summary>
public sealed class ItemUpgradePlayerGrabRange : UpgradeKind
{
    protected override int Raise(PunManager upgrades, string steamID) => upgrades.UpgradePlayerGrabRange(steamID);
}
