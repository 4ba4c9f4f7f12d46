namespace Morvane.Tests;

/// <summary>Great figures that one takes for furniture. Here a guest is with them, and the host sees the same.</summary>
public sealed class StillFigureTests
{
    /// <summary>Who turns round finds it looking at him; while he looks it never moves.</summary>
    [Fact]
    public void ItTurnsOnce_BehindHisBack()
    {
        using TestGame game = Begin(Closet.Furnish, 0.4f, -0.7f);
        TurningHead head = Find<TurningHead>(game);
        Vector3 ahead = head.Transform.Forward;
        game.LookAt(head.Transform.Position);
        game.Run(6f);
        Assert.Equal(ahead, head.Transform.Forward);

        TurnAway(game, head);
        game.Run(2f);
        game.LookAt(head.Transform.Position);
        Vector3 way = Vector3.Normalize(TestGame.Eyes.Position - head.Transform.Position), found = head.Transform.Forward;
        Assert.InRange(Vector3.Dot(found, way), MathF.Max(0.9f, Vector3.Dot(ahead, way) + 0.05f), 1f);

        PlayerController.instance.Transform.Position += head.Transform.Right;
        TurnAway(game, head);
        game.Run(2f);
        Assert.Equal(found, head.Transform.Forward);
        game.Player = 0;
        Assert.InRange(Vector3.Distance(found, Find<TurningHead>(game).Transform.Forward), 0f, 0.02f);
    }

    [Fact]
    public void TheSleeperBreathes_AndOnceHisToesCurl()
    {
        using TestGame game = Begin(Bunks.Furnish, -1.2f, -4.8f);
        GreatSleeper sleeper = Find<GreatSleeper>(game);
        (float least, float most) = (float.MaxValue, 0f);
        TurnAway(game, sleeper);
        game.RunUntil(
            () =>
            {
                (least, most) = (MathF.Min(least, sleeper.quilt.LocalScale.Y), MathF.Max(most, sleeper.quilt.LocalScale.Y));
                return HasCurled();
            },
            10f);
        Assert.False(HasCurled());
        Assert.InRange(most - least, 0.05f, 0.15f);

        game.LookAt(sleeper.Transform.Position);
        Assert.True(game.RunUntil(HasCurled, 6f));
        Assert.False(sleeper.breath.IsPlaying);
        Assert.True(game.RunUntil(() => !HasCurled() && sleeper.breath.IsPlaying, 4f));
        Assert.False(game.RunUntil(HasCurled, 10f));

        bool HasCurled() => Easing.Angle(sleeper.toes[0].LocalRotation, Quaternion.Identity) > 45f;
    }

    /// <summary>Who walks past lets him sleep. Who runs past sees him rear up, but only the first time; so does his friend.</summary>
    [Fact]
    public void TheSleeperRearsUp_WhenSomebodyRunsPast()
    {
        using TestGame game = Begin(Bunks.Furnish, -2.2f, 3.2f);
        GreatSleeper sleeper = Find<GreatSleeper>(game);
        Assert.False(Pass(isRunning: false, HasRolled));
        Assert.True(Pass(isRunning: true, HasRolled));
        game.Player = 0;
        Assert.InRange(MathF.Abs(Roll(Find<GreatSleeper>(game))), 3f, 7f);

        game.Player = 1;
        game.Run(11f);
        Assert.InRange(MathF.Abs(Roll(sleeper)), 0f, 1f);
        Assert.True(Pass(isRunning: true, () => !sleeper.breath.Object.IsActive));
        Assert.False(game.RunUntil(HasRolled, 3f));

        bool HasRolled() => MathF.Abs(Roll(sleeper)) > 4f;

        static float Roll(GreatSleeper sleeper) => Easing.DeltaAngle(0f, sleeper.quilt.LocalAngles.Z);

        bool Pass(bool isRunning, Func<bool> isSo)
        {
            PlayerController.instance.Transform.Position = HuntStage.FieldOf(game.World).PointToWorld(new Vector3(-2.2f, 0.05f, 3.2f));
            game.Run(0.2f);
            game.LookAt(TestGame.Eyes.Position - HuntStage.FieldOf(game.World).Forward);
            game.Press(DeviceKey.W);
            if (isRunning)
                game.Press(DeviceKey.LeftShift);

            bool came = game.RunUntil(isSo, 1.5f);
            game.Release(DeviceKey.W);
            game.Release(DeviceKey.LeftShift);
            return came || game.RunUntil(isSo, 1f);
        }
    }

    /// <summary>He has it before his eyes when coat or plant start, and from then on they look after him.</summary>
    [Theory]
    [InlineData("Closet", -0.6f)]
    [InlineData("Conservatory", -3.3f)]
    public void WhoTakesWhatLiesAtItsFeet_RousesIt(string room, float z)
    {
        using TestGame game = Begin(room == "Closet" ? Closet.Furnish : Conservatory.Furnish, -0.2f, z);
        TurningHead head = Find<TurningHead>(game);
        PhysGrabObject find = ValuableDirector.instance.valuableList
            .MinBy(find => TestGame.FlatDistance(find.Transform.Position - head.Transform.Position + TestGame.Feet))!.physGrabObject;
        game.LookAt(find.midPoint);
        game.Run(1f);
        Assert.False(HasStarted());
        game.Press(DeviceKey.MouseLeft);
        Assert.True(game.RunUntil(() => find.grabbed, 1f));
        Assert.False(game.RunUntil(HasStarted, 0.2f));
        Assert.True(game.RunUntil(HasStarted, 0.6f));

        PlayerController.instance.Transform.Position = HuntStage.FieldOf(game.World).PointToWorld(new Vector3(0.6f, 0.05f, z - 1f));
        game.Run(3f);
        Assert.True(find.grabbed);
        Assert.InRange(Easing.Angle(head.Transform.Forward, TestGame.Eyes.Position - head.Transform.Position), 0f, 5f);
        Vector3 found = head.Transform.Forward;
        game.Player = 0;
        Assert.InRange(Vector3.Distance(found, Find<TurningHead>(game).Transform.Forward), 0f, 0.15f);

        bool HasStarted() => head.limbs.All(static limb => Easing.Angle(limb.Piece.LocalRotation, Quaternion.Identity) > 3f);
    }

    /// <summary>"We robbed the boar, and it did nothing." Nor did the one whose birthday it is.</summary>
    [Theory]
    [InlineData("DiningRoom", -0.8f, 1.8f)]
    [InlineData("Mess", -0.3f, -1.2f)]
    public void WhoRobsTheHostIsLookedAt(string room, float x, float z)
    {
        using TestGame game = Begin(room == "Mess" ? Mess.Furnish : DiningRoom.Furnish, x, z);
        TurningHead head = Find<TurningHead>(game);
        PhysGrabObject find = ValuableDirector.instance.valuableList
            .MinBy(static find => TestGame.FlatDistance(find.Transform.Position))!.physGrabObject;
        game.LookAt(find.midPoint);
        game.Run(1f);
        float before = Angle();
        game.Press(DeviceKey.MouseLeft);
        Assert.True(game.RunUntil(() => find.grabbed, 1f));
        game.Run(2f);
        Assert.InRange(Angle(), 0f, MathF.Min(before - 5f, 20f));

        float Angle() => Easing.Angle(head.Transform.Forward, TestGame.Eyes.Position - head.Transform.Position);
    }

    private static TestGame Begin(Action<RoomKit> furnish, float x, float z)
    {
        TestGame game = new TestGame(
            HuntStage.Folder, players: 2, prepare: world =>
            {
                HuntStage.AddLevel(world, (kit, _) => furnish(kit));
                world.Resources.Find<Level>("Level/" + HuntStage.Folder)!.ValuablePresets.Add(
                    new LevelValuables { tiny = [world.Templates["Valuables/01 Tiny/Pocket Watch"]] });
            }).Begin();
        game.Player = 1;
        PlayerController.instance.Transform.Position = HuntStage.FieldOf(game.World).PointToWorld(new Vector3(x, 0.05f, z));
        game.Run(0.3f);
        return game;
    }

    private static void TurnAway(TestGame game, StillFigure figure) =>
        game.LookAt(TestGame.Eyes.Position + TestGame.Eyes.Position - figure.Transform.Position);

    private static T Find<T>(TestGame game) where T : StillFigure => Assert.Single(HuntStage.FieldOf(game.World).Object.AllBelow<T>());
}
