namespace Morvane;

/// <summary>A spout, with a cork in it while nobody can hear this player's microphone. Steam comes out while he talks.</summary>
public sealed class MutedSign : Component
{
    [Authored] public Rectangle sign = null!;
    [Authored] public Rectangle cork = null!;
    [Authored] public Picture steam = null!;

    /// <summary>How he tells his friends something while nobody hears him.</summary>
    [Authored] public Label reason = null!;

    private const float Loud = 0.08f;

    /// <summary>Seconds, after which the cork alone says it.</summary>
    private const float TimeToRead = 10f;

    private static readonly Vector2 besideTheStove = new(395f, 25f);

    private Vector2 place;
    private string wayWithVoice = "", wayWithoutVoice = "", ways = "", question = "";
    private float readingTimer;

    private Spring plug = new(1f, 3f, 0.45f);

    protected override void Created() => place = sign.Position;

    protected override void FirstFrame()
    {
        InputManager.instance.onRebound += NameKeys;
        NameKeys();
    }

    protected override void Update()
    {
        bool isThere = World.Room.IsMultiplayer && PlayerVoiceChat.instance is { TTSinstantiated: true };
        sign.Opacity = Easing.Ease(sign.Opacity, isThere ? 1f : 0f, 10f, Delta);
        if (!isThere)
            return;

        sign.Position = MenuManager.IsMenuScene ? besideTheStove : place;
        PlayerVoiceChat voice = PlayerVoiceChat.instance!;
        string now = MenuManager.IsMenuScene ? (voice.microphoneEnabled ? wayWithVoice : "") // the lobby says itself how to type
            : !voice.microphoneEnabled ? wayWithoutVoice
            : SessionManager.instance is { micDeviceCurrent: null } ? question : ways;
        if (!voice.recorder.IsSending && reason.Text != now)
            (reason.Text, readingTimer) = (now, TimeToRead);

        bool isRead = CountDown(ref readingTimer) && !MenuManager.IsMenuScene;
        reason.Color = reason.Color.WithAlpha(Easing.Toward(reason.Color.A, isRead ? 0f : 1f, Delta));

        plug.Target = voice.recorder.IsSending ? 0f : 1f;
        float share = plug.Step(Delta);
        cork.Position = new Vector2(10f * (1f - share), 7f * (1f - share));
        cork.Opacity = Math.Clamp(share, 0f, 1f);
        float strength = voice.recorder.IsSending ? Math.Clamp(voice.clipLoudnessNoTTS / Loud, 0f, 1f) : 0f;
        steam.Color = steam.Color.WithAlpha(Easing.Ease(steam.Color.A, strength, 15f, Delta));
    }

    private void NameKeys()
    {
        wayWithoutVoice = InputManager.instance.InputDisplayReplaceTags("[chat] to type");
        wayWithVoice = InputManager.instance.InputDisplayReplaceTags("hold [talk] to talk");
        ways = $"{wayWithVoice}, {wayWithoutVoice}";
        question = InputManager.instance.InputDisplayReplaceTags($"{ways}. Can they hear you? [menu]"); // there a note still asks him
    }
}
