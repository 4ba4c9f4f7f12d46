namespace Morvane;

/// <summary>How it opens like a flower, glows, hums and holds its chain.</summary>
public sealed partial class ItemDrone
{
    [Authored] public LineBetweenTwoPoints line = null!;
    [Authored] public Transform lineStartPoint = null!;

    /// <summary>Shared by all drones of a flavour, but for the loop.</summary>
    public ItemDroneSounds sounds = new();

    /// <summary>Its leaves, each hinged about its own x.</summary>
    public List<Transform> droneTriangleTransforms = [];

    /// <summary>Its sepals, the same.</summary>
    public List<Transform> dronePyramidTransforms = [];

    /// <summary>What glows while it is on.</summary>
    public List<Model> glowing = [];

    /// <summary>Flies up at both ends of a sudden change of place.</summary>
    [Authored] public Template teleportParticles = null!;

    private const float OpeningSpeed = 10f;
    private const float LeafAngle = 45f;
    private const float SepalAngle = 33f;

    private readonly List<Quaternion> restingTriangles = [];
    private readonly List<Quaternion> restingPyramids = [];
    private float openness;
    private Vector3 shownEnd;

    private Vector3 BeamEnd => caughtPlayer is null
        ? magnetTarget!.PointToWorld(rayHitPosition)
        : (targetIsLocalPlayer ? AssetManager.instance.mainCamera.Transform.Position : magnetTarget!.Position)
            - (playerTumbleTarget is null ? new Vector3(0f, 0.5f, 0f) : default);

    protected override void FirstFrame()
    {
        restingTriangles.AddRange(droneTriangleTransforms.Select(static piece => piece.LocalRotation));
        restingPyramids.AddRange(dronePyramidTransforms.Select(static piece => piece.LocalRotation));
        Glow(0f);
    }

    private void ShowState()
    {
        sounds.DroneLoop.PlayLoop(itemActivated && !IsInPocket, 2f, 2f);
        if (!itemActivated && openness <= 0f)
            return;

        openness = Easing.Toward(openness, itemActivated ? 1f : 0f, OpeningSpeed * Delta);
        float speed = magnetActive ? 60f : 15f;
        float flutter = itemActivated && openness >= 1f ? (float)World.Time * speed : 0f;
        Open(droneTriangleTransforms, restingTriangles, LeafAngle * openness + 10f * MathF.Sin(flutter / 3f));
        Open(dronePyramidTransforms, restingPyramids, SepalAngle * openness + 5f * MathF.Sin(flutter));
        Glow(openness * (magnetActive ? 1f : 0.6f));
    }

    private static void Open(List<Transform> pieces, List<Quaternion> resting, float angle)
    {
        Quaternion turn = Quaternion.CreateFromAxisAngle(Vector3.UnitX, angle * MathF.PI / 180f);
        for (int i = 0; i < pieces.Count; i++)
            pieces[i].LocalRotation = resting[i] * turn;
    }

    private void Glow(float strength)
    {
        foreach (Model part in glowing)
            part.Material.Emission = itemAttributes.colorPreset.colorMain * strength;
    }

    private void DrawBeam()
    {
        if (!magnetTarget.IsAlive())
            return;

        Vector3 end = BeamEnd;
        shownEnd = Vector3.Distance(shownEnd, end) > LeftBehind ? end : Easing.Ease(shownEnd, end, 10f, Delta);
        line.DrawLine(lineStartPoint.Position, shownEnd);
    }

    [Rpc(RpcSender.Master)]
    private void TeleportEffectRPC(Vector3 startPosition, Vector3 endPosition)
    {
        Whip(startPosition, 3f);
        Whip(endPosition, 4f);
    }

    /// <summary>The pitch belongs to this play alone: others share the sound.</summary>
    private void Whip(Vector3 place, float pitch)
    {
        if (sounds.DroneRetract.Play(place) is { } source)
            source.Pitch = pitch;

        teleportParticles.Create(place);
    }
}

/// <summary>What a drone sounds like.</summary>
public sealed class ItemDroneSounds
{
    public Sound DroneStart = new();
    public Sound DroneEnd = new();
    public Sound DroneDeploy = new();
    public Sound DroneRetract = new();

    /// <summary>Each drone has its own.</summary>
    public Sound DroneLoop = new();
}
