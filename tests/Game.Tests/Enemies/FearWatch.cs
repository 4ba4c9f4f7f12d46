namespace Morvane.Tests;

/// <summary>
/// What a level has been like: when anybody first saw a monster, had one near, was hunted; how often the host was hit.
/// </summary>
internal sealed class FearWatch(TestGame game)
{
    private readonly double begin = game.World.Time;
    private double hunted;
    private bool wasSpared;

    /// <summary>Seconds until somebody had a monster before his eyes; null for never.</summary>
    public double? Seen { get; private set; }

    /// <summary>Until one was near enough to be heard.</summary>
    public double? Near { get; private set; }

    public double? Hunted { get; private set; }

    /// <summary>Until the first extraction point had its money.</summary>
    public double? Paid { get; private set; }

    public int Hits { get; private set; }

    /// <summary>Call it in every frame, while the host plays.</summary>
    public void Look()
    {
        List<EnemyParent> monsters = EnemyDirector.instance!.enemiesSpawned;
        double now = game.World.Time - begin;
        if (monsters.Exists(static monster => monster is { Spawned: true, Enemy.OnScreen.OnScreenAny: true }))
            Seen ??= now;

        if (monsters.Exists(static monster => monster.Spawned && IsNear(monster.Enemy.CenterTransform.Position)))
            Near ??= now;

        if (monsters.Exists(static monster => monster.Spawned && HuntStage.Hunts(monster.Enemy)))
        {
            Hunted ??= now;
            hunted += World.StepTime;
        }

        if (RoundDirector.instance.extractionPointsCompleted > 0)
            Paid ??= now;

        bool isSpared = PlayerAvatar.instance.victim.HeadStart > 0f; // tells of a hit also where it takes no health
        Hits += isSpared && !wasSpared ? 1 : 0;
        wasSpared = isSpared;
    }

    public override string ToString() =>
        $"first seen {Tell(Seen)}, near {Tell(Near)}, hunting {Tell(Hunted)}, bill paid {Tell(Paid)}; "
        + $"{Hits} hits, hunted for {hunted / 60:0.0} min";

    private static bool IsNear(Vector3 monster)
    {
        const float Earshot = 8f;
        return GameDirector.instance.PlayerList.Exists(player => Vector3.Distance(player.Transform.Position, monster) < Earshot);
    }

    private static string Tell(double? time) => time is { } seconds ? $"after {seconds:0} s" : "never";
}
