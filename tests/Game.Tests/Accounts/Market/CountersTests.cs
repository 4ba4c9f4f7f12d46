namespace Morvane.Tests;

public sealed class CountersTests : IDisposable
{
    private readonly TestWorlds worlds = new(Scenes.Register);
    private readonly World.Scope scope;

    public CountersTests()
    {
        worlds[0].LoadScene("Main");
        scope = worlds[0].Enter();
    }

    public void Dispose() => scope.Dispose();

    [Fact]
    public void ATaskIsDoneThreeTimesADay()
    {
        for (int done = 0; done < 3; done++)
        {
            Assert.True(DailyTaskManager.CanExecutions(DailyTaskManager.DeliveryAdsKey));
            DailyTaskManager.AddTaskCount(DailyTaskManager.DeliveryAdsKey);
        }

        Assert.False(DailyTaskManager.CanExecutions(DailyTaskManager.DeliveryAdsKey));
        Assert.False(DailyTaskManager.CanExecutions("another"));

        DailyTaskManager.TaskData yesterday = DailyTaskManager.LoadTaskData();
        yesterday.date = "2000-01-01";
        DailyTaskManager.SaveTaskData(yesterday);
        Assert.Equal(0, DailyTaskManager.GetRemainingExecutions(DailyTaskManager.DeliveryAdsKey));
        worlds[0].Preferences.Set("DailyTaskData", "{damaged");
        Assert.True(DailyTaskManager.CanExecutions(DailyTaskManager.DeliveryAdsKey));
    }

    [Theory]
    [InlineData(3700, "01:01:40")]
    [InlineData(59, "00:59")]
    [InlineData(90000, "25:00:00")]
    public void ACountdownShowsWhatIsLeft_AndGoesOnAfterARestart(int seconds, string shown)
    {
        var clock = new Clock();
        EventCountDownManager.CountDownEvent wheel = Begin(clock, seconds);
        Assert.Equal((shown, false), (wheel.countdownText!.Text, wheel.redPoint!.IsActive));
        Assert.False(EventCountDownManager.Instance!.CanExecute(EventCountDownManager.EventType.LuckyWheel));
        Assert.True(EventCountDownManager.Instance.CanExecute(EventCountDownManager.EventType.CoinDrop));

        EventCountDownManager.Instance.Object.Destroy();
        worlds.Run(0.1f);
        clock.Now += TimeSpan.FromSeconds(seconds);
        wheel = Begin(clock, seconds);
        Assert.Equal(("", true), (wheel.countdownText!.Text, wheel.redPoint!.IsActive));
    }

    private EventCountDownManager.CountDownEvent Begin(Clock clock, int seconds)
    {
        SceneObject item = worlds[0].Templates.Add($"Countdown {clock.Now.Ticks}", static _ => { }).Create();
        var manager = item.Add<EventCountDownManager>();
        manager.Clock = clock;
        var wheel = new EventCountDownManager.CountDownEvent
        {
            eventType = EventCountDownManager.EventType.LuckyWheel,
            countdownDuration = seconds,
            countdownText = item.Child("Text").Add<Label>(),
            redPoint = item.Child("Dot"),
        };
        manager.events.Add(wheel);
        worlds.Run(0.1f);
        return wheel;
    }

    private sealed class Clock : TimeProvider
    {
        public DateTimeOffset Now { get; set; } = DateTimeOffset.FromUnixTimeSeconds(1_800_000_000);

        public override DateTimeOffset GetUtcNow() => Now;
    }
}
