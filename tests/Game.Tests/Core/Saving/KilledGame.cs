using System.Diagnostics;
using System.Globalization;

namespace Morvane.Tests;

/// <summary>A game in a process of its own, which is killed in the middle of what it does.</summary>
internal static class KilledGame
{
    /// <summary>What such a game does, again and again. It tells the number of each deed before it begins with it.</summary>
    public enum Deeds { Drive, Earn }

    /// <summary>Plays and kills a game a few times, and expects of each folder that it leaves that nothing is wrong with it.</summary>
    /// <param name="deeds">What it does.</param>
    /// <param name="kills">How often.</param>
    /// <param name="lastDeed">Chance kills it in the middle of one of the first so many.</param>
    /// <param name="inspect">Gets the folder and the number of the last deed; empty when all is well.</param>
    public static void Repeat(Deeds deeds, int kills, int lastDeed, Func<string, int, string> inspect)
    {
        var random = new Random(1);
        (int Deed, double Delay)[] moments =
            [.. Enumerable.Range(0, kills).Select(_ => (random.Next(1, lastDeed + 1), random.NextDouble() * 40.0))];
        var found = new string[kills];
        Parallel.For(0, kills, new ParallelOptions { MaxDegreeOfParallelism = 3 }, i =>
        {
            DirectoryInfo folder = Directory.CreateTempSubdirectory("morvane");
            int last = Play(deeds, folder.FullName, moments[i].Deed, moments[i].Delay);
            found[i] = last < moments[i].Deed ? "The game ended by itself." : inspect(folder.FullName, last);
            folder.Delete(recursive: true);
        });
        Assert.All(found, static state => Assert.Equal("", state));
    }

    /// <summary>Kills a game some milliseconds after it has begun with a deed; answers what it had begun last.</summary>
    private static int Play(Deeds deeds, string folder, int deed, double delay)
    {
        string program = typeof(KilledGame).Assembly.Location;
        using Process game = Process.Start(new ProcessStartInfo("dotnet", [program, deeds.ToString(), folder])
        {
            RedirectStandardOutput = true,
            Environment = { ["DOTNET_TC_QuickJit"] = "1" }, // it lives too short for well compiled code
        })!;
        int last = 0;
        while (last < deed && game.StandardOutput.ReadLine() is { } line)
            last = int.Parse(line, CultureInfo.InvariantCulture);

        var clock = Stopwatch.StartNew();
        while (clock.Elapsed.TotalMilliseconds < delay)
            Thread.SpinWait(100);

        game.Kill();
        while (game.StandardOutput.ReadLine() is { } line)
            last = int.Parse(line, CultureInfo.InvariantCulture);

        game.WaitForExit();
        return last;
    }

    private static void Main(string[] arguments)
    {
        using var output = new StreamWriter(Console.OpenStandardOutput()) { AutoFlush = true };
        Action<int> tell = deed => output.WriteLine(deed.ToString(CultureInfo.InvariantCulture));
        if (Enum.Parse<Deeds>(arguments[0]) == Deeds.Drive)
            EndlessRun.Play(arguments[1], tell);
        else
            EarningGame.Play(arguments[1], tell);
    }
}
