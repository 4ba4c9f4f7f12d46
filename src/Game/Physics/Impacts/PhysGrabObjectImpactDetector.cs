namespace Morvane;

/// <summary>
/// Notices when a body strikes something, and how hard: it sounds, breaks, loses value, hurts whom it hits and alerts
/// enemies. The master decides; everybody sees and hears it.
/// </summary>
[Pending]
public sealed partial class PhysGrabObjectImpactDetector : Component
{
    public enum ImpactState { None, Light, Medium, Heavy }

    public bool particleDisable;
    public float particleMultiplier = 1f;
    public bool playerHurtDisable;
    public bool slidingDisable;
    public bool destroyDisable;
    public int destroyDisableLaunches;
    public float destroyDisableLaunchesTimer;
    public bool destroyDisableTeleport = true;
    public bool indestructibleBreakEffects = true;
    public bool canHurtLogic = true;

    /// <summary>Percent of the force of a blow that counts for breaking.</summary>
    public float fragility = 50f;

    /// <summary>From 0 to 100: how little value a break costs.</summary>
    public float durability = 100f;
    public float impactLevel1 = 300f;
    public float impactLevel2 = 400f;
    public float impactLevel3 = 500f;
    public float impactAudioPitch = 1f;
    public float slidingSpeedThreshold = 0.1f;

    // The numbers that breaks of each kind carry.
    public int breakLevelHeavy;
    public int breakLevelMedium = 1;
    public int breakLevelLight = 2;

    public Signal onAllImpacts = new();
    public Signal onImpactLight = new();
    public Signal onImpactMedium = new();
    public Signal onImpactHeavy = new();
    public Signal onAllBreaks = new();
    public Signal onBreakLight = new();
    public Signal onBreakMedium = new();
    public Signal onBreakHeavy = new();
    public Signal onDestroy = new();

    public PhysObjectParticles? particles;
    public List<Transform> colliderTransforms = [];
    public EnemyRigidbody? enemyRigidbody;
    public bool isEnemy;
    public float enemyInteractionTimer;
    public Rigidbody rb = null!;
    public Materials.MaterialTrigger materialTrigger = new();
    public float breakLevel1Cooldown;
    public float breakLevel2Cooldown;
    public float breakLevel3Cooldown;
    public float impactLightCooldown;
    public float impactMediumCooldown;
    public float impactHeavyCooldown;
    public bool isIndestructible;
    public float impulseTimerDeactivateImpacts = 5f;
    public float impactForce;
    public float breakForce;
    public PhysGrabObject physGrabObject = null!;
    public bool isHinge;
    public bool isBrokenHinge;
    public ValuableObject? valuableObject;
    public NotValuableObject? notValuableObject;
    public bool isNotValuable;
    public bool breakLogic;
    public bool isValuable;
    public bool isSliding;
    public bool impactHappened;
    public Vector3 contactPoint;
    public PhysAudio? impactAudio;
    public float colliderVolume;
    public bool isMoving;
    public Vector3 originalPosition;
    public Quaternion originalRotation = Quaternion.Identity;
    public bool inCart;
    public bool isCart;
    public PhysGrabCart? cart;
    public float inCartVolumeMultiplier = 0.6f;
    public PhysGrabCart? currentCart;
    public float indestructibleSpawnTimer = 5f;
    public float fragilityMultiplier = 1f;
    public float impactFragilityMultiplier = 1f;
    public float playerHurtMultiplier = 1f;
    public float playerHurtMultiplierTimer;

    public void ImpactLight(float force, Vector3 contactPoint) { }

    public void ImpactMedium(float force, Vector3 contactPoint) { }

    public void ImpactHeavy(float force, Vector3 contactPoint) { }

    public void BreakLight(Vector3 contactPoint) { }

    public void BreakMedium(Vector3 contactPoint) { }

    public void BreakHeavy(Vector3 contactPoint) { }

    public void Break(float valueLost, Vector3 _contactPoint, int breakLevel) { }

    public void DestroyObject(bool effects = true) { }

    /// <summary>Gives a valuable back a share of its first value, and tells how much.</summary>
    public float Heal(float healPercent, Vector3 healingPoint) => 0f;

    /// <summary>Puts the object back as it was at first.</summary>
    public void ResetObject() { }

    /// <summary>No blow counts for some seconds.</summary>
    public void ImpactDisable(float time) { }

    public void PlayerHurtMultiplier(float _multiplier, float _time) =>
        (playerHurtMultiplier, playerHurtMultiplierTimer) = (_multiplier, _time);

    public void EnemyInvestigate(float radius) { }

    /// <summary>The object lies in a cart for another moment.</summary>
    public void changeInCart() { }
}
