namespace Morvane;

/// <summary>
/// The one thing that hurts: a volume that strikes the players, objects and enemies inside it. Its owner switches its
/// object on and off. Every client strikes its own player; the master strikes everything else.
/// </summary>
[Pending]
public sealed class HurtCollider : Component
{
    public enum BreakImpact { None, Light, Medium, Heavy }

    public enum TorqueAxis { up, down, left, right, forward, back }

    public bool playerLogic = true;
    public bool playerKill = true;
    public int playerDamage = 10;
    public float playerDamageCooldown = 0.25f;
    public float playerHitForce;
    public bool playerRayCast;
    public float playerTumbleForce;
    public float playerTumbleTorque;
    public TorqueAxis playerTumbleTorqueAxis = TorqueAxis.down;
    public float playerTumbleTime;
    public float playerTumbleImpactHurtTime;
    public int playerTumbleImpactHurtDamage;

    public bool physLogic = true;
    public bool physDestroy = true;
    public bool physHingeDestroy = true;
    public bool physHingeBreak;
    public BreakImpact physImpact = BreakImpact.Medium;
    public float physDamageCooldown = 0.25f;
    public float physHitForce;
    public float physHitTorque;
    public bool physRayCast;

    public bool enemyLogic = true;
    public Enemy? enemyHost;
    public bool enemyKill = true;
    public bool enemyStun = true;
    public float enemyStunTime = 2f;
    public EnemyType enemyStunType = EnemyType.Medium;
    public float enemyFreezeTime = 0.1f;
    public BreakImpact enemyImpact = BreakImpact.Medium;
    public int enemyDamage;
    public float enemyDamageCooldown = 0.25f;
    public float enemyHitForce;
    public float enemyHitTorque;
    public bool enemyRayCast;
    public bool enemyHitTriggers = true;

    /// <summary>Degrees about the volume's forward axis within which it pushes; 180 is every way.</summary>
    public float hitSpread = 180f;
    public List<PhysGrabObject> ignoreObjects = [];

    public Signal onImpactAny = new();
    public Signal onImpactPlayer = new();
    public Signal onImpactPhysObject = new();
    public Signal onImpactEnemy = new();

    /// <summary>Who was struck last; set before the signals are raised.</summary>
    public PlayerAvatar? onImpactPlayerAvatar;
    public Enemy? onImpactEnemyEnemy;
}
