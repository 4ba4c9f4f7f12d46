namespace Morvane;

/// <summary>
/// Muffles the source beside it while a wall or a long way lies between it and the ears. Who wants to change volume or
/// range of such a source writes <see cref="Volume"/> and <see cref="Falloff"/> here.
/// </summary>
public sealed class AudioLowPassLogic : Component
{
    /// <summary>The source is muffled.</summary>
    public bool LowPass;

    /// <summary>Sets itself up, because nobody else does.</summary>
    public bool ForceStart;

    /// <summary>Goes on listening for walls while a loop is silent.</summary>
    public bool AlwaysActive;
    public bool HasCustomVolume;
    public float CustomVolume = 0.5f;
    public bool HasCustomFalloff;
    public float CustomFalloff = 0.8f;

    /// <summary>What is left of volume and range behind a wall.</summary>
    public float VolumeMultiplier = 0.5f;
    public float FalloffMultiplier = 0.8f;

    /// <summary>Not set up yet.</summary>
    public bool Fetch = true;

    /// <summary>The next test takes effect at once.</summary>
    public bool First = true;
    public bool LogicActive;

    /// <summary>The range and the volume when nothing is in between.</summary>
    public float Falloff;
    public float Volume;
    public bool volumeFetched;
    public float LowPassMin = 1000f;
    public float LowPassMax = 22000f;
    public int LayerMask;
    public List<Collider> LowPassIgnoreColliders = [];
    public Transform? audioListener;

    private const float TestTime = 0.25f;
    private const float FarAway = 20f;
    private const float MuffleSpeed = 10f;
    private const float ClearSpeed = 1f;

    private readonly List<Collider> ownWalls = [];
    private readonly List<RayHit> hits = [];
    private AudioSource source = null!;
    private Routine? test;

    /// <summary>Takes volume and range from the source the first time, and starts to listen for walls.</summary>
    public void Setup()
    {
        if (Take(ref Fetch))
            FetchSource();

        StartTests();
    }

    protected override void FirstFrame()
    {
        if (ForceStart)
            Setup();
    }

    protected override void Enabled()
    {
        if (!Fetch)
            StartTests();
    }

    protected override void Disabled()
    {
        LogicActive = false;
        StopRoutine(test);
    }

    protected override void Update()
    {
        if (!LogicActive)
            return;

        float goal = LowPass ? LowPassMin : LowPassMax;
        float share = LowPass ? 0f : 1f;
        bool isThere = source.LowPass == goal
            && source.MaxDistance == FalloffAt(share)
            && MathF.Abs(source.Volume - VolumeAt(share)) < 0.001f;
        if (!isThere)
        {
            float speed = (LowPass ? MuffleSpeed : ClearSpeed) * (LowPassMax - LowPassMin);
            Apply(Easing.Toward(source.LowPass, goal, speed * Delta));
        }

        First = false;
    }

    private void FetchSource()
    {
        source = Object.Get<AudioSource>();
        audioListener = AudioListenerFollow.instance?.Transform;
        if (AudioManager.instance is { } manager)
            (LowPassMin, LowPassMax) = (manager.lowpassValueMin, manager.lowpassValueMax);

        FalloffMultiplier = HasCustomFalloff ? CustomFalloff : FalloffMultiplier;
        Falloff = source.MaxDistance;
        LayerMask = 1 << Layers.Default | 1 << Layers.PhysGrabObject | 1 << Layers.PhysGrabObjectHinge;
        if (volumeFetched)
            return;

        VolumeMultiplier = HasCustomVolume ? CustomVolume : VolumeMultiplier;
        Volume = source.Volume;
        volumeFetched = true;
    }

    private void StartTests()
    {
        if (LogicActive)
            return;

        First = true;
        if (!Object.IsActiveInTree)
            return;

        LogicActive = true;
        test = StartRoutine(Check());
    }

    private IEnumerator<Wait> Check()
    {
        while (source.IsAlive() && (First || AlwaysActive || source.IsPlaying || !source.Loops))
        {
            if (!audioListener.IsAlive())
                audioListener = AudioListenerFollow.instance?.Transform;

            if (!audioListener.IsAlive())
            {
                yield return Wait.NextFrame;
                continue;
            }

            LowPass = IsMuffled(audioListener.Position);
            if (Take(ref First))
                Apply(LowPass ? LowPassMin : LowPassMax);

            yield return Wait.Seconds(TestTime);
        }

        (LogicActive, First) = (false, true);
    }

    private bool IsMuffled(Vector3 ears)
    {
        if (source.SpatialBlend <= 0f || SpectateCamera.instance is { currentState: SpectateCamera.State.Death })
            return false;

        Vector3 place = Transform.Position;
        float distance = Vector3.Distance(place, ears);
        return distance >= FarAway || IsBehindWall(place, Rotations.Direction(ears - place), distance);
    }

    private bool IsBehindWall(Vector3 place, Vector3 direction, float distance)
    {
        // A source may stand in a wall, as a socket does.
        World.Physics.OverlapSphere(place, 0.1f, ownWalls, LayerMask, triggers: true);
        World.Physics.RayAll(place, direction, distance, hits, LayerMask, triggers: true);
        foreach (RayHit hit in hits)
        {
            Collider wall = hit.Collider;
            if (wall.Object.Tag == Tags.Wall && !ownWalls.Contains(wall) && !LowPassIgnoreColliders.Contains(wall))
                return true;
        }

        return false;
    }

    private void Apply(float cutoff)
    {
        float share = Easing.Share(LowPassMin, LowPassMax, cutoff);
        source.LowPass = cutoff;
        source.MaxDistance = FalloffAt(share);
        source.Volume = VolumeAt(share);
    }

    private float FalloffAt(float clear) => Falloff * float.Lerp(FalloffMultiplier, 1f, clear);

    private float VolumeAt(float clear) => Volume * float.Lerp(VolumeMultiplier, 1f, clear);
}
