namespace Morvane;

/// <summary>The doorway between two rooms.</summary>
public sealed class ModuleConnectObject : Component
{
    public bool ModuleConnecting;

    /// <summary>The generator has placed it.</summary>
    public bool MasterSetup;

    protected override void SyncState(ref StateStream stream)
    {
        stream.Sync(ref ModuleConnecting);
        stream.Sync(ref MasterSetup);
    }

    protected override void FirstFrame() => StartRoutine(JoinLevel());

    private IEnumerator<Wait> JoinLevel()
    {
        while (!MasterSetup)
            yield return Wait.Seconds(0.1f);

        Object.SetParent(LevelGenerator.Instance.LevelParent);
    }
}

/// <summary>The wall that closes an open side of a room.</summary>
public sealed class ModuleBlockObject : Component
{
    protected override void FirstFrame() => Object.SetParent(LevelGenerator.Instance.LevelParent);
}

/// <summary>The room with the truck.</summary>
public sealed class StartRoom : Component
{
    protected override void FirstFrame() => Object.SetParent(LevelGenerator.Instance.LevelParent);
}

/// <summary>Where a player stands when the level begins, and where he looks.</summary>
public sealed class SpawnPoint : Component
{
    /// <summary>If any has this, only such are used.</summary>
    public bool debug;

    /// <summary>The lowest are taken first.</summary>
    public int row;
}
