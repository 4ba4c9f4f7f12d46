using System.Diagnostics;
using Raylib_cs;

namespace Morvane.Engine.Desktop;

/// <summary>The window of one world: feeds it the devices and shows its frames.</summary>
public sealed class GameWindow : IDisposable
{
    /// <summary>Longer frames would slow the game down, and with a host's all of his guests'.</summary>
    private const double PausedFrameTime = 0.04;

    private const double LoadingPictureTime = 0.05;

    /// <summary>Between two pictures of a game that is covered.</summary>
    private const double CoveredViewTime = 1.0;

    private readonly World world;
    private readonly Frame frame = new();
    private readonly DeviceReader devices;
    private readonly WindowModes modes;
    private readonly Renderer renderer;
    private readonly SoundOutput sound;
    private readonly Microphones microphones = new();
    private readonly Stopwatch clock = Stopwatch.StartNew();
    private double lastFrame;
    private double lastPicture;
    private double lastView;
    private bool wasLoading;
    private bool isPaused;
    private string soundProblem = "";

    /// <summary>Takes the window that <see cref="Open"/> has opened.</summary>
    /// <exception cref="NoWindowException">There is no sufficient driver.</exception>
    public GameWindow(World world)
    {
        this.world = world;
        try
        {
            renderer = new Renderer(world.Setup.Artwork ?? throw new ArgumentException("A window needs artwork.", nameof(world)));
        }
        catch (Exception error) when (error is NotSupportedException or TypeInitializationException)
        {
            Raylib.CloseWindow();
            throw new NoWindowException((error.InnerException ?? error).Message);
        }

        devices = new DeviceReader(world.Input);
        modes = new WindowModes(world.Program);
        modes.OfferSizes();
        (world.Program.ReadClipboard, world.Program.WriteClipboard) = (Raylib.GetClipboardText_, Raylib.SetClipboardText);
        world.Program.WebView = new Browser();
        world.Frame = frame;
        sound = new SoundOutput(world.Audio);
        world.Audio.Recorder = microphones;
    }

    /// <summary>Opens the window while there is no world yet: other threads can work on that meanwhile.</summary>
    /// <exception cref="NoWindowException">There is no screen.</exception>
    public static void Open((int Width, int Height) size, string title) => WindowOpener.Open(size, title);

    /// <summary>Raised after each picture, before it is replaced. The window's pixels can be read now.</summary>
    public event Action? Shown;

    /// <summary>Raised after each frame with the milliseconds that the game took of it, and that all of it took.</summary>
    public event Action<double, double>? Measured;

    /// <summary>Runs until the player or the world wants to end.</summary>
    public void Run()
    {
        while (!Raylib.WindowShouldClose() && !world.Program.WantsToQuit)
            RunFrame();

        world.Quit();
    }

    /// <summary>Saves what the window shows as PNG. Only while <see cref="Shown"/> is raised.</summary>
    public bool SavePicture(string file)
    {
        Image image = Raylib.LoadImageFromScreen();
        bool isSaved = Raylib.ExportImage(image, file);
        Raylib.UnloadImage(image);
        return isSaved;
    }

    public void Dispose()
    {
        world.Frame = null;
        sound.Dispose();
        microphones.Dispose();
        devices.Dispose();
        renderer.Dispose();
        Raylib.CloseWindow();
    }

    private void RunFrame()
    {
        double start = clock.Elapsed.TotalSeconds;
        Read();
        FollowMinimising();
        FollowSound();
        if (world.Input.HasGoneDown(DeviceKey.F11))
            modes.Toggle();

        world.Program.ShownSize = CanvasFrame.FitInto(Raylib.GetRenderWidth(), Raylib.GetRenderHeight());
        world.Tick((float)(start - lastFrame));
        lastFrame = start;
        double ticked = clock.Elapsed.TotalSeconds;
        Read();
        modes.Follow();
        bool isLoading = world.Program.IsLoading;
        if (wasLoading && !isLoading)
            GC.Collect(); // what a level's making has left must not be cleared away in play

        wasLoading = isLoading;
        if (!isLoading || ticked - lastPicture > LoadingPictureTime)
            Draw(isLoading);

        double end = clock.Elapsed.TotalSeconds;
        Measured?.Invoke((ticked - start) * 1000.0, (end - start) * 1000.0);
        if (!isLoading)
            WaitFor(start, end);
    }

    private void Draw(bool isLoading)
    {
        lastPicture = clock.Elapsed.TotalSeconds;
        if (!isLoading)
            DrawGame();

        renderer.Show(frame, world.Canvas.Frame, Raylib.GetRenderWidth(), Raylib.GetRenderHeight());
        Shown?.Invoke();
        Raylib.SwapScreenBuffer();
    }

    private void DrawGame()
    {
        if (world.Program.IsCovered && lastPicture - lastView < CoveredViewTime)
        {
            renderer.Follow(frame);
            return;
        }

        renderer.Draw(frame, world.Canvas.Frame);
        lastView = clock.Elapsed.TotalSeconds;
    }

    private void Read() => devices.Read(CanvasFrame.Width / CanvasFrame.Height);

    private void FollowSound()
    {
        sound.Update();
        if (sound.Problem == soundProblem)
            return;

        soundProblem = sound.Problem;
        using World.Scope scope = world.Enter();
        Log.Info(soundProblem.Length > 0 ? $"There is no sound: {soundProblem}" : "The sound device plays.");
    }

    private void FollowMinimising()
    {
        if (Raylib.IsWindowMinimized() == isPaused)
            return;

        isPaused = !isPaused;
        world.Pause(isPaused);
    }

    /// <summary>Keeps to the frame cap. A minimised game needs few frames, but its room goes on.</summary>
    private void WaitFor(double start, double now)
    {
        int cap = world.Program.FrameCap;
        double length = isPaused ? PausedFrameTime : cap > 0 ? 1.0 / cap : 0.0;
        double left = start + length - now;
        if (left > 0.0)
            Raylib.WaitTime(left);
    }
}
