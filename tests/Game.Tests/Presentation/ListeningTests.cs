using Xunit.Abstractions;

namespace Morvane.Tests;

/// <summary>A session of play, heard from the mixer.</summary>
public sealed class ListeningTests(ITestOutputHelper output)
{
    /// <summary>With MORVANE_RECORDING=FILE it can be listened to afterwards.</summary>
    [Fact]
    public async Task StepsAreQuieterThanBlows_AndBlowsThanAlarms()
    {
        await new SoundStore().LoadAsync("");
        var recording = new Recording();
        using TestGame game = new TestGame(seed: 3, prepare: recording.Attach, monsters: TestGame.IsLong).Begin();
        var carrier = new Carrier(game);
        game.WalkTo(new Vector3(0f, 0f, -3f));
        game.Run(2f);
        ExtractionPoint point = RoundDirector.instance.extractionPointCurrent
            ?? ExtractionPoints.Nearest(TestGame.Feet, onlyIdle: true)!;
        carrier.Open(point);
        carrier.Fill(point);
        while (TestGame.IsLong && recording.Seconds < 300f)
            game.WalkTo(game.World.Random.Range(0, 2) == 0 ? point.Transform.Position : RandomPlace());

        if (Environment.GetEnvironmentVariable("MORVANE_RECORDING") is { } file)
            recording.Save(file);

        Assert.InRange(recording.Peak, 0.1f, 0.999f);
        Assert.Empty(recording.FindClicks());
        if (TestGame.IsLong)
            return; // the monsters may have eaten him before any alarm

        float steps = recording.Loudness("/Footstep", "/impact", "/break", "Alarm");
        float blows = recording.Loudness("/impact", "/Footstep", "Alarm");
        float alarms = recording.Loudness("Alarm");
        output.WriteLine($"{recording.Seconds:F0} s; steps {steps:F3}, blows {blows:F3}, alarms {alarms:F3}");
        Assert.True(steps < blows && blows < alarms);
    }

    /// <summary>Ten metres away one knows that a friend was hurt, also while one walks.</summary>
    [Fact]
    public async Task AFriendsCryIsLouderThanOwnSteps()
    {
        await new SoundStore().LoadAsync("");
        var recording = new Recording();
        using TestGame game = new TestGame("TuningRoom", prepare: recording.Attach).Begin();
        PlayerController.instance.Transform.Position += 0.85f * PlayerController.instance.Transform.Right; // or he walks into a crate
        game.Run(8f); // the truck's music ends
        game.Hold(DeviceKey.W, 2f);
        float steps = recording.Loudest(2.0);
        game.Run(1f);
        Vector3 free = Enumerable.Range(0, 36)
            .Select(static side => Rotations.Direction(new Vector3(MathF.Sin(side), 0f, MathF.Cos(side))))
            .First(way => !game.World.Physics.Ray(TestGame.Eyes.Position, way, 10f, out _));
        PlayerAvatar.instance.playerHealth.hurtOther.Play(TestGame.Eyes.Position + (10f * free));
        game.Run(1f);
        float cry = recording.Loudest(1.0);
        output.WriteLine($"steps {steps}, cry {cry}");
        Assert.True(cry > steps);
    }

    [Fact]
    public async Task AClosedDoorMakesAVoiceDullAndQuiet()
    {
        string noFolder = Path.Combine(typeof(SoundStore).Assembly.Location, "Sounds");
        await new SoundStore().LoadAsync(noFolder); // they are heard all the same
        var recording = new Recording();
        using TestGame game = new TestGame("TuningRoom", prepare: recording.Attach).Begin();
        PhysGrabHinge door = game.World.FindAll<PhysGrabHinge>().Find(static hinge => hinge.Object.Name == "Door")!;
        Transform doorway = door.Object.Parent!.Transform;
        PlayerController.instance.Transform.Position = doorway.PointToWorld(new Vector3(0f, 0f, -3f));
        var voice =
            Sounds.Loop("EnemyRobeAnim/sfxStunLoop", game.World.Create("Props/Book", doorway.PointToWorld(new Vector3(0f, 1.5f, 2f))));

        game.Run(8f); // the truck's music ends
        (float Strength, float Treble) silence = recording.Last(1f);
        (float Strength, float Treble) closed = Listen();
        door.Object.Get<Rigidbody>().IsKinematic = true;
        door.Transform.Rotation *= Quaternion.CreateFromAxisAngle(Vector3.UnitY, MathF.PI / 2f);
        (float Strength, float Treble) open = Listen();

        output.WriteLine($"silence {silence}, closed {closed}, open {open}");
        Assert.True(closed.Strength < open.Strength * 0.8f);
        Assert.True(closed.Treble / closed.Strength < open.Treble / open.Strength * 0.8f);

        (float, float) Listen()
        {
            game.RunUntil(
                () =>
                {
                    voice.PlayLoop(true, 5f, 5f);
                    return false;
                },
                3f);
            return recording.Last(1f);
        }
    }

    private static Vector3 RandomPlace()
    {
        List<LevelPoint> places = LevelGenerator.Instance.LevelPathPoints;
        return places[LevelGenerator.Instance.World.Random.Range(0, places.Count)].Transform.Position;
    }
}
