using System.Diagnostics;
using System.Globalization;

namespace Morvane.Tests;

/// <summary>Power cuts and crashes come when they like.</summary>
public sealed class KillTests
{
    private const int FirstGold = 5;

    private static readonly int kills = TestGame.IsLong ? 100 : 10;

    [Fact]
    public void WhoeverIsKilledWhileSavingKeepsTheOldStateOrTheNewOne()
    {
        var random = new Random(1);
        (int Stop, double Delay)[] moments =
            [.. Enumerable.Range(0, kills).Select(_ => (random.Next(1, 4), random.NextDouble() * 40.0))];
        var found = new string[kills];
        Parallel.For(0, kills, new ParallelOptions { MaxDegreeOfParallelism = 3 }, i => found[i] = Kill(moments[i].Stop, moments[i].Delay));
        Assert.All(found, static state => Assert.Equal("", state));
    }

    /// <summary>Empty when the game comes up as it should.</summary>
    private static string Kill(int stop, double delay)
    {
        DirectoryInfo folder = Directory.CreateTempSubdirectory("morvane");
        using Process game = Process.Start(new ProcessStartInfo("dotnet", [typeof(KillTests).Assembly.Location, folder.FullName])
        {
            RedirectStandardOutput = true,
        })!;
        int last = 0;
        while (last < stop && game.StandardOutput.ReadLine() is { } line)
            last = int.Parse(line, CultureInfo.InvariantCulture);

        var clock = Stopwatch.StartNew();
        while (clock.Elapsed.TotalMilliseconds < delay)
            Thread.SpinWait(100);

        game.Kill();
        while (game.StandardOutput.ReadLine() is { } line)
            last = int.Parse(line, CultureInfo.InvariantCulture);

        game.WaitForExit();
        string state = last < stop ? "The game ended by itself." : Inspect(folder.FullName, last);
        folder.Delete(recursive: true);
        return state;
    }

    private static string Inspect(string folder, int last)
    {
        using var game = new TestGame(dataPath: folder);
        int stops = VexoFunc.StatGetRunTotalHaul();
        (int Gold, int Level) state = (VexoFunc.StatGetRunCurrency(), RunManager.instance.levelsCompleted);
        bool isWhole = state == (FirstGold + stops, (stops + 2) / 3) && stops >= last - 1 && stops <= last;
        return isWhole && !game.World.Data.WasDamaged(SaveFile.Name)
            ? ""
            : $"Killed at stop {last}, it has {stops} stops, {state.Gold} gold and {state.Level} levels.";
    }
}
