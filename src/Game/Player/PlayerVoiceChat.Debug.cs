namespace Morvane;

/// <summary>A voice that talks to itself, for trying out alone what others hear.</summary>
public sealed partial class PlayerVoiceChat
{
    public AudioClip? debugClip;
    public bool debug;
    public float debugTalkingTimer;
    public float debugTalkingCooldown;

    private float DebugPitch => View.IsMine ? 0.8f : 1.25f;

    /// <summary>Plays the test clip in place of a microphone, from now on.</summary>
    public void SetDebug()
    {
        debug = true;
        (audioSource.Clip, audioSource.Loops) = (debugClip, true);
        audioSource.Position = World.EffectRandom.Range(0f, debugClip?.Length ?? 0f);
        audioSource.Play();
    }

    private void DebugTalking()
    {
        if (!CountDown(ref debugTalkingTimer))
            return;

        isTalking = false;
        if (!CountDown(ref debugTalkingCooldown))
            return;

        isTalking = true;
        debugTalkingTimer = World.EffectRandom.Range(1f, 6f);
        debugTalkingCooldown = World.EffectRandom.Range(3f, 10f);
    }
}
