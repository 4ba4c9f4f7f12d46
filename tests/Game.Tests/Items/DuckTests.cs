namespace Morvane.Tests;

public sealed class DuckTests
{
    /// <summary>Thrown at a wall it quacks, grows faster and pays for it; laid down it only hops.</summary>
    [Fact]
    public void ADuckQuacksWhenItIsThrown_AndHopsWhenItIsLeftAlone()
    {
        using var stage = new HuntStage("CoatStand");
        stage.PutPlayer(0f, 0f);
        stage.Enemy.Freeze(100f);
        stage.Game.Run(0.3f);
        PhysGrabObject duck = MeleeTests.Give(stage, "Item Rubber Duck");
        ItemBattery battery = duck.Object.Get<ItemBattery>();
        PhysGrabber.instance.Drop();
        stage.Game.Run(1f);
        Assert.True(stage.Game.RunUntil(() => duck.rb.Velocity.Y > 1f, 4f), "it doesn't hop");

        duck.Teleport(stage.Place(0f, 3f, 1f), Quaternion.Identity);
        stage.Game.Run(0.02f);
        (float life, float fastest) = (battery.batteryLife, 0f);
        duck.rb.Velocity = new Vector3(7f, 0f, 0f);
        for (int i = 0; i < 100; i++)
        {
            stage.Game.Run(0.02f);
            fastest = MathF.Max(fastest, duck.rb.Velocity.Length());
        }

        Assert.InRange(fastest, 15f, 41f);
        Assert.InRange(life - battery.batteryLife, 2f, 60f);

        battery.RemoveFullBar(ItemBattery.Bars);
        stage.Game.Run(3f);
        var shown = duck.Object.Get<ItemRubberDuck>();
        Assert.True(shown.brokenObject.IsActive && !shown.notBrokenObject.IsActive);
        Assert.True(duck.rb.Velocity.Length() < 1f, "an empty one still hops");
    }
}
