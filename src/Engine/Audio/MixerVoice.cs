/*
 * Plays one clip at a time into a mixer group, resampled, filtered and with gains that glide
 * across each block. Take fills a free slot and marks it taken last; after that Render, or Skip
 * when there is no output, advances the place in the clip. The slot becomes free when the clip
 * ends, when a stop has been carried out, or through Drop. The game may go on writing Tone and the
 * pause and stop flags, while the last tone and the filter states carry the sound smoothly from
 * block to block.
 */
using System.Runtime.CompilerServices;

namespace Morvane.Engine;

/// <summary>How a voice sounds. The game may change it at any time; the mixer reads it once a block.</summary>
internal struct VoiceTone()
{
    public float Left = 1f;
    public float Right = 1f;
    public float Pitch = 1f;
    public float LowPass = MixerVoice.Open;

    /// <summary>What goes into the reverb.</summary>
    public float Sent;
}

/// <summary>
/// One slot of the mixer. The game fills it and then takes it; from then on only the mixer gives it free again.
/// </summary>
internal sealed class MixerVoice(int sampleRate, int blockFrames)
{
    public const float Open = 22_000f;

    /// <summary>
    /// From here up the filter is bypassed, once the glide has arrived there too.
    /// </summary>
    private const float NearlyOpen = 21_000f;
    /// <summary>
    /// Compared with the sum of left, right and reverb gains.
    /// </summary>
    private const float Inaudible = 1e-5f;
    private const float Smooth = 0.7071f;

    private readonly float[] leftBlock = new float[blockFrames];
    private readonly float[] rightBlock = new float[blockFrames];
    private StateVariableFilter leftFilter;
    private StateVariableFilter rightFilter;
    /// <summary>
    /// The tone at the end of the previous block, where the next ramps begin. A negative LowPass
    /// means there is no cutoff to glide from.
    /// </summary>
    private VoiceTone last;
    private volatile bool isTaken;
    private bool hasBegun;
    /// <summary>
    /// Counted in frames of the clip, with a fraction, not in frames of the output.
    /// </summary>
    private double place;
    private long startFrame;

    public VoiceTone Tone;

    /// <summary>
    /// Goes up with each Take, so a remembered number that no longer matches shows that the slot
    /// was taken again.
    /// </summary>
    public uint Generation { get; private set; }

    public AudioClip Clip { get; private set; } = null!;

    public MixerGroup Group { get; set; } = null!;

    public bool Loops { get; set; }

    public bool IsPaused { get; set; }

    public bool IsStopping { get; set; }

    public int Priority { get; private set; }

    public bool IsTaken => isTaken;

    /// <summary>The frame of the clip that is heard next.</summary>
    public double Place => Volatile.Read(ref place);

    /// <summary>Called by the game on a free voice.</summary>
    public void Take(AudioClip clip, MixerGroup group, in VoiceTone tone, bool loops, double start, long startFrame, int priority)
    {
        Generation++;
        (Clip, Group, Tone, Loops, this.startFrame, Priority) = (clip, group, tone, loops, startFrame, priority);
        (IsPaused, IsStopping, hasBegun, place) = (false, false, false, Math.Min(start, clip.Frames));
        (leftFilter, rightFilter, last) = (default, default, new VoiceTone { LowPass = -1f });
        // Must stay last: the volatile write makes everything above visible to a thread that sees
        // the slot as taken.
        isTaken = true;
    }

    /// <summary>Adds a block to the group. The voice is free again when its clip is over.</summary>
    public void Render(long clock, float pitch, float dryGain, Span<float> reverb)
    {
        int offset = 0;
        // Waits for the block that holds the start frame and begins inside it: start 1100 at clock
        // 1024 gives offset 76. A start already past begins at once. A stopped voice doesn't wait,
        // so its slot is freed in this block.
        if (!hasBegun && !IsStopping)
        {
            if (startFrame >= clock + blockFrames)
                return;

            offset = (int)Math.Max(0, startFrame - clock);
        }

        // One copy serves the whole block; what the game writes meanwhile counts from the next
        // one.
        VoiceTone next = Tone;
        if (Clip.Live is { } live)
        {
            // A live clip gets the pitch passed on and is then read at its own rate, since 1 /
            // pitch cancels the mixer's pitch below. At 44,100 Hz a block needs 235.2 frames,
            // rounded up to 236.
            live.Supply(place, (int)Math.Ceiling(blockFrames * StepOf(1f)), next.Pitch * pitch);
            next.Pitch = 1f / pitch;
        }

        // The reverb buffer bypasses the groups, so their gain is applied here. The dry gain
        // touches only the direct sound.
        float sentGain = next.Sent * Group.TotalGain;
        (next.Left, next.Right, next.Sent) = (next.Left * dryGain, next.Right * dryGain, sentGain);
        // With zero as the goal, this block becomes the fade-out.
        if (IsStopping || IsPaused)
            (next.Left, next.Right, next.Sent) = (0f, 0f, 0f);

        if (!hasBegun)
            (last.Left, last.Right, last.Sent) = (next.Left, next.Right, next.Sent); // an attack isn't faded in

        hasBegun = true;
        // Nothing is read when both ends of the ramp are silent, but the place still moves, so the
        // voice returns at the right spot.
        bool isOver = IsSilent(last) && IsSilent(next)
            ? SkipSilently(blockFrames - offset, next.Pitch * pitch)
            : RenderHeard(offset, next, pitch, reverb);
        (last.Left, last.Right, last.Sent) = (next.Left, next.Right, next.Sent);
        // A stopped voice has faded to zero in this very block, so it can go without a click.
        if (isOver || IsStopping)
            isTaken = false;
    }

    public void Drop() => isTaken = false;

    /// <summary>Lets time pass where nobody listens.</summary>
    public void Skip(long clock, int frames, float pitch)
    {
        // The part of the stretch before the start: with start 1000, clock 800 and 300 frames, 200
        // are late and 100 move the clip.
        int late = hasBegun ? 0 : (int)Math.Clamp(startFrame - clock, 0, frames);
        hasBegun |= late < frames;
        double step = StepOf(Clip.Live is null ? Tone.Pitch * pitch : 1f);
        if (hasBegun)
            Clip.Live?.Supply(place, (int)Math.Ceiling(frames * step), 1f);

        // Nothing is heard here, so a stopped voice needs no fade and is freed at once.
        if (IsStopping || (!IsPaused && hasBegun && Move((frames - late) * step)))
            isTaken = false;
    }

    private static bool IsSilent(in VoiceTone tone) => tone.Left + tone.Right + tone.Sent < Inaudible;

    /// <summary>
    /// Clip frames per output frame: 0.91875 for 44,100 Hz at pitch 1. Negative pitches stand
    /// still, and 8 is the ceiling.
    /// </summary>
    private double StepOf(float pitch) => Math.Clamp(pitch, 0f, 8f) * Clip.SampleRate / sampleRate;

    private bool SkipSilently(int frames, float pitch)
    {
        // Makes the filter jump to its cutoff when the voice is heard again, in place of gliding
        // from an old one.
        last.LowPass = -1f;
        return !IsPaused && Move(frames * StepOf(pitch));
    }

    /// <summary>True when the clip is over.</summary>
    private bool Move(double distance)
    {
        double next = place + distance;
        bool isOver = next >= Clip.Frames;
        // The overshoot is kept so that loops stay in time: 990 + 25 in a clip of 1000 goes on at
        // 15. An empty clip can't wrap and is over.
        if (isOver && Loops && Clip.Frames > 0)
            (next, isOver) = (next % Clip.Frames, false);

        Volatile.Write(ref place, next);
        return isOver;
    }

    private bool RenderHeard(int offset, in VoiceTone next, float pitch, Span<float> reverb)
    {
        bool isStereo = Clip.Channels == 2;
        Span<float> left = leftBlock.AsSpan(offset);
        // For a mono clip both names mean the same buffer, so Muffle gets an empty right side
        // below; otherwise it would filter the samples twice.
        Span<float> right = isStereo ? rightBlock.AsSpan(offset) : left;
        bool isOver = Read(left, right, StepOf(next.Pitch * pitch));
        Muffle(left, isStereo ? right : default, next.LowPass);
        Samples.Add(left, Group.Left.AsSpan(offset), last.Left, next.Left);
        Samples.Add(right, Group.Right.AsSpan(offset), last.Right, next.Right);
        if (last.Sent + next.Sent > Inaudible)
            Samples.Add(left, reverb[offset..], last.Sent, next.Sent);

        return isOver;
    }

    private bool Read(Span<float> left, Span<float> right, double step)
    {
        ReadOnlySpan<short> data = Clip.Samples;
        if (data.IsEmpty)
        {
            left.Clear();
            right.Clear();
            return Move(left.Length * step);
        }

        for (int i = 0; i < left.Length;)
        {
            // Mono goes in long runs away from the clip's ends. Stereo, and mono near an end, goes
            // frame by frame with checked neighbours.
            int run = Math.Min(RunFrom(place, step), left.Length - i);
            if (run > 0 && Clip.Channels == 1)
            {
                ReadRun(data, left.Slice(i, run), place, (float)step);
            }
            else
            {
                run = 1;
                left[i] = ReadFrame(data, 0);
                if (Clip.Channels == 2)
                    right[i] = ReadFrame(data, 1);
            }

            i += run;
            if (!Move(run * step))
                continue;

            // The buffers still hold the previous block, so what lies after the end must be
            // cleared.
            left[i..].Clear();
            right[i..].Clear();
            return true;
        }

        return false;
    }

    /// <summary>How many samples can be read before an end of the clip comes into reach.</summary>
    private int RunFrom(double from, double step)
    {
        // Blending needs one sample before and two after. With 1000 frames, place 990 and step 2,
        // the run is 3 (990, 992, 994); from 996 on frames are read singly.
        int last = Clip.Frames - 3;
        return from < 1.0 || from >= last ? 0 : step <= 0.0 ? int.MaxValue : (int)Math.Min((last - from) / step, blockFrames);
    }

    private static void ReadRun(ReadOnlySpan<short> data, Span<float> output, double from, float step)
    {
        // Only the distance from the first frame is a float. A whole place would lose its fraction
        // beyond 8,388,608 frames.
        int first = (int)from;
        float x = (float)(from - first);
        for (int i = 0; i < output.Length; i++)
        {
            int whole = (int)x;
            ReadOnlySpan<short> near = data.Slice(first + whole - 1, 4);
            output[i] = Blend(near[0], near[1], near[2], near[3], x - whole);
            x += step;
        }
    }

    private float ReadFrame(ReadOnlySpan<short> data, int channel)
    {
        int frame = (int)place;
        return Blend(
            SampleAt(data, frame - 1, channel),
            SampleAt(data, frame, channel),
            SampleAt(data, frame + 1, channel),
            SampleAt(data, frame + 2, channel),
            (float)(place - frame));
    }

    private short SampleAt(ReadOnlySpan<short> data, int frame, int channel)
    {
        int frames = Clip.Frames;
        // The unsigned comparison catches -1 as well as places past the end. A loop of 1000 frames
        // then reads 999 for -1 and 1 for 1001; other clips read silence.
        if ((uint)frame >= (uint)frames)
        {
            if (!Loops)
                return 0;

            frame = (frame + frames) % frames;
        }

        return data[frame * Clip.Channels + channel];
    }

    /// <summary>A smooth line through four samples, between the middle two.</summary>
    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    private static float Blend(float a, float b, float c, float d, float share)
    {
        // Cubic weights that give b at share 0 and c at share 1. The curve may overshoot: 0, 100,
        // 100, 0 gives 112.5 halfway, before scaling to about -1 to 1.
        float c1 = 0.5f * (c - a);
        float c2 = a - 2.5f * b + 2f * c - 0.5f * d;
        float c3 = 0.5f * (d - a) + 1.5f * (b - c);
        return (((c3 * share + c2) * share + c1) * share + b) * (1f / short.MaxValue);
    }

    private void Muffle(Span<float> left, Span<float> right, float lowPass)
    {
        float cutoff = Math.Min(lowPass, Open);
        bool isFirst = last.LowPass < 0f;
        // Both goal and last cutoff must be nearly open, so an opening filter runs until it
        // arrives: 7000, 14,500, 18,250, 20,125, 21,062.5, then bypass.
        if (cutoff >= NearlyOpen && (isFirst || last.LowPass >= NearlyOpen))
        {
            last.LowPass = cutoff;
            return;
        }

        // Half of the way in each block: quick, without a step that clicks.
        last.LowPass = isFirst ? cutoff : last.LowPass + (cutoff - last.LowPass) * 0.5f;
        var setting = new StateVariableFilter.Setting(last.LowPass, Smooth, sampleRate);
        Filter(left, ref leftFilter, setting);
        Filter(right, ref rightFilter, setting);
    }

    private static void Filter(Span<float> samples, ref StateVariableFilter state, in StateVariableFilter.Setting setting)
    {
        StateVariableFilter filter = state;
        for (int i = 0; i < samples.Length; i++)
            samples[i] = filter.LowPass(samples[i], setting);

        // Stored for the next block, which would otherwise start from an old state and click.
        state = filter;
    }
}
