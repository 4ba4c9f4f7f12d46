namespace Morvane;

/// <summary>
/// A heap of dust, which shrinks for all while somebody sucks at it. The last of it goes by itself. The master says how much is left.
/// </summary>
public sealed partial class VacuumSpot : Component
{
    /// <summary>Below this it finishes alone.</summary>
    public const float Remainder = 0.2f;

    public float Amount = 1f;
    public float DecreaseSpeed = 0.5f;
    public bool CleanDone;
    [Authored] public Transform PileMesh = null!;
    [Authored] public Model PileRenderer = null!;
    public float PileRendererAlpha;
    [Authored] public Transform DecalMesh = null!;
    [Authored] public Model DecalRenderer = null!;
    public float DecalRendererAlpha;
    [Authored] public Curve ScaleCurve = null!;
    [Authored] public Curve AlphaCurve = null!;
    [Authored] public Light Light = null!;
    public float LightIntensity;
    public float DecreaseTimer;
    [Authored] public CleanEffect CleanEffect = null!;
    [Authored] public CleanSpotIdentifier identifier = null!;
    public bool multiplayerCleaning;
    public bool cleanInputPrevious;
    public bool cleanInput;

    private const float InputTime = 0.1f;

    private readonly CleaningHands hands = new();
    private float shownAmount = 1f;

    protected override void FirstFrame()
    {
        LightIntensity = Light.Intensity;
        (PileRendererAlpha, DecalRendererAlpha) = (PileRenderer.Material.Color.A, DecalRenderer.Material.Color.A);
    }

    protected override void Update()
    {
        if (World.Room.IsMaster && Amount > 0f && DecreaseTimer > 0f)
            Shrink();

        if (Amount != shownAmount)
            Show();

        if (cleanInput != cleanInputPrevious)
        {
            cleanInputPrevious = cleanInput;
            if (cleanInput)
                SendStartCleaningRPC(RpcTarget.All);
            else
                SendStopCleaningRPC(RpcTarget.All);
        }

        multiplayerCleaning = hands.AreBusy;
        if (multiplayerCleaning)
            DecreaseTimer = InputTime;

        cleanInput = false;
    }

    protected override void SyncState(ref StateStream stream) => stream.Sync(ref Amount);

    private void Shrink()
    {
        Amount -= DecreaseSpeed * Delta;
        if (Amount > Remainder)
            CountDown(ref DecreaseTimer);

        if (Amount > 0f)
            return;

        SendCleanedRPC(RpcTarget.All);
        identifier.Remove();
    }

    private void Show()
    {
        shownAmount = Amount;
        float alpha = Math.Clamp(AlphaCurve.At(Amount), 0f, 1f), size = Math.Clamp(ScaleCurve.At(Amount), 0f, 1f), lost = 1f - size;
        PileRenderer.Material.Color = PileRenderer.Material.Color.WithAlpha(alpha * PileRendererAlpha);
        DecalRenderer.Material.Color = DecalRenderer.Material.Color.WithAlpha(alpha * DecalRendererAlpha);
        PileMesh.LocalScale = new Vector3(1f - 0.4f * lost, 0.5f + 0.5f * size, 1f - 0.4f * lost);
        DecalMesh.LocalScale = new Vector3(1f - 0.2f * lost, 1f, 1f - 0.2f * lost);
        Light.Intensity = size * LightIntensity;
    }

    [Rpc(RpcSender.Anyone, "is near it")]
    private void StartCleaningRPC()
    {
        if (PlayerLookup.IsCallerNear(Transform.Position))
            hands.Begin(World.Room.Caller);
    }

    [Rpc(RpcSender.Anyone, "speaks for himself")]
    private void StopCleaningRPC() => hands.End(World.Room.Caller);

    [Rpc(RpcSender.Master)]
    private void CleanedRPC() => CleanEffect.Shine();
}

/// <summary>Leads from the mark that a tool sees to its heap.</summary>
public sealed class VacuumSpotInteraction : Component
{
    [Authored] public VacuumSpot VacuumSpot = null!;
}
