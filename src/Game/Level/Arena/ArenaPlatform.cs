namespace Morvane;

/// <summary>A floor of the arena: it glows before it falls.</summary>
public sealed class ArenaPlatform : Component
{
    public enum States { Idle, Warning, GoDown, End }

    private const float Speed = 30f;
    private const float Depth = -60f;
    private const float Reach = 9f;

    private static readonly Color alarm = new(1f, 0f, 0f);
    private static readonly Color embers = new(0.3f, 0f, 0f);

    public List<ArenaLight> lights = [];
    public States currentState;
    public bool stateStart;
    [Authored] public Model meshRenderer = null!;
    public List<DirtFinderMapFloor> map = [];

    public void StateSet(States state) => (currentState, stateStart) = (state, true);

    /// <summary>One stroke of the warning.</summary>
    public void PulsateLights()
    {
        foreach (ArenaLight lamp in lights)
            lamp.PulsateLight();

        meshRenderer.Material.Emission = alarm;
    }

    protected override void FirstFrame()
    {
        lights = Object.AllBelow<ArenaLight>();
        meshRenderer.Material.Emission = Color.Black;
    }

    protected override void Update()
    {
        switch (currentState)
        {
            case States.Warning: Glow(); break;
            case States.GoDown: GoDown(); break;
            case States.End: Object.Destroy(); break;
        }
    }

    private void Glow()
    {
        if (Take(ref stateStart))
        {
            foreach (ArenaLight lamp in lights)
                lamp.TurnOnArenaWarningLight();

            meshRenderer.Material.Emission = alarm;
        }

        meshRenderer.Material.Emission = Color.Lerp(meshRenderer.Material.Emission, embers, Math.Clamp(2f * Delta, 0f, 1f));
    }

    private void GoDown()
    {
        if (Take(ref stateStart))
        {
            foreach (DirtFinderMapFloor floor in map)
                floor.MapObject?.Hide();

            WakeWhatLiesHere();
        }

        Transform.Position -= new Vector3(0f, Speed * Delta, 0f);
        if (Transform.Position.Y <= Depth)
            StateSet(States.End);
    }

    /// <summary>What has come to rest would stay in the air.</summary>
    private void WakeWhatLiesHere()
    {
        using Borrowed<Collider> found = World.Borrow<Collider>();
        World.Physics.OverlapSphere(Transform.Position, Reach, found.List, Layers.Grabbable);
        foreach (Collider thing in found.List)
            thing.Object.FindAbove<Rigidbody>()?.WakeUp();
    }
}

/// <summary>A lamp at the rim of a platform, dark until the platform is about to fall.</summary>
public sealed class ArenaLight : Component
{
    private static readonly Color alarm = new(1f, 0f, 0f);
    private static readonly Color embers = new(0.3f, 0f, 0f);

    [Authored] public Model meshRenderer = null!;
    [Authored] public Light arenaLight = null!;
    public float lightIntensity = 0.5f;

    public void TurnOnArenaWarningLight()
    {
        arenaLight.IsEnabled = true;
        meshRenderer.Material.Emission = alarm;
    }

    public void PulsateLight()
    {
        arenaLight.Intensity = 2f * lightIntensity;
        meshRenderer.Material.Emission = alarm;
    }

    protected override void FirstFrame()
    {
        lightIntensity = arenaLight.Intensity;
        arenaLight.IsEnabled = false;
    }

    protected override void Update()
    {
        if (!arenaLight.IsEnabled)
            return;

        if (arenaLight.Intensity <= lightIntensity)
        {
            arenaLight.Intensity = lightIntensity;
            return;
        }

        float share = Math.Clamp(2f * Delta, 0f, 1f);
        arenaLight.Intensity = float.Lerp(arenaLight.Intensity, lightIntensity, share);
        meshRenderer.Material.Emission = Color.Lerp(meshRenderer.Material.Emission, embers, share);
    }
}
