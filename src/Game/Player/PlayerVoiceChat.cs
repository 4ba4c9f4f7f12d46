namespace Morvane;

/// <summary>A player's voice, spoken or typed.</summary>
[Pending]
public sealed partial class PlayerVoiceChat : Component
{
    public static PlayerVoiceChat instance => World.Find<PlayerVoiceChat>();

    public PlayerAvatar playerAvatar = null!;
    public TTSVoice? ttsVoice;
    public AudioLowPassLogic? lowPassLogicTTS;
    public bool inLobbyMixer;
    public bool isTalking;
    public float isTalkingStartTime;
    public float voiceGain = 0.5f;
    public float clipLoudness;
    public float clipLoudnessNoTTS;
    public float clipLoudnessTTS;
    public bool recordingEnabled;

    protected override bool CanBeInstance => View.IsMine;

    /// <summary>Moves the voice to the channel of the dead, or back.</summary>
    public void ToggleLobby(bool toggle) => inLobbyMixer = toggle;

    public void OverridePitch(float multiplier, float timeIn, float timeOut, float time, bool doRPC = true) { }

    public void OverridePitchCancel() { }

    public void OverrideClipLoudnessAnimationValue(float value) { }

    /// <summary>The voice is heard from everywhere for a while.</summary>
    public void SpatialDisable(float time) { }

    [Rpc(RpcSender.Owner)]
    private void IsTalkingRPC(bool talking) => isTalking = talking;
}

/// <summary>Speaks the typed lines of a player.</summary>
[Pending]
public sealed class TTSVoice : Component
{
    public PlayerAvatar playerAvatar = null!;
    public string voiceText = "";
    public bool isSpeaking;

    /// <summary>When the word that is spoken now began, in game time.</summary>
    public float currentWordTime;

    public void TTSSpeakNow(string text, bool crouch) { }

    public void StopAndClearVoice() { }
}
