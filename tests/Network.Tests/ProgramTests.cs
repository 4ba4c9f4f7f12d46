using System.Diagnostics;
using System.Net;
using System.Net.Sockets;

namespace Morvane.Tests;

/// <summary>A server and two games, each a program of its own, as players have them.</summary>
public sealed class ProgramTests : IDisposable
{
    private static readonly int stops = Environment.GetEnvironmentVariable("MORVANE_LONG") == "1" ? 7 : 2;

    private readonly List<Process> programs = [];

    public void Dispose()
    {
        foreach (Process program in programs)
        {
            program.Kill();
            program.WaitForExit();
            program.Dispose();
        }
    }

    /// <summary>80 ms and 5 % lost, as far friends have it.</summary>
    [Fact]
    public void FriendsDriveFromPlaceToPlace_ThroughAServerFarAway()
    {
        int port = FreePort();
        Process server = Start("morvane-server.dll", "--port", $"{port}", "--name", "Cellar");
        Assert.StartsWith("Cellar is open", server.StandardOutput.ReadLine());
        using var link = new BadLink(port) { Delay = 40, Jitter = 10, Loss = 0.05 };

        Process host = Start("Network.Tests.dll", "host", $"127.0.0.1:{link.Port}", "3", $"{stops}");
        string code = host.StandardOutput.ReadLine()?["code ".Length..] ?? "";
        Process[] guests = [.. Enumerable.Range(0, 2).Select(_ => Start("Network.Tests.dll", "join", code, $"{stops}"))];

        for (int stop = 1; stop <= stops; stop++)
        {
            string seen = host.StandardOutput.ReadLine() ?? "";
            Assert.StartsWith($"stop {stop}: ", seen);
            Assert.Contains("3 players", seen);
            Assert.All(guests, guest => Assert.Equal(seen, guest.StandardOutput.ReadLine()));
        }

        Assert.All([.. guests, host], static game => Assert.True(game.WaitForExit(20_000) && game.ExitCode == 0));
        Process.Start("kill", [$"{server.Id}"]).WaitForExit();
        Assert.True(server.WaitForExit(5000) && server.ExitCode == 0);
    }

    private static int FreePort()
    {
        using var socket = new Socket(AddressFamily.InterNetwork, SocketType.Dgram, ProtocolType.Udp);
        socket.Bind(new IPEndPoint(IPAddress.Loopback, 0));
        return ((IPEndPoint)socket.LocalEndPoint!).Port;
    }

    private Process Start(string program, params string[] arguments)
    {
        string[] words = [Path.Combine(AppContext.BaseDirectory, program), .. arguments];
        Process started = Process.Start(new ProcessStartInfo("dotnet", words) { RedirectStandardOutput = true })!;
        programs.Add(started);
        return started;
    }
}
