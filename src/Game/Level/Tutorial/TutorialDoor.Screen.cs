namespace Morvane;

/// <summary>The face on the door. It goes to pieces for a moment whenever it changes.</summary>
public sealed partial class TutorialDoor
{
    private const float Beat = 1f / 30f;
    private const float GlitchTime = 0.2f;
    private const float GlitchSpeed = 15f;

    private static readonly Color glitchColor = new(1f, 235f / 255f, 4f / 255f);

    [Authored] public Transform screenTransform = null!;
    [Authored] public Label doorText = null!;
    [Authored] public Picture emojiScreenGlitch = null!;
    public string prevEmoji = "";
    public string currentEmoji = "";
    public float emojiScreenGlitchTimer;
    public bool thirtyFPSUpdate;
    public float thirtyFPSUpdateTimer;
    [Authored] public Sound soundEmojiGlitch = new();

    private void UpdateBeat()
    {
        thirtyFPSUpdateTimer += Delta;
        thirtyFPSUpdate = thirtyFPSUpdateTimer >= Beat;
        if (thirtyFPSUpdate)
            thirtyFPSUpdateTimer = 0f;
    }

    private void UpdateGlitch()
    {
        currentEmoji = doorText.Text;
        if (currentEmoji != prevEmoji)
            BeginGlitch();

        if (emojiScreenGlitchTimer <= 0f)
            return;

        emojiScreenGlitch.Offset += new Vector2(0f, GlitchSpeed * Delta);
        if (thirtyFPSUpdate)
            emojiScreenGlitch.Object.Get<Rectangle>().Scale = new Vector2(1f, World.EffectRandom.Range(0.1f, 1f));

        if (CountDown(ref emojiScreenGlitchTimer))
            ShowGlitch(false);
    }

    private void BeginGlitch()
    {
        if (emojiScreenGlitchTimer <= 0f)
            soundEmojiGlitch.Play(screenTransform.Position);

        prevEmoji = currentEmoji;
        emojiScreenGlitchTimer = GlitchTime;
        emojiScreenGlitch.Color = glitchColor;
        ShowGlitch(true);
    }

    private void ShowGlitch(bool shows) => (emojiScreenGlitch.Object.IsActive, doorText.IsEnabled) = (shows, !shows);
}
