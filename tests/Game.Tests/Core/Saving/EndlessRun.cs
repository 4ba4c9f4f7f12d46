using System.Globalization;

namespace Morvane.Tests;

/// <summary>
/// A game in a process of its own that only drives on, and earns 1 thousand at each stop. It says so before it leaves.
/// </summary>
internal static class EndlessRun
{
    private static void Main(string[] arguments)
    {
        using var output = new StreamWriter(Console.OpenStandardOutput()) { AutoFlush = true };
        using var game = new TestGame(dataPath: arguments[0]);
        for (int stop = 1; ; stop++)
        {
            game.RunUntil(static () => RunManager.instance.runStarted && !RunManager.instance.restarting, 60f);
            VexoFunc.StatSetRunCurrency(VexoFunc.StatGetRunCurrency() + 1);
            VexoFunc.StatSetRunTotalHaul(stop);
            output.WriteLine(stop.ToString(CultureInfo.InvariantCulture));
            RunManager.instance.ChangeLevel(completedLevel: true, levelFailed: false, RunManager.ChangeLevelType.Normal);
            game.RunUntil(static () => GameDirector.instance is null, 60f);
        }
    }
}
