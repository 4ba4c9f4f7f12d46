namespace Morvane.Tests;

public sealed class BodyTests
{
    private static readonly PhysicsMaterial ice = new("Ice") { Friction = 0f, FrictionRule = CombineRule.Minimum };

    [Theory]
    [InlineData(ForceMode.Force, 0.05f)]
    [InlineData(ForceMode.Impulse, 2.5f)]
    [InlineData(ForceMode.Acceleration, 0.2f)]
    [InlineData(ForceMode.VelocityChange, 10f)]
    public void AForceActsInTheNextStepByItsMode(ForceMode mode, float expected)
    {
        var stage = new PhysicsStage(hasFloor: false);
        Rigidbody body = stage.Box(default, 1f, mass: 4f);
        body.UseGravity = false;
        body.Rotation = Rotations.FromAngles(new Vector3(0f, 90f, 0f));

        body.AddLocalForce(new Vector3(0f, 0f, 10f), mode);
        Assert.Equal(0f, body.Velocity.X);
        stage.Run(0.02f);
        Assert.Equal(expected, body.Velocity.X, 3);
        Assert.Equal(0f, body.AngularVelocity.Length(), 3);
    }

    [Fact]
    public void ABlowAtAPointTurnsABodyAboutItsMiddle()
    {
        var stage = new PhysicsStage(hasFloor: false);
        Rigidbody rod = stage.Box(default, new Vector3(2f, 0.2f, 0.2f), mass: 3f);
        (rod.UseGravity, rod.AngularDrag) = (false, 0f);
        rod.AddForceAt(new Vector3(0f, 3f, 0f), new Vector3(1f, 0f, 0f), ForceMode.Impulse);
        stage.Run(0.02f);
        float expected = 3f / (3f / 12f * (4f + 0.04f));
        Assert.Equal(expected, rod.AngularVelocity.Z, 2);

        rod.AddTorque(new Vector3(0f, 0f, 100f), ForceMode.VelocityChange);
        stage.Run(0.02f);
        Assert.Equal(15f, rod.AngularVelocity.Length(), 2);
    }

    [Fact]
    public void AHeavyHeadMovesTheCentreOfMassButNotTheObject()
    {
        var stage = new PhysicsStage();
        SceneObject hammer = stage.Build(new Vector3(0f, 1f, 0f), item =>
        {
            item.Add<Rigidbody>().Mass = 4f;
            item.Child("Handle").Add<CapsuleCollider>().Radius = 0.05f;
            item.Child("Head").Add<BoxCollider>().Size = new Vector3(0.4f, 0.2f, 0.2f);
            item.Child("Head").Transform.LocalPosition = new Vector3(0f, 1f, 0f);
        });
        Rigidbody body = hammer.Get<Rigidbody>();
        Assert.True(body.WorldCenterOfMass.Y > 1.3f);
        PhysicsStage.Near(new Vector3(0f, 1f, 0f), body.Position, 1e-4f);

        hammer.FindChild("Head")!.IsActive = false;
        PhysicsStage.Near(new Vector3(0f, 1f, 0f), body.WorldCenterOfMass, 1e-4f);

        body.CenterOfMass = new Vector3(0f, -0.5f, 0f);
        PhysicsStage.Near(new Vector3(0f, 0.5f, 0f), body.WorldCenterOfMass, 1e-4f);

        Vector3 plain = body.InertiaTimes(Vector3.UnitY);
        body.InertiaFloor = 0.3f;
        Assert.True(body.InertiaTimes(Vector3.UnitY).Y > plain.Y * 3f, "a thin thing turns as heavily as a cube of 0.3 m");
    }

    [Fact]
    public void CollidersFollowTheirObjectsWhileTheGameRuns()
    {
        var stage = new PhysicsStage();
        SceneObject item = stage.Build(new Vector3(0f, 0.5f, 0f), item =>
        {
            item.Add<Rigidbody>();
            item.Child("Box").Add<BoxCollider>();
        });
        stage.Run(1f);
        Assert.True(item.Get<Rigidbody>().IsSleeping);

        item.FindChild("Box")!.Transform.LocalScale = new Vector3(0.2f);
        stage.Run(1f);
        Assert.Equal(0.1f, item.Transform.Position.Y, 0.02f);

        item.FindChild("Box")!.Transform.LocalPosition = new Vector3(0f, -0.5f, 0f);
        stage.Run(1f);
        Assert.Equal(0.6f, item.Transform.Position.Y, 0.02f);

        stage.Floor.Transform.Position += new Vector3(0f, -2f, 0f);
        stage.Run(2f);
        Assert.True(item.Transform.Position.Y < 0f, "the floor went away below a sleeper");
    }

    [Fact]
    public void TransformsShowThePoseBetweenTwoStepsToEyesOnly()
    {
        var stage = new PhysicsStage(hasFloor: false);
        Rigidbody body = stage.Box(default, 1f);
        body.UseGravity = false;
        body.Velocity = new Vector3(5f, 0f, 0f);
        stage.Frame(0.02f);
        stage.Frame(0.03f);
        Assert.Equal(0.2f, body.Position.X, 3);
        Assert.Equal(0.15f, body.Transform.Position.X, 3);

        body.Transform.Rotation = Rotations.FromAngles(new Vector3(0f, 30f, 0f));
        Assert.Equal(0.2f, body.Position.X, 3); // a turn is no reason to jump back
        body.Transform.Position = new Vector3(0f, 7f, 0f);
        Assert.Equal(7f, body.Position.Y);
        stage.Frame(0.02f);
        Assert.Equal(0.1f, body.Position.X, 3);
    }

    [Fact]
    public void OnlyTheKinematicFlagAtTheStartOfAStepCounts()
    {
        var stage = new PhysicsStage(hasFloor: false);
        Rigidbody body = stage.Box(default, 1f);
        body.Velocity = new Vector3(3f, 0f, 0f);
        body.IsKinematic = true;
        body.MovePosition(new Vector3(0f, 9f, 0f));
        body.IsKinematic = false;
        stage.Run(0.1f);
        Assert.True(body.Velocity.X > 2.99f);

        Vector3 held = body.Position;
        body.IsKinematic = true;
        stage.Run(0.1f);
        Assert.Equal(held, body.Position);
    }

    [Fact]
    public void AMovedPlatformCarriesWhatStandsOnItAndPushesWhatIsInItsWay()
    {
        var stage = new PhysicsStage();
        Rigidbody platform = stage.Box(new Vector3(0f, 0.5f, 0f), new Vector3(2f, 0.2f, 2f));
        platform.IsKinematic = true;
        Rigidbody cargo = stage.Box(new Vector3(0f, 0.86f, 0f), 0.5f);
        Rigidbody obstacle = stage.Box(new Vector3(2f, 0.5f, 0f), 1f);
        stage.Run(0.2f);
        stage.Run(2f, () => platform.MovePosition(platform.Position + new Vector3(0.02f, 0f, 0f)));
        Assert.InRange(cargo.Position.X, 1.9f, 2.05f);
        Assert.True(obstacle.Position.X > 3.4f);
    }

    [Fact]
    public void MaterialsOfTwoCollidersDecideHowTheySlideAndBounce()
    {
        var stage = new PhysicsStage();
        Rigidbody slider = stage.Box(new Vector3(0f, 0.25f, 5f), 0.5f, material: ice);
        Rigidbody gripper = stage.Box(new Vector3(0f, 0.25f, 7f), 0.5f);
        stage.Run(0.2f);
        slider.Velocity = gripper.Velocity = new Vector3(3f, 0f, 0f);
        stage.Run(0.3f);
        Assert.True(slider.Velocity.X > 2.9f && gripper.Velocity.X < 2f);
        gripper.Object.Get<BoxCollider>().Material = ice;
        float speed = gripper.Velocity.X;
        stage.Run(0.3f);
        Assert.Equal(speed, gripper.Velocity.X, 1); // swapped while it touches

        var rubber = new PhysicsMaterial("Rubber") { Bounce = 1.6f }; // the floor has none
        Rigidbody ball = stage.Box(new Vector3(0f, 2.25f, -5f), 0.5f, material: rubber);
        float top = 0f;
        stage.Run(1.6f, () => top = ball.Velocity.Y > 0f ? MathF.Max(top, ball.Position.Y - 0.25f) : top);
        Assert.InRange(top, 1.1f, 1.4f);
    }

    [Fact]
    public void FastThingsDoNotPassThinWalls()
    {
        var stage = new PhysicsStage();
        stage.Fixed(new Vector3(0f, 2f, 3f), new Vector3(8f, 8f, 0.1f));
        List<Rigidbody> thrown = [];
        for (int i = 0; i < 40; i++)
        {
            Rigidbody body = stage.Box(new Vector3(-3f + i % 8 * 0.8f, 0.5f + i / 8 * 0.7f, 0.1f * (i % 3)), 0.15f);
            body.Rotation = Rotations.FromAngles(new Vector3(i * 37f, i * 91f, 0f));
            body.Velocity = new Vector3(0f, 1f, 15f);
            thrown.Add(body);
        }

        stage.Run(1.5f);
        Assert.All(thrown, body => Assert.True(body.Position.Z < 3f, $"one got to {body.Position}"));
    }

    /// <summary>Turned to and fro meanwhile, as in a hand. One corner at a time holds it back.</summary>
    [Fact]
    public void WhatIsPulledAgainstAThinWallStaysBeforeIt()
    {
        var stage = new PhysicsStage(hasFloor: false);
        stage.Fixed(new Vector3(0f, 0f, 1f), new Vector3(100f, 8f, 0.12f));
        List<Rigidbody> pulled = [];
        for (int i = 0; i < 40; i++)
        {
            Rigidbody body = stage.Box(new Vector3(i * 2f - 40f, 0f, 0f), new Vector3(0.46f, 0.46f, 0.2f), 0.7f);
            (body.UseGravity, body.IsPulled, body.Rotation) = (false, true, Rotations.FromAngles(new Vector3(i * 37f, i * 91f, i * 53f)));
            pulled.Add(body);
        }

        int step = 0;
        stage.Run(4f, () =>
        {
            step++;
            for (int i = 0; i < pulled.Count; i++)
            {
                pulled[i].AddForce(new Vector3(0f, 0f, 30f));
                pulled[i].AngularVelocity += new Vector3(MathF.Sin(step * 0.1f + i), MathF.Cos(step * 0.07f + i), 0f) * 4f;
            }
        });
        Assert.All(pulled, static body => Assert.True(body.Position.Z < 0.94f, $"one got to {body.Position}"));
    }

    /// <summary>A door that was torn off, under a cupboard: sooner or later it flew through the floor.</summary>
    [Theory]
    [InlineData(0f)]
    [InlineData(0.02f)]
    [InlineData(0.025f)]
    public void APlateWedgedInANarrowGapIsNotShotOut(float gap)
    {
        var stage = new PhysicsStage();
        Rigidbody plate = stage.Box(new Vector3(0f, 0.02f, 0f), new Vector3(1f, 0.04f, 2f), mass: 2.5f);
        stage.Box(new Vector3(0f, 0.2f, 0.7f), 0.3f, mass: 1.5f);
        stage.Fixed(new Vector3(0f, 0.5f + gap, -0.7f), new Vector3(1f, 1f, 0.4f));
        float fastest = 0f;
        stage.Run(30f, () =>
        {
            plate.WakeUp();
            fastest = MathF.Max(fastest, plate.Velocity.Length());
        });
        Assert.True(fastest < 3f, $"it moved at {fastest} m/s");
    }

    [Fact]
    public void AStackStandsAndFallsAsleep()
    {
        var stage = new PhysicsStage();
        List<Rigidbody> stack = [.. Enumerable.Range(0, 8).Select(i => stage.Box(new Vector3(0f, 0.25f + i * 0.5f, 0f), 0.5f, 1f + i))];
        stage.Run(3f);
        Assert.All(stack, body => Assert.True(body.IsSleeping && MathF.Abs(body.Position.X) < 0.02f, $"one is at {body.Position}"));
        stack[0].Object.Destroy();
        stage.Run(3f);
        Assert.True(stack[1].Position.Y < 0.5f, "what lay on a thing that is gone stays in the air");
    }

    [Fact]
    public void NoPushIsLostToFallingAsleep()
    {
        for (int steps = 20; steps < 32; steps++)
        {
            var stage = new PhysicsStage(hasFloor: false);
            Rigidbody body = stage.Box(default, 1f);
            body.UseGravity = false;
            stage.Run(steps * 0.02f);
            body.Velocity = new Vector3(1f, 0f, 0f);
            stage.Run(1f);
            Assert.True(body.Position.X > 0.8f, $"lost after {steps} steps");
        }
    }

    [Fact]
    public void TwoWorldsWithTheSameInputEndInTheSameState()
    {
        Assert.Equal(Tumble(), Tumble());

        static string Tumble()
        {
            var stage = new PhysicsStage();
            List<Rigidbody> bodies = [.. Enumerable.Range(0, 30).Select(i =>
                stage.Box(new Vector3(i % 3 * 0.3f, 0.3f + i * 0.4f, i % 2 * 0.2f), 0.4f, 1f + i % 4))];
            stage.Run(2f);
            return string.Join('\n', bodies.Select(body => $"{body.Position} {body.Rotation}"));
        }
    }
}
