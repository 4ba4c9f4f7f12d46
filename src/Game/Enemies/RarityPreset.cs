namespace Morvane;

/// <summary>How likely a choice of the director is.</summary>
public sealed class RarityPreset
{
    public float chance;
}
