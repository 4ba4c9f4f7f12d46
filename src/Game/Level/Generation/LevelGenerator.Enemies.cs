namespace Morvane;

/// <summary>Brings the monsters into the level, as far from the truck as possible.</summary>
public sealed partial class LevelGenerator
{
    public void EnemySetup()
    {
        Vector3 position = FindFarPoint();
        EnemyDirector director = EnemyDirector.instance!;
        RunManager.instance.EnemiesSpawnedRemoveStart();
        if (director.debugEnemy is { } chosen)
        {
            foreach (EnemySetup setup in chosen)
                EnemySpawn(setup, position);
        }
        else
        {
            director.AmountSetup();
            for (int i = 0; i < director.totalAmount; i++)
                EnemySpawn(director.GetEnemy(), position);
        }

        RunManager.instance.EnemiesSpawnedRemoveEnd();
        SendEnemySpawnTargetRPC(RpcTarget.AllBuffered, EnemiesSpawnTarget);
    }

    public void EnemySpawn(EnemySetup enemySetup, Vector3 position)
    {
        foreach (Template template in enemySetup.spawnObjects)
        {
            var enemy = World.Room.Create($"{ResourceEnemies}/{template.Name}", position).Find<EnemyParent>();
            if (enemy is null)
                continue;

            enemy.SetupDone = true;
            enemy.Enemy.EnemyTeleported(position);
            EnemiesSpawnTarget++;
            EnemyDirector.instance!.FirstSpawnPointAdd(enemy);
        }
    }

    private IEnumerator<Wait> SpawnEnemies()
    {
        EnemySetup();
        yield return Wait.NextFrame;
        while (EnemiesSpawnTarget > 0 && !enemiesReady.IsOpen)
            yield return Poll(LevelState.Enemy);

        SendEnemyReadyAllRPC(RpcTarget.AllBuffered);
    }

    private Vector3 FindFarPoint()
    {
        RoomVolume? truck = World.FindAll<RoomVolume>().Find(static room => room.Truck);
        if (truck is null)
            Log.Error($"Level '{Level.NarrativeName}' has no truck room.", this);

        Vector3 start = truck?.Transform.Position ?? default;
        Vector3 farthest = start;
        foreach (LevelPoint point in LevelPathPoints)
        {
            if (Vector3.DistanceSquared(point.Transform.Position, start) > Vector3.DistanceSquared(farthest, start))
                farthest = point.Transform.Position;
        }

        return farthest;
    }
}
