namespace Morvane.Engine;

public sealed partial class World
{
    public WorldSetup Setup { get; }

    public PhysicsWorld Physics { get; } = new();

    public Navigation Navigation { get; } = new();

    public AudioWorld Audio { get; } = new();

    public CanvasWorld Canvas { get; } = new();

    public Scenery Scenery { get; } = new();

    /// <summary>What the window draws. Whoever opens a window sets it.</summary>
    public Frame? Frame { get; set; }

    public DeviceInput Input { get; } = new();

    public DataFolder Data { get; }

    public Preferences Preferences { get; }

    public ResourceFolder Resources { get; } = new();

    public TextTables Texts { get; }

    /// <summary>What isn't shown of what people type.</summary>
    public WordFilter Words { get; } = new();

    public ProgramWishes Program { get; } = new();

    /// <summary>Where lobbies are opened and found.</summary>
    public ILobbies Lobbies { get; }
}
