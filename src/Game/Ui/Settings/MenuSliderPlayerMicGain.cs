namespace Morvane;

/// <summary>How loud a friend's voice is here. It is remembered until the program ends.</summary>
public sealed class MenuSliderPlayerMicGain : Component
{
    [Authored] public MenuSlider menuSlider = null!;
    public PlayerAvatar playerAvatar = null!;

    /// <summary>What his voice was set to last; below 0 before that.</summary>
    public float currentValue = -1f;
    public bool fetched;

    private const float FullValue = 200f;
    private const float VoiceGain = 5f;

    public void SliderNameSet(string name) => menuSlider.elementNameText.Text = menuSlider.elementName = name;

    protected override void Update()
    {
        if (!playerAvatar.IsAlive())
            Object.Destroy(); // he has left

        if (!World.Room.IsMultiplayer || !playerAvatar.IsAlive() || playerAvatar.steamID.Length == 0)
            return;

        if (!fetched)
        {
            fetched = true;
            menuSlider.SetBar(GameManager.instance.PlayerMicrophoneSettingGet(playerAvatar.steamID));
            menuSlider.SetBarScaleInstant();
        }

        if (playerAvatar is not { voiceChatFetched: true, voiceChat: { } voice } || !voice.IsAlive())
            return; // he is still arriving

        if (currentValue != menuSlider.currentValue)
        {
            currentValue = menuSlider.currentValue;
            voice.voiceGain = currentValue / FullValue;
            GameManager.instance.PlayerMicrophoneSettingSet(playerAvatar.steamID, voice.voiceGain);
        }

        menuSlider.ExtraBarSet(voice.clipLoudnessNoTTS * VoiceGain);
    }
}
