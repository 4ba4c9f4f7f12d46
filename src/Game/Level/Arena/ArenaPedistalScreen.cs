namespace Morvane;

/// <summary>A small screen with a number.</summary>
public sealed class ArenaPedistalScreen : Component
{
    private const float GlitchTime = 0.2f;

    [Authored] public Label screenText = null!;
    [Authored] public SceneObject glitchObject = null!;

    /// <summary>Covers the number for a moment, shaking.</summary>
    [Authored] public Picture glitchMeshRenderer = null!;
    public float glitchTimer;
    [Authored] public Light numberLight = null!;
    [Authored] public Picture screenScanLines = null!;

    /// <summary>Shows a number after a short glitch.</summary>
    public void SwitchNumber(int number, bool finalPlayer)
    {
        screenText.Text = number.ToString();
        glitchMeshRenderer.Offset = new Vector2(World.EffectRandom.Range(0f, 100f), World.EffectRandom.Range(0f, 100f));
        glitchObject.IsActive = true;
        glitchTimer = GlitchTime;
        if (!finalPlayer)
            return;

        var green = Color.Green;
        screenText.Color = numberLight.Color = green;
        screenScanLines.Color = green.WithAlpha(0.65f);
    }

    protected override void Update()
    {
        if (glitchTimer <= 0f)
            return;

        glitchMeshRenderer.Offset = new Vector2(MathF.Sin(100f * (float)(World.Time % 60.0)) * 0.1f);
        if (RunsOut(ref glitchTimer))
            glitchObject.IsActive = false;
    }
}
