namespace Morvane.Engine;

/// <summary>A cable with a loose contact: a few pops at a time, and silence between them.</summary>
internal sealed class LooseCable
{
    private const float ContactShare = 0.4f;
    private const float PopShare = 1f / 500f;
    private const float Decay = 0.96f;

    private readonly RandomSource random = new(1);
    private float level;

    /// <summary>Makes the next moment of it, about as long as the contact holds.</summary>
    public void Make(Span<float> samples)
    {
        bool hasContact = random.Range(0f, 1f) < ContactShare;
        foreach (ref float sample in samples)
        {
            if (hasContact && random.Range(0f, 1f) < PopShare)
                level = random.Range(0.08f, 0.35f);

            sample = random.Range(-1f, 1f) * level;
            level *= Decay;
        }
    }
}
