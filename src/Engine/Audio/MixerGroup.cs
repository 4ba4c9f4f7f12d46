namespace Morvane.Engine;

/// <summary>A bus: voices play into it, and it plays into its parent.</summary>
internal sealed class MixerGroup(GroupLayout layout, MixerGroup? parent, int blockFrames)
{
    private readonly float boost = Samples.GainOf(layout.Boost);
    private float gain = float.NaN;
    private float nextGain;

    public string Name => layout.Name;

    /// <summary>In decibels. Written by the game, read once a block.</summary>
    public float Volume { get; set; }

    public float[] Left { get; } = new float[blockFrames];

    public float[] Right { get; } = new float[blockFrames];

    /// <summary>What arrives at the end of the mix, without the share of the last group.</summary>
    public float TotalGain { get; private set; }

    /// <param name="snapshotGain">From the snapshots that hold now.</param>
    public void Begin(float snapshotGain)
    {
        nextGain = Samples.GainOf(Volume) * boost * snapshotGain;
        gain = float.IsNaN(gain) ? nextGain : gain;
        TotalGain = parent is null ? 1f : nextGain * parent.TotalGain;
        Left.AsSpan().Clear();
        Right.AsSpan().Clear();
    }

    public void Finish()
    {
        if (parent is null)
        {
            Samples.Scale(Left, gain, nextGain);
            Samples.Scale(Right, gain, nextGain);
        }
        else if (gain + nextGain > 0f)
        {
            Samples.Add(Left, parent.Left, gain, nextGain);
            Samples.Add(Right, parent.Right, gain, nextGain);
        }

        gain = nextGain;
    }
}
