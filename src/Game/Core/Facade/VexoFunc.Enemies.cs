namespace Morvane;

/// <summary>Where enemies appear and go, and how one is named among the players.</summary>
public static partial class VexoFunc
{
    private static EnemyDirector Enemies => EnemyDirector.instance;

    /// <summary>Puts an enemy where nobody sees it come. False when no place is free: it tries again soon.</summary>
    public static bool EnemySpawn(Enemy enemy)
    {
        LevelPoint? point = Enemies.debugSpawnClose ? enemy.TeleportToPoint(0f, 999f) : enemy.TeleportToPoint(18f, 35f);
        if (point is not null)
        {
            Vector3 place = point.Transform.Position;
            bool isTaken = enemy.HasRigidbody
                ? EnemyPhysObjectBoundingBoxCheck(enemy.Transform.Position, place, enemy.Rigidbody.rb)
                : EnemyPhysObjectSphereCheck(place, 1f);
            bool isShut = !World.Current.Navigation.Nearest(place, 1f, out _); // under an extraction tube
            enemy.EnemyParent.firstSpawnPointUsed = true;
            if (!isTaken && !isShut)
                return true;
        }

        enemy.EnemyParent.Despawn();
        enemy.EnemyParent.DespawnedTimerSet(World.Current.Random.Range(2f, 3f), min: true);
        return false;
    }

    /// <summary>Would a body, with some room around it, overlap something at another place?</summary>
    public static bool EnemyPhysObjectBoundingBoxCheck(
        Vector3 _currentPosition, Vector3 _checkPosition, Rigidbody _rigidbody)
    {
        const float Room = 1.2f;
        World world = World.Current;
        using Borrowed<Collider> colliders = world.Borrow<Collider>();
        _rigidbody.Object.AddAllBelow(colliders.List);
        Bounds box = default;
        foreach (Collider collider in colliders.List)
            box = box.Size == Vector3.Zero ? collider.Bounds : box.Join(collider.Bounds);

        colliders.List.Clear();
        world.Physics.OverlapBox(
            box.Center + _checkPosition - _currentPosition, box.Extents * Room, Quaternion.Identity, colliders.List,
            Layers.Grabbable);
        return colliders.List.Exists(collider => collider.Body != _rigidbody);
    }

    public static bool EnemyPhysObjectSphereCheck(Vector3 _position, float _radius)
    {
        World world = World.Current;
        using Borrowed<Collider> colliders = world.Borrow<Collider>();
        world.Physics.OverlapSphere(_position, _radius, colliders.List, Layers.Grabbable);
        return colliders.List.Count > 0;
    }

    /// <summary>The director wants the enemy to leave: true once.</summary>
    public static bool EnemyForceLeave(Enemy enemy)
    {
        bool leaves = enemy.EnemyParent.forceLeave;
        enemy.EnemyParent.forceLeave = false;
        return leaves;
    }

    /// <summary>The quiet time at the start of a level.</summary>
    public static bool EnemySpawnIdlePause() => Enemies.spawnIdlePauseTimer > 0f;

    /// <summary>Lets an enemy jump over a cart in its way. Repeat it while it chases.</summary>
    public static void EnemyCartJump(Enemy enemy)
    {
        if (enemy.HasJump)
            enemy.Jump.CartJump(0.1f);
    }

    public static void EnemyCartJumpReset(Enemy enemy)
    {
        if (enemy.HasJump)
            enemy.Jump.CartJump(0f);
    }

    /// <summary>A noise that enemies come to look at.</summary>
    public static void EnemyInvestigate(Vector3 position, float range) => Enemies.SetInvestigate(position, range);

    /// <summary>The number by which remote calls name an enemy: equal for all players, -1 for none.</summary>
    public static int EnemyGetIndex(Enemy? _enemy) =>
        _enemy is null ? -1 : Enemies.enemiesSpawned.FindIndex(parent => parent.Enemy == _enemy);

    /// <summary>The enemy of a number, or null.</summary>
    public static Enemy? EnemyGetFromIndex(int _enemyIndex) =>
        _enemyIndex >= 0 && _enemyIndex < Enemies.enemiesSpawned.Count
            ? Enemies.enemiesSpawned[_enemyIndex].Enemy
            : null;

    /// <summary>The nearest enemy in the level; with the check, none behind a wall.</summary>
    public static Enemy? EnemyGetNearest(Vector3 _position, float _maxDistance, bool _raycast)
    {
        Enemy? nearest = null;
        foreach (EnemyParent parent in Enemies.enemiesSpawned)
        {
            if (!parent.Spawned)
                continue;

            Vector3 center = parent.Enemy.CenterTransform.Position;
            float distance = Vector3.Distance(_position, center);
            if (distance >= _maxDistance || (_raycast && HasWallBetween(_position, center, distance, Layers.Sight)))
                continue;

            (nearest, _maxDistance) = (parent.Enemy, distance);
        }

        return nearest;
    }

    /// <summary>The middle of the nearest loose thing that an enemy could strike; null when nothing is near.</summary>
    public static Vector3? EnemyGetNearestPhysObject(Enemy enemy)
    {
        const float Reach = 3f;
        World world = World.Current;
        Vector3 center = enemy.CenterTransform.Position;
        using Borrowed<Collider> found = world.Borrow<Collider>();
        world.Physics.OverlapSphere(center, Reach, found.List, 1 << Layers.PhysGrabObject);
        Vector3? nearest = null;
        float best = float.MaxValue;
        foreach (Collider collider in found.List)
        {
            if (collider.Object.FindAbove<PhysGrabObject>() is not { isEnemy: false } thing)
                continue;

            float distance = Vector3.Distance(center, thing.centerPoint);
            if (distance < best)
                (nearest, best) = (thing.centerPoint, distance);
        }

        return nearest;
    }

    /// <summary>Somewhere to roam to on the walkable mesh; null when nothing is found.</summary>
    public static Vector3? EnemyRoamFindPoint(Vector3 _position) =>
        FindWalkablePlace(LevelPointGet(_position, 10f, 25f) ?? LevelPointGet(_position, 0f, 999f));

    /// <summary>Somewhere far from the players; null when nothing is found.</summary>
    public static Vector3? EnemyLeaveFindPoint(Vector3 _position) => FindWalkablePlace(
        LevelPointGetPlayerDistance(_position, 30f, 50f) ?? LevelPointGetFurthestFromPlayer(_position, 5f));

    /// <summary>A heavy enemy empties the item that holds it, and is stunned when it is held for long.</summary>
    public static void ItemAffectEnemyBatteryDrain(
        EnemyParent? _enemyParent, ItemBattery? _itemBattery, float tumbleEnemyTimer, float _deltaTime,
        float _multiplier = 1f)
    {
        if (!_enemyParent.IsAlive() || !_itemBattery.IsAlive() || _enemyParent.Enemy is not { HasRigidbody: true } enemy)
            return;

        float mass = enemy.Rigidbody.rb.Mass;
        (float drain, float stunTime) = _enemyParent.difficulty switch
        {
            EnemyParent.Difficulty.Difficulty1 => (Math.Clamp(mass * 0.5f, 3f, 4f), 1.5f),
            EnemyParent.Difficulty.Difficulty2 => (Math.Clamp(mass * 0.85f, 5f, 6f), 3f),
            _ => (Math.Clamp(mass, 7f, 8f), 4f),
        };
        _itemBattery.batteryLife -= drain * _multiplier * _deltaTime;
        if (tumbleEnemyTimer > stunTime && enemy.HasStateStunned)
            enemy.StateStunned.Set(1f);
    }

    private static Vector3? FindWalkablePlace(LevelPoint? near)
    {
        World world = World.Current;
        if (near is null)
            return null;

        Vector3 place = near.Transform.Position + world.Random.InSphere() * 3f;
        bool isWalkable = world.Navigation.Nearest(place, 5f, out Vector3 found)
            && world.Physics.Ray(found + Vector3.UnitY * 0.5f, -Vector3.UnitY, 5f, out _, 1 << Layers.Default);
        return isWalkable ? found : null;
    }
}
