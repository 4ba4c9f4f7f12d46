namespace Morvane;

/// <summary>
/// Chooses the enemies of a level and paces them: a quiet start, shorter and shorter absences, noises that draw them,
/// and a rest for players who were hunted for long.
/// </summary>
[Pending]
public sealed class EnemyDirector : Component
{
    public enum ExtractionsDoneState { StartRoom, PlayerRoom }

    public static EnemyDirector instance => World.Find<EnemyDirector>();

    [Authored] public List<EnemySetup> enemiesDifficulty1 = [];
    [Authored] public List<EnemySetup> enemiesDifficulty2 = [];
    [Authored] public List<EnemySetup> enemiesDifficulty3 = [];

    // All over the run's progress, from 0 to 1.
    [Authored] public Curve spawnIdlePauseCurve = null!;
    [Authored] public Curve amountCurve1 = null!;
    [Authored] public Curve amountCurve2 = null!;
    [Authored] public Curve amountCurve3 = null!;

    public int amountCurve1Value;
    public int amountCurve2Value;
    public int amountCurve3Value;

    /// <summary>Choices that <see cref="GetEnemy"/> hands out in this level.</summary>
    public int totalAmount;

    public List<EnemySetup> enemyList = [];
    public int enemyListIndex;

    public float despawnedDecreaseMinutes;
    public float despawnedDecreasePercent;

    /// <summary>Multiplies every absence. It falls while the level lasts.</summary>
    public float despawnedTimeMultiplier = 1f;

    public float despawnedDecreaseTimer;

    /// <summary>Enemies stand far away and still while this runs.</summary>
    public float spawnIdlePauseTimer;

    /// <summary>How long enemies have been busy near players.</summary>
    public float enemyActionAmount;

    public ExtractionsDoneState extractionsDoneState;
    public float extractionDoneStateTimer;
    public bool extractionDoneStateImpulse = true;
    public float investigatePointTimer;
    public float investigatePointTime = 3f;

    /// <summary>Every enemy of the level, also those that are away.</summary>
    public List<EnemyParent> enemiesSpawned = [];

    /// <summary>What killed enemies left, oldest first.</summary>
    public List<EnemyValuable> enemyValuables = [];

    public List<LevelPoint> enemyFirstSpawnPoints = [];

    // Switches for developers and tests
    public bool debugNoVision;

    /// <summary>The level gets exactly these.</summary>
    public List<EnemySetup>? debugEnemy;

    public float debugEnemyEnableTime;
    public float debugEnemyDisableTime;
    public bool debugEasyGrab;
    public bool debugNoGrabMaxTime;
    public bool debugSpawnClose;
    public bool debugDespawnClose;
    public bool debugShortActionTimer;
    public bool debugNoSpawnedPause;
    public bool debugNoSpawnIdlePause;

    /// <summary>Chooses the enemies of this level.</summary>
    public void AmountSetup() { }

    /// <summary>Adds one choice from a list.</summary>
    public void PickEnemies(List<EnemySetup> list) { }

    /// <summary>The next of <see cref="totalAmount"/> choices.</summary>
    public EnemySetup GetEnemy() => enemyList[enemyListIndex++];

    /// <summary>Gives an enemy the free level point that is farthest from the truck.</summary>
    public void FirstSpawnPointAdd(EnemyParent enemyParent) { }

    /// <summary>A noise: enemies that hear it come to look. Only the master's calls count.</summary>
    public void SetInvestigate(Vector3 position, float radius) { }

    /// <summary>Counts a valuable that a killed enemy left. The oldest of too many breaks.</summary>
    public void AddEnemyValuable(EnemyValuable valuable) => enemyValuables.Add(valuable);
}
