namespace Morvane;

/// <summary>One choice of the director: an enemy or a pack.</summary>
public sealed class EnemySetup
{
    public List<Template> spawnObjects = [];
    public bool levelsCompletedCondition;
    public int levelsCompletedMin;
    public int levelsCompletedMax = 10;

    public RarityPreset? rarityPreset;

    /// <summary>Runs that must have been played on this machine.</summary>
    public int runsPlayed;
}
