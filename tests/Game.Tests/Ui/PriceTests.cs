namespace Morvane.Tests;

public sealed class PriceTests
{
    /// <summary>Who takes something before a monster that is after him reads at once what it is worth, and sees both.</summary>
    [Theory]
    [InlineData(-0.25f)]
    [InlineData(0.25f)]
    public void APriceStepsAsideFromAHunter(float besideThing)
    {
        const float HalfText = 30f;
        using var stage = new HuntStage("Footstool");
        stage.PutPlayer(0f, 5f);
        stage.PutMonster(besideThing * 3f, 0f, TestGame.Feet);
        stage.Enemy.Controller.Attack(PlayerAvatar.instance);
        stage.Expect("it is after him", static () => HudVoices.IsHunted, 3f);
        stage.PutMonster(besideThing * 3f, 0f, TestGame.Feet);
        Vector3 ahead = Rotations.Direction(stage.Place(0f, 0f) - TestGame.Feet);
        PhysGrabObject watch = stage.Game.World.Room.Create("Valuables/01 Tiny/Pocket Watch", TestGame.Eyes.Position + ahead)
            .Get<PhysGrabObject>();
        stage.Game.LookAt(watch.Transform.Position);
        stage.Game.Press(DeviceKey.MouseLeft);
        stage.Expect("he holds it", static () => PhysGrabber.instance is { grabbed: true }, 0.5f);
        WorldSpaceUIValue price = WorldSpaceUIValue.instance!;
        stage.Expect("he reads its price", () => price.myRect.Scale.X > 0.9f, 0.2f);

        Assert.Equal(watch, price.currentPhysGrabObject);
        Transform eyes = AssetManager.instance.mainCamera.Transform;
        foreach (PhysGrabObject seen in (ReadOnlySpan<PhysGrabObject>)[watch, stage.Enemy.Rigidbody.physGrabObject])
        {
            float reach = MathF.Abs(HudSpace.FromWorld(seen.midPoint + (eyes.Right * seen.ReachAlong(eyes.Right))).X
                - HudSpace.FromWorld(seen.midPoint).X);
            Assert.True(MathF.Abs(price.myRect.Position.X - HudSpace.FromWorld(seen.midPoint).X) > reach + HalfText,
                $"{price.myRect.Position} lies over {seen.Object.Name} at {HudSpace.FromWorld(seen.midPoint)}, {reach} to each side");
        }
    }
}
