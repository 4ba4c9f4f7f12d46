namespace Morvane;

/// <summary>
/// Notices when a body strikes something, and how hard: it sounds, breaks, loses value, hurts whom it hits and alerts
/// enemies. The master decides; everybody sees and hears it.
/// </summary>
[Order(1)]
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

    /// <summary>Who has thrown it at a player; -1 for no enemy.</summary>
    public int playerHurtEnemy = -1;

    private const float ShortTime = 0.1f;

    private bool collisionsActive;
    private float collisionsActiveTimer;
    private float impactDisabledTimer;

    /// <summary>No blow counts for some seconds.</summary>
    public void ImpactDisable(float time) => impactDisabledTimer = time;

    public void PlayerHurtMultiplier(float _multiplier, float _time, int enemyIndex = -1) =>
        (playerHurtMultiplier, playerHurtMultiplierTimer, playerHurtEnemy) = (_multiplier, _time, enemyIndex);

    /// <summary>Calls enemies to where the object is, unless one of them moves it or it lies in a cart.</summary>
    public void EnemyInvestigate(float radius)
    {
        if (physGrabObject.enemyInteractTimer <= 0f && !inCart && !isCart && EnemyDirector.instance.IsAlive())
            EnemyDirector.instance.SetInvestigate(Transform.Position, radius);
    }

    protected override void Created()
    {
        physGrabObject = Object.Get<PhysGrabObject>();
        rb = Object.Get<Rigidbody>();
        valuableObject = Object.Find<ValuableObject>();
        notValuableObject = Object.Find<NotValuableObject>();
        enemyRigidbody = Object.Find<EnemyRigidbody>();
        cart = Object.Find<PhysGrabCart>();
        isHinge = Object.Find<PhysGrabHinge>() is not null;
        isCart = cart is not null;
        isEnemy = enemyRigidbody is not null;
        isValuable = valuableObject is not null;
        isNotValuable = !isValuable;
    }

    protected override void FirstFrame()
    {
        if (valuableObject is not null)
            TakePresets(valuableObject.durabilityPreset, valuableObject.audioPreset, valuableObject.audioPresetPitch);
        else if (notValuableObject is not null)
            TakePresets(notValuableObject.durabilityPreset, notValuableObject.audioPreset, notValuableObject.audioPresetPitch);

        MeasureVolume();
        (originalPosition, originalRotation) = (rb.Position, rb.Rotation);
        (lastPosition, lastRotation) = (rb.Position, rb.Rotation);
    }

    protected override void PhysicsStep()
    {
        if (!World.Room.IsMaster)
            return;

        FollowCart();
        NoticeBlow();
    }

    protected override void Update()
    {
        if (indestructibleSpawnTimer > 0f)
        {
            indestructibleSpawnTimer -= Delta;
            physGrabObject.OverrideIndestructible();
        }

        if (World.Room.IsMaster)
            Decide();
        else
            SoundSliding();
    }

    private void Decide()
    {
        TellInCart();
        if (valuableObject is { dollarValueSet: false })
            return;

        SoundSliding();
        if (RunsOut(ref playerHurtMultiplierTimer))
            (playerHurtMultiplier, playerHurtEnemy) = (1f, -1);

        NoteActivity();
        CoolDown();
    }

    private void TakePresets(Durability? preset, PhysAudio? audio, float pitch)
    {
        (impactAudio, impactAudioPitch) = (audio, pitch);
        if (preset is null)
            return;

        breakLogic = true;
        (fragility, durability) = (preset.fragility, preset.durability);
    }

    /// <summary>Big things raise more dust.</summary>
    private void MeasureVolume()
    {
        const float BallShare = 0.55f;
        const float WholeVolume = 200000f;
        foreach (Collider part in Object.AllBelow<Collider>())
        {
            if (part.Object.Tag != Tags.PhysGrabObject)
                continue;

            colliderTransforms.Add(part.Transform);
            Vector3 size = part.Bounds.Size * 100f;
            colliderVolume += size.X * size.Y * size.Z * (part is SphereCollider ? BallShare : 1f) / WholeVolume;
        }
    }

    /// <summary>Contacts of a body at rest are not looked at.</summary>
    private void NoteActivity()
    {
        bool moves = physGrabObject.playerGrabbing.Count > 0
            || rb.Velocity.LengthSquared() > 0.01f * 0.01f || rb.AngularVelocity.LengthSquared() > ShortTime * ShortTime;
        if (moves)
            collisionsActiveTimer = 0.5f;

        collisionsActive = collisionsActiveTimer > 0f;
        CountDown(ref collisionsActiveTimer);
    }

    private void CoolDown()
    {
        CountDown(ref breakLevel1Cooldown);
        CountDown(ref breakLevel2Cooldown);
        CountDown(ref breakLevel3Cooldown);
        CountDown(ref impactLightCooldown);
        CountDown(ref impactMediumCooldown);
        CountDown(ref impactHeavyCooldown);
        CountDown(ref impulseTimerDeactivateImpacts);
        CountDown(ref enemyInteractionTimer);
        CountDown(ref monsterCooldown);
        if (RunsOut(ref destroyDisableLaunchesTimer))
            destroyDisableLaunches = 0;
    }
}
