namespace Morvane.Content;

/// <summary>The player's head on the gas ring. It wakes as it gets warm, one eye after the other.</summary>
internal sealed class SleepyKettle : Figure
{
    private const float Bottom = 0.56f;

    /// <summary>From 0 for cold to 1.</summary>
    public float Warmth { get; set; }

    public static SleepyKettle AddTo(SceneObject item, FigureShape head)
    {
        item.Transform.LocalPosition = new Vector3(0f, 0.04f - Bottom, 0f);
        item.Transform.LocalAngles = new Vector3(0f, -9f, 0f);
        var kettle = item.Add<SleepyKettle>();
        kettle.Dress(head, groundShadow: 0f);
        kettle.MaterialOf("Body").Color = Run.ColorOf(DataDirector.StoredColor(item.World));
        return kettle;
    }

    protected override void SetUp()
    {
        Tune("jaw", 9f, 0.15f);
        Tune("handle", 4f, 0.08f);
        foreach (string part in (ReadOnlySpan<string>)["eyeL", "eyeR", "lidL", "lidR"])
            Tune(part, 8f, 0.5f);
    }

    protected override void Move(float delta)
    {
        Vector3 viewer = ToWorld(new Vector3(-0.4f, 1.4f, 3f));
        Look("eyeR", viewer, 28f, 32f);
        Look("eyeL", viewer, 28f, 32f);
        this["lidR"].Target = new Vector3(Warmth > 0.5f ? -36f : Porter.ShutLid, 0f, 8f);
        this["lidL"].Target = new Vector3(Warmth > 0.8f ? -22f : Porter.ShutLid, 0f, -8f);

        // Steam wants out.
        float rattle = Warmth * Warmth * MathF.Sin(Time * 37f);
        this["jaw"].Target = new Vector3(MathF.Max(3f * rattle, 0f) + (Warmth >= 1f ? 16f : 0f), 0f, 0f);
        this["handle"].Target = new Vector3(5f * rattle, 0f, 3f * rattle);
        this["head"].Target = new Vector3(0f, 0f, 1.2f * rattle);
    }
}
