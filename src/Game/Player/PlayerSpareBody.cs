namespace Morvane;

/// <summary>
/// A loose thing that stands in for a player while he is down or dead. The master makes it with the level; until it is
/// needed nothing can touch it.
/// </summary>
public abstract partial class PlayerSpareBody : Component
{
    /// <summary>It knows its player.</summary>
    public bool setup;
    public PlayerAvatar playerAvatar = null!;
    public PhysGrabObject physGrabObject = null!;
    public List<Collider> colliders = [];

    protected override void Created()
    {
        physGrabObject = Object.Get<PhysGrabObject>();
        foreach (PhysGrabObjectCollider part in Object.AllBelow<PhysGrabObjectCollider>(alsoInactive: true))
            colliders.Add(part.Object.Get<Collider>());
    }

    protected override void FirstFrame()
    {
        SetColliders(false);
        if (World.Room.IsMaster)
            StartRoutine(Introduce());
    }

    /// <summary>This client has just learnt whose it is.</summary>
    protected abstract void Linked();

    protected void SetColliders(bool isOn)
    {
        foreach (Collider part in colliders)
            part.IsEnabled = isOn;
    }

    private IEnumerator<Wait> Introduce()
    {
        yield return LevelGenerator.Completion;

        if (playerAvatar.IsAlive())
            SendSetupRPC(RpcTarget.AllBuffered, playerAvatar);
        else
            physGrabObject.DestroyPhysGrabObject(); // he has left while the level grew
    }

    [Rpc(RpcSender.Master)]
    private void SetupRPC(PlayerAvatar avatar)
    {
        (playerAvatar, setup) = (avatar, true);
        Object.SetParent(avatar.Object.Parent); // it goes when he leaves
        Linked();
    }
}
