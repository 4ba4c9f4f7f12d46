namespace Morvane;

/// <summary>What has to wait until the level or the run is ready.</summary>
public sealed partial class DebugComputerCheck
{
    private const float PollTime = 0.1f;

    /// <summary>As on a poor line to another continent.</summary>
    private const float SimulatedLag = 0.15f;

    private static bool HasStatistics => StatsManager.instance is { statsSynced: true } && PunManager.instance.IsAlive();

    private IEnumerator<Wait> PrepareStatistics()
    {
        while (!HasStatistics)
            yield return Wait.Seconds(PollTime);

        StatsManager stats = StatsManager.instance;
        if (Currency > 0)
            RunMoney.Wallet = Currency;

        if (BuyAllItems)
            stats.BuyAllItems();

        if (StartCrystals != 1)
            stats.itemsPurchased["Item Power Crystal"] = StartCrystals;

        yield return LevelGenerator.Completion;

        if (!EmptyBatteries)
            yield break;

        stats.EmptyAllBatteries();
        foreach (ItemBattery battery in World.FindAll<ItemBattery>())
            battery.SetBatteryLife(0); // it took over its charge when it was put there
    }

    private static IEnumerator<Wait> LetAllTalk()
    {
        yield return LevelGenerator.Completion;

        foreach (PlayerAvatar player in GameDirector.instance.PlayerList.ToArray())
        {
            while (player.IsAlive() && !player.voiceChat.IsAlive())
                yield return Wait.Seconds(PollTime);

            player.voiceChat?.SetDebug();
        }
    }

    private IEnumerator<Wait> PrepareAvatar()
    {
        yield return LevelGenerator.Completion;
        while (!PlayerAvatar.instance.IsAlive())
            yield return Wait.Seconds(PollTime);

        PlayerAvatar.instance.playerHealth.godMode |= GodMode;
        PhysGrabber grabber = PlayerAvatar.instance.physGrabber;
        grabber.debugStickyGrabber |= StickyGrabber;
        if (PowerGrabber)
            grabber.grabStrength = 5f;
    }
}
