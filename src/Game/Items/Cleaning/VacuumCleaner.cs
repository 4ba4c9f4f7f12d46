namespace Morvane;

/// <summary>Sucks up heaps of dust. It goes on for a moment after the key is let go.</summary>
public sealed class VacuumCleaner : CleaningTool
{
    public float SuckingTime = 0.4f;
    public float SuckingTimer = 1f;
    public bool Sucking;
    [Authored] public ToolActiveOffset SuckingOffset = null!;
    [Authored] public VacuumCleanerBag VacuumCleanerBag = null!;
    [Authored] public Particles ParticleSystem = null!;

    /// <summary>How much the view trembles.</summary>
    public float SuckNoiseAmount = 0.6f;
    public Sound LoopSound = new();
    public Sound LoopSuckSound = new();
    public float LoopSuckSoundTimer;
    public Sound LoopStartSound = new();
    public Sound LoopStopSound = new();

    protected override float Weight => 3f;

    protected override void Update()
    {
        if (Controller.Interact && Controller.ActiveInteraction?.Object.Find<VacuumSpotInteraction>() is { } target)
            Suck(target.VacuumSpot);

        LoopSuckSound.PlayLoop(LoopSuckSoundTimer > 0f, 5f, 5f);
        CountDown(ref LoopSuckSoundTimer);
        bool sucks = SuckingTimer > 0f;
        CountDown(ref SuckingTimer);
        if (sucks != Sucking)
            Switch(sucks);

        if (Sucking)
        {
            Shake(1f);
            CameraNoise.Instance.Override(SuckNoiseAmount, 0.1f);
        }

        LoopSound.PlayLoop(Sucking, 0.5f, 0.5f);
        Follow();
    }

    protected override void PutAway()
    {
        if (ParticleSystem.IsPlaying)
            ParticleSystem.Stop();
    }

    private void Suck(VacuumSpot spot)
    {
        spot.cleanInput = true;
        LoopSuckSoundTimer = 0.1f;
        if (spot.Amount > VacuumSpot.Remainder)
            SuckingTimer = MathF.Max(SuckingTimer, SuckingTime);
        else
            spot.CleanDone = true;
    }

    private void Switch(bool sucks)
    {
        Sucking = VacuumCleanerBag.Active = SuckingOffset.Active = sucks;
        Shake(3f);
        (sucks ? LoopStartSound : LoopStopSound).Play(FollowTransform.Position);
        if (!sucks)
            ParticleSystem.Stop();
        else if (OutroAudioPlay)
            ParticleSystem.Play();
    }
}

/// <summary>Breathes while the tool works, and always ends its breath.</summary>
public sealed class VacuumCleanerBag : Component
{
    public bool Active;
    public float AmountX = 0.35f;
    public float SpeedX = 3.1f;
    public float LerpX;
    public bool ActiveX;
    public float AmountZ = 0.12f;
    public float SpeedZ = 4.3f;
    public float LerpZ;
    public bool ActiveZ;
    [Authored] public Curve AnimationCurve = null!;

    protected override void Update()
    {
        Breathe(ref ActiveX, ref LerpX, SpeedX);
        Breathe(ref ActiveZ, ref LerpZ, SpeedZ);
        if (ActiveX || ActiveZ)
            Transform.LocalScale = new Vector3(1f + AmountX * Swell(LerpX), 1f, 1f + AmountZ * Swell(LerpZ));
    }

    private float Swell(float lerp) => Math.Clamp(AnimationCurve.At(lerp), 0f, 1f);

    private void Breathe(ref bool isActive, ref float lerp, float speed)
    {
        isActive |= Active;
        if (!isActive)
            return;

        lerp += speed * Delta;
        if (lerp >= 1f)
            (lerp, isActive) = (0f, Active);
    }
}
