namespace Morvane;

public sealed partial class PlayerAvatar
{
    public float overrrideAnimationSpeedTimer;
    public float overrrideAnimationSpeedTarget;
    public float overrrideAnimationSpeedIn;
    public float overrrideAnimationSpeedOut;
    public float overrideAnimationSpeedLerp;
    public bool overrideAnimationSpeedActive;
    public float overrideAnimationSpeedTime;

    public bool overridePupilSizeActive;
    public float overridePupilSizeTimer;
    public float overridePupilSizeTime;
    public float overridePupilSizeMultiplier = 1f;
    public float overridePupilSizeMultiplierTarget = 1f;
    public float overridePupilSpringSpeedIn = 15f;
    public float overridePupilSpringDampIn = 0.3f;
    public float overridePupilSpringSpeedOut = 15f;
    public float overridePupilSpringDampOut = 0.3f;
    public int overridePupilSizePrio;

    public bool fallDamageResetState;
    public bool fallDamageResetStatePrevious;
    public float fallDamageResetTimer;

    /// <summary>Slows the movements of the visible body for a while.</summary>
    [Pending] public void OverrideAnimationSpeed(float multiplier, float speedIn, float speedOut, float time) { }

    /// <summary>Widens or narrows the pupils for a while, unless a request of higher priority runs.</summary>
    [Pending]
    public void OverridePupilSize(
        float multiplier, int prio, float springSpeedIn, float dampIn, float springSpeedOut, float dampOut, float time)
    { }

    /// <summary>Falls do no harm for a while. The master decides this.</summary>
    [Pending] public void FallDamageResetSet(float time) { }

    [Pending, Rpc(RpcSender.Owner)]
    private void OverrideAnimationSpeedActivateRPC(
        bool active, float multiplier, float speedIn, float speedOut, float time)
    { }

    [Pending, Rpc(RpcSender.Owner)]
    private void OverridePupilSizeActivateRPC(
        bool active, float multiplier, int prio, float springSpeedIn, float dampIn, float springSpeedOut,
        float dampOut, float time)
    { }

    [Rpc(RpcSender.Master)]
    private void FallDamageResetUpdateRPC(bool state) => fallDamageResetState = state;
}
