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

    /// <summary>He was bitten, turned round and round, and didn't find the ring again.</summary>
    [Theory]
    [InlineData(0)]
    [InlineData(1)]
    public void WhoseHandIsStruckEmptySeesAtTheRimWhereTheFindLies(int player)
    {
        using TestGame game = new TestGame(players: 2).Begin();
        game.Run(3f);
        game.Player = player;
        game.LookAt(Getaway.instance!.door.Transform.Position with { Y = 1.5f }); // there is room
        Vector3 place = TestGame.Feet + ((TestGame.Eyes.Forward with { Y = 0f }) * 1.5f) + (0.05f * Vector3.UnitY);
        int id = 0;
        game.AsHost(() => id = game.World.Room.Create("Valuables/01 Tiny/Ring Box", place).Get<View>().Id);
        game.Run(0.5f);
        var ring = game.World.Room.Find<ValuableObject>(id)!;
        game.LookAt(ring.physGrabObject.midPoint);
        game.Press(DeviceKey.MouseLeft);
        game.Run(1f);
        Assert.Equal(ring.physGrabObject, PhysGrabber.instance.HeldThing);

        PlayerAvatar.instance.tumble.TumbleRequest(true, false);
        game.Run(1f);
        game.Release(DeviceKey.MouseLeft);
        Assert.True(game.RunUntil(() => PlayerController.instance.tumbleInputDisableTimer <= 0f, 5f));
        game.Tap(DeviceKey.Space);
        Assert.True(game.RunUntil(static () => !PlayerAvatar.instance.isTumbling, 2f));
        game.LookAt(TestGame.Eyes.Position + TestGame.Eyes.Position - ring.physGrabObject.midPoint);
        WorldSpaceUIValue price = WorldSpaceUIValue.instance!;
        var glint = ring.Object.Get<ValuableGlint>();
        Assert.Equal(ring.physGrabObject, price.currentPhysGrabObject);
        Assert.InRange(price.myRect.Scale.X, 0.9f * price.scale.X, 1.1f * price.scale.X);
        Assert.True(game.RunUntil(() => glint.spark.Count > 0, 2f), "it doesn't glint");
        Assert.True(game.RunUntil(() => price.currentPhysGrabObject is null, 10f), "it never ends");
    }

    /// <summary>It had rolled under her feet, and she thought that the game had eaten it.</summary>
    [Theory]
    [InlineData(0)]
    [InlineData(1)]
    public void WhatIsLetGoInTheShopKeepsItsPriceForAMoment(int player)
    {
        using TestGame game = new TestGame(players: 2).Begin();
        CheckoutTests.DriveOn(game, static () => RunManager.IsInShop);
        game.Player = player;
        PlayerController.instance.Transform.Position = new Vector3(0f, 0.1f, -6f); // out of the truck
        game.Run(0.5f);
        Vector3 place = TestGame.Eyes.Position + TestGame.Eyes.Forward;
        int id = 0;
        game.AsHost(() => id = game.World.Room.Create("Items/Item Health Pack Small", place).Get<View>().Id);
        game.Run(0.5f);
        var siphon = game.World.Room.Find<ItemAttributes>(id)!;
        game.LookAt(siphon.physGrabObject.midPoint);
        game.Press(DeviceKey.MouseLeft);
        game.Run(1f);
        Assert.Equal(siphon.physGrabObject, PhysGrabber.instance.HeldThing);
        game.Release(DeviceKey.MouseLeft);
        game.LookAt(place + Vector3.UnitY); // over it
        WorldSpaceUIValue price = WorldSpaceUIValue.instance!;
        Assert.Equal(siphon.physGrabObject, price.currentPhysGrabObject);
        game.LookAt(TestGame.Eyes.Position - TestGame.Eyes.Forward with { Y = 0f });
        Assert.True(game.RunUntil(() => price.currentPhysGrabObject is null, 0.5f), "it hangs on what he sees after he has turned round");
    }
}
