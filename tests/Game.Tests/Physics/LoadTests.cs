namespace Morvane.Tests;

/// <summary>What happens to carried things on the way.</summary>
public sealed class LoadTests
{
    /// <summary>Behind a stove, for instance: pressed in while its holder walks round, then pulled up again.</summary>
    [Theory]
    [InlineData(0.375f)]
    [InlineData(0.33f)]
    public void WhatIsPressedIntoAGapComesOutAgain(float gap)
    {
        var stage = new HandStage();
        AddBlock(stage, new Vector3(0f, 0.6f, 1.5f), new Vector3(0.85f, 1.2f, 0.85f));
        AddBlock(stage, new Vector3(0f, 2f, 1.925f + gap + 0.5f), new Vector3(4f, 4f, 1f));
        var middle = new Vector3(0f, 1.55f, 1.925f + gap / 2f);
        PhysGrabObject thing = stage.Box(middle with { Z = 1.5f }, new Vector3(0.42f, 0.28f, 0.28f), 0.7f, fragility: 0f);
        stage.Hold(thing);
        stage.Run(0.5f, () => Pull(middle, 0f));
        float aside = 0f;
        stage.Run(2f, () => Pull(middle with { Y = 0.5f }, aside += 0.015f));
        stage.Run(1f, () => Pull(middle with { Y = 0.5f }, aside));
        Assert.True(thing.centerPoint.Y < 1.2f, $"it never went in: {thing.centerPoint}");

        stage.Run(1f, () => Pull(new Vector3(0f, 2f, 1.4f), aside));
        Assert.True(thing.centerPoint.Y > 1.2f, $"it is stuck at {thing.centerPoint}");

        void Pull(Vector3 target, float x)
        {
            Vector3 eyes = HandStage.eyes + new Vector3(x, 0f, 0f);
            stage.Look(eyes, target - eyes);
            stage.Beam.physGrabPointPlane.Position = target;
        }
    }

    /// <summary>He goes through a doorway of 1.2 m, brushing its frame, with the thing pressed against the wall beside it.</summary>
    [Theory]
    [InlineData(0.2f, 0.2f, 0.4f)]
    [InlineData(0.6f, 0.6f, 1.5f)]
    [InlineData(0.9f, 0.12f, 1.2f)]
    public void WhatIsCaughtBesideADoorwayFollowsThroughIt(float width, float depth, float mass)
    {
        var stage = new HandStage();
        AddBlock(stage, new Vector3(5.3f, 2f, 3f), new Vector3(10f, 4f, 0.3f));
        AddBlock(stage, new Vector3(-5.9f, 2f, 3f), new Vector3(10f, 4f, 0.3f));
        var aside = new Vector3(1.2f, 0f, 1.5f);
        stage.Look(HandStage.eyes, aside);
        PhysGrabObject thing = stage.Box(HandStage.eyes + aside, new Vector3(width, 0.3f, depth), mass, fragility: 0f);
        stage.Hold(thing);

        Vector3 eyes = HandStage.eyes;
        float passedAt = float.NaN;
        stage.Run(2f, () => Walk(Vector3.UnitZ));
        stage.Run(1.5f, () => Walk(Vector3.UnitX));
        stage.Run(2f, () => Walk(Vector3.Zero));
        Assert.InRange(passedAt, -0.9f, 0.3f);
        Assert.True(Vector3.Distance(thing.centerPoint, eyes + aside) < 0.7f, $"it is at {thing.centerPoint}");

        void Walk(Vector3 direction)
        {
            stage.Look(eyes += direction * (2.8f * 0.02f), aside);
            if (float.IsNaN(passedAt) && thing.centerPoint.Z > 3f)
                passedAt = thing.centerPoint.X;
        }
    }

    /// <summary>A low table whose near side is closed: no pull towards him brings it out.</summary>
    [Fact]
    public void WhatHangsUnderATableComesAfterItsHolder()
    {
        var stage = new HandStage();
        AddBlock(stage, new Vector3(0f, 0.85f, 2.5f), new Vector3(1.2f, 0.1f, 1f));
        AddBlock(stage, new Vector3(0f, 0.45f, 1.95f), new Vector3(1.2f, 0.9f, 0.1f));
        foreach (float x in (ReadOnlySpan<float>)[-0.55f, 0.55f])
            AddBlock(stage, new Vector3(x, 0.45f, 2.5f), new Vector3(0.1f, 0.9f, 1f));

        PhysGrabObject thing = stage.Box(new Vector3(0f, 0.25f, 3.6f), new Vector3(0.3f), 0.7f, fragility: 0f);
        var beyond = new Vector3(0f, 1.55f, 4.8f);
        stage.Look(beyond, new Vector3(0f, 0.25f, 3.6f) - beyond);
        stage.Hold(thing);
        stage.Act(() => thing.SetPositionLogic(new Vector3(0f, 0.25f, 2.5f), Quaternion.Identity));
        Vector3 eyes = HandStage.eyes;
        stage.Run(3f, () => stage.Look(eyes -= Vector3.UnitZ * (1.5f * 0.02f), -Vector3.UnitZ));
        stage.Run(1f);
        Assert.True(thing.grabbed && Vector3.Distance(thing.midPoint, eyes) < 2.5f, $"it is at {thing.midPoint}, he at {eyes}");
    }

    /// <summary>He steps behind it, and his hand points through it. What he holds comes round it to him, and stays in sight.</summary>
    [Theory]
    [InlineData(0.2f, 0.4f)]
    [InlineData(0.5f, 1.5f)]
    public void NothingStaysBehindACupboardInTheHand(float size, float mass)
    {
        var stage = new HandStage();
        PhysGrabObject thing = stage.Box(new Vector3(0f, 1.55f, 2f), new Vector3(size), mass, fragility: 0f);
        stage.Hold(thing);
        stage.Run(1f);
        AddBlock(stage, new Vector3(1.4f, 1.5f, 1.1f), new Vector3(1.4f, 3f, 0.4f));
        Vector3 eyes = HandStage.eyes;
        stage.Run(1f, () => stage.Look(eyes += Vector3.UnitX * (1.4f * 0.02f), Vector3.UnitZ));
        Assert.True(IsHidden(), $"it is at {thing.midPoint}");
        stage.Run(1.5f);
        stage.Run(2f, () => Assert.False(IsHidden(), $"it is at {thing.midPoint}"));

        bool IsHidden()
        {
            Vector3 view = thing.midPoint - eyes;
            return stage.World.Physics.Ray(eyes, view, view.Length(), out _, 1 << Layers.Default);
        }
    }

    /// <summary>It slips out to his body, and goes on past him. It once shook about in his head for two seconds.</summary>
    [Theory]
    [InlineData(0f)]
    [InlineData(120f)]
    public void WhatWasShutInComesBeforeTheEyesOfItsHolder(float yaw)
    {
        using TestGame game = new TestGame("TuningRoom").Begin();
        var yard = new Vector3(200f, 0f, 0f);
        game.World.Templates.Add("Yard", static floor => floor.Add<BoxCollider>().Size = new Vector3(60f, 1f, 60f));
        game.World.Templates.Add("Chest", static chest =>
        {
            foreach (Vector3 side in (ReadOnlySpan<Vector3>)[Vector3.UnitX, -Vector3.UnitX, Vector3.UnitZ, -Vector3.UnitZ, Vector3.UnitY])
            {
                BoxCollider board = chest.Add<BoxCollider>();
                (board.Center, board.Size) = (side / 2f, new Vector3(1.1f) - Vector3.Abs(side));
            }
        });
        game.World.Create("Yard", yard - (0.5f * Vector3.UnitY));
        PlayerController.instance.Transform.Position = yard + (0.02f * Vector3.UnitY);
        PhysGrabObject server = game.World.Room.Create(
            "Valuables/03 Medium/Server", yard + new Vector3(0f, 0.8f, 1.2f)).Get<PhysGrabObject>();
        game.Run(0.5f);
        game.LookAt(server.midPoint);
        game.Press(DeviceKey.MouseLeft);
        game.Run(0.5f);

        Vector3 inside = TestGame.Feet + new Vector3(0f, 0.5f, 1.2f);
        game.World.Create("Chest", inside);
        server.SetPositionLogic(inside, Quaternion.Identity);
        Vector3 ahead = Vector3.Transform(-Vector3.UnitZ, Rotations.FromAngles(new Vector3(0f, yaw, 0f)));
        game.LookAt(TestGame.Eyes.Position + ahead);
        Assert.True(game.RunUntil(IsBeforeHim, 2f), $"it is at {server.midPoint - TestGame.Feet}");

        bool IsBeforeHim() => TestGame.FlatDistance(server.midPoint) > 0.6f
            && Easing.Angle((server.midPoint - TestGame.Feet) with { Y = 0f }, ahead) < 40f;
    }

    [Fact]
    public void WhatIsPressedAgainstAWallStaysThere()
    {
        var stage = new HandStage();
        AddBlock(stage, new Vector3(0f, 2f, 3f), new Vector3(10f, 4f, 0.3f));
        PhysGrabObject thing = stage.Box(new Vector3(0f, 1.55f, 2.4f), new Vector3(0.3f), 0.7f, fragility: 0f);
        stage.Hold(thing);
        stage.Look(HandStage.eyes + new Vector3(0f, 0f, 1.5f), Vector3.UnitZ);
        stage.Run(1f);
        stage.Run(2f, () => Assert.Equal(2.7f, thing.centerPoint.Z, 0.1f));
    }

    /// <summary>Pulled straight, every eighth stayed behind a sprinter. The guest plays over a bad line.</summary>
    [Theory]
    [InlineData("Manor", 1)]
    [InlineData("IceStation", 2)]
    public void LootKeepsUpWithWhoeverFlees(string level, int players)
    {
        List<Runner.Trip> trips = [];
        for (int seed = 1; seed <= (TestGame.IsLong ? 10 : 1); seed++)
        {
            using TestGame game = new TestGame(level, seed, players: players).Begin();
            (game.Line.Delay, game.Line.Jitter, game.Line.Loss) = (4, 2, 0.03f);
            game.Player = players - 1;
            var runner = new Runner(game, seed);
            trips.AddRange(Enumerable.Range(0, 30).Select(_ => runner.Run(sprints: true)).OfType<Runner.Trip>());
        }

        string faults = string.Join('\n', trips.Where(static trip => trip.IsLost));
        Assert.True(trips.Count >= 25, $"only {trips.Count} trips were made");
        Assert.True(trips.Count(static trip => trip.IsLost) <= trips.Count / 25, faults);
        Assert.DoesNotContain(trips, static trip => trip.CrossedWall);
        Assert.InRange(trips.Average(static trip => trip.Damage), 0f, 0.1f);
    }

    /// <summary>A guest has taken it from afar. Carried so far ahead, it hung on door frames, and swung out of the picture.</summary>
    [Fact]
    public void WhoWalksThroughTheHouseSeesWhatHeCarries()
    {
        using TestGame game = new TestGame("Manor", players: 2).Begin();
        (game.Player, game.FastestMouse) = (1, 80f);
        var runner = new Runner(game, seed: 1);
        List<Runner.Trip> trips = [.. Enumerable.Range(0, 30).Select(_ => runner.Run(sprints: false)).OfType<Runner.Trip>()];
        Assert.True(trips.Count >= 25, $"only {trips.Count} trips were made");
        Assert.InRange(trips.Average(static trip => trip.SecondsUnseen), 0f, 0.2f);
    }

    /// <summary>At walking pace, with the bottle ahead of him. A door of full weight broke two of three.</summary>
    [Fact]
    public void MostBottlesSurviveAShutDoor()
    {
        using TestGame game = new TestGame("Manor", seed: 21).Begin();
        List<PhysGrabHinge> doors = game.World.FindAll<PhysGrabHinge>().FindAll(static hinge => hinge.Object.Name == "Door");
        (int carried, int broken) = (0, 0);
        for (int i = 0; i < 24; i++)
        {
            PhysGrabHinge door = doors[i % doors.Count];
            Vector3 across = Vector3.Transform(Vector3.UnitZ, door.restRotation) * (i % 2 == 0 ? 1f : -1f);
            Vector3 middle = door.restPosition + Vector3.Transform(new Vector3(0.4f + i * 0.015f, 0f, 0f), door.restRotation);
            PlayerController.instance.Transform.Position = (middle - across * 3f) with { Y = 0.05f };
            DoorwaySide.Shut(door);
            game.Run(0.5f);
            if (!door.closed || TakeBottle(game, middle) is not { } bottle)
                continue;

            game.WalkTo(middle + across * 1.5f);
            game.Release(DeviceKey.MouseLeft);
            carried++;
            broken += bottle.IsAlive() ? 0 : 1;
            if (bottle.IsAlive())
                bottle.Object.Destroy();
        }

        Assert.True(carried >= 12 && broken * 3 <= carried, $"{broken} of {carried} broke");
    }

    private static PhysGrabObject? TakeBottle(TestGame game, Vector3 ahead)
    {
        game.LookAt(ahead with { Y = TestGame.Eyes.Position.Y - 0.2f });
        Vector3 place = TestGame.Eyes.Position + TestGame.Eyes.Forward * 1.3f;
        PhysGrabObject bottle = game.World.Room.Create("Props/Bottle", place).Get<PhysGrabObject>();
        bottle.rb.UseGravity = false;
        game.Run(0.04f);
        game.LookAt(bottle.centerPoint);
        game.Press(DeviceKey.MouseLeft);
        game.Run(0.3f);
        bottle.rb.UseGravity = true;
        game.Run(0.5f);
        if (PhysGrabber.instance.grabbedPhysGrabObject != bottle)
        {
            game.Release(DeviceKey.MouseLeft);
            bottle.Object.Destroy();
            return null;
        }

        PhysGrabObjectImpactDetector detector = bottle.impactDetector!;
        (detector.indestructibleSpawnTimer, detector.impulseTimerDeactivateImpacts) = (0f, 0f);
        bottle.ResetIndestructible();
        return bottle;
    }

    private static void AddBlock(HandStage stage, Vector3 middle, Vector3 size) =>
        stage.Build(middle, block => block.Add<BoxCollider>().Size = size);
}
