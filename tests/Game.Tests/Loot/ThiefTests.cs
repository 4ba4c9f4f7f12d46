namespace Morvane.Tests;

/// <summary>A thief who wants everything: he takes hold of each find in a level, lets it go off in his hand and drops it.</summary>
public sealed class ThiefTests
{
    private const float ArmsLength = 1.2f;

    /// <summary>Places, and numbers that give other rooms and finds.</summary>
    public static TheoryData<string, int> Levels
    {
        get
        {
            var levels = new TheoryData<string, int>();
            foreach (string place in (ReadOnlySpan<string>)["Manor", "IceStation"])
            {
                for (int seed = 1; seed <= (TestGame.IsLong ? 10 : 1); seed++)
                    levels.Add(place, seed);
            }

            return levels;
        }
    }

    [Theory]
    [MemberData(nameof(Levels))]
    public void NothingIsOutOfHisReachAndNothingStaysBehind(string level, int seed)
    {
        using var game = new TestGame(level, seed);
        RunManager.instance.levelsCompleted = seed - 1;
        game.Begin();
        game.Run(2f);
        foreach (PhysGrabHinge lid in game.World.FindAll<PhysGrabHinge>())
        {
            if (lid.Object.Parent?.Name is "Chest" or "Cupboard")
                lid.Object.Destroy(); // he has broken them open
        }

        Vector3 start = TestGame.Feet;
        PlayerAvatar.instance.playerHealth.godMode = true;
        List<ValuableObject> finds = game.World.FindAll<ValuableObject>();
        List<Component> before = FindLively(game.World);
        List<string> outOfReach = [];
        int taken = 0;
        foreach (ValuableObject find in finds)
        {
            if (!find.IsAlive()) // another one has taken it along
                continue;

            bool isStrange = find.Object.Find<Trap>() is not null || find.Object.Find<SpecialValuable>() is not null;
            if (!isStrange && !TestGame.IsLong && finds.IndexOf(find) % 4 != 0)
                continue;

            if (Take(game, find.physGrabObject))
            {
                taken++;
                LetItGoOff(game, find);
            }
            else if (find.IsAlive())
            {
                outOfReach.Add(PlaceOf(find));
            }
        }

        foreach (ValuableObject find in finds.FindAll(static find => find.IsAlive()))
            find.physGrabObject.DestroyPhysGrabObject();

        PutPlayer(game, start);
        if (PlayerController.instance.Crouching)
            game.Tap(DeviceKey.LeftCtrl); // down there his eyes get used to the dark, and shine

        game.Run(8f);
        Assert.Empty(outOfReach);
        Assert.InRange(taken, 1, 200);
        Assert.Empty(FindLively(game.World).Except(before).Select(
            static part => $"{part.GetType().Name} of {part.Object.Parent?.Name}/{part.Object.Name}"));
    }

    private static string PlaceOf(ValuableObject find)
    {
        Module room = find.World.FindAll<Module>().MinBy(room => Vector3.Distance(room.Transform.Position, find.Transform.Position))!;
        return $"{find.Object.Name} in {room.Object.Name} at {room.Transform.PointToLocal(find.Transform.Position):0.0}";
    }

    /// <summary>What shines, hurts or hums without end, but for the rooms, whose lamps and machines live on their own.</summary>
    private static List<Component> FindLively(World world)
    {
        List<Component> lively =
        [
            .. world.FindAll<Light>().FindAll(static light => light.IsEnabled), .. world.FindAll<HurtCollider>(),
            .. world.FindAll<AudioSource>().FindAll(static source => source is { Loops: true, IsPlaying: true }),
        ];
        lively.RemoveAll(static part => part.Object.FindAbove<Module>() is not null);
        return lively;
    }

    /// <summary>From any side, and on his knees where he can't stand.</summary>
    private static bool Take(TestGame game, PhysGrabObject thing)
    {
        for (int attempt = 0; attempt < 24 && thing.IsAlive(); attempt++)
        {
            bool crouches = attempt >= 12;
            (float sin, float cos) = MathF.SinCos(attempt * MathF.Tau / 12f);
            Vector3 place = thing.centerPoint + (new Vector3(sin, 0f, cos) * (ArmsLength + ReachOf(thing)));
            float height = crouches ? 0.6f : 1.5f;
            if (!game.World.Physics.Ray(place + (0.3f * Vector3.UnitY), -Vector3.UnitY, 2.2f, out RayHit floor, 1 << Layers.Default)
                || !Sees(game, floor.Point + new Vector3(0f, height, 0f), thing))
            {
                continue;
            }

            PutPlayer(game, floor.Point);
            if (crouches != PlayerController.instance.Crouching)
                game.Tap(DeviceKey.LeftCtrl);

            game.Run(0.3f);
            game.LookAt(thing.centerPoint);
            game.Press(DeviceKey.MouseLeft);
            game.Run(0.4f);
            if (PhysGrabber.instance.grabbedPhysGrabObject == thing)
                return true;

            game.Release(DeviceKey.MouseLeft);
        }

        return false;
    }

    private static float ReachOf(PhysGrabObject thing) =>
        thing.Object.Get<ValuableObject>().volumeType > ValuableVolume.Type.Medium ? 0.6f : 0f;

    /// <summary>And no wall is between them, also seen from the other side.</summary>
    private static bool Sees(TestGame game, Vector3 eyes, PhysGrabObject thing)
    {
        Vector3 way = thing.centerPoint - eyes;
        return game.World.Physics.Ray(eyes, Rotations.Direction(way), 4f, out RayHit hit, PhysGrabber.instance.mask)
            && hit.Object.FindAbove<PhysGrabObject>() == thing
            && !game.World.Physics.Ray(thing.centerPoint, -Rotations.Direction(way), way.Length(), out _, 1 << Layers.Default);
    }

    private static void LetItGoOff(TestGame game, ValuableObject find)
    {
        string name = PlaceOf(find);
        find.Object.Find<Trap>()?.Provoke();
        game.Hold(DeviceKey.S, 1.5f);
        game.Release(DeviceKey.MouseLeft);
        game.Run(1f);
        Assert.False(PlayerAvatar.instance.isDisabled, $"{name} has killed him at {TestGame.Feet:0.0}.");
    }

    /// <summary>On his feet, wherever the last find has thrown him.</summary>
    private static void PutPlayer(TestGame game, Vector3 place)
    {
        if (PlayerAvatar.instance.isTumbling)
        {
            PlayerAvatar.instance.tumble.TumbleRequest(false, false);
            game.RunUntil(static () => !PlayerAvatar.instance.isTumbling, 12f);
        }

        PlayerController.instance.Transform.Position = place + (0.05f * Vector3.UnitY);
    }
}
