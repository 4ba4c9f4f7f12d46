namespace Morvane;

/// <summary>How toys explode: players are thrown about, monsters are hurt.</summary>
internal static class ToyBlast
{
    public const int Damage = 250;

    public static void SparePlayers(ParticlePrefabExplosion explosion)
    {
        explosion.SkipHurtColliderSetup = true;
        HurtCollider harm = explosion.HurtCollider;
        (harm.enemyDamage, harm.playerDamage) = (Damage, 0);
        (harm.physImpact, harm.physHingeDestroy) = (HurtCollider.BreakImpact.Heavy, true);
        (harm.playerTumbleForce, harm.playerTumbleTorque) = (30f, 50f);
    }
}
