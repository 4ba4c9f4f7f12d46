namespace Morvane.Tests;

/// <summary>One side of a doorway. Places are seen from there: x along the wall, z through the opening.</summary>
internal sealed record DoorwaySide(Transform Doorway, float Facing)
{
    private readonly List<Collider> inTheWay = [];

    public static IEnumerable<DoorwaySide> All(TestGame game) =>
        game.World.FindAll<ModuleConnectObject>().ToList().SelectMany(static doorway => (DoorwaySide[])
            [new DoorwaySide(doorway.Transform, 1f), new DoorwaySide(doorway.Transform, -1f)]);

    public Vector3 Feet => Seen(TestGame.Feet);

    /// <summary>Of who looks straight through.</summary>
    public float Yaw => Doorway.Angles.Y + (Facing > 0f ? 0f : 180f);

    public Vector3 Seen(Vector3 place) => Doorway.PointToLocal(place) * new Vector3(Facing, 1f, Facing);

    public Vector3 Place(Vector3 seen) => Doorway.PointToWorld(seen * new Vector3(Facing, 1f, Facing));

    public void Face(float yaw)
    {
        CameraAim.Instance.aimVertical = 0f;
        CameraAim.Instance.CameraAimSpawn(Yaw + yaw);
    }

    /// <summary>False where something stands, or where a wall hides the doorway.</summary>
    public bool Stand(TestGame game, Vector3 place, float yaw)
    {
        Vector3 feet = Place(place);
        Vector3 chest = feet + Vector3.UnitY;
        game.World.Physics.OverlapCapsule(
            chest - Vector3.UnitY * 0.6f, chest + Vector3.UnitY * 0.4f, 0.33f, inTheWay, Layers.Solid & ~(1 << Layers.Player));
        Vector3 opening = Place(new Vector3(0f, 1f, -0.5f)) - chest;
        if (inTheWay.Count > 0 || game.World.Physics.Ray(chest, opening, opening.Length(), out _, 1 << Layers.Default))
            return false;

        PlayerController player = PlayerController.instance;
        (player.Transform.Position, player.rb.Velocity) = (feet + Vector3.UnitY * 0.02f, default);
        player.EnergyCurrent = player.EnergyStart;
        Face(yaw);
        game.Run(0.3f);
        return true;
    }

    public bool Walk(TestGame game, bool sprints, float seconds, Func<Vector3, bool> isThere)
    {
        game.Press(DeviceKey.W);
        if (sprints)
            game.Press(DeviceKey.LeftShift);

        bool hasArrived = game.RunUntil(() => isThere(Feet), seconds);
        game.Release(DeviceKey.W);
        game.Release(DeviceKey.LeftShift);
        return hasArrived;
    }

    public PhysGrabHinge FindDoor(TestGame game) => game.World.FindAll<PhysGrabHinge>()
        .FindAll(static hinge => hinge.Object.Name == "Door")
        .MinBy(door => Vector3.Distance(door.restPosition, Doorway.Position))!;

    /// <summary>For the host. Everybody learns that it is open.</summary>
    public void OpenTowardsHim(TestGame game, float degrees)
    {
        PhysGrabHinge door = FindDoor(game);
        door.OpenAjar(Place(Vector3.UnitZ));
        game.Run(0.1f);
        Assert.False(door.closed);
        Rigidbody leaf = door.physGrabObject.rb;
        for (int frame = 0; frame < 20; frame++) // its pivot is on the move
        {
            leaf.Rotation = door.restRotation * Rotations.FromAngles(new Vector3(0f, degrees * Facing, 0f));
            (leaf.Velocity, leaf.AngularVelocity) = (default, default);
            game.Run(0.02f);
        }
    }

    public static void Shut(PhysGrabHinge door)
    {
        door.hingePoint.Position = door.hingePointPosition;
        door.Transform.SetPose(door.restPosition, door.restRotation);
        (door.physGrabObject.rb.Velocity, door.physGrabObject.rb.AngularVelocity) = (default, default);
        (door.closed, door.closedForceTimer, door.closing) = (true, 0.25f, false);
    }
}
