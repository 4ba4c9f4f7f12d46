/*
 * Keeps one gain per group for each snapshot and moves `current` between them. MoveTo only
 * publishes a new Blend; Advance picks it up, and alone changes `from`, `current` and `running`.
 */
namespace Morvane.Engine;

/// <summary>Snapshots that exclude one another, and the blend between two of them.</summary>
internal sealed class SnapshotFamily
{
    private readonly Dictionary<string, float[]> gainsByName = [];
    private readonly float[] from;
    private readonly float[] current;
    private Blend wanted;
    private Blend running;
    private long start;

    public SnapshotFamily(IReadOnlyCollection<SnapshotLayout> snapshots, IReadOnlyList<GroupLayout> groups)
    {
        foreach (SnapshotLayout snapshot in snapshots)
        {
            gainsByName.Add(snapshot.Name, [.. groups.Select(group => Samples.GainOf(
                snapshot.Volumes.FirstOrDefault(volume => volume.Group == group.Name).Volume))]);
        }

        wanted = running = new Blend(gainsByName[snapshots.First().Name], 0);
        // Copied, because Advance writes into `current` and would otherwise change the stored
        // snapshot.
        current = [.. running.Gains];
        from = [.. current];
    }

    private sealed record Blend(float[] Gains, long Frames);

    public IReadOnlyList<float> Gains => current;

    /// <summary>Called by the game; the next block begins the blend.</summary>
    public void MoveTo(string snapshot, long frames) =>
        Volatile.Write(ref wanted, new Blend(gainsByName[snapshot], frames));

    public void Advance(long clock)
    {
        Blend next = Volatile.Read(ref wanted);
        // Records compare the array by reference and Frames by value, so repeating the same
        // request doesn't restart the blend.
        if (next != running)
        {
            // Starts from the gains reached so far, so a blend cut short doesn't jump.
            current.CopyTo(from, 0);
            (running, start) = (next, clock);
        }

        // 12000 of 48000 frames give 0.25; a length of 0 arrives at once.
        float share = running.Frames > 0 ? Math.Min((clock - start) / (float)running.Frames, 1f) : 1f;
        for (int i = 0; i < current.Length; i++)
            current[i] = float.Lerp(from[i], running.Gains[i], share);
    }
}
