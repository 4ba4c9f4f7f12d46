namespace Morvane;

/// <summary>Lets a distant noise break the silence now and then, the same one for everybody.</summary>
[Pending]
public sealed partial class AmbienceBreakers : Component
{
    public static AmbienceBreakers instance => World.Find<AmbienceBreakers>();

    public float minDistance = 8f;
    public float maxDistance = 15f;
    public float cooldownMin = 20f;
    public float cooldownMax = 120f;
    public Sound sound = new();
    public bool isLocal;
    public float cooldownTimer;
    public int presetOverride = -1;
    public int breakerOverride = -1;
    public float updateRate = 0.5f;

    public void Setup() { }

    [Rpc(RpcSender.Master)]
    private void PlaySoundRPC(Vector3 position, int preset, int breaker) { }
}
