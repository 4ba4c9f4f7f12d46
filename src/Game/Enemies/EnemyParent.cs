namespace Morvane;

/// <summary>The root of an enemy. It brings the enemy into the level, sends it away and lets it return.</summary>
[Pending]
public sealed partial class EnemyParent : Component
{
    public enum Difficulty { Difficulty1, Difficulty2, Difficulty3 }

    /// <summary>Shown to those who hold it.</summary>
    public string enemyName = "Dinosaur";

    /// <summary>The master has placed it.</summary>
    public bool SetupDone;

    /// <summary>It is in the level, with <see cref="EnableObject"/> on.</summary>
    public bool Spawned = true;

    public Enemy Enemy = null!;
    public Difficulty difficulty;

    /// <summary>How much it counts when the director weighs how busy the enemies are.</summary>
    public float actionMultiplier = 1f;

    /// <summary>All of the enemy but this root.</summary>
    [Authored] public SceneObject EnableObject = null!;

    public float SpawnedTimeMin;
    public float SpawnedTimeMax;
    public float DespawnedTimeMin;
    public float DespawnedTimeMax;

    /// <summary>Seconds until it must leave.</summary>
    public float SpawnedTimer;

    /// <summary>Seconds until it returns.</summary>
    public float DespawnedTimer;

    public float spawnedTimerPauseTimer;

    /// <summary>Runs out ten seconds after the last player was close. Only until then a kill earns a valuable.</summary>
    public float valuableSpawnTimer;

    public bool playerClose;
    public bool playerVeryClose;

    /// <summary>The director wants it to leave. Read once, by the controller.</summary>
    public bool forceLeave;

    public List<RoomVolume> currentRooms = [];

    /// <summary>Where it stands in the quiet time at the start of a level.</summary>
    public LevelPoint? firstSpawnPoint;

    public bool firstSpawnPointUsed;

    public void Spawn()
    {
        Enemy.CurrentState = EnemyState.Spawn;
        SendSpawnRPC(RpcTarget.All);
    }

    /// <summary>Takes it out of the level. Only the master's calls count.</summary>
    public void Despawn()
    {
        if (World.Room.IsMaster)
            SendDespawnRPC(RpcTarget.All);
    }

    /// <summary>Sets how long it stays. 0 makes it leave now, whoever is close.</summary>
    public void SpawnedTimerSet(float time)
    {
        if (!Spawned)
            return;

        SpawnedTimer = time;
        if (time == 0f)
            Enemy.CurrentState = EnemyState.Despawn;
    }

    /// <summary>Lets it stay for a new time, also when it was about to leave.</summary>
    public void SpawnedTimerReset() { }

    public void SpawnedTimerPause(float time) => spawnedTimerPauseTimer = MathF.Max(spawnedTimerPauseTimer, time);

    /// <summary>Sets when it returns; with <paramref name="min"/> only to bring it back sooner.</summary>
    public void DespawnedTimerSet(float time, bool min = false)
    {
        if (!Spawned)
            DespawnedTimer = min ? MathF.Min(DespawnedTimer, time) : time;
    }

    public void DisableDecrease(float time) => DespawnedTimer -= time;

    /// <summary>Finds the rooms that it stands in.</summary>
    public void GetRoomVolume() { }

    protected override void SyncState(ref StateStream stream) => stream.Sync(ref SetupDone);

    [Rpc(RpcSender.Master)]
    private void SpawnRPC()
    {
        Spawned = true;
        EnableObject.IsActive = true;
    }

    [Rpc(RpcSender.Master)]
    private void DespawnRPC()
    {
        Spawned = false;
        EnableObject.IsActive = false;
    }
}
