namespace Morvane;

/// <summary>
/// A player's health. Only the owner's client changes it and tells the others, who show it on the body.
/// </summary>
[Pending]
public sealed partial class PlayerHealth : Component
{
    public enum Effect { Upgrade }

    /// <summary>Shows the local player's health on a figure in a menu.</summary>
    public bool isMenuAvatar;
    public PlayerAvatar playerAvatar = null!;

    /// <summary>The blow stops the body for a moment.</summary>
    public bool hurtFreeze;
    public float hurtFreezeTimer;
    public bool healthSet;
    public int health = 100;
    public int healthPrevious;
    public int maxHealth = 100;
    public bool godMode;
    public float invincibleTimer;

    public Sound hurtOther = new();
    public Sound healOther = new();
    public Sound upgradeOther = new();

    /// <summary>Hurts this client's own player.</summary>
    /// <param name="damage">Points.</param>
    /// <param name="savingGrace">A weak player survives a moderate hit.</param>
    /// <param name="enemyIndex">Who strikes; -1 for no enemy.</param>
    public void Hurt(int damage, bool savingGrace, int enemyIndex = -1) { }

    /// <summary>Hurts the player on whatever client he is.</summary>
    /// <param name="damage">Points.</param>
    /// <param name="hurtPosition">He is spared when he stands 2 m or more from here; zero for anywhere.</param>
    /// <param name="savingGrace">A weak player survives a moderate hit.</param>
    /// <param name="enemyIndex">Who strikes; -1 for no enemy.</param>
    public void HurtOther(int damage, Vector3 hurtPosition, bool savingGrace, int enemyIndex = -1) =>
        SendHurtOtherRPC(RpcTarget.All, damage, hurtPosition, savingGrace, enemyIndex);

    public void Heal(int healAmount, bool effect = true) { }

    public void HealOther(int healAmount, bool effect) => SendHealOtherRPC(RpcTarget.All, healAmount, effect);

    public void Death() { }

    public void HurtFreezeOverride(float time) { }

    public void InvincibleSet(float time) => invincibleTimer = time;

    [Rpc(RpcSender.Anyone)]
    private void HurtOtherRPC(int damage, Vector3 hurtPosition, bool savingGrace, int enemyIndex) { }

    [Rpc(RpcSender.Anyone)]
    private void HealOtherRPC(int healAmount, bool effect) { }

    [Rpc(RpcSender.Owner)]
    private void UpdateHealthRPC(int healthNew, int healthMax, bool effect) =>
        (health, maxHealth) = (healthNew, healthMax);
}
