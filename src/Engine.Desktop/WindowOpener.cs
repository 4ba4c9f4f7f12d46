using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using Raylib_cs;

namespace Morvane.Engine.Desktop;

/// <summary>There is no screen, or none that the game can draw on. The message is one line for the player.</summary>
public sealed class NoWindowException(string message) : Exception(message)
{
    /// <summary>What the program ends with.</summary>
    public const int ExitCode = 2;
}

/// <summary>Opens the window, or says in one line why that can't be done.</summary>
internal static unsafe class WindowOpener
{
    /// <summary>How the library's messages begin when there will be no window: no OpenGL, an old one, no usable format.</summary>
    private static readonly string[] failures =
        ["GLFW: Failed to init", "GLFW: Error: 65542", "GLFW: Error: 65543", "GLFW: Error: 65545"];

    public static void Open((int Width, int Height) size, string title)
    {
        if (OperatingSystem.IsLinux() && string.IsNullOrEmpty(Environment.GetEnvironmentVariable("DISPLAY")))
            throw new NoWindowException("There is no screen: DISPLAY isn't set.");

        Raylib.SetTraceLogCallback(&OnLog);
        Raylib.SetConfigFlags(ConfigFlags.ResizableWindow);
        Raylib.InitWindow(size.Width, size.Height, title);
        Raylib.SetExitKey(KeyboardKey.Null);
    }

    /// <summary>
    /// Without a window the library goes on and crashes, and no exception can pass through it. So the program ends here.
    /// </summary>
    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    private static void OnLog(int level, sbyte* text, sbyte* arguments)
    {
        if (level < (int)TraceLogLevel.Warning)
            return;

        string line = Logging.GetLogMessage((nint)text, (nint)arguments);
        if (!Array.Exists(failures, beginning => line.StartsWith(beginning, StringComparison.Ordinal)))
            return;

        Console.Error.WriteLine((object)"No window could be opened: the screen or a driver for OpenGL 3.3 is missing.");
        Environment.Exit(NoWindowException.ExitCode);
    }
}
