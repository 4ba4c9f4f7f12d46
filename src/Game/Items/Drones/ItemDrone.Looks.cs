namespace Morvane;

/// <summary>How it opens like a flower, glows, hums and holds its chain.</summary>
public sealed partial class ItemDrone
{
    [Authored] public LineBetweenTwoPoints lineBetweenTwoPoints = null!;
    [Authored] public Transform lineStartPoint = null!;

    /// <summary>Shared by all drones of a flavour, but for the loop.</summary>
    public ItemDroneSounds itemDroneSounds = new();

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
    public float lerpAnimationProgress;
    public Vector3 animatedRayHitPosition;

    public Vector3 connectionPoint => caughtPlayer is null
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
        itemDroneSounds.DroneLoop.PlayLoop(itemActivated && !IsInPocket, 2f, 2f);
        if (!itemActivated && lerpAnimationProgress <= 0f)
            return;

        lerpAnimationProgress = Easing.Toward(lerpAnimationProgress, itemActivated ? 1f : 0f, OpeningSpeed * Delta);
        float speed = magnetActive ? 60f : 15f;
        float flutter = itemActivated && lerpAnimationProgress >= 1f ? (float)World.Time * speed : 0f;
        Open(droneTriangleTransforms, restingTriangles, LeafAngle * lerpAnimationProgress + 10f * MathF.Sin(flutter / 3f));
        Open(dronePyramidTransforms, restingPyramids, SepalAngle * lerpAnimationProgress + 5f * MathF.Sin(flutter));
        Glow(lerpAnimationProgress * (magnetActive ? 1f : 0.6f));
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

        Vector3 end = connectionPoint;
        bool isLeftBehind = Vector3.Distance(animatedRayHitPosition, end) > LeftBehind;
        animatedRayHitPosition = isLeftBehind ? end : Easing.Ease(animatedRayHitPosition, end, 10f, Delta);
        lineBetweenTwoPoints.DrawLine(lineStartPoint.Position, animatedRayHitPosition);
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
        if (itemDroneSounds.DroneRetract.Play(place) is { } source)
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
