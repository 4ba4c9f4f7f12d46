namespace Morvane.Engine;

/// <summary>A voice for as long as it plays one clip. Afterwards this does nothing, whoever has the voice then.</summary>
internal readonly struct PlayingVoice(MixerVoice voice)
{
    private readonly uint generation = voice.Generation;

    /// <summary>Null when the clip is over.</summary>
    public MixerVoice? Voice => voice is { IsTaken: true } && voice.Generation == generation ? voice : null;

    /// <summary>Ends it within a block, without a click.</summary>
    public void Stop()
    {
        if (Voice is { } playing)
            playing.IsStopping = true;
    }
}
