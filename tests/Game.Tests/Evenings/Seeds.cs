namespace Morvane.Tests;

/// <summary>Which levels a series plays.</summary>
internal static class Seeds
{
    /// <summary>What MORVANE_SEEDS asks for, such as "4,9" or "1-20", or else the usual ones.</summary>
    public static IEnumerable<int> Read(string usual)
    {
        foreach (string part in (Environment.GetEnvironmentVariable("MORVANE_SEEDS") ?? usual).Split(','))
        {
            int[] ends = [.. part.Split('-').Select(int.Parse)];
            for (int seed = ends[0]; seed <= ends[^1]; seed++)
                yield return seed;
        }
    }
}
