namespace Morvane.Tests;

/// <summary>Who flees looks at nothing but the way. His feet must find it.</summary>
public sealed class SprintTests
{
    public static TheoryData<string> Paths => RoomTests.Paths;

    /// <summary>He runs up to half a metre beside a free way, and so against whatever stands there.</summary>
    [Theory]
    [MemberData(nameof(Paths))]
    public void NothingHoldsWhoSprintsAlongAFreeWay(string path)
    {
        const float Length = 3f, Aside = 0.5f;
        using var scene = new PlayingScene();
        SceneObject place = scene.World.Create("Level/" + path, new Vector3(0f, 50f, 0f));
        place.AllBelow<TrapCord>().ForEach(static cord => cord.Object.IsActive = false); // they need a level
        List<PhysGrabObject> loose = place.AllBelow<PhysGrabObject>();
        var survey = new RoomSurvey(place.FindChild("Room") ?? place);
        loose.ForEach(static thing => thing.Object.IsActive = true);
        List<string> faults = [];
        foreach ((Vector3 start, Vector3 ahead) in survey.FindWays(Length, Aside, new Random(1)).Take(TestGame.IsLong ? 150 : 5))
        {
            if (FindStop(scene, start, ahead, Length) is { } stop)
                faults.Add($"{stop - place.Transform.Position:0.00}, from {start - place.Transform.Position:0.00} to {ahead:0.00}");
        }

        Assert.Empty(faults);
    }

    /// <summary>Where he stands still for a second; null if he arrives.</summary>
    private static Vector3? FindStop(PlayingScene scene, Vector3 start, Vector3 ahead, float length)
    {
        const float Interval = 0.1f, Still = 0.15f;
        PlayerController player = PlayerController.instance;
        player.Transform.Position = start;
        player.rb.Velocity = default;
        player.EnergyCurrent = player.EnergyStart;
        CameraAim.Instance.CameraAimSpawn(Rotations.ToAngles(Rotations.Look(ahead, Vector3.UnitY)).Y);
        scene.Run(0.1f);
        scene.World.Input.Press(DeviceKey.W);
        scene.World.Input.Press(DeviceKey.LeftShift);
        (Vector3 last, float rest, bool isThere) = (start, 0f, false);
        for (float time = 0f; time < 5f && rest < 1f && !isThere; time += Interval)
        {
            scene.Run(Interval);
            Vector3 now = player.Transform.Position;
            rest = Vector3.Distance(now, last) > Still ? 0f : rest + Interval;
            last = rest == 0f ? now : last;
            isThere = Vector3.Dot(now - start, ahead) > length;
        }

        scene.World.Input.Release(DeviceKey.W);
        scene.World.Input.Release(DeviceKey.LeftShift);
        return isThere ? null : player.Transform.Position;
    }
}
