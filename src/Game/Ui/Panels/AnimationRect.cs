namespace Morvane;

/// <summary>Lets the parts of a panel come in one after another, whenever it is switched on.</summary>
public sealed class AnimationRect : Component
{
    private const float Away = 1000f;
    private const float FarAway = 1500f;

    public List<Rectangle?> rectAnimScale = [];
    public List<Rectangle?> rectAnimRight = [];
    public List<Rectangle?> rectAnimLeft = [];
    public List<Rectangle?> rectAnimTop = [];
    public List<Rectangle?> rectAnimBot = [];
    public Vector2 scaleStart;
    public float timeAnimScale = 0.3f, timeDelayScale = 0.05f;
    public float timeAnimRight = 0.3f, timeDelayRight = 0.05f, timeDelayRightNext;
    public float timeAnimLeft = 0.3f, timeDelayLeft = 0.05f, timeDelayLeftNext;
    public float timeAnimTop = 0.3f, timeDelayTop = 0.05f, timeDelayTopNext;
    public float timeAnimBot = 0.3f, timeDelayBot = 0.05f, timeDelayBotNext;

    private readonly List<Motion> motions = [];

    private sealed record Motion(Rectangle Part, Vector2 From, Vector2 To, float Delay, float Length, bool Scales)
    {
        public float Time { get; set; }
    }

    /// <summary>Sends the parts from the right out to the left.</summary>
    public void AnimLeftOut()
    {
        for (int i = 0; i < rectAnimRight.Count; i++)
        {
            if (rectAnimRight[i] is { } part && part.IsAlive())
            {
                Add(part, part.Position, part.Position - new Vector2(FarAway, 0f), timeDelayRight + timeDelayRightNext * i * 2f,
                    timeAnimRight);
            }
        }
    }

    protected override void Enabled()
    {
        Finish(); // or half a way would count as the place of rest
        for (int i = 0; i < rectAnimScale.Count; i++)
        {
            if (rectAnimScale[i] is { } part && part.IsAlive())
                Add(part, scaleStart, Vector2.One, timeDelayScale * (i + 1), timeAnimScale, scales: true);
        }

        BringIn(rectAnimRight, new Vector2(Away, 0f), timeDelayRight, timeDelayRightNext, timeAnimRight);
        BringIn(rectAnimLeft, new Vector2(-Away, 0f), timeDelayLeft, timeDelayLeftNext, timeAnimLeft);
        BringIn(rectAnimTop, new Vector2(0f, Away), timeDelayTop, timeDelayTopNext, timeAnimTop);
        BringIn(rectAnimBot, new Vector2(0f, -Away), timeDelayBot, timeDelayBotNext, timeAnimBot);
    }

    protected override void Update()
    {
        for (int i = motions.Count - 1; i >= 0; i--)
        {
            Motion motion = motions[i];
            motion.Time += Delta;
            Place(motion, Math.Clamp((motion.Time - motion.Delay) / motion.Length, 0f, 1f));
            if (motion.Time >= motion.Delay + motion.Length)
                motions.RemoveAt(i);
        }
    }

    private static void Place(Motion motion, float share)
    {
        if (!motion.Part.IsAlive())
            return;

        float back = share - 1f;
        if (motion.Scales)
            motion.Part.Scale = Vector2.Lerp(motion.From, motion.To, 1f + 2.7f * back * back * back + 1.7f * back * back);
        else
            motion.Part.Position = Vector2.Lerp(motion.From, motion.To, 1f + back * back * back);
    }

    private void BringIn(List<Rectangle?> parts, Vector2 from, float delay, float next, float length)
    {
        for (int i = 0; i < parts.Count; i++)
        {
            if (parts[i] is { } part && part.IsAlive())
                Add(part, part.Position + from, part.Position, delay + next * i, length);
        }
    }

    private void Add(Rectangle part, Vector2 from, Vector2 to, float delay, float length, bool scales = false)
    {
        var motion = new Motion(part, from, to, delay, length, scales);
        motions.Add(motion);
        Place(motion, 0f);
    }

    private void Finish()
    {
        foreach (Motion motion in motions)
            Place(motion, 1f);

        motions.Clear();
    }
}
