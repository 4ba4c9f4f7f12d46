namespace Morvane;

public static partial class VexoFunc
{
    public static bool EnemySpawn(Enemy enemy) => EnemyPlaces.Appear(enemy);

    public static bool EnemyPhysObjectBoundingBoxCheck(
        Vector3 _currentPosition, Vector3 _checkPosition, Rigidbody _rigidbody) =>
        EnemyPlaces.IsTakenFor(_currentPosition, _checkPosition, _rigidbody);

    public static bool EnemyPhysObjectSphereCheck(Vector3 _position, float _radius) =>
        EnemyPlaces.IsTaken(_position, _radius);

    public static bool EnemyForceLeave(Enemy enemy) => enemy.TakeForceLeave();

    /// <summary>The quiet time at the start of a level.</summary>
    public static bool EnemySpawnIdlePause() => EnemyDirector.IsQuiet;

    public static void EnemyCartJump(Enemy enemy) => enemy.JumpCarts(0.1f);

    public static void EnemyCartJumpReset(Enemy enemy) => enemy.JumpCarts(0f);

    /// <summary>A noise that enemies come to look at.</summary>
    public static void EnemyInvestigate(Vector3 position, float range) => EnemyDirector.instance!.SetInvestigate(position, range);

    public static int EnemyGetIndex(Enemy? _enemy) => EnemyFinder.IndexOf(_enemy);

    public static Enemy? EnemyGetFromIndex(int _enemyIndex) => EnemyFinder.At(_enemyIndex);

    public static Enemy? EnemyGetNearest(Vector3 _position, float _maxDistance, bool _raycast) =>
        EnemyFinder.Nearest(_position, _maxDistance, _raycast);

    public static Vector3? EnemyGetNearestPhysObject(Enemy enemy) => EnemyFinder.NearestThing(enemy);

    public static Vector3? EnemyRoamFindPoint(Vector3 _position) => EnemyPlaces.FindToRoam(_position);

    public static Vector3? EnemyLeaveFindPoint(Vector3 _position) => EnemyPlaces.FindToLeave();

    public static void ItemAffectEnemyBatteryDrain(
        EnemyParent? _enemyParent, ItemBattery? _itemBattery, float tumbleEnemyTimer, float _deltaTime,
        float _multiplier = 1f) =>
        HeldEnemy.DrainBattery(_enemyParent, _itemBattery, tumbleEnemyTimer, _deltaTime, _multiplier);
}
