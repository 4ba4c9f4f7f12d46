namespace Morvane.Tests;

/// <summary>Parts of rooms that do something to players and to what they carry.</summary>
public sealed class HazardTests
{
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void TheSoupBlowsUpUnlessWhatIsInItIsTakenOut(bool staysIn)
    {
        var stage = new HandStage();
        using World.Scope scope = stage.World.Enter();
        SceneObject room = stage.Build(new Vector3(0f, 0f, 30f), static room => new RoomKit(room, 1).AddCauldron("Soup", 0.2f, 0.9f));
        Cauldron pot = room.FindBelow<Cauldron>()!;
        stage.Run(2f);
        Assert.False(pot.cauldronActive);

        PhysGrabObject thing = stage.Box(new Vector3(0f, 0.3f, 30f), new Vector3(0.3f), 0.5f);
        stage.Run(1.1f);
        Assert.True(pot.cauldronActive);
        stage.Run(1f);
        if (!staysIn)
            thing.Teleport(new Vector3(0f, 1f, 20f), Quaternion.Identity);

        bool hasBlown = false;
        stage.Run(4f, () => hasBlown |= pot.hurtCollider.IsActive);
        Assert.Equal(staysIn, hasBlown);
        stage.Run(4f);
        Assert.False(pot.hurtCollider.IsActive);
    }

    [Fact]
    public void WhatStaysInTheSoupBlowsItUpThreeTimesUntilSomethingElseComesIn()
    {
        var stage = new HandStage();
        using World.Scope scope = stage.World.Enter();
        SceneObject room = stage.Build(new Vector3(0f, 0f, 30f), static room => new RoomKit(room, 1).AddCauldron("Soup", 0.2f, 0.9f));
        Cauldron pot = room.FindBelow<Cauldron>()!;
        stage.Run(0.1f);
        Assert.Equal(3, CountBlasts(new Vector3(-0.2f, 0.3f, 30f)));
        Assert.Equal(3, CountBlasts(new Vector3(0.2f, 0.3f, 30f)));

        int CountBlasts(Vector3 place)
        {
            PhysGrabObject thing = stage.Box(place, new Vector3(0.2f), 0.5f);
            int blasts = 0;
            bool wasBlowing = false;
            stage.Run(45f, () =>
            {
                thing.Teleport(place, Quaternion.Identity); // no blast throws it out
                blasts += pot.hurtCollider.IsActive && !wasBlowing ? 1 : 0;
                wasBlowing = pot.hurtCollider.IsActive;
            });
            return blasts;
        }
    }

    [Fact]
    public void WhoStandsInItWhenItIsFlushedLosesHisFeet()
    {
        using TestGame game = new TestGame("Manor", prepare: static world => world.Templates.Add("Drain", static item =>
            new RoomKit(item, 1).AddFlush("Drain", 0.3f, 0.6f, new Vector3(3f, 1f, 0f), hasCrank: true, lid: 0.6f))).Begin();
        game.Run(1f);
        var bowl = game.World.Create("Drain", TestGame.Feet).FindBelow<ToiletFun>()!;
        game.Run(1.5f);
        Assert.False(PlayerAvatar.instance.isTumbling);
        bowl.Flush();
        Assert.True(game.RunUntil(static () => PlayerAvatar.instance.isTumbling, 1f));
        Assert.True(game.RunUntil(() => bowl.hingeRigidBody!.AngularVelocity.Length() > 0.5f, 2f), "its lid doesn't rattle");
        int health = PlayerAvatar.instance.playerHealth.health;
        Assert.True(game.RunUntil(() => !bowl.toiletActive, 6f));
        game.Run(0.5f);
        Assert.True(PlayerAvatar.instance.playerHealth.health < health);
        Assert.Contains("The drain blew up. ", MissionUI.instance!.Text.Text, StringComparison.Ordinal);

        PhysGrabObject fallen = PlayerAvatar.instance.tumble.physGrabObject;
        fallen.Teleport(TestGame.Feet + new Vector3(0f, 0.5f, -4f), Quaternion.Identity);
        fallen.rb.Velocity = fallen.rb.AngularVelocity = default;
        game.Run(0.8f);
        bowl.Flush();
        game.Run(1f);
        Assert.True(fallen.rb.AngularVelocity.Length() < 1f, "what it has blown out is whirled where it lies");
    }

    /// <summary>Both see it, whom it strikes reads at once what it was, and it never comes again.</summary>
    [Theory]
    [InlineData(false, "The head in the frame got you")]
    [InlineData(true, "The eye in the window got you")]
    public void WhatIsInTheFrameComesOutOnce(bool isEye, string told)
    {
        using TestGame game = new TestGame("Manor", players: 2, prepare: world => world.Templates.Add("Frame", item =>
        {
            var kit = new RoomKit(item, 1);
            if (isEye)
                kit.AddNearEye();
            else
                kit.AddLastHead();

            item.FindBelow<FlatScreenTV>(alsoInactive: true)!.rarity = 1;
        })).Begin();
        game.Run(1f);
        FlatScreenTV frame = game.World.Room.Create("Frame", TestGame.Feet + new Vector3(4f, 0f, 0f)).FindBelow<FlatScreenTV>()!;
        game.Run(0.5f);
        Assert.Equal((false, 0f), (frame.broken, frame.timer));

        Vector3 before = frame.Transform.Position with { Y = 0.1f } + new Vector3(0f, 0f, 1f);
        game.Player = 1;
        PlayerController.instance.Transform.Position = before + new Vector3(0.7f, 0f, 0f);
        game.Player = 0;
        PlayerController.instance.Transform.Position = before;
        Assert.True(game.RunUntil(() => frame.timer > 0f, 1f));
        game.Player = 1;
        FlatScreenTV copy = game.World.FindAll<FlatScreenTV>().Find(other => other.View.Id == frame.View.Id)!;
        Assert.True(game.RunUntil(() => copy.regularPlane.IsActive, 0.3f));
        game.Run(0.5f);
        foreach (int struck in (ReadOnlySpan<int>)[0, 1])
        {
            game.Player = struck;
            Assert.True(PlayerAvatar.instance.isTumbling);
            Assert.True(MissionUI.instance is { IsTelling: true, IsOutOfSight: false });
            Assert.EndsWith(told, MissionUI.instance.Text.Text);
        }

        game.Run(2f);
        Assert.True(frame.broken && copy.broken && !copy.regularPlane.IsActive);
        game.Run(2f);
        Assert.False(frame.isActive);
    }

    [Fact]
    public void TheKnobGivesHalfAMinuteOfCartoonToEverybody()
    {
        using TestGame game = new TestGame("Manor", players: 2, prepare: static world => world.Templates.Add("Set", static item =>
        {
            var kit = new RoomKit(item, 1);
            using (kit.At(1f, 2f, 180f, y: 0.3f))
                kit.AddSet();
        })).Begin();
        game.Run(1f);
        SceneObject place = game.World.Room.Create("Set", new Vector3(0f, 0f, -8f));
        TVCartoonController set = place.FindBelow<TVCartoonController>()!;
        Assert.Equal(new Vector3(1f, 0.3f, -6f), set.Transform.Position);
        game.Run(0.2f);
        PlayerController.instance.Transform.Position = set.Transform.Position with { Y = 0.05f } - new Vector3(-0.2f, 0f, 1.4f);
        game.Run(0.5f);
        game.LookAt(set.Object.Child("Button").Transform.Position);
        game.Hold(DeviceKey.MouseLeft, 0.3f);
        Assert.True(set.TVActivated);
        game.Player = 1;
        TVCartoonController copy = game.World.FindAll<TVCartoonController>().Find(other => other.View.Id == set.View.Id)!;
        Assert.True(game.RunUntil(() => copy.TVActivated && copy.TVLight.IsEnabled, 0.3f));
        game.Run(5f);
        Assert.NotEqual(0, copy.cartoon.state + copy.cartoon.CatObject.frame + copy.cartoon.catTalkCounter);
        Assert.False(game.RunUntil(() => !copy.TVActivated, 14f));
        Assert.True(game.RunUntil(() => !copy.TVActivated && !copy.TVLight.IsEnabled, 18f));
    }
}
