namespace Morvane.Content;

/// <summary>One kind of monster, and when a level may have it.</summary>
/// <param name="Name">Of its folder and its template.</param>
/// <param name="Build">Makes one.</param>
/// <param name="Companion">The class that its noises are for.</param>
/// <param name="WriteSounds">Writes those down.</param>
/// <param name="DrawKeepsake">What turns in the ball of amber that a killed one leaves; about 0.1 m wide, its middle at 0.</param>
internal sealed record MonsterKind(
    string Name, Action<SceneObject> Build, string Companion, Action<RecipePage> WriteSounds, Action<PropKit> DrawKeepsake)
{
    /// <summary>How many come at once.</summary>
    public int Pack { get; init; } = 1;

    /// <summary>Levels that must have been completed in this run.</summary>
    public int From { get; init; }

    /// <summary>Runs that must have been played on this machine.</summary>
    public int Runs { get; init; }

    /// <summary>100 for most; less for who shall be rare.</summary>
    public float Chance { get; init; } = 100f;

    /// <typeparam name="TAnim">The companion.</typeparam>
    public static MonsterKind Of<TAnim>(
        string name, Action<SceneObject> build, Action<RecipePage> writeSounds, Action<PropKit> drawKeepsake) where TAnim : EnemyAnim =>
        new(name, build, typeof(TAnim).Name, writeSounds, drawKeepsake);

    /// <summary>Makes its template, and tells when it comes.</summary>
    public EnemySetup Register(World world, EnemyParent.Difficulty difficulty)
    {
        Template keepsake = EnemyValuables.Add(world, this, difficulty);
        Template template = world.Templates.Add("Enemies/" + Name, Build);
        template.Extend(monster =>
        {
            var parent = monster.Get<EnemyParent>();
            (parent.difficulty, parent.keepsake) = (difficulty, keepsake);
            parent.actionMultiplier = Pack > 1 ? 0.25f : 1f;
            (parent.SpawnedTimeMin, parent.SpawnedTimeMax) = (60f, 120f);
            (parent.DespawnedTimeMin, parent.DespawnedTimeMax) = difficulty == EnemyParent.Difficulty.Difficulty3 ? (120f, 180f) : (60f, 120f);
        });
        return new EnemySetup
        {
            spawnObjects = [.. Enumerable.Repeat(template, Pack)],
            levelsCompletedCondition = From > 0,
            levelsCompletedMin = From,
            levelsCompletedMax = int.MaxValue,
            runsPlayed = Runs,
            rarityPreset = new RarityPreset { chance = Chance },
        };
    }
}
