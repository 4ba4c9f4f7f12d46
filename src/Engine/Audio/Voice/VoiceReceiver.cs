using System.Buffers.Binary;
using Concentus;

namespace Morvane.Engine;

/// <summary>
/// Holds back what another player says just long enough to even out the way to here, and decodes it when it is heard. It
/// waits longer after it ran dry, and less again after a calm time.
/// </summary>
internal sealed class VoiceReceiver : LiveSound
{
    private const int Slots = 64;
    private const int ShortestWait = 1;
    private const int LongestWait = 12;

    /// <summary>More than this come at once when the listener's game has stood still: he wants to hear the present.</summary>
    private const int MostWaiting = 16;
    private const int CalmFrames = 250;
    private const int MostStrays = 25;
    private const int Idle = -1;
    private const int Frame = VoiceEncoder.FrameSamples;

    private readonly Slot[] slots = new Slot[Slots];
    private readonly IOpusDecoder decoder;
    private readonly float[] frame = new float[Frame];
    private readonly LooseCable cable = new();
    private ushort shift;
    private int strays;

    /// <summary>The last frame that came. The count never runs over, however far a liar jumps ahead with each packet.</summary>
    private long newest = -1;
    private long next;
    private int hold = Idle;
    private int used = Frame;
    private int wait = 2;
    private int played;
    private int fewestWaiting = int.MaxValue;

    public VoiceReceiver()
    {
        OpusCodecFactory.AttemptToUseNativeLibrary = false;
        decoder = OpusCodecFactory.CreateDecoder(SampleRate, 1);
        for (int i = 0; i < Slots; i++)
            slots[i] = new Slot();
    }

    /// <summary>Nothing comes from anybody: where the voice would be, the line crackles.</summary>
    public bool IsTorn { get; set; }

    /// <summary>Takes a packet as it comes. What is too long, too late or said twice is dropped.</summary>
    public void Receive(ReadOnlySpan<byte> packet)
    {
        if (packet.Length <= VoiceEncoder.HeaderBytes)
            return;

        ushort number = BinaryPrimitives.ReadUInt16LittleEndian(packet);
        packet = packet[VoiceEncoder.HeaderBytes..];
        for (int i = 0; i < VoiceEncoder.FramesTogether && !packet.IsEmpty; i++, number++)
        {
            int length = packet[0];
            if (length == 0 || length > VoiceEncoder.MostBytes || length >= packet.Length)
                return;

            Store(number, packet.Slice(1, length));
            packet = packet[(length + 1)..];
        }
    }

    protected override void Make(Span<float> samples)
    {
        while (!samples.IsEmpty)
        {
            if (used == Frame)
            {
                NextFrame();
                used = 0;
            }

            int count = Math.Min(samples.Length, Frame - used);
            frame.AsSpan(used, count).CopyTo(samples);
            used += count;
            samples = samples[count..];
        }
    }

    private void Store(ushort number, ReadOnlySpan<byte> data)
    {
        long last = Volatile.Read(ref newest);

        // The short number continues the long count from the newest frame.
        number += shift;
        long full = last < 0 ? number : last + (short)(number - (ushort)last);
        if (full < 0 || full <= last - Slots)
        {
            if (++strays >= MostStrays) // he counts anew
                (shift, strays) = ((ushort)(shift + last + 1 - number), 0);

            return;
        }

        strays = 0;
        Slot slot = slots[full % Slots];
        if (slot.Number >= full)
            return;

        Volatile.Write(ref slot.Number, -1);
        data.CopyTo(slot.Data);
        slot.Length = data.Length;
        Volatile.Write(ref slot.Number, full);
        if (full > last)
            Volatile.Write(ref newest, full);
    }

    private void NextFrame()
    {
        long last = Volatile.Read(ref newest);
        if (hold == Idle && last >= next)
            hold = Resume(last);

        if (hold != 0)
        {
            hold = Math.Max(hold - 1, Idle);
            if (IsTorn)
                cable.Make(frame);
            else
                frame.AsSpan().Clear();

            return;
        }

        if (next > last)
        {
            // The speaker fell silent, or he is late. The decoder fades him out.
            Guess();
            hold = Idle;
            return;
        }

        if (last - next > MostWaiting)
            next = last - wait;

        CatchUp((int)(last - next));
        DecodeNext();
        next++;
    }

    /// <summary>Finds the first frame after a silence, and how many to wait before it.</summary>
    private int Resume(long last)
    {
        long first = Math.Max(next, last - MostWaiting);
        while (first < last && !IsHere(first))
            first++;

        // Without a gap in the numbers he never stopped: he came late, so wait longer from now on.
        bool isLate = first == next && first > 0;
        next = first;
        if (isLate)
            wait = Math.Min(wait + 1, LongestWait);

        return isLate ? 1 : wait;
    }

    /// <summary>Skips a frame when for some seconds more were waiting than needed.</summary>
    private void CatchUp(int waiting)
    {
        fewestWaiting = Math.Min(fewestWaiting, waiting);
        if (++played < CalmFrames)
            return;

        if (fewestWaiting > ShortestWait)
        {
            next++;
            wait = Math.Max(wait - 1, ShortestWait);
        }

        (played, fewestWaiting) = (0, int.MaxValue);
    }

    private void DecodeNext()
    {
        if (IsHere(next) && TryDecode(DataOf(next), isRepair: false))
            return;

        // Each frame carries a coarse copy of the one before it.
        if (IsHere(next + 1) && TryDecode(DataOf(next + 1), isRepair: true))
            return;

        Guess();
    }

    private void Guess()
    {
        if (!TryDecode(default, isRepair: false))
            frame.AsSpan().Clear();
    }

    private bool IsHere(long number) => Volatile.Read(ref slots[number % Slots].Number) == number;

    private ReadOnlySpan<byte> DataOf(long number)
    {
        Slot slot = slots[number % Slots];
        return slot.Data.AsSpan(0, slot.Length);
    }

    /// <summary>Others may send what they like, and this runs where an error would end the game.</summary>
    private bool TryDecode(ReadOnlySpan<byte> data, bool isRepair)
    {
        try
        {
            return decoder.Decode(data, frame, Frame, isRepair) == Frame;
        }
        catch (Exception error) when (error is OpusException or ArgumentException or IndexOutOfRangeException
            or ArithmeticException or NullReferenceException or InvalidOperationException)
        {
            return false;
        }
    }

    private sealed class Slot
    {
        public readonly byte[] Data = new byte[VoiceEncoder.MostBytes];
        public long Number = -1;
        public int Length;
    }
}
