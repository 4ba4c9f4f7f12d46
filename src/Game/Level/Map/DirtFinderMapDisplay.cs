namespace Morvane;

/// <summary>Lines that run over the paper, as they did when it was still a screen.</summary>
public sealed class DirtFinderMapScanlines : Component
{
    /// <summary>Units in each tenth of a second, and after how many the pattern begins anew. Both below 0.</summary>
    public float Speed = -1f;
    public float MaxZ = -8f;

    protected override void Enabled() => StartRoutine(Run());

    private IEnumerator<Wait> Run()
    {
        while (true)
        {
            float z = Transform.LocalPosition.Z + Speed;
            Transform.LocalPosition = Transform.LocalPosition with { Z = z < MaxZ ? Speed : z };
            yield return Wait.Seconds(0.1f);
        }
    }
}

/// <summary>Lies over the paper for some seconds when every room has been seen.</summary>
public sealed class DirtFinderMapComplete : Component
{
    private const float HoldTime = 0.5f;

    [Authored] public Picture FlashRenderer = null!;
    [Authored] public Curve FlashCurve = null!;
    public float FlashSpeed = 2f;
    public float FlashLerp;
    [Authored] public Label TextTop = null!;
    [Authored] public Label TextBot = null!;

    /// <summary>From thin to fat, -1 to 1.</summary>
    public float TextDilate;
    public float TextDilateWait;
    public float TextDilateIncrease = 1f;
    public float CompleteTime = 3f;

    protected override void FirstFrame()
    {
        GameDirector.instance.CameraImpact.Shake(1f, 0.25f);
        GameDirector.instance.CameraShake.Shake(1f, 0.25f);
    }

    protected override void Update()
    {
        Flash();
        Pulse();
        if (CountDown(ref CompleteTime))
            Object.IsActive = false;
    }

    private void Flash()
    {
        if (FlashLerp >= 1f)
            return;

        FlashLerp = MathF.Min(FlashLerp + FlashSpeed * Delta, 1f);
        FlashRenderer.Color = Color.Lerp(FlashRenderer.Color, Color.White.WithAlpha(0f), Math.Clamp(FlashCurve.At(FlashLerp), 0f, 1f));
        FlashRenderer.IsEnabled = FlashLerp < 1f;
    }

    private void Pulse()
    {
        TextDilate = Math.Clamp(TextDilate + TextDilateIncrease * 5f * Delta, -1f, 1f);
        if (MathF.Abs(TextDilate) >= 1f && CountDown(ref TextDilateWait))
            (TextDilateWait, TextDilateIncrease) = (HoldTime, -TextDilate);

        foreach (Label text in (ReadOnlySpan<Label>)[TextTop, TextBot])
            text.Object.Get<Rectangle>().Scale = new Vector2(1f + 0.05f * TextDilate);
    }
}

/// <summary>Now and then, when the map is raised, somebody passes behind the paper. Once.</summary>
public sealed class MapVisitor : Component
{
    [Authored] public Rectangle figure = null!;

    /// <summary>In one of so many raisings.</summary>
    public int rarity = 5;

    /// <summary>From where to where, in units of the paper.</summary>
    public float reach = 140f;

    private const float PassTime = 2.6f;

    protected override void Enabled()
    {
        figure.Object.IsActive = false;
        if (World.EffectRandom.Range(0, rarity) == 0)
            StartRoutine(Pass());
    }

    private IEnumerator<Wait> Pass()
    {
        yield return Wait.Seconds(World.EffectRandom.Range(1f, 3f));
        float side = World.EffectRandom.Range(0, 2) == 0 ? -1f : 1f;
        (figure.Object.IsActive, figure.Scale) = (true, new Vector2(side, 1f));
        for (float time = 0f; time < PassTime; time += World.Delta)
        {
            float limp = MathF.Abs(MathF.Sin(time * 5f)) * 3f;
            figure.Position = new Vector2(side * float.Lerp(-reach, reach, time / PassTime), limp);
            yield return Wait.NextFrame;
        }

        figure.Object.IsActive = false;
    }
}
