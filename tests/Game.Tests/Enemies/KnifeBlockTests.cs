namespace Morvane.Tests;

/// <summary>The knife block leaps at where somebody stands as it begins to crouch.</summary>
public sealed class KnifeBlockTests
{
    [Theory]
    [InlineData(1)]
    [InlineData(2)]
    [InlineData(3)]
    public void WhoStandsStillIsHit(int seed)
    {
        using HuntStage stage = Meet(seed);
        stage.Expect("it notices", () => stage.State == "Notice", 6f);
        stage.Expect("it whets its knives", () => stage.State == "Tell", 8f);
        Assert.InRange(stage.Expect("it leaps", () => stage.State == "Tumble", 3f), 1.9f, 2.2f);
        Assert.InRange(stage.Expect("it hits", static () => HuntStage.Health < 100, 1.5f), 0.1f, 1.2f);
        Assert.Equal(70, HuntStage.Health);
        stage.Expect("it gets free", () => !stage.IsHunting && stage.State is "Idle" or "Leave", 8f);
    }

    [Theory]
    [InlineData(1)]
    [InlineData(2)]
    [InlineData(3)]
    public void WhoStepsAsideThenIsMissed(int seed)
    {
        using HuntStage stage = Meet(seed);
        for (int i = 0; i < 2; i++)
        {
            stage.Expect("it whets its knives", () => stage.State == "Tell", 20f);
            stage.Game.LookAt(stage.Body + Vector3.UnitY);
            stage.Expect("they shoot up", () => IsReady(stage), 3f);
            StepAside(stage, i == 0 ? DeviceKey.A : DeviceKey.D);
            Assert.Equal(100, HuntStage.Health);
        }
    }

    /// <summary>"I sidestepped at once, and was hit about a second later": it had aimed anew. Only who comes back is hit.</summary>
    [Theory]
    [InlineData(0f, 2.5f, false)]
    [InlineData(0f, 6f, false)]
    [InlineData(0.3f, 4f, false)]
    [InlineData(0.9f, 2.5f, false)]
    [InlineData(1.5f, 6f, false)]
    [InlineData(0f, 4f, true)]
    [InlineData(0.6f, 2.5f, true)]
    public void WhoStepsAsideFromItsFirstSignOnIsMissed(float after, float distance, bool comesBack)
    {
        const float TwoPaces = 1.5f;
        using HuntStage stage = Meet(1);
        stage.PutMonster(0f, 5f - distance, TestGame.Feet);
        Vector3 place = TestGame.Feet;
        stage.Enemy.Controller.Attack(PlayerAvatar.instance);
        stage.Game.Run(after);
        Walk(DeviceKey.D, () => TestGame.FlatDistance(place) > TwoPaces);
        if (comesBack)
            Walk(DeviceKey.A, () => TestGame.FlatDistance(place) < 0.3f);

        stage.Expect("it has leapt", () => stage.State == "TumbleEnd" || HuntStage.Health < 100, 5f);
        Assert.Equal(comesBack ? 70 : 100, HuntStage.Health);

        void Walk(DeviceKey key, Func<bool> until)
        {
            stage.Game.Press(key);
            stage.Expect("he walks", until, 1f);
            stage.Game.Release(key);
        }
    }

    /// <summary>
    /// "Knives up, I sprinted aside and was hit all the same": he had strolled a little while it crouched, and ran back into its way.
    /// </summary>
    [Theory]
    [InlineData(0, 2f)]
    [InlineData(0, 3f)]
    [InlineData(1, 2f)]
    public void WhoSprintsAsTheyShootUpIsMissed_WhereverHeStoodBefore(int player, float distance)
    {
        using HuntStage stage = Threaten(player, distance);
        stage.Game.Run(0.1f);
        stage.Game.Hold(DeviceKey.D, 0.6f);
        stage.Expect("its knives shoot up", () => IsReady(stage), 3f);
        stage.Game.Run(0.55f);
        stage.Game.Press(DeviceKey.LeftShift);
        stage.Game.Hold(DeviceKey.A, 1.2f);
        Assert.Equal(100, HuntStage.Health);
    }

    /// <summary>"Half a step back with a rack in my hands, and it flew past my nose."</summary>
    [Theory]
    [InlineData(0, 1.6f, 0f, -1.2f)]
    [InlineData(0, 3.5f, 0.8f, 0f)]
    [InlineData(1, 3.5f, -0.8f, 0f)]
    [InlineData(1, 5f, 0.8f, 0f)]
    public void WhoHardlyMovesIsHit(int player, float distance, float aside, float back)
    {
        using HuntStage stage = Threaten(player, distance);
        stage.Expect("its knives shoot up", () => IsReady(stage), 3f);
        stage.PutPlayer(aside, back);
        stage.Expect("it hits", static () => HuntStage.Health < 100, 2.5f);
    }

    [Theory]
    [InlineData(1.5f)]
    [InlineData(2.5f)]
    public void AlsoFromNearItLeavesTimeForThat(float distance)
    {
        using HuntStage stage = Meet(1);
        stage.PutMonster(0f, 5f - distance, TestGame.Feet);
        stage.Enemy.Controller.Attack(PlayerAvatar.instance);
        stage.Game.LookAt(stage.Body + Vector3.UnitY);
        stage.Expect("they shoot up", () => IsReady(stage), 3f);
        StepAside(stage, DeviceKey.D);
        Assert.Equal(("Tumble", 100), (stage.State, HuntStage.Health));
    }

    /// <summary>It had made ready beside him, and "when its knives shoot up" came as it flew past with them.</summary>
    [Theory]
    [InlineData("Tell", 0)]
    [InlineData("Ready", 0)]
    [InlineData("Tell", 1)]
    [InlineData("Ready", 1)]
    public void WhoTurnsToItLateReadsOfItsKnivesBeforeTheyShootUp(string state, int player)
    {
        using var stage = new HuntStage("KnifeBlock", players: player + 1);
        EnemyDirector.instance!.debugNoVision = true;
        stage.PutPlayer(6f, -6f);
        Vector3 place = stage.Place(0f, 5f);
        stage.Game.Player = player;
        stage.PutPlayer(0f, 5f);
        stage.Game.LookAt(stage.Place(0f, 12f, 1f));
        stage.Game.AsHost(() =>
        {
            stage.PutMonster(0f, 0f, place);
            stage.Enemy.Controller.Attack(PlayerFinder.All.MinBy(other => Vector3.Distance(other.Transform.Position, place))!);
        });
        stage.Expect("it makes ready", () => stage.State == state, 5f);
        stage.Game.LookAt(stage.Body + Vector3.UnitY);
        stage.Expect("he reads it", () => MissionUI.instance!.Text.Text.Contains(stage.Enemy.advice), 3f);
        stage.Game.Run(1.5f);
        Assert.Equal("Tell", stage.State);
        stage.Expect("they shoot up", () => IsReady(stage), 3f);
    }

    /// <summary>"Always the same wind-up": he counted along. But he can always still step aside.</summary>
    [Theory]
    [InlineData(1)]
    [InlineData(2)]
    [InlineData(3)]
    public void EachTimeThatHeHasDodgedItItsKnivesWarnHimForLess(int seed)
    {
        const float TimeToSee = 0.25f;
        using HuntStage stage = Meet(seed);
        var times = new List<float>();
        foreach (DeviceKey key in (ReadOnlySpan<DeviceKey>)[DeviceKey.A, DeviceKey.D])
        {
            stage.Expect("it whets its knives", () => stage.State == "Tell", 20f);
            stage.Game.LookAt(stage.Body + Vector3.UnitY);
            stage.Expect("they shoot up", () => IsReady(stage), 3f);
            stage.Game.Run(TimeToSee);
            stage.Game.Press(key);
            times.Add(TimeToSee + stage.Expect("it leaps", () => stage.State == "Tumble", 2f));
            stage.Game.Run(0.5f);
            stage.Game.Release(key);
            stage.Expect("it misses", () => stage.State == "BackToNavmesh", 8f);
            stage.PutPlayer(0f, 0f); // there is room on both sides
        }

        Assert.Equal([0.9f, 0.7f], times, static (wanted, time) => MathF.Abs(wanted - time) < 0.05f);
        Assert.Equal(100, HuntStage.Health);
    }

    /// <summary>A leap that has hit somebody wasn't in vain, nor was any before.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void ItGoesOnceItHasMissedTwice(bool hitsBefore)
    {
        using HuntStage stage = Meet(1);
        if (hitsBefore)
        {
            Dodge();
            stage.Expect("it hits", static () => HuntStage.Health < 100, 20f);
            Hunts.GetUp(stage);
            PlayerAvatar.instance.truce.Break();
        }

        for (int i = 0; i < 2; i++)
            Dodge();

        stage.Expect("it has had enough", () => stage.State == "Leave", 6f);

        void Dodge()
        {
            stage.PutPlayer(0f, 5f);
            stage.PutMonster(0f, 0f, TestGame.Feet);
            if (!stage.IsHunting)
                stage.Enemy.Controller.Attack(PlayerAvatar.instance);

            stage.Expect("they shoot up", () => IsReady(stage), 8f);
            stage.PutPlayer(6f, -5f);
            stage.Expect("it misses", () => stage.State == "BackToNavmesh", 8f);
        }
    }

    /// <summary>Two friends had it in their hands, swung it about, and never knew whether that did anything.</summary>
    [Fact]
    public void WhoSeizesItAndSwingsItRoundHasThrownIt()
    {
        using HuntStage stage = Meet(1);
        stage.PutMonster(0f, 3.5f, TestGame.Feet);
        stage.Enemy.Controller.Attack(PlayerAvatar.instance);
        stage.Game.LookAt(stage.Enemy.CenterTransform.Position);
        stage.Game.Press(DeviceKey.MouseLeft);
        stage.Game.Run(0.1f);
        stage.Game.LookAt(stage.Place(0f, 3.5f, 3f));
        stage.Expect("it hangs in his hand", () => PhysGrabber.instance.grabbed && stage.Enemy.Stunned, 2f);
        stage.Game.LookAt(stage.Place(9f, 5f, 1.5f));
        stage.Game.Release(DeviceKey.MouseLeft);
        stage.Expect("it flies off", () => TestGame.FlatDistance(stage.Body) > 3f, 2f);
        stage.Expect("it gets up, angry", () => stage.Parent.isFurious, 6f);
        Assert.Equal(100, HuntStage.Health);
    }

    /// <summary>It leaps into what somebody carries. That is no blow; only who means one strikes it.</summary>
    [Theory]
    [InlineData("stands", 0, false)]
    [InlineData("runs", 0, false)]
    [InlineData("stands", 1, false)]
    [InlineData("runs", 1, false)]
    [InlineData("swings", 0, true)]
    [InlineData("swings", 1, true)]
    [InlineData("throws", 0, true)]
    [InlineData("throws", 1, true)]
    public void NobodyBeatsItByAccident(string deed, int player, bool isStruck)
    {
        using var stage = new HuntStage("KnifeBlock", players: player + 1);
        stage.Acquaint();
        EnemyDirector.instance!.debugNoVision = true;
        stage.PutPlayer(6f, -6f);
        Vector3 place = stage.Place(0f, -3f);
        stage.Game.Player = player;
        stage.PutPlayer(0f, -3f);
        PhysGrabObject thing = null!;
        stage.Game.AsHost(() =>
        {
            thing = stage.Game.World.Room.Create("Valuables/03 Medium/Typewriter", stage.Place(0f, -1.3f, 0.02f)).Get<PhysGrabObject>();
            (thing.impactDetector!.indestructibleSpawnTimer, thing.impactDetector.impulseTimerDeactivateImpacts) = (0f, 0f);
        });
        stage.Game.Run(1f);
        stage.Game.LookAt(stage.Place(0f, -1.3f, 0.2f));
        stage.Game.Press(DeviceKey.MouseLeft);
        stage.Expect("he holds it", static () => PhysGrabber.instance.grabbed, 1f);
        stage.Game.LookAt(stage.Place(deed == "swings" ? 2.5f : 0f, deed == "swings" ? -3f : 1f, 1f));
        stage.Game.Run(1f);
        stage.Game.AsHost(() =>
        {
            stage.PutMonster(0f, 2f, place);
            stage.Enemy.Controller.Attack(PlayerFinder.All.MinBy(other => Vector3.Distance(other.Transform.Position, place))!);
        });
        stage.Expect("its knives shoot up", () => IsReady(stage), 5f);
        stage.Game.Run(0.5f);
        if (deed == "runs")
        {
            stage.Game.Press(DeviceKey.LeftShift);
            stage.Game.Press(DeviceKey.W);
        }

        stage.Expect("it leaps", () => stage.State == "Tumble", 2f);

        if (deed == "throws")
        {
            stage.Game.Release(DeviceKey.MouseLeft);
            stage.Game.AsHost(() =>
            {
                stage.Expect("he lets go", () => thing.playerGrabbing.Count == 0, 0.2f);
                thing.rb.Velocity = Rotations.Direction(stage.Enemy.CenterTransform.Position - thing.centerPoint) * 8f;
            });
        }

        bool wasStruck = stage.Game.RunUntil(
            () =>
            {
                if (deed == "swings")
                    stage.Game.Steer(stage.Place(-2.5f, -2f, 1f), andUp: true);

                return stage.Enemy.Health.healthCurrent < stage.Enemy.Health.health || stage.Enemy.Stunned;
            },
            1.5f);
        Assert.True(isStruck == wasStruck, $"{HuntStage.Health} {stage.Enemy.Health.healthCurrent}\n{stage.Trace}");
        if (!isStruck)
            Assert.Equal(70, HuntStage.Health);
    }

    /// <summary>He means what he held when it struck him. Only who lays hands on it anew ends his own truce.</summary>
    [Theory]
    [InlineData(0)]
    [InlineData(1)]
    public void WhoStillHoldsTheButtonWhenHeGetsUpDoesntTakeIt(int player)
    {
        using var stage = new HuntStage("KnifeBlock", players: player + 1);
        EnemyDirector.instance!.debugNoVision = true;
        stage.PutPlayer(6f, -6f);
        stage.Game.Player = player;
        stage.PutPlayer(0f, -3f);
        stage.Game.AsHost(() => stage.Game.World.Room.Create("Valuables/03 Medium/Typewriter", stage.Place(0f, -1.3f, 0.02f)));
        stage.Game.Run(1f);
        stage.Game.LookAt(stage.Place(0f, -1.3f, 0.2f));
        stage.Game.Press(DeviceKey.MouseLeft);
        stage.Expect("he holds something", static () => PhysGrabber.instance.grabbed, 1f);
        Vector3 place = TestGame.Feet;
        stage.Game.AsHost(() =>
        {
            stage.PutMonster(2f, -3f, place);
            stage.Enemy.Controller.Attack(PlayerFinder.All.MinBy(other => Vector3.Distance(other.Transform.Position, place))!);
        });
        stage.Expect("it strikes", static () => HuntStage.Health < 100, 6f);
        Hunts.GetUp(stage);
        stage.PutPlayer(5f, 3f);
        stage.Game.AsHost(() =>
        {
            stage.PutMonster(5f, 4.4f, stage.Place(5f, 3f));
            stage.Enemy.NavMeshAgent.Stop(4f);
        });
        stage.Game.Run(0.2f);
        Transform seen = EnemyDirector.instance!.enemiesSpawned[0].Enemy.CenterTransform;
        stage.Game.LookAt(seen.Position);
        stage.Game.Run(0.3f);
        Assert.False(PhysGrabber.instance.grabbed);
        Assert.True(PlayerAvatar.instance.truce.Holds);
        stage.Game.Release(DeviceKey.MouseLeft);
        stage.Game.Run(0.2f);
        stage.Game.Press(DeviceKey.MouseLeft);
        stage.Expect(
            "he lays hands on it",
            () =>
            {
                stage.Game.Steer(seen.Position, andUp: true);
                return PhysGrabber.instance.grabbed;
            },
            2f);
        stage.Expect("his truce is over", static () => !PlayerAvatar.instance.truce.Holds, 1f);
    }

    /// <summary>It leaps in vain, but has seen where he went.</summary>
    [Theory]
    [InlineData(1)]
    [InlineData(2)]
    [InlineData(3)]
    public void WhoStepsBackThroughADoorIsFollowed(int seed)
    {
        using var stage = new HuntStage("KnifeBlock", seed);
        Vector3 next = stage.BehindADoor(), middle = stage.Place(0f, 0f), way = Rotations.Direction(next - middle);
        stage.PutPlayer(0f, 0f);
        PlayerController.instance.Transform.Position = middle + (3f * way);
        stage.Enemy.Controller.Face(Rotations.Look(way, Vector3.UnitY));
        stage.Enemy.EnemyTeleported(middle - (2f * way));
        stage.Expect("it whets its knives", () => stage.State == "Tell", 10f);
        Assert.True(stage.Game.WalkTo(next));
        Assert.Equal(100, HuntStage.Health);
        stage.Expect("it strikes him there", static () => HuntStage.Health < 100, 12f);
    }

    /// <summary>It can only hop, and gets through doors all the same.</summary>
    [Fact]
    public void ItHopsToOtherRooms()
    {
        using HuntStage stage = Meet(1);
        EnemyDirector.instance!.debugNoVision = true;
        Vector3 goal = stage.BehindADoor();
        stage.PutPlayer(6f, 6f);
        stage.Expect(
            "it gets there",
            () =>
            {
                stage.Enemy.StateInvestigate.Set(goal);
                return Vector3.Distance(stage.Body, goal) < 3f;
            },
            60f);
    }

    /// <summary>Otherwise it would hang in the air for a moment, and drop.</summary>
    [Fact]
    public void ItLandsBeforeItRests()
    {
        using HuntStage stage = Meet(1);
        EnemyDirector.instance!.debugNoVision = true;
        for (int i = 0; i < 3; i++)
        {
            stage.Expect("it hops on", () => stage.State == "Roam", 10f);
            stage.Expect("it rests", () => stage.State == "Idle", 60f);
            Assert.False(stage.Enemy.Jump.jumping);
        }
    }

    private static bool IsReady(HuntStage stage) => stage.Enemy.Controller is EnemyTumbler { IsAboutToLeap: true };

    private static void StepAside(HuntStage stage, DeviceKey key)
    {
        stage.Game.Run(0.4f); // who waits for it is no slower
        stage.Game.Hold(key, 0.9f);
    }

    /// <summary>It crouches before the host, or his guest.</summary>
    private static HuntStage Threaten(int player, float distance)
    {
        var stage = new HuntStage("KnifeBlock", players: player + 1);
        stage.Acquaint();
        EnemyDirector.instance!.debugNoVision = true;
        stage.PutPlayer(6f, -6f);
        Vector3 place = stage.Place(0f, 0f);
        stage.Game.Player = player;
        stage.PutPlayer(0f, 0f);
        stage.Game.Run(0.5f);
        stage.Game.AsHost(() =>
        {
            stage.PutMonster(0f, distance, place);
            stage.Enemy.Controller.Attack(PlayerFinder.All.MinBy(other => Vector3.Distance(other.Transform.Position, place))!);
        });
        stage.Game.LookAt(stage.Place(0f, distance, 1f));
        return stage;
    }

    private static HuntStage Meet(int seed)
    {
        var stage = new HuntStage("KnifeBlock", seed);
        stage.Acquaint();
        ((EnemyTumbler)stage.Enemy.Controller).UpdateState(EnemyTumbler.State.Idle);
        stage.PutPlayer(0f, 5f);
        stage.PutMonster(0f, -2f, stage.Place(0f, 5f));
        stage.Game.LookAt(stage.Body + Vector3.UnitY);
        return stage;
    }
}
