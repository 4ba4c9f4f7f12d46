namespace Morvane.Engine;

/// <summary>
/// Turns the whole mix down for a moment in place of clipping it. It answers one block late, so that it can begin
/// before the loud part comes.
/// </summary>
internal sealed class Limiter(int blockFrames)
{
    private const float Loudest = 0.98f;

    /// <summary>How much comes back in a block.</summary>
    private const float Recovery = 0.005f;

    private float[] nextLeft = new float[blockFrames];
    private float[] nextRight = new float[blockFrames];
    private float nextGoal = 1f;
    private float gain = 1f;

    public float[] Left { get; private set; } = new float[blockFrames];

    public float[] Right { get; private set; } = new float[blockFrames];

    /// <summary>Takes a block and makes the one before it ready.</summary>
    public void Process(ReadOnlySpan<float> left, ReadOnlySpan<float> right)
    {
        (Left, nextLeft) = (nextLeft, Left);
        (Right, nextRight) = (nextRight, Right);
        left.CopyTo(nextLeft);
        right.CopyTo(nextRight);

        float goal = nextGoal;
        nextGoal = Math.Min(1f, Loudest / Math.Max(PeakOf(left, right), 1e-6f));
        float end = Math.Min(Math.Min(goal, nextGoal), gain + Recovery);
        Samples.Scale(Left, gain, end);
        Samples.Scale(Right, gain, end);
        gain = end;
    }

    private static float PeakOf(ReadOnlySpan<float> left, ReadOnlySpan<float> right)
    {
        float peak = 0f;
        for (int i = 0; i < left.Length; i++)
            peak = Math.Max(peak, Math.Max(MathF.Abs(left[i]), MathF.Abs(right[i])));

        return peak;
    }
}
