namespace Morvane;

public sealed partial class PlayerTumble
{
    public float overrideEnemyHurtTimer;
    public float impactHurtTimer;
    public int impactHurtDamage;
    public float hurtColliderPauseTimer;

    /// <summary>The next hard landing within a time hurts the player.</summary>
    public void ImpactHurtSet(float time, int damage) => SendImpactHurtSetRPC(RpcTarget.All, time, damage);

    /// <summary>The body has struck something hard.</summary>
    public void BreakImpact() { }

    /// <summary>The flying body has struck another player.</summary>
    public void TumbleImpact() { }

    /// <summary>The flying body has struck an enemy, which hurts.</summary>
    public void HitEnemy() { }

    /// <summary>The flying body spares enemies for a while.</summary>
    public void OverrideEnemyHurt(float time) => overrideEnemyHurtTimer = time;

    [Rpc(RpcSender.Anyone)]
    private void ImpactHurtSetRPC(float time, int damage) { }

    [Rpc(RpcSender.Anyone)]
    private void TumbleImpactRPC(PlayerAvatar struck) { }
}
