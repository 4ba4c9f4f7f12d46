namespace Morvane;

/// <summary>What an enemy does to the item that holds it.</summary>
public static class HeldEnemy
{
    /// <summary>A heavy enemy empties the item that holds it, and is stunned when it is held for long.</summary>
    public static void DrainBattery(
        EnemyParent? enemyParent, ItemBattery? itemBattery, float tumbleEnemyTimer, float deltaTime,
        float multiplier = 1f)
    {
        if (!enemyParent.IsAlive() || !itemBattery.IsAlive() || enemyParent.Enemy is not { HasRigidbody: true } enemy)
            return;

        float mass = enemy.Rigidbody.rb.Mass;
        (float drain, float stunTime) = enemyParent.difficulty switch
        {
            EnemyParent.Difficulty.Difficulty1 => (Math.Clamp(mass * 0.5f, 3f, 4f), 1.5f),
            EnemyParent.Difficulty.Difficulty2 => (Math.Clamp(mass * 0.85f, 5f, 6f), 3f),
            _ => (Math.Clamp(mass, 7f, 8f), 4f),
        };
        itemBattery.Take(drain * multiplier * deltaTime);
        if (tumbleEnemyTimer > stunTime && enemy.HasStateStunned)
            enemy.StateStunned.Set(1f);
    }
}
