namespace Morvane.Tests;

/// <summary>
/// The real game without a window, faster than real time. Tests play it by keys and mouse; a logged error fails them.
/// </summary>
internal sealed partial class TestGame : IDisposable
{
    private const int FramesPerSecond = 50;

    private readonly TestWorlds worlds;
    private readonly World.Scope scope;

    /// <param name="level">The name of the first level's preset.</param>
    /// <param name="seed">Another number gives other rooms.</param>
    /// <param name="prepare">Adds to the content, before the scene is loaded.</param>
    public TestGame(string level = "Manor", int seed = 1, Action<World>? prepare = null)
    {
        worlds = new TestWorlds(Scenes.Register + prepare, seed: seed);
        World.LoadScene("Main");
        scope = World.Enter();
        RunManager.instance.levelCurrent = World.Resources.Find<Level>("Level/" + level)!;
    }

    public World World => worlds[0];

    public IReadOnlyList<string> Warnings => worlds.warnings;

    public static GameDirector.gameState State => GameDirector.instance.currentState;

    /// <summary>Runs until the level stands and the player may move.</summary>
    public TestGame Begin()
    {
        Assert.True(RunUntil(() => State == GameDirector.gameState.Main, 60f), $"The level stays in {LevelGenerator.Instance.State}.");
        return this;
    }

    public void Run(float seconds) => worlds.Run(seconds, FramesPerSecond);

    /// <summary>Runs until something is so; false when it takes too long.</summary>
    public bool RunUntil(Func<bool> isDone, float patience = 10f)
    {
        for (double end = World.Time + patience; World.Time < end;)
        {
            if (isDone())
                return true;

            worlds.Run(1f / FramesPerSecond, FramesPerSecond);
        }

        return isDone();
    }

    public void Dispose() => scope.Dispose();
}
