namespace Morvane;

/// <summary>What the run has met: monsters that were seen often are drawn seldom.</summary>
public sealed partial class RunManager
{
    /// <summary>Every choice of this run, with repeats.</summary>
    public List<EnemySetup> enemiesSpawned = [];

    public List<EnemySetup> enemiesSpawnedToDelete = [];

    /// <summary>What this player was told about monsters, and in how many levels.</summary>
    public Dictionary<string, int> lessons = [];

    /// <summary>Kinds that players have driven off, and the id of who has done it, until it has struck him. On the master.</summary>
    public Dictionary<string, string> grudges = [];

    /// <summary>Called before a level draws its monsters.</summary>
    public void EnemiesSpawnedRemoveStart()
    {
        enemiesSpawnedToDelete.Clear();
        foreach (EnemySetup setup in enemiesSpawned)
        {
            if (!enemiesSpawnedToDelete.Contains(setup))
                enemiesSpawnedToDelete.Add(setup);
        }
    }

    /// <summary>Called afterwards: each level, the memory of every older one fades by one.</summary>
    public void EnemiesSpawnedRemoveEnd()
    {
        foreach (EnemySetup setup in enemiesSpawnedToDelete)
            enemiesSpawned.Remove(setup);
    }
}
