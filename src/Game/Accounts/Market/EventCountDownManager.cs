using System.Globalization;

namespace Morvane;

/// <summary>Counts down to events by the clock on the wall, also while the program doesn't run.</summary>
public sealed class EventCountDownManager : Component
{
    public enum EventType { ClawMachine, CoinDrop, LuckyWheel }

    /// <summary>An event that comes again and again.</summary>
    public sealed class CountDownEvent
    {
        public EventType eventType;

        /// <summary>Seconds.</summary>
        public int countdownDuration;

        /// <summary>The time that is left.</summary>
        public Label? countdownText;

        /// <summary>Is there when the event is.</summary>
        public SceneObject? redPoint;

        internal Routine? Counting { get; set; }
    }

    public static EventCountDownManager? Instance => World.Find<EventCountDownManager>();

    public List<CountDownEvent> events = [];

    /// <summary>The time of day; tests bring their own.</summary>
    public TimeProvider Clock { get; set; } = TimeProvider.System;

    public static string GetEventKey(string eventType) => "EventCountdown_" + eventType;

    public long GetCurrentUnixTime() => Clock.GetUtcNow().ToUnixTimeSeconds();

    /// <summary>Goes on with a countdown, or begins it.</summary>
    /// <param name="countDown">The event.</param>
    /// <param name="isAdd">Begins it anew.</param>
    public void AddCountDown(CountDownEvent countDown, bool isAdd)
    {
        countDown.redPoint?.IsActive = false;
        long end = ReadEnd(countDown.eventType);
        if (isAdd || !World.Preferences.Has(KeyOf(countDown.eventType)))
            Store(countDown.eventType, end = GetCurrentUnixTime() + countDown.countdownDuration);

        StopRoutine(countDown.Counting); // an older one would end this one too early
        countDown.Counting = StartRoutine(Count(countDown, end));
    }

    public void StartCountDown(EventType eventType)
    {
        foreach (CountDownEvent countDown in events.Where(countDown => countDown.eventType == eventType))
            AddCountDown(countDown, isAdd: true);
    }

    public bool CanExecute(EventType eventType) => ReadEnd(eventType) <= GetCurrentUnixTime();

    public void OnCountdownEnd(CountDownEvent countDown)
    {
        Log.Info($"活动 {countDown.eventType} 的倒计时结束！", this);
        countDown.redPoint?.IsActive = true;
    }

    protected override void FirstFrame()
    {
        foreach (CountDownEvent countDown in events)
            AddCountDown(countDown, isAdd: false);
    }

    private static string KeyOf(EventType eventType) => GetEventKey(eventType.ToString());

    private long ReadEnd(EventType eventType) =>
        long.TryParse(World.Preferences.GetString(KeyOf(eventType), "0"), CultureInfo.InvariantCulture, out long end) ? end : 0;

    private void Store(EventType eventType, long end)
    {
        World.Preferences.Set(KeyOf(eventType), end.ToString(CultureInfo.InvariantCulture));
        World.Preferences.Flush();
    }

    private IEnumerator<Wait> Count(CountDownEvent countDown, long end)
    {
        for (long left = end - GetCurrentUnixTime(); left > 0; left = end - GetCurrentUnixTime())
        {
            (long hours, long minutes, long seconds) = (left / 3600, left % 3600 / 60, left % 60);
            countDown.countdownText?.Text = hours == 0 ? $"{minutes:D2}:{seconds:D2}" : $"{hours:D2}:{minutes:D2}:{seconds:D2}";
            yield return Wait.Seconds(1f);
        }

        countDown.countdownText?.Text = "";
        Store(countDown.eventType, 0);
        OnCountdownEnd(countDown);
    }
}
