namespace Morvane;

/// <summary>A face, a word that tells the state, and an amount with a bar.</summary>
public abstract partial class TubeMachine
{
    private const float GlitchTime = 0.2f;

    /// <summary>Screens in trouble show something else this often.</summary>
    private const float GlitchInterval = 1f / 30f;

    private static readonly Color yellow = new(1f, 0.92f, 0.016f);

    [Authored] public Label emojiScreen = null!;
    [Authored] public SceneObject emojiScreenGlitch = null!;
    [Authored] public Picture emojiGlitchPicture = null!;
    [Authored] public Label haulGoalScreen = null!;
    [Authored] public Rectangle haulBar = null!;
    [Authored] public Label tubeScreenText = null!;
    [Authored] public Light tubeScreenLight = null!;
    [Authored] public Sound soundActivate2 = new(), soundEmojiGlitch = new(), soundGreenLights = new();
    public string currentEmoji = "";
    public float emojiScreenGlitchTimer;
    public Color originalHaulColor;
    public string tubeScreenTextString = "";
    public Color tubeScreenTextColor = Color.White;
    public float tubeScreenChangeTimer;
    public float textBlinkTime;
    public Color textBlinkColor = Color.White, textBlinkColorOriginal = Color.White;
    public bool thirtyFPSUpdate;
    public float thirtyFPSUpdateTimer;

    /// <summary>Shows the amount in another colour for a while.</summary>
    public void TextBlink(Color original, Color blink, float time) =>
        (textBlinkColorOriginal, textBlinkColor, textBlinkTime) = (original, blink, time);

    protected void UpdateScreens(float barWidth)
    {
        thirtyFPSUpdate = Every(GlitchInterval, ref thirtyFPSUpdateTimer);
        float width = Easing.Ease(haulBar.Scale.X, barWidth, 10f, Delta);
        haulBar.Scale = haulBar.Scale with { X = Math.Clamp(width, 0f, 1f) };
        if (emojiScreenGlitchTimer > 0f)
            ShakeFace();

        if (textBlinkTime > 0f)
            haulGoalScreen.Color = RunsOut(ref textBlinkTime) ? textBlinkColorOriginal : textBlinkColor;

        if (RunsOut(ref tubeScreenChangeTimer))
        {
            tubeScreenText.Text = tubeScreenTextString;
            tubeScreenText.Color = tubeScreenLight.Color = tubeScreenTextColor;
        }
        else if (tubeScreenChangeTimer > 0f)
        {
            Glitch(tubeScreenText);
        }
    }

    protected void SetTubeScreen(string word, Color color)
    {
        if (tubeScreenTextString == word)
            return;

        (tubeScreenTextString, tubeScreenTextColor, tubeScreenChangeTimer) = (word, color, GlitchTime);
        tubeScreenText.Color = tubeScreenLight.Color = Color.White;
        soundActivate2.Play(tubeScreenText.Transform.Position);
    }

    protected void ShowAmount(string text, Color color) => (haulGoalScreen.Text, haulGoalScreen.Color) = (text, color);

    protected void ShowFace(string face) => ShowFace(face, yellow);

    protected void ShowFace(string face, Color glitch)
    {
        if (currentEmoji == face)
            return;

        currentEmoji = face;
        emojiScreen.Text = $"<sprite name={face}>";
        emojiGlitchPicture.Color = glitch;
        if (emojiScreenGlitchTimer <= 0f)
            soundEmojiGlitch.Play(emojiScreen.Transform.Position);

        emojiScreenGlitchTimer = GlitchTime;
        emojiScreenGlitch.IsActive = true;
    }

    /// <summary>Everything turns green.</summary>
    protected void Rejoice(string face, string text)
    {
        ShowFace(face, green);
        ColorLights(green);
        soundGreenLights.Play(Transform.Position);
        ShowAmount(text, green);
        Shake(haulGoalScreen.Transform, 5f);
    }

    /// <summary>Thirty times a second.</summary>
    protected void Glitch(Label screen)
    {
        if (thirtyFPSUpdate)
            screen.Text = GameText.MoneyInTrouble();
    }

    private void ShakeFace()
    {
        emojiGlitchPicture.Offset = new Vector2((float)(World.Time * 15.0 % 1.0));
        if (thirtyFPSUpdate)
            emojiGlitchPicture.Object.Get<Rectangle>().Scale = new Vector2(1f, World.EffectRandom.Range(0.1f, 1f));

        if (RunsOut(ref emojiScreenGlitchTimer))
            emojiScreenGlitch.IsActive = false;
    }
}
