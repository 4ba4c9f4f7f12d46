namespace Morvane;

/// <summary>
/// Starts the game in a prepared situation: it writes the debug fields of the coordinators once in each scene. Only for
/// developers: it acts on computers that it lists, and only --dev lists one.
/// </summary>
[Order(-105)] // before the coordinators that it writes to begin, but after the run
public sealed partial class DebugComputerCheck : Component
{
    public enum StartMode { Normal, SinglePlayer, Multiplayer }

    public static DebugComputerCheck? instance => World.Find<DebugComputerCheck>() is { isListed: true } found ? found : null;

    public bool DebugDisable;
    public List<string> computerNames = [];
    public StartMode Mode;

    public bool LevelDebug = true;
    public Level? LevelOverride;
    public Template? StartRoomOverride;
    public bool ModuleOverrideActive = true;
    public Template? ModuleOverride;
    public Module.Type ModuleType;
    public bool OnlyOneModule;
    public float LevelSizeMultiplier = 1f;
    public int LevelsCompleted;

    public bool EnemyDebug = true;
    public List<EnemySetup> EnemyOverride = [];
    public float EnemyEnableTimeOverride;
    public float EnemyDisableTimeOverride;
    public bool EnemyDisable;
    public bool EnemyNoVision;
    public bool EnemySpawnClose;
    public bool EnemyDespawnClose;
    public bool EnemyInvestigates;
    public bool EnemyShortActionTimer;
    public bool EnemyNoSpawnedPause;
    public bool EnemyNoSpawnIdlePause;
    public bool EnemyNoGrabMaxTime;
    public bool EnemyEasyGrab;

    public bool PlayerDebug;
    public bool GodMode;
    public bool InfiniteEnergy;
    public bool NoTumbleMode;
    public bool DebugVoice;
    public bool DebugMapActive;
    public bool PowerGrabber;
    public bool StickyGrabber;

    public bool OtherDebug;
    public ValuableDirector.ValuableDebug valuableDebug;
    public bool DisableMusic;
    public bool DisableLoadingLevelAnimation;
    public bool LowHaul;
    public bool SimulateLag;

    public bool StatsDebug;
    public int Currency;
    public bool EmptyBatteries;
    public int StartCrystals = 1;
    public bool BuyAllItems;

    private bool isListed;

    /// <summary>False once it has found that it isn't wanted here.</summary>
    public bool Active { get; private set; } = true;

    /// <summary>The level is made of the rooms that a level usually has.</summary>
    public bool HasUsualRooms => !Active || !LevelDebug || !ModuleOverrideActive || ModuleOverride is null;

    protected override void FirstFrame()
    {
        isListed = computerNames.Contains(Environment.MachineName);
        if (!isListed || DebugDisable)
        {
            Active = false;
            Object.IsActive = isListed;
            return;
        }

        RunManager run = RunManager.instance;
        if (Mode == StartMode.SinglePlayer && run.levelCurrent == run.levelMainMenu)
            run.SetRunLevel();

        run.localMultiplayerTest |= Mode == StartMode.Multiplayer;
        if (LevelDebug && run.levelCurrent != run.levelMainMenu && run.levelCurrent != run.levelLobbyMenu)
            PrepareLevel(run, LevelGenerator.Instance);

        if (EnemyDebug)
            PrepareEnemies(EnemyDirector.instance!);

        if (PlayerDebug)
            PreparePlayer();

        if (OtherDebug)
            PrepareOthers();

        if (StatsDebug)
            StartRoutine(PrepareStatistics());
    }

    private void PrepareLevel(RunManager run, LevelGenerator generator)
    {
        if (LevelOverride is not null)
            run.debugLevel = run.levelCurrent = LevelOverride;

        if (LevelsCompleted > 0)
            run.levelsCompleted = LevelsCompleted;

        generator.DebugStartRoom = StartRoomOverride ?? generator.DebugStartRoom;
        generator.DebugLevelSize = LevelSizeMultiplier;
        if (!ModuleOverrideActive)
            ModuleOverride = null;

        if (ModuleOverride is not null)
        {
            generator.DebugModule = ModuleOverride;
            generator.DebugNormal = ModuleType == Module.Type.Normal;
            generator.DebugPassage = ModuleType == Module.Type.Passage;
            generator.DebugDeadEnd = ModuleType is Module.Type.DeadEnd or Module.Type.Extraction;
            generator.DebugAmount = ModuleType switch
            {
                Module.Type.Normal => generator.DebugAmount,
                Module.Type.Passage => 6,
                _ => 1,
            };
        }

        if (OnlyOneModule)
            generator.DebugAmount = 1;
    }

    private void PrepareEnemies(EnemyDirector director)
    {
        LevelGenerator.Instance.DebugNoEnemy |= EnemyDisable;
        director.debugNoVision |= EnemyNoVision;
        director.debugEasyGrab |= EnemyEasyGrab;
        director.debugSpawnClose |= EnemySpawnClose;
        director.debugDespawnClose |= EnemyDespawnClose;
        director.debugInvestigate |= EnemyInvestigates;
        director.debugShortActionTimer |= EnemyShortActionTimer;
        director.debugNoSpawnedPause |= EnemyNoSpawnedPause;
        director.debugNoSpawnIdlePause |= EnemyNoSpawnIdlePause;
        director.debugNoGrabMaxTime |= EnemyNoGrabMaxTime;
        if (EnemyOverride.Count == 0)
            return;

        director.debugEnemy = EnemyOverride;
        (director.debugEnemyEnableTime, director.debugEnemyDisableTime) = (EnemyEnableTimeOverride, EnemyDisableTimeOverride);
    }

    private void PreparePlayer()
    {
        PlayerController.instance.DebugEnergy |= InfiniteEnergy;
        PlayerController.instance.DebugNoTumble |= NoTumbleMode;
        Map.Instance!.debugActive |= DebugMapActive;
        if (DebugVoice)
            StartRoutine(LetAllTalk());

        if (GodMode || StickyGrabber || PowerGrabber)
            StartRoutine(PrepareAvatar());
    }

    private void PrepareOthers()
    {
        ValuableDirector.instance.valuableDebug = valuableDebug;
        RoundDirector.instance.debugLowHaul |= LowHaul;
        LoadingUIManager.Instance.debugDisableLevelAnimation |= DisableLoadingLevelAnimation;
        World.Room.Lag = SimulateLag ? SimulatedLag : 0f;
        if (!DisableMusic)
            return;

        LevelMusic.instance!.Object.IsActive = false;
        ConstantMusic.instance?.Object.IsActive = false;
        MusicEnemyNear.instance?.Object.IsActive = false;
    }
}
