namespace Morvane.Engine;

/// <summary>Takes some hundredths of a second of a player's voice.</summary>
public delegate void VoiceHandler(int player, ReadOnlySpan<byte> packet);

public sealed partial class Room
{
    /// <summary>Another player speaks. What he sends may be lost, late or nonsense.</summary>
    public VoiceHandler? onVoice;

    /// <summary>Sends a piece of this player's voice to all others, as fast as the line can and no surer.</summary>
    public void SendVoice(ReadOnlySpan<byte> packet)
    {
        if (line is null)
            return;

        Begin(MessageKind.Voice, AnyScene);
        writer.Write(packet);
        Send(Delivery.OthersMaybe, 0);
    }
}
