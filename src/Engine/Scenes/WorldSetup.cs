namespace Morvane.Engine;

/// <summary>What a world is made with.</summary>
public sealed record WorldSetup
{
    public int Seed { get; init; } = 1;

    /// <summary>The level to play in place of all others, by the name of its preset; empty for none. For tuning.</summary>
    public string Level { get; init; } = "";

    /// <summary>The folder of a player's files; empty keeps everything in memory.</summary>
    public string DataPath { get; init; } = "";

    /// <summary>Fonts, pictures and surfaces; null where nothing is measured or drawn.</summary>
    public Artwork? Artwork { get; init; }

    /// <summary>Where the player finds friends; null for this process alone.</summary>
    public ILobbies? Lobbies { get; init; }

    /// <summary>Throws what callbacks throw, in place of logging it. For tests.</summary>
    public bool ThrowsErrors { get; init; }

    /// <summary>The desk for accounts in this program works within the frame, in place of on a thread of its own. For tests.</summary>
    public bool WritesAtOnce { get; init; }

    /// <summary>The player has controls on the picture, and a free pointer in place of a finger.</summary>
    public bool HasTouch { get; init; }

    /// <summary>Developer keys and overlays are on.</summary>
    public bool IsDeveloper { get; init; }
}
