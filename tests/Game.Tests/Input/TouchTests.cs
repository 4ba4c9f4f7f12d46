namespace Morvane.Tests;

/// <summary>Plays with the stamps on the picture, as a finger does.</summary>
public sealed class TouchTests
{
    [Fact]
    public void AThingIsTakenMovedTurnedUsedPocketedAndLetGo()
    {
        using TestGame game = new TestGame("TuningRoom", hasTouch: true).Begin();
        Vector3 ahead = Rotations.Direction(TestGame.Eyes.Forward with { Y = 0f });
        ItemToggle item = game.World.Room.Create("Items/Item Drone Feather", TestGame.Feet + ahead * 1.6f + Vector3.UnitY * 0.3f)
            .Get<ItemToggle>();
        var body = item.Object.Get<PhysGrabObject>();
        game.Run(1f);
        Assert.True(game.RunUntil(() => LookAt(game, body.midPoint)));
        TouchUIManager.Instance!.OnLook_MoveEnd();

        Touch(game, InputKey.Grab);
        Assert.True(game.RunUntil(() => PhysGrabber.instance.grabbed, 1f));
        game.Run(0.5f);
        Assert.True(Reach(InputKey.Push) > Reach(InputKey.Pull) + 0.3f);

        Vector3 view = TestGame.Eyes.Forward;
        Quaternion pose = body.Transform.Rotation;
        Touch(game, InputKey.Rotate, 0.5f, slide: 4f);
        Assert.True(Easing.Angle(pose, body.Transform.Rotation) > 20f, "it hasn't turned");
        Assert.True(Vector3.Distance(view, TestGame.Eyes.Forward) < 0.05f, "the view has turned with it");

        Touch(game, InputKey.Interact);
        Assert.True(item.toggleState);
        Touch(game, InputKey.Inventory2);
        Assert.True(game.RunUntil(() => Inventory.instance!.ItemAt(1) is not null && !PhysGrabber.instance!.grabbed, 2f));
        game.Run(0.5f);
        Touch(game, InputKey.Inventory2);
        Assert.True(game.RunUntil(() => PhysGrabber.instance.grabbed, 2f));
        game.Run(0.5f);
        Touch(game, InputKey.Grab);
        Assert.False(PhysGrabber.instance.grabbed);

        float Reach(InputKey way)
        {
            Touch(game, way, 0.4f);
            return Vector3.Distance(PhysGrabber.instance.physGrabPointPuller.Position, TestGame.Eyes.Position);
        }
    }

    private static void Touch(TestGame game, InputKey key, float seconds = 0.1f, float slide = 0f)
    {
        TouchButton stamp = game.World.FindAll<TouchButton>().Single(stamp => stamp.inputKey == key);
        Vector2 finger = stamp.Object.Get<Rectangle>().CanvasCenter;
        game.World.Input.Pointer = finger / new Vector2(CanvasWorld.Width, CanvasWorld.Height);
        game.Run(0.04f);
        game.Press(DeviceKey.MouseLeft);
        for (float time = 0f; time < seconds; time += 0.02f)
        {
            finger.X -= slide;
            game.World.Input.Pointer = finger / new Vector2(CanvasWorld.Width, CanvasWorld.Height);
            game.Run(0.02f);
        }

        game.Release(DeviceKey.MouseLeft);
        game.Run(0.1f);
    }

    private static bool LookAt(TestGame game, Vector3 place)
    {
        bool isThere = !game.Steer(place, andUp: true);
        Vector2 counts = game.World.Input.Look;
        game.World.Input.Look = default;
        TouchUIManager.Instance!.OnLook_Move(new Vector2(counts.X, -counts.Y));
        return isThere;
    }
}
