namespace Morvane;

/// <summary>What the flying body does to others, and what a hard landing does to the player.</summary>
public sealed partial class PlayerTumble
{
    private const float StrikingSpeed = 4f;
    private const float StrikeFreeze = 0.15f;
    private const float StrikePush = 5f;
    private const int EnemyHitDamage = 5;

    /// <summary>Strikes whom the body flies into.</summary>
    [Authored] public HurtCollider hurtCollider = null!;
    public float overrideEnemyHurtTimer;
    public float impactHurtTimer;
    public int impactHurtDamage;
    public int impactHurtEnemy = -1;
    public float hurtColliderPauseTimer;

    /// <summary>The next hard landing within a time hurts the player.</summary>
    /// <param name="time">Seconds.</param>
    /// <param name="damage">Points.</param>
    /// <param name="enemyIndex">Who has thrown him; -1 for no enemy.</param>
    public void ImpactHurtSet(float time, int damage, int enemyIndex = -1) =>
        SendImpactHurtSetRPC(RpcTarget.All, time, damage, enemyIndex);

    /// <summary>The body has struck something hard.</summary>
    public void BreakImpact()
    {
        if (!setup || !BelongsToMe || impactHurtTimer <= 0f)
            return;

        PlayerController.instance.CollisionController.ResetFalling();
        impactHurtTimer = 0f;
        playerAvatar.playerHealth.Hurt(impactHurtDamage, savingGrace: true, impactHurtEnemy);
    }

    /// <summary>The flying body has struck another player. Only his own client knows.</summary>
    public void TumbleImpact()
    {
        if (setup && hurtColliderPauseTimer <= 0f && hurtCollider.onImpactPlayerAvatar is { isLocal: true } struck)
            SendTumbleImpactRPC(RpcTarget.All, struck);
    }

    /// <summary>The flying body has struck an enemy, which hurts.</summary>
    public void HitEnemy()
    {
        if (setup && World.Room.IsMaster)
            playerAvatar.playerHealth.HurtOther(EnemyHitDamage, Transform.Position, savingGrace: true);
    }

    /// <summary>The flying body spares enemies for a while.</summary>
    public void OverrideEnemyHurt(float time) => overrideEnemyHurtTimer = time;

    private void CountImpacts()
    {
        CountDown(ref hurtColliderPauseTimer);
        CountDown(ref overrideEnemyHurtTimer);
        CountDown(ref impactHurtTimer);
    }

    private void UpdateHurtCollider()
    {
        Vector3 velocity = physGrabObject.rbVelocity;
        bool strikes = isTumbling && !IsInCart && hurtColliderPauseTimer <= 0f && velocity.Length() > StrikingSpeed;
        hurtCollider.Object.IsActive = strikes;
        if (!strikes)
            return;

        hurtCollider.Transform.Rotation = Rotations.Look(velocity, Vector3.UnitY);

        // A monster would knock itself out on the victim that it has just thrown.
        hurtCollider.enemyLogic = !IsHeld && overrideEnemyHurtTimer <= 0f && playerAvatar.truce.Why != Truce.Reason.ThrownDown;
        hurtCollider.playerLogic = !BelongsToMe;
    }

    /// <summary>Stops a body for a moment, then pushes it away.</summary>
    private static void Rebound(PlayerAvatar player, Vector3 direction)
    {
        player.playerHealth.HurtFreezeOverride(StrikeFreeze);
        if (player.World.Room.IsMaster && player.tumble.IsAlive())
            player.tumble.physGrabObject.FreezeForces(StrikeFreeze, direction * StrikePush, Vector3.Zero);
    }

    /// <summary>Of two blows the harder one counts.</summary>
    [Rpc(RpcSender.Anyone, "hurts himself")]
    private void ImpactHurtSetRPC(float time, int damage, int enemyIndex)
    {
        bool isWeaker = impactHurtTimer > 0f
            && (damage < impactHurtDamage || (damage == impactHurtDamage && time < impactHurtTimer));
        if (MayAsk && !isWeaker)
            (impactHurtTimer, impactHurtDamage, impactHurtEnemy) = (time, damage, enemyIndex);
    }

    [Rpc(RpcSender.Anyone, "was near enough to be struck")]
    private void TumbleImpactRPC([SendersOwn] PlayerAvatar struck)
    {
        const float Reach = 5f; // with what a body flies while the call is on its way
        if (!setup || !isTumbling || struck == playerAvatar
            || Vector3.Distance(struck.Transform.Position, Transform.Position) > Reach)
        {
            return;
        }

        hurtColliderPauseTimer = 0.5f;
        Vector3 way = Rotations.Direction(struck.Transform.Position - playerAvatar.Transform.Position);
        Rebound(struck, way);
        Rebound(playerAvatar, -way);
        Vector3 place = Transform.Position + (way * 0.5f);
        if (impactParticle.IsAlive())
        {
            impactParticle.Transform.Position = place;
            impactParticle.Play();
        }

        impactSound.Play(place);
        GameDirector.instance.CameraImpact.ShakeDistance(5f, 5f, 15f, place, 0.1f);
        GameDirector.instance.CameraShake.ShakeDistance(3f, 5f, 15f, place, 0.5f);
        if (BelongsToMe)
            PlayerController.instance.CollisionController.StopFallLoop();
    }
}
