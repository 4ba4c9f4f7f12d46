namespace Morvane;

/// <summary>Whoever is about to burst rattles, faster and faster.</summary>
public sealed partial class PlayerVoiceChat
{
    [Authored] public Sound lidSound = new();

    private const float SlowestRattle = 0.3f;
    private const float FastestRattle = 0.05f;
    private const float LongestRattle = 5f;

    private float rattleLeft;
    private float rattleTime;
    private float lidTimer;

    /// <summary>Rattles for everybody to hear, faster and faster. 0 ends it.</summary>
    public void Rattle(float time) => SendRattleRPC(RpcTarget.All, time);

    private void RattleLid()
    {
        if (CountDown(ref rattleLeft) || !playerAvatar.IsAlive() || playerAvatar.isDisabled || !CountDown(ref lidTimer))
            return;

        lidTimer = float.Lerp(FastestRattle, SlowestRattle, rattleLeft / rattleTime);
        lidSound.Play(playerAvatar.PlayerVisionTarget.VisionTransform.Position);
        OverrideClipLoudnessAnimationValue(World.EffectRandom.Range(0.08f, 0.25f));
    }

    [Rpc(RpcSender.Owner)]
    private void RattleRPC(float time) => rattleLeft = rattleTime = Math.Clamp(time, 0f, LongestRattle);
}
