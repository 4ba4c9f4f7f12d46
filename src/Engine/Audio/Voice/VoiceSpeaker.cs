namespace Morvane.Engine;

/// <summary>
/// Plays the voice of the player who owns this object through the source beside it. His own game gets what his
/// microphone hears.
/// </summary>
public sealed class VoiceSpeaker : Component
{
    private VoiceReceiver? others;
    private OwnVoice? own;

    /// <summary>Lets a friend's voice crackle, as long as nothing comes from him.</summary>
    public bool IsTorn
    {
        set => others?.IsTorn = value;
    }

    /// <summary>Plays what the owner says, from now on.</summary>
    public void Open()
    {
        LiveSound sound = View.IsMine ? own = new OwnVoice() : others = new VoiceReceiver();
        var source = Object.Get<AudioSource>();
        (source.Clip, source.Loops) = (sound.MakeClip(Object.Name), true);
        source.Play();
    }

    internal void Hear(ReadOnlySpan<float> samples) => own?.Write(samples);

    protected internal override void Enabled() => World.Room.onVoice += Receive;

    protected internal override void Disabled() => World.Room.onVoice -= Receive;

    private void Receive(int player, ReadOnlySpan<byte> packet)
    {
        if (player == View.Owner)
            others?.Receive(packet);
    }
}
