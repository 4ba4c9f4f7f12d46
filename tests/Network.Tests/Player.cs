namespace Morvane.Tests;

/// <summary>
/// A game without a window, in a program of its own: PLAYER SERVER to host, or PLAYER INVITATION to join. It tells what it
/// sees, and does what it is told.
/// </summary>
internal static class Player
{
    private static void Main(string[] arguments)
    {
        _ = arguments;
    }
}
