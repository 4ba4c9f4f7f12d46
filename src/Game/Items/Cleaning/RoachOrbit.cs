namespace Morvane;

/// <summary>A roach on its rounds. All see it on the same way, because that depends on nothing but the shared time.</summary>
public sealed partial class RoachOrbit : Component
{
    /// <summary>What is left of it.</summary>
    [Authored] public Template roachSmashPrefab = null!;
    public float radius = 5f;
    public float rotationSpeed = 1f;
    public float noiseScale = 1f;
    public float noiseSpeed = 0.5f;
    public float noiseScale2 = 0.5f;
    public float noiseSpeed2 = 1f;
    public Vector3 startPosition;
    public Sound squashSound = new();
    public Sound roachLoopSound = new();

    private const float SecondSeed = 1.5f;

    public void Squash() => SendSquashRPC(RpcTarget.AllBuffered);

    protected override void FirstFrame() => startPosition = Transform.Position;

    protected override void Update()
    {
        roachLoopSound.PlayLoop(true, 1f, 2f);
        float time = World.Room.IsMultiplayer ? NetworkManager.instance!.gameTime : (float)World.Time;
        float slow = time * noiseSpeed * noiseScale, quick = time * noiseSpeed2 * noiseScale2;
        float x = Wander(startPosition.X, slow) + Wander(startPosition.X * SecondSeed, quick);
        float z = Wander(startPosition.Z + 50f, slow) + Wander((startPosition.Z + 50f) * SecondSeed, quick);
        Vector3 before = Transform.Position;
        Transform.Position = startPosition + new Vector3(x, 0f, z) * (radius / 2f);
        Vector3 way = Transform.Position - before;
        if (way.LengthSquared() > 1e-10f)
            Transform.Rotation = Easing.Ease(Transform.Rotation, Rotations.Look(way), rotationSpeed, Delta);
    }

    /// <summary>Smooth noise from -1 to 1 along a line.</summary>
    private static float Wander(float seed, float time)
    {
        float place = seed + time;
        int cell = (int)MathF.Floor(place);
        float share = place - cell;
        float noise = float.Lerp(Slope(cell) * share, Slope(cell + 1) * (share - 1f), Easing.Smooth(share));
        return Math.Clamp(2f * noise, -1f, 1f);
    }

    private static float Slope(int cell)
    {
        uint mixed = unchecked((uint)cell * 2654435761u);
        mixed = unchecked((mixed ^ mixed >> 15) * 2246822519u);
        return (mixed >> 8) / 8388608f - 1f;
    }

    /// <summary>Two may hit it at once. It is only switched off, so that nobody who joins later meets it.</summary>
    [Rpc(RpcSender.Anyone, "is near it")]
    private void SquashRPC()
    {
        if (!Object.IsActive || !PlayerLookup.IsCallerNear(Transform.Position))
            return;

        squashSound.Play(Transform.Position);
        roachSmashPrefab.Create(Transform.Position, default, Object.Parent);
        Object.IsActive = false;
    }
}

/// <summary>Leads from what the hammer meets to its roach.</summary>
public sealed class RoachTrigger : Component
{
    [Authored] public RoachOrbit RoachOrbit = null!;
}

/// <summary>The stain gleams for a moment, as if it were clean.</summary>
public sealed class RoachSmashCleanEffect : Component
{
    [Authored] public CleanEffect cleanEffect = null!;
    public float CleanEffectDelay = 0.6f;
    public float CleanEffectTimer;
    public bool CleanEffectDone;

    protected override void Update()
    {
        CleanEffectTimer += Delta;
        if (CleanEffectDone || CleanEffectTimer <= CleanEffectDelay)
            return;

        CleanEffectDone = true;
        cleanEffect.Clean();
    }
}
