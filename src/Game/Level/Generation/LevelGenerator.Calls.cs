namespace Morvane;

/// <summary>What the players' generators tell one another.</summary>
public sealed partial class LevelGenerator
{
    /// <summary>Rooms that are ready on this client.</summary>
    public int ModulesSpawned;

    /// <summary>Clients whose rooms are ready.</summary>
    public int ModulesReadyPlayers;

    public int EnemiesSpawnTarget;
    public int EnemiesSpawned;
    public int EnemyReadyPlayers;
    public bool EnemyReady;
    public int playerSpawned;

    private readonly Engine.Barrier modulesReady = new(World.Current, "build the rooms");
    private readonly Engine.Barrier playersSpawned = new(World.Current, "take a place");
    private readonly Engine.Barrier enemiesReady = new(World.Current, "let the monsters in");
    private bool hasModuleAmount;
    private bool hasRooms;

    /// <summary>The master says that all have seen the card of this level, or that nobody waits for the rest.</summary>
    public bool CardIsRead;

    protected override void SyncState(ref StateStream stream) => stream.Sync(ref ModulesReadyPlayers);

    [Rpc(RpcSender.Master)]
    private void ModuleAmountRPC(int amount) => (ModuleAmount, hasModuleAmount) = (amount, true);

    [Rpc(RpcSender.Anyone, "speaks for himself")]
    private void ModulesReadyRPC()
    {
        modulesReady.Report(World.Room.Caller);
        ModulesReadyPlayers = modulesReady.Count;
    }

    [Rpc(RpcSender.Master)]
    private void ItemSetup()
    {
        World.Room.HearOnceReady(() => hasRooms); // all that follows is about what stands in them
        if (RunManager.IsInArena)
            return;

        ShopManager.instance?.ShopInitialize();
        ItemManager.instance?.ItemsInitialize();
    }

    [Rpc(RpcSender.Master)]
    private void NavMeshSetupRPC() => mesh = StartRoutine(BuildMesh());

    [Rpc(RpcSender.Anyone, "speaks for himself")]
    private void PlayerSpawnedRPC()
    {
        playersSpawned.Report(World.Room.Caller);
        playerSpawned = playersSpawned.Count;
    }

    [Rpc(RpcSender.Master)]
    private void EnemySpawnTargetRPC(int _amount) => EnemiesSpawnTarget = _amount;

    [Rpc(RpcSender.Anyone, "speaks for himself")]
    private void EnemyReadyRPC()
    {
        enemiesReady.Report(World.Room.Caller);
        EnemyReadyPlayers = enemiesReady.Count;
    }

    [Rpc(RpcSender.Master)]
    private void EnemyReadyAllRPC() => EnemyReady = true;

    [Rpc(RpcSender.Master)]
    private void GenerateDone()
    {
        RunFlow.LevelIsReady();
        GameDirector.instance.SetStart();
        Generated = true;
    }

    [Rpc(RpcSender.Master)]
    private void CardIsReadRPC() => CardIsRead = true;
}
