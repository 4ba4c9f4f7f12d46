namespace Morvane;

/// <summary>What the program remembers from scene to scene until it ends.</summary>
public sealed class GameDirectorStatic : Component
{
    private bool hasPlayed;

    /// <summary>A scene of somebody being caught has played to its end.</summary>
    public static bool CatchCutscenePlayed
    {
        get => World.Find<GameDirectorStatic>() is { hasPlayed: true };
        set => (World.Find<GameDirectorStatic>() ?? GameManager.instance.Object.Add<GameDirectorStatic>()).hasPlayed = value;
    }
}
