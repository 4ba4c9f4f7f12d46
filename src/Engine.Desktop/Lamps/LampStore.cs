using System.Collections.Concurrent;
using System.Runtime.InteropServices;

namespace Morvane.Engine.Desktop;

/// <summary>
/// Knows how far every fixed lamp of the world shines. New and changed lamps are baked on other threads; until then a
/// lamp keeps what it had.
/// </summary>
internal sealed class LampStore
{
    private readonly Dictionary<long, StoredLamp> lamps = [];
    private readonly ConcurrentQueue<(StoredLamp Lamp, BakedLamp Result)> finished = [];
    private readonly List<long> gone = [];
    private int running;
    private long frameNumber;

    /// <summary>The lamp of a <see cref="LightView.Key"/>; null as long as it has never been baked.</summary>
    public StoredLamp? Find(long key) =>
        lamps.TryGetValue(key, out StoredLamp? lamp) && lamp.Baked is not null ? lamp : null;

    public void Update(Frame frame)
    {
        while (finished.TryDequeue(out (StoredLamp Lamp, BakedLamp Result) next))
        {
            next.Lamp.Baked = next.Result;
            next.Lamp.IsUploaded = false;
            running--;
        }

        frameNumber++;
        bool areAnyStale = false;
        foreach (ref readonly LightView light in CollectionsMarshal.AsSpan(frame.Lights))
        {
            if (!IsBaked(light))
                continue;

            StoredLamp lamp = Remember(light);
            lamp.IsStale |= IsNearAny(light, frame.StaleLamps);
            areAnyStale |= lamp.IsStale;
        }

        if (frameNumber % 100 == 0)
            ForgetGone();

        if (!areAnyStale || running > 0)
            return;

        if (frame.HasBlockers)
            BakeStale([.. frame.Blockers]);
        else
            frame.WantsBlockers = true;
    }

    /// <summary>Others shine through walls, so they should be small.</summary>
    public static bool IsBaked(in LightView light) => light is { IsFixed: true, CastsShadows: true, Kind: LightKind.Point };

    private StoredLamp Remember(in LightView light)
    {
        ref StoredLamp? lamp = ref CollectionsMarshal.GetValueRefOrAddDefault(lamps, light.Key, out bool isKnown);
        if (!isKnown || lamp!.Position != light.Position || lamp.Range != light.Range)
        {
            lamp ??= new StoredLamp();
            (lamp.Position, lamp.Range, lamp.IsStale) = (light.Position, light.Range, true);
        }

        lamp.LastFrame = frameNumber;
        return lamp;
    }

    private static bool IsNearAny(in LightView light, List<(Vector3 Place, float Radius)> places)
    {
        foreach ((Vector3 place, float radius) in places)
        {
            if (Vector3.Distance(light.Position, place) < light.Range + radius)
                return true;
        }

        return false;
    }

    private void BakeStale(TurnedBox[] blockers)
    {
        foreach (StoredLamp lamp in lamps.Values)
        {
            if (!lamp.IsStale)
                continue;

            lamp.IsStale = false;
            running++;
            (Vector3 position, float range) = (lamp.Position, lamp.Range);
            ThreadPool.UnsafeQueueUserWorkItem(
                _ => finished.Enqueue((lamp, BakedLamp.Bake(position, range, blockers))), null);
        }
    }

    private void ForgetGone()
    {
        foreach ((long key, StoredLamp lamp) in lamps)
        {
            if (lamp.LastFrame != frameNumber)
                gone.Add(key);
        }

        foreach (long key in gone)
            lamps.Remove(key);

        gone.Clear();
    }
}

/// <summary>A fixed lamp and what was baked for it.</summary>
internal sealed class StoredLamp
{
    public const int NoSlot = -1;

    public Vector3 Position { get; set; }

    public float Range { get; set; }

    public bool IsStale { get; set; }

    /// <summary>When it was last there.</summary>
    public long LastFrame { get; set; }

    /// <summary>When it was last in reach of a camera.</summary>
    public long LastUse { get; set; }

    public BakedLamp? Baked { get; set; }

    /// <summary>Its tile in the atlas of shadows and its place among the lamps of shaders.</summary>
    public int Slot { get; set; } = NoSlot;

    public bool IsUploaded { get; set; }
}
