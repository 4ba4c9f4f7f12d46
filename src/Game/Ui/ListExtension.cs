namespace Morvane;

/// <summary>Mixes and swaps the elements of a list in place.</summary>
public static class ListExtension
{
    /// <summary>Swaps each element with any other. A seed always gives the same order.</summary>
    public static void Shuffle<T>(this IList<T> list)
    {
        for (int i = 0; i < list.Count; i++)
            list.Swap(i, World.Current.Random.Range(0, list.Count));
    }

    public static void Swap<T>(this IList<T> list, int i, int j) => (list[i], list[j]) = (list[j], list[i]);
}
