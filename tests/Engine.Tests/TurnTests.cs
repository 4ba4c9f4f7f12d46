namespace Morvane.Tests;

public sealed class TurnTests
{
    /// <summary>Whoever asks without end, on many lines, keeps neither his neighbours waiting nor himself.</summary>
    [Fact]
    public void AllWhoAskTakeTurns_FirstByWhereTheyComeFrom()
    {
        var queue = new TurnQueue<string>(most: 100, mostOfOrigin: 60, mostOfAsker: 20);
        int taken = 0;
        for (int line = 0; line < 10; line++)
        {
            for (int i = 0; i < 30; i++)
                taken += queue.TryAdd("liar's house", line, "junk") ? 1 : 0;
        }

        Assert.Equal(60, taken);
        Assert.True(queue.TryAdd("his neighbour", "game", "first") && queue.TryAdd("his neighbour", "game", "second"));
        Assert.Equal(["junk", "first", "junk", "second"], [Take(), Take(), Take(), Take()]);
        Assert.True(queue.TryAdd("liar's house", "his sister", "hello"));
        Assert.Equal(["junk", "junk", "junk", "hello"], [Take(), Take(), Take(), Take()]);
        for (int left = 55; left > 0; left--)
            Assert.Equal("junk", Take());

        Assert.False(queue.TryTake(out _));

        string Take() => queue.TryTake(out string? next) ? next : "";
    }
}
