namespace Morvane;

/// <summary>The burst in which a player comes back.</summary>
public sealed class PlayerReviveEffects : Component
{
    private const float DarkIntensity = 0.01f;

    public bool triggered;
    [Authored] public PlayerAvatar PlayerAvatar = null!;
    [Authored] public Transform enableTransform = null!;
    [Authored] public Light reviveLight = null!;
    public float reviveLightIntensityDefault;
    [Authored] public Particles impactParticle = null!;
    [Authored] public Particles swirlParticle = null!;
    public Sound reviveSound = new();

    public void Trigger()
    {
        Transform.Position = PlayerAvatar.Transform.Position + (0.25f * Vector3.UnitY);
        triggered = true;
        enableTransform.Object.IsActive = true;
        impactParticle.Play();
        swirlParticle.Play();
        reviveSound.Play(Transform.Position);
        GameDirector.instance.CameraShake.ShakeDistance(5f, 3f, 8f, Transform.Position, 0.5f);
        GameDirector.instance.CameraImpact.ShakeDistance(5f, 3f, 8f, Transform.Position, 0.1f);
    }

    protected override void Created()
    {
        reviveLightIntensityDefault = reviveLight.Intensity;
        enableTransform.Object.IsActive = false;
    }

    protected override void Update()
    {
        if (!triggered)
            return;

        reviveLight.Intensity *= 1f - Delta;
        if (impactParticle.IsPlaying || swirlParticle.IsPlaying || reviveLight.Intensity >= DarkIntensity)
            return;

        triggered = enableTransform.Object.IsActive = false;
        reviveLight.Intensity = reviveLightIntensityDefault;
    }
}
