namespace Morvane;

/// <summary>An old bill on the floor. The master draws how it looks and lies.</summary>
public sealed partial class PaperInteraction : Component
{
    public List<Template> papers = [];

    /// <summary>The picker took it.</summary>
    public bool Picked;
    [Authored] public Transform PaperTransform = null!;
    public SceneObject? paperVisual;
    [Authored] public CleanEffect CleanEffect = null!;
    [Authored] public CleanSpotIdentifier identifier = null!;

    private bool isReported;

    protected override void FirstFrame()
    {
        if (World.Room.IsMaster)
        {
            SendSyncPaperVisual(
                RpcTarget.AllBuffered, World.Random.Range(0, papers.Count), new Vector3(0f, World.Random.Range(0, 360), 0f));
        }
    }

    protected override void Update()
    {
        if (!Picked || isReported)
            return;

        isReported = true;
        SendDestroyPaper(RpcTarget.Master);
    }

    [Rpc(RpcSender.Master)]
    private void SyncPaperVisual(int index, Vector3 angles)
    {
        if (paperVisual is not null || (uint)index >= (uint)papers.Count)
            return;

        paperVisual =
            papers[index].Create(PaperTransform.Position, PaperTransform.Rotation * Rotations.FromAngles(angles), PaperTransform.Object);
    }

    [Rpc(RpcSender.Anyone, "is near it")]
    private void DestroyPaper()
    {
        if (Object.IsActive && PlayerLookup.IsCallerNear(Transform.Position))
            identifier.Remove();
    }
}

/// <summary>Leads from the mark that the picker sees to its paper.</summary>
public sealed class PaperPick : Component
{
    [Authored] public PaperInteraction PaperInteraction = null!;
}

/// <summary>Shows whoever places a paper where it will lie, and is gone when the game begins.</summary>
public sealed class PaperEditorVisualRemoveSelf : Component
{
    protected override void FirstFrame() => Object.Destroy();
}
