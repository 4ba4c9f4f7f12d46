namespace Morvane;

/// <summary>The flashes of a shot. They die down by themselves, also when the hunter has gone.</summary>
public sealed class EnemyHunterAlwaysActive : Component
{
    private const float FadeSpeed = 20f;

    [Authored] public PropLight shootLight = null!;
    [Authored] public PropLight hitLight = null!;
    public float shootLightIntensity;
    public float hitLightIntensity;
    public bool shootEffectActive;
    public bool hitEffectActive;

    public void Trigger()
    {
        shootEffectActive = hitEffectActive = true;
        Light(shootLight, shootLightIntensity);
        Light(hitLight, hitLightIntensity);
    }

    protected override void FirstFrame()
    {
        (shootLightIntensity, hitLightIntensity) = (shootLight.lightComponent.Intensity, hitLight.lightComponent.Intensity);
        shootLight.lightComponent.IsEnabled = hitLight.lightComponent.IsEnabled = false;
    }

    protected override void Update()
    {
        shootEffectActive = shootEffectActive && Fade(shootLight, shootLightIntensity);
        hitEffectActive = hitEffectActive && Fade(hitLight, hitLightIntensity);
    }

    private static void Light(PropLight lamp, float intensity) =>
        (lamp.lightComponent.IsEnabled, lamp.lightComponent.Intensity, lamp.originalIntensity) = (true, intensity, intensity);

    /// <summary>False when it is dark.</summary>
    private bool Fade(PropLight lamp, float intensity)
    {
        lamp.originalIntensity = intensity;
        lamp.lightComponent.Intensity = MathF.Max(lamp.lightComponent.Intensity - (FadeSpeed * Delta), 0f);
        return lamp.lightComponent.IsEnabled = lamp.lightComponent.Intensity > 0f;
    }
}
