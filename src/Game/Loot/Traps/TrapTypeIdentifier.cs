namespace Morvane;

/// <summary>A place for a trap in a room. Spots of one type compete for one place in the level.</summary>
public sealed partial class TrapTypeIdentifier : Component
{
    [Authored] public string trapType = "";

    /// <summary>The part without which nothing happens. It can be taken away alone.</summary>
    public SceneObject? Trigger;

    /// <summary>A spot that isn't chosen keeps its body.</summary>
    public bool OnlyRemoveTrigger;
    public bool TriggerRemoved;

    /// <summary>Takes away the trigger, or all of it, for everybody. One without a trigger always goes whole.</summary>
    public void Disarm(bool onlyTrigger)
    {
        if (onlyTrigger && Trigger.IsAlive())
            SendDestroyTrigger(RpcTarget.AllBuffered);
        else
            SendDestroyTrap(RpcTarget.AllBuffered);
    }

    protected override void FirstFrame() => TrapDirector.instance?.TrapList.Add(Object);

    [Rpc(RpcSender.Master)]
    private void DestroyTrigger()
    {
        TriggerRemoved = true;
        Trigger?.Destroy();
    }

    [Rpc(RpcSender.Master)]
    private void DestroyTrap() => Object.Destroy();
}
