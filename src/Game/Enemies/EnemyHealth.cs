namespace Morvane;

/// <summary>An enemy's health. The master counts it; everybody sees the red flash and the death.</summary>
[Pending]
public sealed partial class EnemyHealth : Component
{
    public Enemy enemy = null!;
    public int health = 100;
    public int healthCurrent;
    public bool dead;

    /// <summary>It is dying and stands frozen for a moment.</summary>
    public bool deadImpulse;

    public float deadImpulseTimer;
    public float deathFreezeTime = 0.1f;

    /// <summary>Hard bumps hurt it while it is stunned.</summary>
    public bool impactHurt;

    public int impactLightDamage;
    public int impactMediumDamage;
    public int impactHeavyDamage;

    /// <summary>Things that are thrown at it hurt.</summary>
    public bool objectHurt;

    public float objectHurtMultiplier = 1f;
    public bool objectHurtStun = true;
    public float objectHurtDisableTimer;

    /// <summary>Everything below it flashes.</summary>
    [Authored] public Transform meshParent = null!;

    public List<Model> renderers = [];
    public List<Material> instancedMaterials = [];
    public bool hurtEffect;
    public Curve hurtCurve = null!;
    public float hurtLerp;

    public bool spawnValuable = true;
    public int spawnValuableMax = 3;
    public int spawnValuableCurrent;

    /// <summary>Where the last blow pushed.</summary>
    public Vector3 hurtDirection;

    public Signal onHurt = new();
    public bool onHurtImpulse;
    public Signal onDeathStart = new();
    public Signal onDeath = new();
    public Signal onObjectHurt = new();

    /// <summary>Who threw or held the thing that hurt it last, if anybody.</summary>
    public PlayerAvatar? onObjectHurtPlayer;

    /// <summary>Takes health, down to death. For the master.</summary>
    public void Hurt(int damage, Vector3 hurtDirection) { }

    public void LightImpact() { }

    public void MediumImpact() { }

    public void HeavyImpact() { }

    /// <summary>The enemy enters the level: unhurt.</summary>
    public void OnSpawn()
    {
        dead = false;
        healthCurrent = health;
    }

    public void ObjectHurtDisable(float time) => objectHurtDisableTimer = time;

    [Rpc(RpcSender.Master)]
    private void HurtRPC(int damage, Vector3 hurtDirection) { }

    [Rpc(RpcSender.Master)]
    private void DeathRPC(Vector3 deathDirection) { }

    [Rpc(RpcSender.Master)]
    private void DeathImpulseRPC() { }
}
