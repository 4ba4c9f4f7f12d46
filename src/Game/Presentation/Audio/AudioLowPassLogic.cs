namespace Morvane;

/// <summary>
/// Muffles the source beside it while a wall or a long way lies between it and the ears. Who wants to change volume or
/// range of such a source writes <see cref="Volume"/> and <see cref="Falloff"/> here.
/// </summary>
[Pending]
public sealed class AudioLowPassLogic : Component
{
    public bool LowPass;
    public bool ForceStart;
    public bool AlwaysActive;
    public bool HasCustomVolume;
    public float CustomVolume = 0.5f;
    public bool HasCustomFalloff;
    public float CustomFalloff = 0.8f;
    public float VolumeMultiplier = 0.5f;
    public float FalloffMultiplier = 0.8f;
    public bool Fetch = true;
    public bool First = true;
    public bool LogicActive;
    public float Falloff;
    public float LowPassMin;
    public float LowPassMax;
    public int LayerMask;
    public bool volumeFetched;
    public float Volume;
    public List<Collider> LowPassIgnoreColliders = [];
    public Transform? audioListener;

    /// <summary>Takes volume and range from the source the first time, and starts to listen for walls.</summary>
    public void Setup() { }
}
