namespace Morvane.Tests;

public sealed class LooseDoorTests
{
    /// <summary>It stands upright, leans towards him, stands askew, or stands on its long edge.</summary>
    [Theory]
    [InlineData(0f, 0f, 0f)]
    [InlineData(-20f, 0f, 0f)]
    [InlineData(0f, 60f, 0f)]
    [InlineData(0f, 0f, 90f)]
    public void ALeafOffItsHingesFallsOverBeforeWhoWalksIntoIt(float lean, float yaw, float roll)
    {
        using TestGame game = new TestGame().Begin();
        var start = new Vector3(200f, 0f, 0f);
        game.World.Templates.Add("Yard", static yard => yard.Add<BoxCollider>().Size = new Vector3(60f, 1f, 60f));
        game.World.Create("Yard", start - Vector3.UnitY * 0.5f);
        PlayerController.instance.Transform.Position = start;
        var door = game.World.Room.Create("Level/Doors/House Door", start + Vector3.UnitX * 10f).Get<PhysGrabHinge>();
        Rigidbody leaf = door.physGrabObject.rb;
        game.Run(1f);
        game.LookAt(start + new Vector3(0f, 1.2f, 10f));
        door.joint!.BreakForce = 0f;
        leaf.AddForce(Vector3.UnitZ * 5f, ForceMode.Impulse);
        Assert.True(game.RunUntil(() => door.broken, 1f));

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
}
