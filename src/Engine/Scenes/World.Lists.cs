namespace Morvane.Engine;

public sealed partial class World
{
    private readonly Dictionary<Type, object> spareLists = [];

    /// <summary>
    /// An empty list for a moment: <c>using Borrowed&lt;RayHit&gt; hits = World.Borrow&lt;RayHit&gt;();</c>. So that
    /// queries in every frame make no garbage.
    /// </summary>
    public Borrowed<T> Borrow<T>()
    {
        if (!spareLists.TryGetValue(typeof(T), out object? spare))
            spareLists[typeof(T)] = spare = new Stack<List<T>>();

        var lists = (Stack<List<T>>)spare;
        return new Borrowed<T>(lists, lists.TryPop(out List<T>? list) ? list : []);
    }
}

/// <summary>A list that goes back at the end of the block. Don't keep it.</summary>
public readonly ref struct Borrowed<T>
{
    private readonly Stack<List<T>> home;

    internal Borrowed(Stack<List<T>> home, List<T> list) => (this.home, List) = (home, list);

    /// <summary>The list itself.</summary>
    public List<T> List { get; }

    /// <inheritdoc/>
    public void Dispose()
    {
        List.Clear();
        home.Push(List);
    }
}
