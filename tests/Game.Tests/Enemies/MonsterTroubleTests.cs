namespace Morvane.Tests;

/// <summary>Whatever goes wrong, a monster goes on or leaves.</summary>
public sealed class MonsterTroubleTests
{
    [Theory]
    [EachMonster("CoatStand", "ColdFeet", "FalseTeeth", "Founder", "GlassEye", "Purse")]
    public void ItLeavesAlthoughItsClipNeverSaysSo(string monster)
    {
        using var stage = new HuntStage(monster);
        stage.Enemy.Rigidbody.Object.FindBelow<Animator>()!.Add("Despawn", new Clip(1.5f));
        stage.Parent.SpawnedTimerSet(0f);
        Assert.InRange(stage.Expect("it is gone", () => !stage.Parent.Spawned, 4f), 3f, 4f);
        stage.Parent.DespawnedTimerSet(0f);
        stage.Expect("it returns", () => stage.Parent.Spawned && stage.State == "Roam", 30f);
    }

    [Theory]
    [InlineData("Footstool", 0f)]
    [InlineData("DressingGown", 0f)]
    [InlineData("DressingGown", 0.6f)]
    public void ItGetsOffALooseThing(string monster, float aside)
    {
        using var stage = new HuntStage(monster);
        EnemyDirector.instance!.debugNoVision = true;
        var sled = stage.Game.World.Room.Create("Valuables/05 Wide/Snow Sled", stage.Place(0f, 0f, 0.02f)).Get<PhysGrabObject>();
        stage.Game.Run(1f);
        Vector3 top = sled.centerPoint with { Y = stage.Place(0f, 0f, 0.9f).Y } + (aside * sled.Transform.Right);
        EnemyDirector.instance.spawnIdlePauseTimer = 100f; // it has nowhere to go
        stage.Enemy.NavMeshAgent.ResetPath();
        stage.Enemy.NavMeshAgent.Stop(10f);
        stage.Enemy.NavMeshAgent.Warp(top);
        stage.Enemy.Rigidbody.physGrabObject.Teleport(top, Quaternion.Identity);
        stage.Game.Run(0.1f);
        Assert.True(stage.Body.Y > stage.Place(0f, 0f, 0.5f).Y);
        stage.Expect("it stands on the floor", () => stage.Body.Y < stage.Place(0f, 0f, 0.1f).Y, 2f);
    }

    /// <summary>Between its boards it would push it through the whole house.</summary>
    [Theory]
    [InlineData("Footstool", false)]
    [InlineData("Footstool", true)]
    [InlineData("KnifeBlock", true)]
    [InlineData("DinnerGong", false)]
    [InlineData("DressingGown", false)]
    [InlineData("TailorsDummy", false)]
    public void ItGetsOutOfACart(string monster, bool isLoaded)
    {
        using var stage = new HuntStage(monster);
        EnemyDirector.instance!.debugNoVision = true;
        var cart = stage.Game.World.Room.Create("Props/Cart", stage.Place(0f, 0f, 0.02f)).Get<PhysGrabObject>();
        if (isLoaded)
            stage.Game.World.Room.Create("Valuables/03 Medium/Typewriter", stage.Place(0f, 0f, 0.6f));

        stage.Game.Run(1f);
        stage.Enemy.NavMeshAgent.Warp(stage.Place(0f, 0f));
        stage.Enemy.Rigidbody.physGrabObject.Teleport(stage.Place(0f, 0f, 0.9f), Quaternion.Identity);
        stage.Game.Run(0.1f);
        stage.Expect("it stands on the floor", () => stage.Body.Y < stage.Place(0f, 0f, 0.1f).Y, 3f);
        Assert.InRange(Vector3.Distance(cart.Transform.Position, stage.Place(0f, 0f)), 0f, 1.5f);
    }

    /// <summary>Who leans against it may slide round it, but never gets into it.</summary>
    [Theory]
    [InlineData("DressingGown")]
    [InlineData("TailorsDummy")]
    public void NobodyWalksThroughIt(string monster)
    {
        const float Slender = 0.5f;
        using var stage = new HuntStage(monster);
        EnemyDirector.instance!.debugNoVision = true;
        PlayerAvatar.instance.playerHealth.godMode = true;
        stage.PutPlayer(0f, 0f);
        stage.PutMonster(0f, 1f, stage.Place(0f, 0f));
        stage.Game.LookAt(stage.Place(0f, 1f));
        stage.Game.Press(DeviceKey.W);
        for (int i = 0; i < 150; i++)
        {
            stage.Enemy.NavMeshAgent.Stop(0.1f);
            stage.Game.Run(World.StepTime);
            Assert.True(TestGame.FlatDistance(stage.Body) > Slender, $"after {i * World.StepTime:0.0} s");
        }
    }

    /// <summary>After a climb that failed, what it follows hung in the air for ever, and it stood right below.</summary>
    [Fact]
    public void ItWalksOnAfterAFailedClimb()
    {
        using var stage = new HuntStage("Purse");
        EnemyDirector.instance!.debugNoVision = true;
        EnemyGnomeDirector.instance!.Investigate(stage.BehindADoor());
        stage.PutMonster(0f, 0f, stage.Place(0f, 5f));
        stage.Expect("it sets out", () => stage.State == "Move", 5f);
        Vector3 place = stage.Body;
        stage.Enemy.NavMeshAgent.Disable(0.1f);
        stage.Enemy.Transform.Position = place + (2.5f * Vector3.UnitY);
        stage.Expect("it goes on", () => Vector3.Distance(stage.Body, place) > 3f, 10f);
    }

    /// <summary>What it follows lay in the air beside it, out of reach of any floor, and never left.</summary>
    [Fact]
    public void ItGetsDownFromWhereItWasThrownStunned()
    {
        using var stage = new HuntStage("ParlourLamp", furnish: static (kit, look) => kit.SolidBox(0f, 0f, 0f, 2f, 2.4f, 2f, look));
        EnemyDirector.instance!.debugNoVision = true;
        stage.PutMonster(3f, 3f, stage.Place(0f, 5f));
        stage.Enemy.StateStunned.Set(2f);
        stage.Enemy.NavMeshAgent.Stop(3f);
        stage.Game.Run(0.1f);
        stage.Enemy.Rigidbody.physGrabObject.Teleport(stage.Place(0f, 0f, 2.6f), Quaternion.Identity);
        stage.Expect("it wakes up there", () => !stage.Enemy.Stunned && stage.Body.Y > stage.Place(0f, 0f, 2f).Y, 5f);
        stage.Expect("it walks on the floor", () => stage.Body.Y < stage.Place(0f, 0f, 1.5f).Y, 20f);
    }

    /// <summary>It has stood beside somebody on a table for long. That doesn't mean that it can't get down.</summary>
    [Theory]
    [InlineData("TeaCosy")]
    [InlineData("PressureCooker")]
    [InlineData("Purse")]
    [InlineData("TailorsDummy")]
    public void WhoStoodStillGoesBackToTheFloor(string monster)
    {
        using var stage = new HuntStage(monster);
        EnemyDirector.instance!.debugNoVision = true;
        stage.Enemy.NavMeshAgent.Stop(5f);
        stage.Game.Run(1f);
        stage.Enemy.Rigidbody.notMovingTimer = 20f;
        switch (stage.Enemy.Controller)
        {
            case EnemyDuck duck: duck.UpdateState(EnemyDuck.State.MoveBackToNavmesh); break;
            case EnemyBang bang: bang.UpdateState(EnemyBang.State.MoveBack); break;
            case EnemyGnome gnome: gnome.UpdateState(EnemyGnome.State.MoveBack); break;
            case EnemyRunner runner: runner.UpdateState(EnemyRunner.State.AttackPlayerBackToNavMesh); break;
        }

        stage.Game.Run(0.1f);
        Assert.NotEqual(EnemyState.Despawn, stage.Enemy.CurrentState);
    }

    /// <summary>A dais is a step for whoever plans the way. A round foot would push against its edge.</summary>
    [Theory]
    [EachMonster("CoatStand", "FalseTeeth", "Founder", "GlassEye", "KnifeBlock", "Listener", "ParlourLamp")]
    public void ItClimbsTheStepsOnItsWay(string monster)
    {
        using var stage = new HuntStage(monster, furnish: static (kit, look) => kit.SolidBox(0f, 0f, 0f, 12f, 0.26f, 3f, look));
        EnemyDirector.instance!.debugNoVision = true;
        stage.PutPlayer(6f, 6f);
        stage.PutMonster(0f, -4f, stage.Place(0f, 0f));
        stage.Enemy.StateInvestigate.Set(stage.Place(0f, 5f));
        float time = stage.Expect("it gets there", () => Vector3.Distance(stage.Body, stage.Place(0f, 5f)) < 2.5f, 20f);
        Assert.False(stage.Enemy.Jump.timeSinceJumped < time, "It had to jump.");
    }

    [Theory]
    [EachMonster("CoatStand", "ColdFeet", "DressingGown", "FalseTeeth", "GlassEye")]
    public void EveryWayOutEndsByItself(string monster)
    {
        Leave(monster, "stun leave", "Despawn");
        Leave(monster, "leave stun", "Despawn");
        Leave(monster, "stun die", lastClip: null);
    }

    /// <summary>A killed footstool has no last clip: it bursts at once.</summary>
    [Theory]
    [InlineData("Footstool", "leave", "Despawn")]
    [InlineData("Footstool", "die", null)]
    [InlineData("DressingGown", "leave", "Despawn")]
    [InlineData("DressingGown", "stun leave", "Despawn")]
    [InlineData("DressingGown", "leave stun", "Despawn")]
    [InlineData("DressingGown", "die", "Death")]
    [InlineData("DressingGown", "stun die", "Death")]
    [InlineData("DressingGown", "leave die", "Death")]
    [InlineData("FalseTeeth", "leave", null)]
    public void SomeHaveALastClipOfTheirOwn(string monster, string events, string? lastClip) => Leave(monster, events, lastClip);

    [Theory]
    [InlineData("Footstool")]
    [InlineData("DressingGown")]
    public void AHurtMonsterCriesOutAndStays_AndOnlyAStunnedOneIsHurtByTheFloor(string monster)
    {
        using var stage = new HuntStage(monster);
        EnemyHealth health = stage.Enemy.Health;
        Sound cry = stage.Enemy.Object.Find<EnemyRobe>()?.robeAnim.sfxHurt
            ?? stage.Enemy.Object.Get<EnemyAnimal>().enemyAnimalAnim.hurtSound;
        EnemyDirector.instance!.debugNoVision = true;
        stage.Enemy.NavMeshAgent.Stop(60f);
        stage.PutMonster(0f, 0f, stage.Place(0f, 4f));
        stage.MakeItLeave();
        health.Hurt(1, Vector3.UnitX);
        stage.Expect("it stays", () => stage.State == "Idle", 0.1f);
        Assert.Contains(stage.Game.World.FindAll<AudioSource>(), source => source.IsPlaying && cry.Sounds.Contains(source.Clip));

        stage.Enemy.Rigidbody.HeavyImpact();
        Assert.Equal(health.health - 1, health.healthCurrent);
        stage.Game.Run(5f); // new bodies feel no bumps
        stage.Enemy.StateStunned.Set(9f);
        stage.Game.Run(1f);
        Assert.Equal((20, 40), (Slam(3.5f), Slam(7f)));

        int Slam(float speed)
        {
            int before = health.healthCurrent;
            Rigidbody body = stage.Enemy.Rigidbody.rb;
            stage.Enemy.Rigidbody.physGrabObject.Teleport(stage.Place(0f, 0f, 0.2f), Quaternion.Identity);
            body.Velocity = -speed * Vector3.UnitY;
            stage.Game.Run(0.8f);
            return before - health.healthCurrent;
        }
    }

    [Fact]
    public void AnIdleBreakThatFallsIntoAChaseIsMadeUpFor_AndOthersFollow()
    {
        using var stage = new HuntStage("DressingGown");
        EnemyRobe robe = stage.Enemy.Object.Get<EnemyRobe>();
        stage.PutPlayer(0f, 6f);
        stage.PutMonster(0f, -4f, stage.Place(0f, 6f));
        stage.Game.LookAt(stage.Place(0f, 12f));
        stage.Expect("it hunts", () => stage.IsHunting, 3f);
        (robe.idleBreakTimer, robe.idleBreakTimeMin, robe.idleBreakTimeMax) = (0.2f, 6f, 6f);
        Assert.False(stage.Game.RunUntil(TakesABreak, 1f));

        EnemyDirector.instance!.debugNoVision = true;
        robe.playerTarget = null; // or it would go for having missed him
        robe.UpdateState(EnemyRobe.State.Idle);
        stage.Expect("it takes its break", TakesABreak, 0.5f);
        stage.Expect("the break is over", () => !TakesABreak(), 3f);
        Assert.InRange(stage.Expect("it takes the next", TakesABreak, 4f), 3f, 4f);

        bool TakesABreak() => robe.robeAnim.animator.State == "idleBreak";
    }

    /// <summary>Walls that the walkable mesh knows nothing of stand all around it, and a noise calls from outside.</summary>
    [Theory]
    [EachMonster("CoatStand", "GlassEye")]
    public void WalledInItGivesUpAndLeaves(string monster)
    {
        using var stage = new HuntStage(monster);
        stage.PutPlayer(0f, 6f);
        stage.PutMonster(0f, 0f, stage.Place(0f, 6f));
        foreach (float side in (float[])[-1f, 1f])
        {
            BuildWall(stage, stage.Place(0f, 0f) + new Vector3(side, 0f, 0f), new Vector3(0.3f, 12f, 2.3f));
            BuildWall(stage, stage.Place(0f, 0f) + new Vector3(0f, 0f, side), new Vector3(2.3f, 12f, 0.3f));
        }

        EnemyDirector.instance!.SetInvestigate(TestGame.Feet, 20f);
        stage.Expect("it goes", () => !stage.Parent.Spawned, 60f);
    }

    [Fact]
    public void StuckTooOftenItLeavesWhoeverWatches()
    {
        using var stage = new HuntStage("DressingGown");
        stage.PutPlayer(0f, 6f);
        stage.PutMonster(0f, -4f, stage.Place(0f, 6f));
        stage.Expect("it hunts", () => stage.IsHunting && stage.Enemy.TeleportedTimer <= 0f, 3f);
        (stage.Enemy.StuckCount, stage.Enemy.Rigidbody.timeSinceLastWarp) = (10, 0f);
        stage.Expect("it goes", () => !stage.Parent.Spawned, 2f);
    }

    /// <summary>The noise comes from where no way leads.</summary>
    [Theory]
    [EachMonster("CoatStand", "GlassEye", "Listener", "PressureCooker", "Purse")]
    public void WithoutAWayItRoamsOn(string monster)
    {
        using var stage = new HuntStage(monster);
        EnemyDirector.instance!.debugNoVision = true;
        EnemyDirector.instance.SetInvestigate(stage.Body + (40f * Vector3.UnitY), 50f);
        Assert.Equal("Investigate", stage.State);
        stage.Expect("it thinks of something else", () => stage.State is "Roam" or "Roaming", 25f);
    }

    [Fact]
    public void ARobeWithNowhereToLeaveForStays_AndTriesAgain()
    {
        using var stage = new HuntStage("DressingGown");
        stage.PutMonster(0f, 0f, stage.Place(0f, 4f));
        List<LevelPoint> points = [.. LevelGenerator.Instance.LevelPathPoints];
        LevelGenerator.Instance.LevelPathPoints.Clear();
        Assert.Null(EnemyPlaces.FindToLeave());
        stage.Parent.forceLeave = true;
        stage.Expect("it wants to leave", () => stage.State == "Leave", 1f);
        Assert.False(stage.Game.RunUntil(HasMoved, 4f));
        LevelGenerator.Instance.LevelPathPoints.AddRange(points);
        stage.Expect("it sets off", () => HasMoved() && stage.State == "Leave", 4f);

        bool HasMoved() => Vector3.Distance(stage.Body, stage.Place(0f, 0f)) > 1f;
    }

    [Fact]
    public void AnAnimalThatDigsItselfInNeitherSlidesNorSees()
    {
        using var stage = new HuntStage("Footstool");
        stage.PutMonster(0f, -4f, stage.Place(0f, 4f));
        EnemyDirector.instance!.SetInvestigate(stage.Place(0f, 6f), 20f);
        stage.Expect("it runs", () => stage.Enemy.Rigidbody.velocity.Length() > 2f, 3f);
        stage.Parent.SpawnedTimerSet(0f);
        stage.Game.Run(0.5f);
        Vector3 place = stage.Body;
        PlayerController.instance.Transform.Position = place + new Vector3(2f, 0.05f, 0f);
        stage.Expect("it is gone", () => !stage.Parent.Spawned, 1.2f);
        Assert.False(stage.IsHunting);
        Assert.InRange(Vector3.Distance(place, stage.Body), 0f, 0.3f);
    }

    /// <summary>Turned this way and that, its own body hides a hand: that must not count as a free view.</summary>
    [Fact]
    public void NobodyWatchesTheRobeThroughAWall()
    {
        using var stage = new HuntStage("DressingGown");
        EnemyDirector.instance!.debugNoVision = true;
        stage.PutPlayer(0f, 4f);
        stage.Enemy.NavMeshAgent.Stop(60f);
        stage.PutMonster(0f, -2f, stage.Place(0f, 4f));
        stage.Game.LookAt(stage.Body + Vector3.UnitY);
        EnemyOnScreen watch = stage.Enemy.OnScreen;
        stage.Expect("it is seen", () => watch.OnScreenLocal, 1f);

        BuildWall(stage, stage.Place(0f, 1f), new Vector3(3f, 12f, 3f));
        for (float angle = 0f; angle < MathF.Tau; angle += MathF.Tau / 8f)
        {
            stage.PutMonster(0f, -2f, stage.Place(MathF.Sin(angle), MathF.Cos(angle) - 2f));
            stage.Game.Run(0.6f);
            Assert.Equal((angle, false, false), (angle, watch.OnScreenLocal, watch.CulledLocal));
        }
    }

    /// <summary>It goes, and comes back as it came. The emergency is switched off.</summary>
    private static void Leave(string monster, string events, string? lastClip)
    {
        using var stage = new HuntStage(monster, seed: 2);
        Animator clips = stage.Enemy.Rigidbody.Object.FindBelow<Animator>()!;
        EnemyDirector.instance!.debugNoVision = EnemyDirector.instance!.debugDespawnClose = true;
        stage.Enemy.StateDespawn.LongestLeave = float.PositiveInfinity;
        stage.Expect("it can be stunned", () => stage.Enemy.TeleportedTimer <= 0f, 2f);
        foreach (string next in events.Split(' '))
        {
            if (next == "stun")
                stage.Enemy.StateStunned.Set(1f);
            else if (next == "leave")
                stage.Parent.SpawnedTimerSet(0f);
            else
                stage.Enemy.Health.Hurt(1000, Vector3.UnitX);

            stage.Game.Run(0.3f);
            Assert.True(next != "stun" || clips.State == "Stun", $"Stunned, it plays {clips.State}.");
        }

        stage.Expect("it is gone", () => !stage.Parent.Spawned, lastClip is null ? 0f : 2.7f);
        Assert.Equal(lastClip ?? clips.State, clips.State);
        stage.Parent.DespawnedTimerSet(0f);
        stage.Expect("it is back", () => stage.Parent.Spawned, 20f);
        Assert.EndsWith("Spawn", clips.State);
    }

    private static void BuildWall(HuntStage stage, Vector3 place, Vector3 size)
    {
        string path = $"Tests/Wall {place}";
        stage.Game.World.Templates.Add(path, wall => wall.Add<BoxCollider>().Size = size);
        stage.Game.World.Create(path, place);
    }
}
