namespace Morvane.Tests;

public sealed class TouchTests
{
    [Fact]
    public void AFallTellsBothSidesHowHardItWas()
    {
        var stage = new PhysicsStage();
        Feeler floor = stage.Floor.Object.Add<Feeler>();
        Rigidbody crate = stage.Box(new Vector3(0f, 3.25f, 0f), 0.5f, mass: 10f);
        crate.Object.Name = "Crate";
        Feeler feeler = crate.Object.Add<Feeler>();
        stage.Run(1.2f);

        Contact hit = feeler.contacts[0];
        Assert.Equal(TouchPhase.Begin, hit.Phase);
        Assert.InRange(hit.RelativeVelocity.Y, 7.4f, 7.9f); // the floor comes up
        Assert.InRange(hit.Impulse, 70f, 85f);
        PhysicsStage.Near(Vector3.UnitY, hit.Normal);
        PhysicsStage.Near(Vector3.Zero, hit.Point, 0.3f);
        PhysicsStage.Near(-Vector3.UnitY, floor.contacts[0].Normal);

        crate.Velocity = new Vector3(0f, 4f, 0f);
        stage.Run(0.3f);
        Assert.Equal(["Begin Crate", "End Crate"], floor.log);
    }

    /// <summary>Game code sees a hit as a change of speed before the next step, when the two may have parted again.</summary>
    [Fact]
    public void APartingPairIsToldForOneMoreStep()
    {
        (int hits, int noticed) = (0, 0);
        for (int i = 0; i < 40; i++)
        {
            var stage = new PhysicsStage();
            stage.Fixed(new Vector3(0f, 2f, 3f), new Vector3(8f, 8f, 0.2f));
            Rigidbody body = stage.Box(new Vector3(0f, 2f, 0f), 0.3f);
            body.Rotation = Rotations.FromAngles(new Vector3(i * 37f, i * 91f, 0f));
            Feeler feeler = body.Object.Add<Feeler>();
            body.Velocity = new Vector3(0f, 1f, 3f + i % 13);
            float speed = 0f;
            bool isHit = false;
            stage.Run(1.5f, () =>
            {
                hits += isHit ? 1 : 0;
                noticed += isHit && feeler.contacts.Count > 0 ? 1 : 0;
                isHit = speed - body.Velocity.Length() > 2f;
                speed = body.Velocity.Length();
                feeler.contacts.Clear();
            });
        }

        Assert.True(hits > 30);
        Assert.Equal(hits, noticed);
    }

    /// <summary>The order in which things are told decides what chance gives them: the same seed must give the same game.</summary>
    [Fact]
    public void TouchesAreToldByAge()
    {
        var stage = new PhysicsStage();
        Feeler floor = stage.Floor.Object.Add<Feeler>();
        for (int i = 0; i < 40; i++)
            stage.Box(new Vector3(i * 17 % 40, 1f, 0f), 0.5f).Object.Name = $"{i}";

        stage.Run(1f);
        Assert.Equal(Enumerable.Range(0, 40).Select(i => $"Begin {i}"), floor.log);
    }

    [Fact]
    public void WhatAStepCreatesIsReadyBeforeItTouches()
    {
        var stage = new PhysicsStage();
        var maker = stage.Build(default, item => item.Add<Maker>()).Get<Maker>();
        stage.Run(0.1f);
        Assert.Equal(["ready", "touched"], maker.log[..2]);
    }

    [Fact]
    public void AHitAlreadyKnowsTheZoneInWhichItHappens()
    {
        var stage = new PhysicsStage();
        stage.Floor.Object.Name = "Floor";
        BoxCollider zone = stage.Fixed(Vector3.Zero, new Vector3(5f));
        (zone.IsTrigger, zone.Object.Name) = (true, "Zone");
        Feeler feeler = stage.Box(new Vector3(0f, 0.45f, 0f), 1f).Object.Add<Feeler>();
        stage.Run(0.02f);
        Assert.Equal(["Begin Zone", "Begin Floor"], feeler.log);
    }

    [Fact]
    public void TriggersFeelWhatPassesSleepsAndGoes()
    {
        var stage = new PhysicsStage();
        Feeler air = Zone(new Vector3(0f, 2f, 0f), 1f);
        Feeler ground = Zone(new Vector3(0f, 0.5f, 0f), 2f);
        Rigidbody body = stage.Box(new Vector3(0f, 4f, 0f), 0.5f);
        body.Object.Name = "Box";
        stage.Run(3f);
        Assert.True(body.IsSleeping);
        Assert.Equal(["Begin Box", "End Box"], air.log);
        Assert.Equal(["Begin Box"], ground.log);

        body.Object.Destroy();
        stage.Run(0.1f);
        Assert.Equal(["Begin Box", "End Box"], ground.log);

        Feeler Zone(Vector3 position, float height) => stage.Build(position, item =>
        {
            BoxCollider box = item.Add<BoxCollider>();
            (box.Size, box.IsTrigger) = (new Vector3(2f, height, 2f), true);
            item.Add<Feeler>();
        }).Get<Feeler>();
    }

    [Fact]
    public void WhatMayTouchCanChangeWhileItTouches()
    {
        var stage = new PhysicsStage();
        stage.Physics.SetLayersTouch(3, 4, false);
        stage.Fixed(new Vector3(0f, 2f, 0f), new Vector3(9f, 0.2f, 9f), layer: 3);
        Rigidbody ghost = stage.Box(new Vector3(0f, 3f, 0f), 0.5f);
        ghost.Object.Layer = 4;
        Rigidbody lower = stage.Box(new Vector3(2f, 3f, 0f), 0.5f);
        Rigidbody upper = stage.Box(new Vector3(2f, 3.6f, 0f), 0.5f);
        stage.Run(2f);
        Assert.True(ghost.Position.Y < 0.3f && lower.Position.Y > 2.3f && upper.Position.Y > 2.8f);

        lower.Object.Get<Collider>().Ignore(upper.Object.Get<Collider>());
        stage.Run(1f);
        Assert.True(upper.Position.Y < 2.5f, "sank into the ignored one");
        lower.Object.Layer = 4;
        stage.Run(1f);
        Assert.True(lower.Position.Y < 0.3f, "fell through its new layer");
        upper.DetectsCollisions = false;
        stage.Run(2f);
        Assert.True(upper.Position.Y < -1f);
    }

    [Fact]
    public void AHandlerMayDestroyAndSwitchOffWhatTouches()
    {
        var stage = new PhysicsStage();
        Rigidbody first = stage.Box(new Vector3(0f, 1f, 0f), 0.5f);
        Rigidbody second = stage.Box(new Vector3(0f, 1.6f, 0f), 0.5f);
        Feeler feeler = first.Object.Add<Feeler>();
        feeler.onTouch = () =>
        {
            second.Object.IsActive = false;
            first.Object.Destroy();
        };
        stage.Run(1f);
        Assert.False(first.IsAlive());
        second.Object.IsActive = true;
        stage.Run(1f);
        Assert.Equal(0.25f, second.Position.Y, 0.02f);
    }
}

/// <summary>Creates a crate in the floor during its first step.</summary>
internal sealed class Maker : Component
{
    public readonly List<string> log = [];
    private bool hasMade;

    protected override void PhysicsStep()
    {
        if (hasMade)
            return;

        hasMade = true;
        World.Templates.Add("Crate", crate =>
        {
            crate.Add<Rigidbody>();
            crate.Add<BoxCollider>();
            crate.Add<Made>().log = log;
        });
        World.Create("Crate", new Vector3(0f, 0.45f, 0f));
    }

    private sealed class Made : Component
    {
        public List<string> log = null!;

        protected override void FirstFrame() => log.Add("ready");

        protected override void OnContact(in Contact contact) => log.Add("touched");
    }
}
