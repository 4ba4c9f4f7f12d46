namespace Morvane;

/// <summary>How the station shows what it has and what it does.</summary>
public sealed partial class ChargingStation
{
    /// <summary>Its height shows the charge.</summary>
    [Authored] public Transform chargeBar = null!;

    /// <summary>Shown where nothing may be charged.</summary>
    [Authored] public SceneObject lockedTransform = null!;

    /// <summary>Holds one model for each charge; it rattles.</summary>
    [Authored] public Transform crystalCylinder = null!;

    /// <summary>Glows while it charges.</summary>
    [Authored] public Model meshObject = null!;

    public List<Light> lights = [];

    /// <summary>Tells that it is there at all.</summary>
    public Light? subtleLight;

    /// <summary>Bursts with each crystal.</summary>
    public List<Particles> breakParticles = [];

    public Curve chargeCurve = Curve.EaseInOut;
    public Sound soundStart = new();
    public Sound soundStop = new();
    public Sound soundLoop = new();
    public Sound soundPowerCrystalBreak = new();

    private const float RattleAngle = 2.5f;

    private static readonly Color glow = new(1f, 0.55f, 0.02f);

    private readonly List<SceneObject> crystals = [];
    private readonly List<Model> crystalModels = [];
    private float chargeScale;
    public float crystalCooldown;

    private void BeginEffects()
    {
        crystals.AddRange(crystalCylinder.Object.Children);
        while (crystals.Count > chargeInt)
            RemoveCrystal();

        foreach (SceneObject crystal in crystals)
            crystalModels.Add(crystal.Get<Model>());

        chargeScale = charge;
        ShowBar();
    }

    private void ShowEffects()
    {
        soundLoop.PlayLoop(isCharging, 2f, 2f);
        if (chargeScale != (float)chargeInt / chargeSegments)
        {
            chargeScale = Easing.Toward(chargeScale, (float)chargeInt / chargeSegments, Delta * 0.5f);
            ShowBar();
        }

        if (!isCharging && crystalCooldown <= 0f)
            return;

        crystalCooldown = isCharging ? 1f : MathF.Max(crystalCooldown - Delta * 0.5f, 0f);
        float time = (float)World.Time;
        float pulse = (0.5f + Easing.PingPong(5f * time, 0.5f)) * chargeCurve.At(crystalCooldown);
        meshObject.Material.Emission = glow * pulse;
        foreach (Light light in lights)
            (light.Intensity, light.IsEnabled) = (pulse, pulse > 0.01f);

        for (int i = 0; i < crystalModels.Count; i++)
            crystalModels[i].Material.Emission = glow * (crystalCooldown * (0.1f + Easing.PingPong((time + i) * 5f, 1f)));

        crystalCylinder.LocalAngles = new Vector3(0f, (Easing.PingPong(150f * time, 2f * RattleAngle) - RattleAngle) * crystalCooldown, 0f);
    }

    private void ShowBar() => chargeBar.LocalScale = new Vector3(1f, MathF.Max(chargeScale, 0.001f), 1f);

    private void BreakCrystal()
    {
        if (crystals.Count == 0)
            return;

        Vector3 place = crystals[0].Transform.Position + crystals[0].Transform.Up * 0.1f;
        foreach (Particles burst in breakParticles)
        {
            burst.Transform.Position = place;
            burst.Play();
        }

        soundPowerCrystalBreak.Play(place);
        crystalModels.RemoveAt(0);
        RemoveCrystal();
    }

    private void RemoveCrystal()
    {
        crystals[0].Destroy();
        crystals.RemoveAt(0);
        if (crystals.Count == 0 && subtleLight is not null)
            subtleLight.Color = new Color(0.1f, 0.1f, 0.2f);
    }
}
