namespace Morvane;

/// <summary>The card that names the next level. Tells when it has hung long enough to be read.</summary>
public sealed class LevelCard : Component
{
    public float readingTime = 2.2f;
    public Signal onRead = new();

    private float timeLeft;

    protected override void Enabled() => timeLeft = readingTime;

    protected override void Update()
    {
        if (RunsOut(ref timeLeft))
            onRead.Raise();
    }
}
