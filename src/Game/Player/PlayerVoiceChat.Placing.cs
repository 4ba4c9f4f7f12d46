namespace Morvane;

/// <summary>Where the voice is heard, by whom, and how high.</summary>
public sealed partial class PlayerVoiceChat
{
    /// <summary>The voice is on the channel of the dead, which is also that of menus.</summary>
    public bool inLobbyMixer;
    public bool inLobbyMixerTTS;

    /// <summary>The listener's volume for this player.</summary>
    public float voiceGain = 0.5f;
    public float SpatialDisableTimer;

    public float pitchMultiplier = 1f;
    public float overridePitchTimer;
    public float overridePitchMultiplierTarget = 1f;
    public float overridePitchSpeedIn;
    public float overridePitchSpeedOut;
    public float overridePitchLerp;
    public bool overridePitchIsActive;

    private const string VoiceSnapshots = "Voice";

    private static readonly Vector3 parking = new(1000f);

    /// <summary>Moves the voice to the channel of the dead, or back.</summary>
    public void ToggleLobby(bool toggle)
    {
        AudioManager manager = AudioManager.instance;
        inLobbyMixer = toggle;
        audioSource.Group = toggle ? manager.MicrophoneSpectateGroup : manager.MicrophoneSoundGroup;
        if (toggle)
            Transform.Position = parking;
        else
            RouteSpeech();

        if (!View.IsMine)
            return;

        World.Audio.MoveTo(VoiceSnapshots, toggle ? "Dead" : "Alive", 0.1f);
        if (!toggle)
            manager.SetSoundSnapshot(AudioManager.SoundSnapshot.On, 0.5f);
    }

    /// <summary>Bends the voice for a while, in this game only.</summary>
    public void OverridePitch(float multiplier, float timeIn, float timeOut, float overrideTimer, bool doRPC = true)
    {
        (overridePitchMultiplierTarget, overridePitchTimer) = (multiplier, overrideTimer);
        (overridePitchSpeedIn, overridePitchSpeedOut) = (timeIn, timeOut);
    }

    public void OverridePitchCancel()
    {
        (overridePitchMultiplierTarget, overridePitchTimer) = (1f, 0f);
        (overridePitchSpeedIn, overridePitchSpeedOut) = (0.1f, 0.1f);
        overridePitchIsActive = false;
    }

    /// <summary>The voice is heard from everywhere for a while.</summary>
    public void SpatialDisable(float time)
    {
        if (!View.IsMine)
            SpatialDisableTimer = time;
    }

    protected override void PhysicsStep()
    {
        overridePitchIsActive = overridePitchTimer > 0f;
        CountDown(ref overridePitchTimer);
    }

    private void UpdatePitch()
    {
        audioSource.Pitch = debug ? pitchMultiplier * DebugPitch : pitchMultiplier;
        if (!overridePitchIsActive && overridePitchLerp < 0.05f)
        {
            (pitchMultiplier, overridePitchLerp) = (1f, 0f);
            return;
        }

        float change = overridePitchTimer > 0f ? Delta / MathF.Max(overridePitchSpeedIn, 0.01f)
            : -Delta / MathF.Max(overridePitchSpeedOut, 0.01f);
        overridePitchLerp = Math.Clamp(overridePitchLerp + change, 0f, 1f);
        pitchMultiplier = float.Lerp(1f, overridePitchMultiplierTarget, overridePitchLerp);
    }

    private void Place()
    {
        bool isFlat = !CountDown(ref SpatialDisableTimer) || inLobbyMixer || View.IsMine;
        audioSource.SpatialBlend = isFlat ? 0f : 1f;
        audioSource.ReverbShare = isFlat ? 0f : 1f;
        lowPassLogic.Volume = View.IsMine ? 0f : voiceGain * microphoneVolumeMultiplier;
        if (lowPassLogicTTS is not null && playerAvatar.IsAlive())
            lowPassLogicTTS.Volume = playerAvatar.isCrouching ? 0.8f : 1f;
    }

    /// <summary>The typed voice goes where the spoken one goes. Who looks up speaks higher.</summary>
    private void PlaceSpeech()
    {
        if (!ttsVoice.IsAlive() || !playerAvatar.IsAlive())
            return;

        AudioSource speech = ttsVoice.audioSource;
        ttsVoice.setVoice(playerAvatar.isCrouching || playerAvatar.isCrawling ? TTSVoice.Whisper : TTSVoice.Normal);
        float lift = Math.Clamp((playerAvatar.localCameraTransform.Forward.Y + 1f) / 1.5f, 0f, 1f);
        speech.Pitch = playerAvatar.isDisabled ? audioSource.Pitch : (0.7f + (0.6f * lift)) * pitchMultiplier * audioSource.Pitch;
        (speech.SpatialBlend, speech.ReverbShare) = (audioSource.SpatialBlend, audioSource.ReverbShare);
        if (inLobbyMixerTTS != inLobbyMixer)
            RouteSpeech();
    }

    private void RouteSpeech()
    {
        inLobbyMixerTTS = inLobbyMixer;
        if (ttsAudioSource is not null)
            ttsAudioSource.Group = inLobbyMixer ? AudioManager.instance.TTSSpectateGroup : AudioManager.instance.TTSSoundGroup;
    }
}
