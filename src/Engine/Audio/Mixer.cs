/*
 * Turns the voices that play into limited stereo, one block of 256 frames at a time. The game
 * finds a slot through FindVoice and fills it with MixerVoice.Take, while Render cuts finished
 * blocks to whatever length is asked for. Within a block the voices add into their groups, each
 * group adds into its parent, and the reverb and limiter come last. The clock counts frames, moved
 * by RenderBlock or Skip, and voices time their starts against it. Groups must be listed parents
 * first, because gains pass down the list and sound passes back up it.
 */
namespace Morvane.Engine;

/// <summary>
/// Mixes all voices into one stereo stream. The game plays and sets; another thread may render. Neither waits for the
/// other, and neither makes garbage while sound plays.
/// </summary>
internal sealed class Mixer
{
    public const int SampleRate = 48_000;

    /// <summary>More than play at once, so that one that is being replaced can fade out.</summary>
    private const int Slots = 144;

    /// <summary>
    /// Stopping voices don't count towards this, which leaves 16 of the 144 slots for fades.
    /// </summary>
    private const int MostPlaying = 128;
    private const int BlockFrames = 256;

    /// <summary>
    /// Stands in the order of ReverbValue, whose members are the indices, so both must change
    /// together.
    /// </summary>
    private static readonly float[] plainRoom = [0f, -10_000f, 0f, 1f, 0.5f, -10_000f, 0f, 0f, 0.04f, 100f, 100f, 5000f, 0f, 250f];

    private readonly MixerVoice[] voices = new MixerVoice[Slots];
    private readonly MixerGroup[] groups;
    private readonly Dictionary<string, MixerGroup> groupsByExposed = [];
    private readonly Dictionary<string, SnapshotFamily> families;
    private readonly SnapshotFamily[] allFamilies;
    private readonly Reverb reverb = new(SampleRate, BlockFrames);
    private readonly float[] reverbValues = [.. plainRoom];
    private readonly Limiter limiter = new(BlockFrames);
    private readonly float[] sent = new float[BlockFrames];
    /// <summary>
    /// Set around each voice's render, so that after an exception DropFailed knows which one threw.
    /// </summary>
    private MixerVoice? rendering;
    private float pitch = 1f;
    /// <summary>
    /// Starts as if a block were used up, which makes the first Render call work one out.
    /// </summary>
    private int blockUsed = BlockFrames;
    private long clock;

    public Mixer(MixerLayout layout)
    {
        groups = new MixerGroup[layout.Groups.Count];
        for (int i = 0; i < groups.Length; i++)
        {
            GroupLayout group = layout.Groups[i];
            // Group searches the array while it is still being filled, so a parent listed after
            // its child is not found and throws.
            groups[i] = new MixerGroup(group, group.Parent is null ? null : Group(group.Parent), BlockFrames);
            if (group.Exposed != "")
                groupsByExposed.Add(group.Exposed, groups[i]);
        }

        // Grouping keeps the layout's order, so the first snapshot of a family is still its first.
        families = layout.Snapshots
            .GroupBy(snapshot => snapshot.Family)
            .ToDictionary(family => family.Key, family => new SnapshotFamily([.. family], layout.Groups));
        allFamilies = [.. families.Values];
        for (int i = 0; i < Slots; i++)
            voices[i] = new MixerVoice(SampleRate, BlockFrames);
    }

    /// <summary>Frames that have passed.</summary>
    public long Clock => Volatile.Read(ref clock);

    public MixerGroup Group(string name)
    {
        foreach (MixerGroup group in groups)
        {
            if (group?.Name == name)
                return group;
        }

        throw new ArgumentException($"The mixer has no group '{name}'.", nameof(name));
    }

    public SnapshotFamily Family(string name) => families[name];

    /// <summary>Null when no voice is free and all that play matter more.</summary>
    public MixerVoice? FindVoice(int priority, in VoiceTone tone)
    {
        int playing = 0;
        MixerVoice? free = null;
        MixerVoice? least = null;
        foreach (MixerVoice voice in voices)
        {
            if (!voice.IsTaken)
            {
                free ??= voice;
            }
            else if (!voice.IsStopping)
            {
                playing++;
                // Priority is subtracted and strength stays under 1, so strength only decides
                // between equal priorities: a silent voice of priority 127 (-127) outweighs a full
                // one of 128 (-127.5).
                if (least is null || Weight(voice.Priority, voice.Tone) < Weight(least.Priority, least.Tone))
                    least = voice;
            }
        }

        if (playing < MostPlaying)
            return free;

        // A tie goes to the voice that already plays. With no free slot nothing is stopped either,
        // since the newcomer would have nowhere to go.
        if (free is null || Weight(least!.Priority, least.Tone) >= Weight(priority, tone))
            return null;

        // The loser fades out in its own slot while the newcomer starts in the free one.
        least.IsStopping = true;
        return free;
    }

    public void SetExposed(string name, float value)
    {
        if (groupsByExposed.TryGetValue(name, out MixerGroup? group))
            group.Volume = value;
        else if (name == "Pitch")
            pitch = value;
        else
            reverbValues[ReverbIndexOf(name)] = value;
    }

    public float GetExposed(string name) =>
        groupsByExposed.TryGetValue(name, out MixerGroup? group) ? group.Volume
        : name == "Pitch" ? pitch
        : reverbValues[ReverbIndexOf(name)];

    /// <summary>Fills interleaved stereo. Any length may be asked for; the clock moves in whole blocks.</summary>
    public void Render(Span<float> stereo)
    {
        // Two samples are written per step, so the length must be even. A first call for 300
        // frames renders two blocks and leaves 212 frames for the next call.
        for (int i = 0; i < stereo.Length; i += 2)
        {
            if (blockUsed == BlockFrames)
            {
                RenderBlock();
                // Reached only when the block succeeded; after an exception the next call renders
                // anew.
                blockUsed = 0;
            }

            stereo[i] = limiter.Left[blockUsed];
            stereo[i + 1] = limiter.Right[blockUsed++];
        }
    }

    /// <summary>After an error: all but the voice that has failed go on.</summary>
    public void DropFailed()
    {
        rendering?.Drop();
        rendering = null;
    }

    /// <summary>Lets time pass without making any sound.</summary>
    public void Skip(int frames)
    {
        foreach (MixerVoice voice in voices)
        {
            if (voice.IsTaken)
                voice.Skip(clock, frames, pitch);
        }

        // Moved last, because the voices measure their start against the beginning of the stretch.
        Volatile.Write(ref clock, clock + frames);
    }

    /// <summary>The priority counts first, then the strength.</summary>
    private static float Weight(int priority, in VoiceTone tone) =>
        -priority + Math.Clamp((tone.Left + tone.Right) * 0.25f, 0f, 0.99f);

    /// <summary>
    /// The prefix is checked before it is cut off: "ReverbRoom" becomes "Room", index 1. Names that
    /// match no member throw.
    /// </summary>
    private static int ReverbIndexOf(string name) =>
        name.StartsWith("Reverb", StringComparison.Ordinal) && Enum.TryParse(name.AsSpan(6), out ReverbValue value)
            ? (int)value
            : throw new ArgumentException($"The mixer exposes nothing as '{name}'.", nameof(name));

    private void RenderBlock()
    {
        foreach (SnapshotFamily family in allFamilies)
            family.Advance(clock);

        // Parents first, as Begin multiplies by the parent's TotalGain of this same block.
        for (int i = 0; i < groups.Length; i++)
            groups[i].Begin(SnapshotGain(i));

        sent.AsSpan().Clear();
        float dry = Samples.GainOf(reverbValues[(int)ReverbValue.DryLevel] / 100f);
        foreach (MixerVoice voice in voices)
        {
            if (!voice.IsTaken)
                continue;

            rendering = voice;
            voice.Render(clock, pitch, dry, sent);
        }

        rendering = null;

        // Children first, so that a parent's buffer is complete before it is added further up.
        for (int i = groups.Length - 1; i > 0; i--)
            groups[i].Finish();

        // Runs before the first group scales its buffers, so that group's volume covers the room
        // too. TotalGain leaves that volume out for this reason.
        reverb.Process(sent, groups[0].Left, groups[0].Right, reverbValues);
        groups[0].Finish();
        limiter.Process(groups[0].Left, groups[0].Right);
        Volatile.Write(ref clock, clock + BlockFrames);
    }

    private float SnapshotGain(int group)
    {
        // Families multiply: two that each halve a group leave a quarter, and without families it
        // stays at 1.
        float gain = 1f;
        foreach (SnapshotFamily family in allFamilies)
            gain *= family.Gains[group];

        return gain;
    }
}
