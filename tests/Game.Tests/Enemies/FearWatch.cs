namespace Morvane.Tests;

/// <summary>
/// What a level has been like for the host: when he first saw a monster, how often he was hit, how long anybody was hunted.
/// </summary>
internal sealed class FearWatch(TestGame game)
{
    private readonly double begin = game.World.Time;
    private double? firstSighting;
    private double hunted;
    private bool wasSpared;

    public int Hits { get; private set; }

    /// <summary>Call it in every frame, while the host plays.</summary>
    public void Look()
    {
        List<EnemyParent> monsters = EnemyDirector.instance!.enemiesSpawned;
        if (monsters.Exists(static monster => monster is { Spawned: true, Enemy.OnScreen.OnScreenLocal: true }))
            firstSighting ??= game.World.Time - begin;

        if (monsters.Exists(static monster => monster.Spawned && HuntStage.Hunts(monster.Enemy)))
            hunted += World.StepTime;

        bool isSpared = PlayerAvatar.instance.victim.HeadStart > 0f; // tells of a hit also where it takes no health
        Hits += isSpared && !wasSpared ? 1 : 0;
        wasSpared = isSpared;
    }

    public override string ToString() =>
        $"first sighting {(firstSighting is { } time ? $"after {time / 60:0.0} min" : "never")}, {Hits} hits, hunted for {hunted / 60:0.0} min";
}
