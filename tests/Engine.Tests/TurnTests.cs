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

    /// <summary>Sixty questions that took a second each once kept all others from signing in.</summary>
    [Fact]
    public void WhoAsksWhatTakesLong_HasNoMoreTimeThanHisNeighbour()
    {
        var clock = new Clock();
        var queue = new TurnQueue<TimeSpan>(clock: clock);
        for (int line = 0; line < 60; line++)
            queue.TryAdd("liar's house", line, TimeSpan.FromSeconds(1));

        Answer(2);
        for (int i = 0; i < 100; i++)
            queue.TryAdd("his neighbour", "game", TimeSpan.FromMilliseconds(5));

        TimeSpan before = clock.Now;
        Answer(100);
        Assert.InRange((clock.Now - before).TotalSeconds, 0.5, 1.5);
        Answer(58);
        Assert.False(queue.TryTake(out _));

        void Answer(int count)
        {
            for (; count > 0 && queue.TryTake(out TimeSpan time); count--)
            {
                clock.Now += time;
                queue.EndTurn();
            }

            Assert.Equal(0, count);
        }
    }

    private sealed class Clock : TimeProvider
    {
        public TimeSpan Now { get; set; }

        public override long TimestampFrequency => TimeSpan.TicksPerSecond;

        public override long GetTimestamp() => Now.Ticks;
    }
}
