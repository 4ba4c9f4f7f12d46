namespace Morvane;

public sealed partial class PunManager
{
    // Each takes the id of a player and answers how many upgrades of that kind the player has then.
    [Pending] public int UpgradePlayerHealth(string steamID) => 0;

    [Pending] public int UpgradePlayerEnergy(string steamID) => 0;

    [Pending] public int UpgradePlayerExtraJump(string steamID) => 0;

    [Pending] public int UpgradeMapPlayerCount(string steamID) => 0;

    [Pending] public int UpgradePlayerTumbleLaunch(string steamID) => 0;

    [Pending] public int UpgradePlayerSprintSpeed(string steamID) => 0;

    [Pending] public int UpgradePlayerGrabStrength(string steamID) => 0;

    [Pending] public int UpgradePlayerThrowStrength(string steamID) => 0;

    [Pending] public int UpgradePlayerGrabRange(string steamID) => 0;
}
