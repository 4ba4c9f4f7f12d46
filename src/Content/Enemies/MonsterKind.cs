namespace Morvane.Content;

/// <summary>One kind of monster, and when a level may have it.</summary>
/// <param name="Name">Of its folder and its template.</param>
/// <param name="Build">Makes one. A pack may number its units from 0, so that no two are alike.</param>
/// <param name="Companion">The class that its noises are for.</param>
/// <param name="WriteSounds">Writes those down.</param>
/// <param name="DrawKeepsake">What turns in the ball of amber that a killed one leaves; about 0.1 m wide, its middle at 0.</param>
internal sealed record MonsterKind(
    string Name, Action<SceneObject, int> Build, string Companion, Action<RecipePage> WriteSounds, Action<PropKit> DrawKeepsake)
{
    /// <summary>What it looks like: made ahead, on another thread, or the level would stop for it.</summary>
    public FigureShape[] Shapes { get; init; } = [];

    /// <summary>How many come at once.</summary>
    public int Pack { get; init; } = 1;

    /// <summary>Levels that must have been completed in this run.</summary>
    public int From { get; init; }

    /// <summary>Runs that must have been played on this machine.</summary>
    public int Runs { get; init; }

    /// <summary>100 for most; less for who shall be rare.</summary>
    public float Chance { get; init; } = 100f;

    /// <summary>A row. Its noises are for the fields of the companion.</summary>
    public static MonsterKind Of<TAnim>(
        string name, Action<SceneObject> build, Action<RecipePage> writeSounds, Action<PropKit> drawKeepsake) where TAnim : EnemyAnim =>
        Of<TAnim>(name, (monster, _) => build(monster), writeSounds, drawKeepsake);

    /// <inheritdoc cref="Of{TAnim}(string, Action{SceneObject}, Action{RecipePage}, Action{PropKit})"/>
    public static MonsterKind Of<TAnim>(
        string name, Action<SceneObject, int> build, Action<RecipePage> writeSounds,
        Action<PropKit> drawKeepsake) where TAnim : EnemyAnim =>
        new(name, build, typeof(TAnim).Name, writeSounds, drawKeepsake);

    /// <summary>Makes its templates, and tells when it comes.</summary>
    public EnemySetup Register(World world, EnemyParent.Difficulty difficulty)
    {
        Template keepsake = EnemyValuables.Add(world, this, difficulty);
        return new EnemySetup
        {
            spawnObjects = [.. Enumerable.Range(0, Pack).Select(number => AddTemplate(world, number, difficulty, keepsake))],
            levelsCompletedCondition = From > 0,
            levelsCompletedMin = From,
            levelsCompletedMax = int.MaxValue,
            runsPlayed = Runs,
            rarityPreset = new RarityPreset { chance = Chance },
        };
    }

    private Template AddTemplate(World world, int number, EnemyParent.Difficulty difficulty, Template keepsake) =>
        world.Templates.Add("Enemies/" + Name + (number > 0 ? $" {number + 1}" : ""), monster =>
        {
            Build(monster, number);
            var parent = monster.Get<EnemyParent>();
            (parent.difficulty, parent.keepsake) = (difficulty, keepsake);
            parent.actionMultiplier = Pack > 1 ? 0.25f : 1f;
            (parent.SpawnedTimeMin, parent.SpawnedTimeMax) = (60f, 120f);
            (parent.DespawnedTimeMin, parent.DespawnedTimeMax) =
                difficulty == EnemyParent.Difficulty.Difficulty3 ? (240f, 360f) : (60f, 120f);
        });
}
