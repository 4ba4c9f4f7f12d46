using System.Runtime.CompilerServices;

namespace Morvane.Engine;

/// <summary>
/// One running game: its objects, clock, random numbers, templates and room. Several run side by side in one process.
/// </summary>
public sealed partial class World
{
    [ThreadStatic]
    private static World? current;

    private readonly Clock clock = new();

    /// <summary>Makes an empty world. Content registers its templates before the first scene is loaded.</summary>
    public World(WorldSetup setup)
    {
        Setup = setup;
        Random = new RandomSource(setup.Seed);
        EffectRandom = new RandomSource(~setup.Seed);
        Data = new DataFolder(setup.DataPath);
        Preferences = new Preferences(Data);
        Texts = new TextTables(Resources);
        Templates = new TemplateList(this);
        Room = new Room(this);
        Lobbies = setup.Lobbies ?? new LocalLobbies();
    }

    /// <summary>The world whose code this thread is running now.</summary>
    public static World Current => current ?? throw new InvalidOperationException("No world runs here: use Enter.");

    /// <summary>As <see cref="Current"/>; null outside of all worlds.</summary>
    internal static World? Running => current;

    /// <summary>Random numbers for decisions. The same seed gives the same game.</summary>
    public RandomSource Random { get; }

    /// <summary>Random numbers for what is only seen or heard.</summary>
    public RandomSource EffectRandom { get; }

    /// <summary>The factories of everything that can be created, by path.</summary>
    public TemplateList Templates { get; }

    /// <summary>The players of this game. In single player it has one, who is the master.</summary>
    public Room Room { get; }

    /// <summary>Seconds between two physics steps.</summary>
    public const float StepTime = Clock.StepTime;

    /// <summary>Seconds since the last callback of this kind: 0.02 in physics steps, else the frame's length.</summary>
    public float Delta => clock.Delta;

    /// <summary>Game time in seconds. It slows down with the game.</summary>
    public double Time => clock.Time;

    /// <summary>Time on the player's own clock, in seconds since the world began.</summary>
    public double RealTime => clock.RealTime;

    /// <inheritdoc cref="WorldSetup.ThrowsErrors"/>
    public bool ThrowsErrors => Setup.ThrowsErrors;

    /// <summary>Receives every log line of this world.</summary>
    public event Action<LogLine>? Logged;

    /// <summary>
    /// The coordinator of a type in the world now running: the oldest one alive. Typed as present, because code that
    /// runs in a level has it; where it may be missing, ask <c>IsAlive()</c>.
    /// </summary>
    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    public static T Find<T>() where T : Component
    {
        Component?[] found = Current.instances;
        int number = ComponentType.Numbered<T>.Value;
        return number < found.Length ? Unsafe.As<T>(found[number]!) : null!;
    }

    /// <summary>Makes this world the current one until the result is disposed. <see cref="Tick"/> does so itself.</summary>
    public Scope Enter()
    {
        var scope = new Scope(current);
        current = this;
        return scope;
    }

    /// <summary>Creates a copy of a template. Its components get <c>Created</c> before this returns.</summary>
    public SceneObject Create(
        string path, Vector3 position = default, Quaternion rotation = default, SceneObject? parent = null) =>
        Templates[path].Create(position, rotation, parent);

    internal void Write(LogLevel level, string text, object? about) => Logged?.Invoke(new LogLine(level, text, about));

    /// <summary>Gives the thread back to the world that ran before.</summary>
    public readonly struct Scope : IDisposable
    {
        private readonly World? previous;

        internal Scope(World? previous) => this.previous = previous;

        /// <inheritdoc/>
        public void Dispose() => current = previous;
    }
}
