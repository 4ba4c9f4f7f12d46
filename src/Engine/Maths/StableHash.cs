namespace Morvane.Engine;

/// <summary>Numbers for texts that are equal on every machine and in every run.</summary>
public static class StableHash
{
    /// <summary>Never -1, which may stand for nothing.</summary>
    public static int Of(string text)
    {
        uint hash = 2166136261u;
        foreach (char letter in text)
            hash = (hash ^ letter) * 16777619u;

        return hash == uint.MaxValue ? 0 : (int)hash;
    }
}
