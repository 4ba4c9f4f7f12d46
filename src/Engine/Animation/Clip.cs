namespace Morvane.Engine;

/// <summary>
/// What an animator plays in a state: poses as functions of time, and events, which are game logic. Events fire once a
/// pass, in order, also when a long frame steps over several. A state that is left early drops its later events.
/// </summary>
public sealed class Clip
{
    private readonly List<(float Time, Action Act)> events = [];
    private readonly List<Span> spans = [];
    private readonly List<Action<float>> poses = [];

    /// <param name="length">Seconds, above 0.</param>
    /// <param name="loops">Begins again at its end; otherwise it holds its last pose.</param>
    public Clip(float length, bool loops = false)
    {
        ArgumentOutOfRangeException.ThrowIfNegativeOrZero(length);
        (Length, Loops) = (length, loops);
    }

    public float Length { get; }

    public bool Loops { get; }

    /// <summary>Calls a method when the clip reaches a time. Of several at one time the first added comes first.</summary>
    public Clip At(float time, Action act)
    {
        ArgumentOutOfRangeException.ThrowIfNegative(time);
        ArgumentOutOfRangeException.ThrowIfGreaterThan(time, Length); // it would never fire
        events.Insert(events.FindLastIndex(earlier => earlier.Time <= time) + 1, (time, act));
        return this;
    }

    /// <summary>
    /// Switches something on from one time to another, such as a damage volume. It goes off too when the state is left or
    /// the animator is switched off, and stays on for one frame at least.
    /// </summary>
    /// <param name="from">Seconds within the clip.</param>
    /// <param name="to">Infinity for as long as the state plays.</param>
    /// <param name="act">Gets true and false in turn.</param>
    public Clip During(float from, float to, Action<bool> act)
    {
        spans.Add(new Span(from, to, act));
        return this;
    }

    /// <summary>
    /// Sets joints or fields in every frame, from the time within the clip. What the next state doesn't set stays as it
    /// was left.
    /// </summary>
    public Clip Pose(Action<float> pose)
    {
        poses.Add(pose);
        return this;
    }

    /// <summary>The number of the first event that a pass from this time on meets.</summary>
    internal int FirstEvent(float from)
    {
        int first = 0;
        while (first < events.Count && events[first].Time < from)
            first++;

        return first;
    }

    /// <summary>Hands out the next event if its time has come.</summary>
    internal Action? EventDue(int next, float now) =>
        next < events.Count && events[next].Time <= now ? events[next].Act : null;

    internal void SetPose(float time)
    {
        for (int i = 0; i < poses.Count; i++)
            poses[i](time);
    }

    /// <summary>Switches for a step from one time to another.</summary>
    internal void SetSpans(float before, float now)
    {
        for (int i = 0; i < spans.Count; i++)
            spans[i].Set(spans[i].From <= now && spans[i].To > before);
    }

    internal void EndSpans()
    {
        for (int i = 0; i < spans.Count; i++)
            spans[i].Set(false);
    }

    private sealed class Span(float from, float to, Action<bool> act)
    {
        private bool isOn;

        public float From { get; } = from;

        public float To { get; } = to;

        public void Set(bool on)
        {
            if (isOn == on)
                return;

            isOn = on;
            act(on);
        }
    }
}
