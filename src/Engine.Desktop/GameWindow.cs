using Raylib_cs;

namespace Morvane.Engine.Desktop;

/// <summary>The window of one world: feeds it the devices and shows its frames.</summary>
[Pending]
public sealed class GameWindow(World world, string title)
{
    /// <summary>Runs until the player or the world wants to end.</summary>
    public void Run()
    {
        (int width, int height) = world.Program.WindowSize;
        Raylib.InitWindow(width, height, title);
        while (!Raylib.WindowShouldClose() && !world.Program.WantsToQuit)
        {
            world.Tick(Raylib.GetFrameTime());
            Raylib.BeginDrawing();
            Raylib.ClearBackground(Raylib_cs.Color.Black);
            Raylib.EndDrawing();
        }

        Raylib.CloseWindow();
    }
}
