namespace Morvane;

/// <summary>The truck behind the menus: it drives, swerves and hits things by itself.</summary>
[Pending]
public sealed partial class TruckMenuAnimated : Component
{
    [Authored] public Animator animator = null!;
    public float breakerCooldown;
    public float breakerCooldownMin = 8f;
    public float breakerCooldownMax = 16f;
    public List<string> breakerTriggers = [];
    public int breakerTriggerIndex;

    [Rpc(RpcSender.Master)]
    private void BreakerTriggerRPC(string triggerName) { }
}
