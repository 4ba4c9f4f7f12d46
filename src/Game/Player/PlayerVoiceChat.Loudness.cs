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

    private bool isWarned;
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

        Vector3 mouth = playerAvatar.PlayerVisionTarget.VisionTransform.Position;
        director.SetInvestigate(mouth, HearingRadius);
        bool hasSpoken = overrideAddToClipLoudness <= 0f; // or something else moves his mouth
        if (isWarned || !hasSpoken || playerAvatar.isCrouching || !IsHeard(director.enemiesSpawned, mouth))
            return;

        isWarned = true;
        SendHeardRPC(RpcTarget.All);
    }

    private static bool IsHeard(List<EnemyParent> monsters, Vector3 mouth)
    {
        foreach (EnemyParent parent in monsters)
        {
            if (parent is { Spawned: true, Enemy.HasStateInvestigate: true }
                && Vector3.Distance(parent.Enemy.Transform.Position, mouth) < HearingRadius)
            {
                return true;
            }
        }

        return false;
    }

    /// <summary>Nobody expects that of a game, so the first time he is told.</summary>
    [Rpc(RpcSender.Master)]
    private void HeardRPC()
    {
        if (View.IsMine)
            MissionUI.instance?.MissionText("Something heard you. Crouch to whisper.", Color.White, AssetManager.instance.colorYellow);
    }

    [Rpc(RpcSender.Owner)]
    private void IsTalkingRPC(bool talking)
    {
        isTalking = talking;
        if (talking)
            isTalkingStartTime = (float)World.Time;
    }
}
