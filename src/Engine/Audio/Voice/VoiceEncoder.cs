using Concentus;
using Concentus.Enums;

namespace Morvane.Engine;

/// <summary>
/// Cuts a voice into frames of 20 ms, and packs those in which somebody speaks, two at a time. The library leaves much
/// garbage behind, so silence isn't even encoded.
/// </summary>
internal sealed class VoiceEncoder(Action<ReadOnlyMemory<byte>> send)
{
    public const int FrameSamples = 960;
    public const int FramesTogether = 2;
    public const int MostBytes = 250;

    /// <summary>A number of two bytes, then each frame after its length.</summary>
    public const int HeaderBytes = 2;

    private const int Bitrate = 24_000;

    /// <summary>The ends of words are quiet.</summary>
    private const int FramesAfterSpeech = 15;

    /// <summary>A frame that is quieter on average is no speech.</summary>
    private const float Threshold = 0.003f;

    private readonly IOpusEncoder encoder = MakeEncoder();
    private readonly float[] frame = new float[FrameSamples];
    private readonly byte[] packet = new byte[HeaderBytes + (FramesTogether * (MostBytes + 1))];
    private int filled;
    private int packed;
    private int length;
    private int speechLeft;
    private ushort number;

    public void Write(ReadOnlySpan<float> samples)
    {
        while (!samples.IsEmpty)
        {
            int count = Math.Min(samples.Length, FrameSamples - filled);
            samples[..count].CopyTo(frame.AsSpan(filled));
            samples = samples[count..];
            filled += count;
            if (filled < FrameSamples)
                return;

            filled = 0;
            Take();
        }
    }

    /// <summary>Sends what is left of the last word.</summary>
    public void Finish()
    {
        Flush();
        (filled, speechLeft) = (0, 0);
        number++; // or the listener would take the next word for a late one, and wait longer from then on
    }

    private static IOpusEncoder MakeEncoder()
    {
        OpusCodecFactory.AttemptToUseNativeLibrary = false;
        IOpusEncoder made = OpusCodecFactory.CreateEncoder(LiveSound.SampleRate, 1, OpusApplication.OPUS_APPLICATION_VOIP);
        (made.Bitrate, made.Complexity, made.SignalType) = (Bitrate, 5, OpusSignal.OPUS_SIGNAL_VOICE);
        (made.UseInbandFEC, made.PacketLossPercent) = (true, 5);
        return made;
    }

    private void Take()
    {
        float sum = 0f;
        foreach (float sample in frame)
            sum += MathF.Abs(sample);

        speechLeft = sum >= Threshold * FrameSamples ? FramesAfterSpeech : speechLeft - 1;
        if (speechLeft <= 0)
            Flush();
        else
            Pack();

        number++; // silence counts too, so that the listener knows how long it was
    }

    private void Pack()
    {
        if (packed == 0)
        {
            System.Buffers.Binary.BinaryPrimitives.WriteUInt16LittleEndian(packet, number);
            length = HeaderBytes;
        }

        int bytes = encoder.Encode(frame, FrameSamples, packet.AsSpan(length + 1, MostBytes), MostBytes);
        packet[length] = (byte)bytes;
        length += 1 + bytes;
        if (++packed == FramesTogether)
            Flush();
    }

    private void Flush()
    {
        if (packed > 0)
            send(packet.AsMemory(0, length));

        packed = 0;
    }
}
