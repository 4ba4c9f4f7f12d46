namespace Morvane;

/// <summary>
/// What a drone does to whom it has caught. Requests to bodies lapse by themselves; an effect repeats them in every step.
/// </summary>
public abstract class DroneEffect : Component
{
    protected ItemDrone Drone { get; private set; } = null!;

    protected ItemBattery Battery { get; private set; } = null!;

    private PhysGrabObject own = null!;
    private ItemEquippable? pocketed;

    /// <summary>In every step in which it holds on to something, on every client.</summary>
    protected abstract void Affect();

    /// <summary>In every step in which it is switched off.</summary>
    protected virtual void Rest() { }

    protected override void Created()
    {
        Drone = Object.Get<ItemDrone>();
        Battery = Object.Get<ItemBattery>();
        own = Object.Get<PhysGrabObject>();
        pocketed = Object.Find<ItemEquippable>();
    }

    protected override void PhysicsStep()
    {
        if (!Drone.itemActivated)
        {
            Rest();
            return;
        }

        if (pocketed is { isEquipped: true })
            return;

        if (World.Room.IsMaster)
            Float();

        if (Drone.magnetActive)
            Affect();
    }

    private void Float()
    {
        own.OverrideZeroGravity();
        own.OverrideDrag(1f);
        own.OverrideAngularDrag(10f);
    }
}
