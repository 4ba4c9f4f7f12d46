namespace Morvane.Tests;

/// <summary>A game that only drives on, and earns 1 thousand at each stop.</summary>
internal static class EndlessRun
{
    public static void Play(string folder, Action<int> tell)
    {
        using var game = new TestGame(dataPath: folder);
        for (int stop = 1; ; stop++)
        {
            game.RunUntil(static () => RunManager.instance.runStarted && !RunManager.instance.restarting, 60f);
            RunMoney.Wallet = RunMoney.Wallet + 1;
            RunMoney.Earned = stop;
            tell(stop);
            RunManager.instance.ChangeLevel(completedLevel: true, levelFailed: false, RunManager.ChangeLevelType.Normal);
            game.RunUntil(static () => GameDirector.instance is null, 60f);
        }
    }
}
