namespace Morvane;

/// <summary>Rolls things to whoever switched it on, monsters away from him, and his friends to where they look.</summary>
public sealed class ItemDroneTorque : DroneEffect, ITargetingCondition
{
    private const float PlayerDrain = 2f;

    private float tumbleEnemyTimer;
    private bool tumbledPlayer;

    /// <summary>Nobody sends it against himself.</summary>
    public bool CustomTargetingCondition(SceneObject target) => target != Drone.droneOwner?.Object;

    /// <summary>Without its owner it has nowhere to roll things to, and nobody to call it off.</summary>
    protected override void PhysicsStep()
    {
        if (Drone.itemActivated && (!Drone.droneOwner.IsAlive() || Drone.droneOwner.isDisabled))
            Drone.ForceTurnOff();

        base.PhysicsStep();
    }

    protected override void Affect()
    {
        if (!World.Room.IsMaster)
            return;

        if (Drone.playerTumbleTarget is { } fallen)
            Roll(fallen, Drone.PlayerTarget!);
        else if (Drone.playerAvatarTarget is { } player)
            Topple(player);
        else if (Drone.ObjectTarget is { } thing)
            Roll(thing, Drone.droneOwner!.Transform.Position);
    }

    protected override void Rest() => (tumbleEnemyTimer, tumbledPlayer) = (0f, false);

    /// <summary>Once: who gets up again may stand.</summary>
    private void Topple(PlayerAvatar player)
    {
        if (!tumbledPlayer)
            player.tumble.ThrowDown(Drone.Object.Get<PhysGrabObject>());

        tumbledPlayer = true;
    }

    private void Roll(PlayerTumble fallen, PlayerAvatar player)
    {
        Battery.Take(PlayerDrain * Delta);
        PhysGrabObject body = fallen.physGrabObject;
        body.OverrideMaterial(AssetManager.instance.physicMaterialStickyExtreme);
        if (PhysQueries.IsOnGround(body.rb.Position, 1.5f, body))
            Push(body, player.localCameraTransform.Forward, turn: 2f, speed: 2f, mostTurn: 20f, mostSpeed: 25f);
    }

    private void Roll(PhysGrabObject thing, Vector3 owner)
    {
        Vector3 way = owner - thing.rb.Position;
        float mass = thing.rb.Mass;
        float near = Math.Clamp(mass, 0.2f, 1f);
        float distance = new Vector2(way.X, way.Z).Length();
        float strength = distance >= 2f * near ? 2f : Math.Clamp(distance - near, 0f, 2f * near) / (2f * near);
        way = Rotations.Direction(way);
        if (thing.isEnemy)
        {
            way = -way;
            HeldEnemy.DrainBattery(thing.Object.FindAbove<EnemyParent>(), Battery, tumbleEnemyTimer, Delta);
            tumbleEnemyTimer += Delta;
        }

        Push(thing, way, 5f * strength, 2f * strength, mostTurn: 10f, mostSpeed: 10f);
        thing.OverrideFragility(0.65f);
    }

    private static void Push(PhysGrabObject thing, Vector3 way, float turn, float speed, float mostTurn, float mostSpeed)
    {
        Rigidbody body = thing.rb;
        Vector3 torque = Steering.FollowDirection(thing.Transform, way, body, mostTurn);
        Vector3 force = Steering.FollowPosition(body.Position, body.Position + way * speed, body.Velocity, mostSpeed);
        body.AddTorque(torque * turn / body.Mass);
        body.AddForce(force * speed / body.Mass);
    }
}
