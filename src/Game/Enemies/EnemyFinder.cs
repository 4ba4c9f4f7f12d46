namespace Morvane;

/// <summary>Finds enemies, and how one is named among the players.</summary>
public static class EnemyFinder
{
    /// <summary>The number by which remote calls name an enemy: equal for all players, -1 for none.</summary>
    public static int IndexOf(Enemy? enemy) =>
        enemy is null ? -1 : EnemyDirector.instance!.enemiesSpawned.FindIndex(parent => parent.Enemy == enemy);

    /// <summary>The enemy of a number, or null.</summary>
    public static Enemy? At(int index) =>
        index >= 0 && index < EnemyDirector.instance!.enemiesSpawned.Count
            ? EnemyDirector.instance.enemiesSpawned[index].Enemy
            : null;

    /// <summary>The nearest enemy in the level; with the check, none behind a wall.</summary>
    public static Enemy? Nearest(Vector3 position, float maxDistance, bool raycast)
    {
        Enemy? nearest = null;
        foreach (EnemyParent parent in EnemyDirector.instance!.enemiesSpawned)
        {
            if (!parent.Spawned)
                continue;

            Vector3 center = parent.Enemy.CenterTransform.Position;
            float distance = Vector3.Distance(position, center);
            if (distance < maxDistance
                && !(raycast && PhysQueries.HasWallBetween(position, center, distance, Layers.Sight)))
            {
                (nearest, maxDistance) = (parent.Enemy, distance);
            }
        }

        return nearest;
    }

    /// <summary>The middle of the nearest loose thing that an enemy could strike; null when nothing is near.</summary>
    public static Vector3? NearestThing(Enemy enemy)
    {
        const float Reach = 3f;
        return NearestThing(enemy.CenterTransform.Position, Reach)?.centerPoint;
    }

    /// <summary>The loose thing whose middle is nearest to a place, of all that are in reach.</summary>
    public static PhysGrabObject? NearestThing(Vector3 place, float reach)
    {
        World world = World.Current;
        using Borrowed<Collider> found = world.Borrow<Collider>();
        world.Physics.OverlapSphere(place, reach, found.List, 1 << Layers.PhysGrabObject);
        PhysGrabObject? nearest = null;
        float best = float.MaxValue;
        foreach (Collider collider in found.List)
        {
            if (collider.Object.FindAbove<PhysGrabObject>() is not { isEnemy: false } thing)
                continue;

            float distance = Vector3.Distance(place, thing.centerPoint);
            if (distance < best)
                (nearest, best) = (thing, distance);
        }

        return nearest;
    }
}
