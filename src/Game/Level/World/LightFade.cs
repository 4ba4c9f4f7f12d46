namespace Morvane;

/// <summary>How much of its own brightness a lamp or a glowing thing shows, and where that goes.</summary>
internal sealed class LightFade
{
    private float start = 1f;
    private float elapsed;
    private float duration;

    /// <summary>From 0, dark, to 1.</summary>
    public float Share { get; private set; } = 1f;

    public bool IsRunning { get; private set; }

    /// <summary>It is on, or about to be.</summary>
    public bool IsOn { get; private set; } = true;

    /// <summary>Goes there from where it stands now, also in the middle of another fade.</summary>
    public void Turn(bool on, float seconds) =>
        (IsOn, IsRunning, start, elapsed, duration) = (on, true, Share, 0f, seconds);

    public void Advance(float delta, Curve curve, bool isInstant)
    {
        elapsed += delta;
        IsRunning = elapsed < duration && !isInstant;
        float goal = IsOn ? 1f : 0f;
        Share = IsRunning ? Easing.Lerp(start, goal, curve.At(elapsed / duration)) : goal;
    }
}
