namespace Morvane;

/// <summary>Leaves a few of the level's trap spots armed: at most one of each type, and <see cref="TrapCount"/> in all.</summary>
public sealed class TrapDirector : Component
{
    private const float PollTime = 0.1f;

    public static TrapDirector instance => World.Find<TrapDirector>();

    /// <summary>Keeps every spot, for developers.</summary>
    public bool DebugAllTraps;
    public List<SceneObject> TrapList = [];
    public List<SceneObject> SelectedTraps = [];

    /// <summary>Seconds in which nobody can set off another one.</summary>
    public float TrapCooldown;

    /// <summary>The choice is made.</summary>
    public bool TrapListUpdated;
    public int TrapCount = 2;

    /// <summary>Chooses the spots that stay. Only for the master.</summary>
    public void UpdateTrapList()
    {
        if (DebugAllTraps)
            return;

        List<TrapTypeIdentifier> spots = [.. TrapList.Select(static spot => spot.Find<TrapTypeIdentifier>()).OfType<TrapTypeIdentifier>()];
        foreach (IGrouping<string, TrapTypeIdentifier> same in spots.GroupBy(static spot => spot.trapType))
            SelectedTraps.Add(same.ElementAt(World.Random.Range(0, same.Count())).Object);

        foreach (TrapTypeIdentifier loser in spots.Where(spot => !SelectedTraps.Contains(spot.Object)))
            loser.Disarm(onlyTrigger: loser.OnlyRemoveTrigger);

        while (SelectedTraps.Count > TrapCount)
        {
            int chosen = World.Random.Range(0, SelectedTraps.Count);
            SelectedTraps[chosen].Find<TrapTypeIdentifier>()?.Disarm(onlyTrigger: true);
            SelectedTraps.RemoveAt(chosen);
        }
    }

    protected override void SyncState(ref StateStream stream) => stream.Sync(ref TrapListUpdated);

    protected override void FirstFrame() => StartRoutine(Choose());

    protected override void Update() => CountDown(ref TrapCooldown);

    private IEnumerator<Wait> Choose()
    {
        while (!LevelGenerator.Instance.Generated)
            yield return Wait.Seconds(PollTime);

        if (World.Room.IsMaster)
            UpdateTrapList();

        TrapListUpdated = true;
    }
}
