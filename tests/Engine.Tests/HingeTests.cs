namespace Morvane.Tests;

public sealed class HingeTests
{
    private readonly PhysicsStage stage = new();

    /// <summary>A door of 1 x 2 m that hangs at its left edge.</summary>
    private (Rigidbody Door, HingeJoint Hinge) Hang(Rigidbody? pivot = null)
    {
        SceneObject door = stage.Build(new Vector3(0.5f, 1.1f, 0f), item =>
        {
            item.Add<Rigidbody>().Mass = 20f;
            item.Add<BoxCollider>().Size = new Vector3(1f, 2f, 0.05f);
            HingeJoint hinge = item.Add<HingeJoint>();
            (hinge.Anchor, hinge.Connected) = (new Vector3(-0.5f, 0f, 0f), pivot);
            (hinge.HasLimits, hinge.MinAngle, hinge.MaxAngle) = (true, -90f, 60f);
        });
        return (door.Get<Rigidbody>(), door.Get<HingeJoint>());
    }

    [Fact]
    public void ADoorSwingsBetweenItsLimitsAndKeepsItsZero()
    {
        (Rigidbody door, HingeJoint hinge) = Hang();
        Push(-60f);
        Assert.Equal(60f, hinge.Angle, 3f);
        Assert.Equal(60f, door.Transform.LocalAngles.Y, 3f);
        Assert.Equal(1.1f, door.Position.Y, 0.01f);

        door.Object.IsActive = false;
        door.Object.IsActive = true;
        stage.Run(0.02f);
        Assert.Equal(60f, hinge.Angle, 4f);
        Push(60f);
        Assert.Equal(-90f, hinge.Angle, 3f);

        void Push(float force) => stage.Run(3f, () =>
            door.AddForceAt(
                door.Transform.DirectionToWorld(new Vector3(0f, 0f, force)), door.Transform.PointToWorld(new Vector3(0.4f, 0f, 0f))));
    }

    [Fact]
    public void AHingeBreaksAboveItsForceOnly()
    {
        (Rigidbody door, HingeJoint hinge) = Hang();
        hinge.BreakForce = 2000f;
        int broken = 0;
        hinge.onBreak += () => broken++;
        stage.Run(0.1f);
        door.AddForce(new Vector3(0f, 0f, 600f));
        stage.Run(0.04f);
        Assert.True(hinge.IsAlive());
        door.AddForce(new Vector3(0f, 0f, 300f), ForceMode.Impulse);
        stage.Run(0.04f);
        Assert.False(hinge.IsAlive());
        Assert.Equal(1, broken);
        stage.Run(1f);
        Assert.True(door.Position.Z > 1f, "it flew off");
    }

    [Fact]
    public void ADoorFollowsAMovingPivot()
    {
        Rigidbody pivot = stage.Box(new Vector3(0f, 1.1f, 0f), 0.1f);
        pivot.IsKinematic = true;
        (Rigidbody door, _) = Hang(pivot);
        stage.Run(1f, () => pivot.MovePosition(pivot.Position + new Vector3(0.02f, 0f, 0f)));
        Assert.Equal(1.5f, door.Position.X, 0.05f);
        pivot.Object.Destroy();
        stage.Run(1f);
        Assert.True(door.Position.Y < 1.1f);
    }
}
