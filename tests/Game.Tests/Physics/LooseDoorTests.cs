namespace Morvane.Tests;

public sealed class LooseDoorTests
{
    private static readonly Vector3 start = new(200f, 0f, 0f);

    /// <summary>It stands upright, leans towards him, stands askew, or stands on its long edge.</summary>
    [Theory]
    [InlineData(0f, 0f, 0f)]
    [InlineData(-20f, 0f, 0f)]
    [InlineData(0f, 60f, 0f)]
    [InlineData(0f, 0f, 90f)]
    public void ALeafOffItsHingesFallsOverBeforeWhoWalksIntoIt(float lean, float yaw, float roll)
    {
        using TestGame game = new TestGame().Begin();
        PhysGrabHinge door = BreakOffDoor(game);
        Rigidbody leaf = door.physGrabObject.rb;
        Quaternion turn = Rotations.FromAngles(new Vector3(lean, yaw, roll));
        Vector3 middle = start + new Vector3(0f, roll == 0f ? 1.11f : 0.61f, 1f);
        door.Transform.SetPose(middle - Vector3.Transform(door.physGrabObject.midPointOffset, turn), turn);
        (leaf.Velocity, leaf.AngularVelocity) = (default, default);
        game.Press(DeviceKey.W);
        Assert.True(game.RunUntil(() => MathF.Abs(door.Transform.Forward.Y) > 0.8f, 1f), "it stays up");
        game.Run(3f);
        Assert.InRange(Vector3.Distance(leaf.WorldCenterOfMass, start), 0f, 4f);
        Assert.InRange(TestGame.Feet.Z, 6f, 20f);
    }

    /// <summary>It lies flat, or with its far end on a low wall.</summary>
    [Theory]
    [InlineData(0f)]
    [InlineData(0.7f)]
    [InlineData(1.1f)]
    public void AFallenLeafIsNoRamp(float wallHeight)
    {
        using TestGame game = new TestGame().Begin();
        PhysGrabHinge door = BreakOffDoor(game);
        game.World.Templates.Add("Low Wall", wall => wall.Add<BoxCollider>().Size = new Vector3(6f, 2f, 1f));
        game.World.Create("Low Wall", start + new Vector3(0f, wallHeight - 1f, 3.2f));
        float lean = float.RadiansToDegrees(MathF.Atan2(1.7f, wallHeight));
        door.Transform.SetPose(start + new Vector3(-0.6f, 0.05f, 1f), Rotations.FromAngles(new Vector3(lean, 0f, 0f)));
        (door.physGrabObject.rb.Velocity, door.physGrabObject.rb.AngularVelocity) = (default, default);
        game.Run(0.5f);

        game.Press(DeviceKey.W);
        Assert.False(game.RunUntil(() => TestGame.Feet.Y > 0.45f, 4f), "he rides up");
        if (wallHeight == 0f)
            Assert.True(door.IsAlive());
    }

    /// <summary>It stands between him and a wall, on its head or on its feet, and he runs at it.</summary>
    [Theory]
    [InlineData(160f, 176f)]
    [InlineData(182f, 14f)]
    [InlineData(172f, 82f)]
    public void NobodyIsLiftedByALeafThatCannotFall(float yaw, float roll)
    {
        using TestGame game = new TestGame().Begin();
        PhysGrabHinge door = BreakOffDoor(game, "Steel Door");
        game.World.Templates.Add("Wall", static wall => wall.Add<BoxCollider>().Size = new Vector3(10f, 4f, 1f));
        game.World.Create("Wall", start + new Vector3(0f, 2f, 3.2f));
        Quaternion turn = Rotations.FromAngles(new Vector3(0f, yaw, roll));
        Vector3 middle = start + new Vector3(0f, roll == 82f ? 0.7f : 1.2f, 1.7f);
        door.Transform.SetPose(middle - Vector3.Transform(door.physGrabObject.midPointOffset, turn), turn);
        (door.physGrabObject.rb.Velocity, door.physGrabObject.rb.AngularVelocity) = (default, default);
        game.Press(DeviceKey.LeftShift);
        game.Press(DeviceKey.W);
        Assert.False(game.RunUntil(() => TestGame.Feet.Y > 0.5f, 3f), "it lifts him");
    }

    private static PhysGrabHinge BreakOffDoor(TestGame game, string kind = "House Door")
    {
        game.World.Templates.Add("Yard", static yard => yard.Add<BoxCollider>().Size = new Vector3(60f, 1f, 60f));
        game.World.Create("Yard", start - Vector3.UnitY * 0.5f);
        PlayerController.instance.Transform.Position = start;
        var door = game.World.Room.Create("Level/Doors/" + kind, start + Vector3.UnitX * 10f).Get<PhysGrabHinge>();
        game.Run(1f);
        game.LookAt(start + new Vector3(0f, 1.2f, 10f));
        door.joint!.BreakForce = 0f;
        door.physGrabObject.rb.AddForce(Vector3.UnitZ * 5f, ForceMode.Impulse);
        Assert.True(game.RunUntil(() => door.broken, 1f));
        return door;
    }
}
