namespace Morvane;

/// <summary>What the layers of a monster's music ask of it.</summary>
internal static class EnemyMusic
{
    /// <summary>
    /// Does a monster that is marked for music have the parts that the music asks? If not, that is reported and the mark
    /// taken away, so that the log isn't flooded.
    /// </summary>
    public static bool IsComplete(Enemy enemy, string music, bool needsRoom)
    {
        string? missing = !enemy.HasPlayerDistance ? "player distance"
            : !enemy.HasOnScreen ? "on screen"
            : needsRoom && !enemy.HasPlayerRoom ? "player room"
            : null;
        if (missing is null)
            return true;

        Log.Error($"{enemy.EnemyParent.enemyName} needs '{missing}' component for {music}.", enemy);
        if (needsRoom)
            enemy.EnemyNearMusic = false;
        else
            enemy.SightingStinger = false;

        return false;
    }
}
