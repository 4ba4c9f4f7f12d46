namespace Morvane.Tests;

/// <summary>Power cuts and crashes come when they like.</summary>
public sealed class KillTests
{
    private const int FirstGold = 5, FirstGems = 20;

    [Fact]
    public void WhoeverIsKilledWhileSavingKeepsTheOldStateOrTheNewOne() =>
        KilledGame.Repeat(KilledGame.Deeds.Drive, TestGame.IsLong ? 100 : 10, 3, InspectRun);

    [Fact]
    public void WhatWasEarnedIsThereOnce_WheneverTheGameIsKilled() =>
        KilledGame.Repeat(KilledGame.Deeds.Earn, TestGame.IsLong ? 50 : 5, 9, InspectWallet);

    private static string InspectRun(string folder, int last)
    {
        using var game = new TestGame(dataPath: folder);
        int stops = RunMoney.Earned;
        (int Gold, int Level) state = (RunMoney.Wallet, RunManager.instance.levelsCompleted);
        bool mayHaveArrived = stops % 3 == 0 && state.Level == (stops / 3) + 1; // from the shop the truck drives on by itself
        bool isWhole = state.Gold == FirstGold + stops && (mayHaveArrived || state.Level == (stops + 2) / 3)
            && stops >= last - 1 && stops <= last;
        return isWhole && !game.World.Data.WasDamaged(SaveFile.Name)
            ? ""
            : $"Killed at stop {last}, it has {stops} stops, {state.Gold} gold and {state.Level} levels.";
    }
    /// <summary>Who got no answer to his code tries it again. A card that was cut off may have paid or not.</summary>
    private static string InspectWallet(string folder, int last)
    {
        using TestGame game = EarningGame.Open(folder);
        if (last % EarningGame.Ways == EarningGame.Codes)
            EarningGame.TryCode(game, last);

        (int codes, int cards) = Math.DivRem(GameDataStatic.Gold - FirstGold, EarningGame.PerCode);
        (int orders, int rest) = Math.DivRem(GameDataStatic.Gem - FirstGems, EarningGame.GemsPerOrder);
        bool isWhole = codes == Count(EarningGame.Codes, last) && IsSure(EarningGame.Cards, cards) && IsSure(0, orders) && rest == 0
            && AdsManager.Instance.adsShownToday <= cards;
        EarningGame.Close(game);
        return isWhole
            ? ""
            : $"Killed at deed {last}, it has {codes} codes, {cards} cards ({AdsManager.Instance.adsShownToday} counted), {orders} orders.";

        bool IsSure(int way, int found) => found == Count(way, last) || found == Count(way, last - 1);
    }

    /// <summary>How often something was done in the first so many deeds.</summary>
    private static int Count(int way, int deeds) => Enumerable.Range(1, deeds).Count(deed => deed % EarningGame.Ways == way);
}
