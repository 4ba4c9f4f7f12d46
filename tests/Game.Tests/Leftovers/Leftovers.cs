namespace Morvane.Tests;

/// <summary>
/// Finds what is left of something that is over: whatever differs afterwards, though it was alike in all games in which nothing
/// had happened.
/// </summary>
/// <param name="meant">Parts of paths, such as "PlayerAvatar.", that may differ, each with the reason.</param>
internal sealed class Leftovers(params (string Path, string Reason)[] meant)
{
    private readonly Dictionary<string, object?> calm = [];
    private readonly HashSet<string> used = [];
    private readonly Dictionary<string, string> found = [];

    /// <summary>Nothing has happened here. Two or three, at different times, show what changes by itself.</summary>
    public void AddCalm(Snapshot snapshot)
    {
        foreach ((string path, object value) in snapshot)
            calm[path] = !calm.TryGetValue(path, out object? before) || (before is not null && IsAlike(before, value)) ? value : null;
    }

    /// <summary>Something has been, and is over.</summary>
    /// <param name="what">For who reads the failure.</param>
    /// <param name="snapshot">What is there now.</param>
    /// <param name="later">The same a moment later: what has changed meanwhile is about to end, or goes round and round.</param>
    public void Compare(string what, Snapshot snapshot, Snapshot later)
    {
        foreach ((string path, object value) in snapshot)
        {
            if (!calm.TryGetValue(path, out object? before) || before is null || IsAlike(before, value)
                || !value.Equals(later.GetValueOrDefault(path)))
            {
                continue;
            }

            string? reason = meant.FirstOrDefault(each => path.Contains(each.Path, StringComparison.Ordinal)).Path;
            if (reason is null)
                found.TryAdd(path, $"after {what}: {path} was {before}, is {value}");
            else
                used.Add(reason);
        }
    }

    /// <param name="isComplete">All has been compared that the list was written for: whatever in it matches nothing has to go.</param>
    public void AssertNone(bool isComplete = true)
    {
        Assert.True(found.Count == 0, $"Left behind:\n{string.Join('\n', found.Values)}");
        if (isComplete)
            Assert.Empty(meant.Select(static each => each.Path).Except(used));
    }

    /// <summary>Numbers tremble.</summary>
    private static bool IsAlike(object before, object value) =>
        before is float one && value is float other ? MathF.Abs(one - other) < 0.1f || one.Equals(other) : Equals(before, value);
}
