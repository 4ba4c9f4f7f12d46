namespace Morvane;

/// <summary>The dust of its jumps: it flies forwards when it leaves the floor, and backwards when it lands.</summary>
public sealed class SlowWalkerJumpEffect : Component
{
    [Authored] public Transform rotationTransform = null!;
    public List<Particles> particles = [];

    public void JumpEffect() => Burst(Quaternion.Identity, 4f);

    public void LandEffect() => Burst(Rotations.FromAngles(180f * Vector3.UnitY), 6f);

    protected override void FirstFrame() => Object.AddAllBelow(particles);

    private void Burst(Quaternion rotation, float strength)
    {
        rotationTransform.Rotation = rotation;
        particles.ForEach(static dust => dust.Play());
        GameDirector.instance.CameraImpact.ShakeDistance(strength, 6f, 15f, Transform.Position, 0.1f);
        GameDirector.instance.CameraShake.ShakeDistance(strength, 6f, 15f, Transform.Position, 0.1f);
    }
}

/// <summary>The sparks where its weapon scrapes the floor: a moment after each start, or until it is stopped.</summary>
public sealed class SlowWalkerSparkEffect : Component
{
    public float playSparkEffectTimer;
    public bool isPlayingSparkEffect;
    public List<Particles> sparkEffects = [];

    public void PlaySparkEffect() => playSparkEffectTimer = 0.2f;

    public void StopSparkEffect() => playSparkEffectTimer = 0f;

    protected override void FirstFrame() => Object.AddAllBelow(sparkEffects);

    protected override void Update()
    {
        bool plays = !CountDown(ref playSparkEffectTimer);
        if (plays == isPlayingSparkEffect)
            return;

        isPlayingSparkEffect = plays;
        foreach (Particles sparks in sparkEffects)
        {
            if (plays)
                sparks.Play();
            else
                sparks.Stop();
        }
    }
}
