namespace Morvane;

/// <summary>
/// A corner of the truck's screen. When the ride begins, what the player has earned is thumped onto it, stamp by stamp.
/// </summary>
public sealed class StampCard : Component
{
    private const float FirstDelay = 1.6f, Beat = 0.3f, ReadingTime = 3.5f, LandingTime = 0.09f;

    [Authored] public Rectangle card = null!;
    [Authored] public Label text = null!;

    /// <summary>One after the other; who has earned more than these gets the last ones on top of each other.</summary>
    public Rectangle[] stamps = [];

    public Sound soundThump = new();

    private float landing;
    private Rectangle? landed;

    protected override void Created()
    {
        card.Object.IsActive = false;
        foreach (Rectangle stamp in stamps)
            stamp.Object.IsActive = false;
    }

    protected override void Update()
    {
        Land();
        if (!card.Object.IsActive && GameDirector.IsPlaying
            && Wardrobe.Instance.TakeStamps() is > 0 and int earned)
        {
            card.Object.IsActive = true;
            text.Text = "your stamps";
            StartRoutine(Thump(earned));
        }
    }

    private IEnumerator<Wait> Thump(int earned)
    {
        yield return Wait.Seconds(FirstDelay);
        for (int i = 0; i < earned; i++)
        {
            landed = stamps[Math.Min(i, stamps.Length - 1)];
            landed.Object.IsActive = true;
            (landing, landed.Angle) = (LandingTime, World.EffectRandom.Range(-14f, 14f));
            text.Text = Count(i + 1);
            soundThump.Play(Transform.Position);
            yield return Wait.Seconds(MathF.Max(Beat - (0.02f * i), 0.09f));
        }

        yield return Wait.Seconds(ReadingTime);
        Created();
    }

    internal static string Count(long stamps) => stamps == 1 ? "1 stamp" : $"{stamps} stamps";

    private void Land()
    {
        if (landed is null)
            return;

        bool isDown = CountDown(ref landing);
        landed.Scale = new Vector2(1f + (12f * MathF.Max(landing, 0f)));
        card.Scale = new Vector2(isDown ? 1f : 1.03f);
        if (isDown)
            landed = null;
    }
}
