namespace Morvane;

/// <summary>How loud the player is: it moves his mouth, tells who talks, and draws monsters.</summary>
public sealed partial class PlayerVoiceChat
{
    public float clipLoudness;

    /// <summary>What he says himself.</summary>
    public float clipLoudnessNoTTS;

    /// <summary>What is said for him.</summary>
    public float clipLoudnessTTS;

    public bool isTalking;
    public bool isTalkingPrevious;
    public float isTalkingTimer;
    public float isTalkingStartTime;
    public float investigateTimer;
    public float overrideAddToClipLoudnessTimer;
    public float overrideAddToClipLoudness;

    private const float TalkingLevel = 0.005f;
    private const float TalkingTime = 0.5f;
    private const float HearingRadius = 5f;

    private readonly Spectrum spectrum = new();
    private readonly float[] ttsAudioSpectrum = new float[Spectrum.Bins];

    /// <summary>Moves the mouth without a sound.</summary>
    public void OverrideClipLoudnessAnimationValue(float value) =>
        (overrideAddToClipLoudness, overrideAddToClipLoudnessTimer) = (value, 0.1f);

    private void Measure()
    {
        if (CountDown(ref overrideAddToClipLoudnessTimer))
            overrideAddToClipLoudness = 0f;

        clipLoudnessNoTTS = audioSource.Loudness * microphoneVolumeMultiplier;
        clipLoudness = clipLoudnessNoTTS + overrideAddToClipLoudness;
        clipLoudnessTTS = 0f;
        if (ttsAudioSource is not { IsPlaying: true })
            return;

        spectrum.Read(ttsAudioSource, ttsAudioSpectrum);
        foreach (float strength in ttsAudioSpectrum)
            clipLoudnessTTS = MathF.Max(clipLoudnessTTS, strength * 2f);

        clipLoudness = MathF.Max(clipLoudness, clipLoudnessTTS);
    }

    private void UpdateTalking()
    {
        if (!View.IsMine)
            return;

        if (debug)
            DebugTalking();
        else if (clipLoudness > TalkingLevel)
            (isTalking, isTalkingTimer) = (true, TalkingTime);
        else if (CountDown(ref isTalkingTimer))
            isTalking = false;

        if (isTalking == isTalkingPrevious)
            return;

        isTalkingPrevious = isTalking;
        if (isTalking)
            isTalkingStartTime = (float)World.Time;

        SendIsTalkingRPC(RpcTarget.Others, isTalking);
    }

    private void CallEnemies()
    {
        bool isReady = CountDown(ref investigateTimer);
        if (!isReady || !World.Room.IsMaster || !World.Room.IsMultiplayer || playerAvatar is not { isDisabled: false }
            || !playerAvatar.IsAlive())
        {
            return;
        }

        float limit = playerAvatar.isCrawling ? 0.15f : playerAvatar.isCrouching ? 0.05f : 0.025f;
        if (clipLoudness <= limit)
            return;

        investigateTimer = 1f;
        if (EnemyDirector.instance is not { } director)
            return;

        bool isHeard = director.SetInvestigate(playerAvatar.PlayerVisionTarget.VisionTransform.Position, HearingRadius);
        bool hasSpoken = overrideAddToClipLoudness <= 0f; // or something else moves his mouth
        if (isHeard && hasSpoken && !playerAvatar.isCrouching)
            SendHeardRPC(RpcTarget.All);
    }

    /// <summary>Nobody expects that of a game, so he is told, as soon as he can read it.</summary>
    [Rpc(RpcSender.Master)]
    private void HeardRPC()
    {
        if (View.IsMine)
        {
            MissionUI.instance?.TellOnce(
                "Something heard you. Crouch to whisper.", until: static () => PlayerAvatar.instance is { isCrouching: true });
        }
    }

    [Rpc(RpcSender.Owner)]
    private void IsTalkingRPC(bool talking)
    {
        isTalking = talking;
        if (talking)
            isTalkingStartTime = (float)World.Time;
    }
}
