namespace Morvane.Tests;

/// <summary>What one carries through doorways at a walk.</summary>
public sealed class DoorwayLoadTests
{
    /// <summary>Seconds for which he may stand still, or not see what he holds.</summary>
    private const float Hangs = 0.7f;

    private static readonly string[] things =
        ["Props/Lantern", "Valuables/02 Small/Vase", "Props/Chair", "Valuables/03 Medium/Painting"];

    /// <summary>He aims up to half a metre beside the middle, and comes aslant.</summary>
    [Theory]
    [InlineData("Manor", 0)]
    [InlineData("IceStation", 1)]
    public void WhoWalksThroughADoorwayNeitherHangsNorLosesSightOfWhatHeHolds(string level, int player)
    {
        using TestGame game = new TestGame(level, players: player + 1).Begin();
        game.Player = player;
        game.Run(0.5f); // he is still being put down
        List<string> faults = [];
        int walks = 0;
        foreach (DoorwaySide side in DoorwaySide.All(game))
        {
            foreach ((float aside, float yaw) in (ReadOnlySpan<(float, float)>)
                [(0f, 0f), (0.25f, 12f), (-0.25f, 12f), (0.5f, 0f), (-0.5f, 0f), (0.5f, 25f), (-0.5f, 25f), (0f, -25f), (0.5f, -25f)])
            {
                Vector3 way = WayRound.Turned(Vector3.UnitZ, yaw);
                game.AsHost(() => DoorwaySide.Shut(side.FindDoor(game)));
                if (!side.Stand(game, (Vector3.UnitX * aside) - (way * 2.8f), yaw))
                    continue;

                PhysGrabObject thing = Take(game, things[walks % things.Length]);
                side.Face(yaw);
                game.Run(0.3f);
                if (thing.grabbed)
                {
                    walks++;
                    float worst = Walk(game, side, thing);
                    if (worst > Hangs || !thing.grabbed)
                        faults.Add($"{thing.Object.Name}, {side.Doorway.Position:0} {side.Facing}, {aside} m, {yaw}°: {worst:0.0} s");
                }

                game.Release(DeviceKey.MouseLeft);
                game.AsHost(() => game.World.Room.Find<PhysGrabObject>(thing.View.Id)?.DestroyPhysGrabObject());
                game.Run(0.1f);
            }
        }

        Assert.True(faults.Count == 0, $"{faults.Count} of {walks}\n{string.Join('\n', faults)}");
        Assert.InRange(walks, 40, 1000);
    }

    private static PhysGrabObject Take(TestGame game, string name)
    {
        Vector3 hand = TestGame.Eyes.Position + (TestGame.Eyes.Forward * 1.2f) - (Vector3.UnitY * 0.3f);
        int id = 0;
        game.AsHost(() =>
        {
            PhysGrabObject made = game.World.Room.Create(name, hand).Get<PhysGrabObject>();
            (id, made.impactDetector!.destroyDisable) = (made.View.Id, true);
        });
        Assert.True(game.RunUntil(() => game.World.Room.Find<PhysGrabObject>(id) is not null, 1f));
        game.Run(0.04f); // it measures itself
        PhysGrabObject thing = game.World.Room.Find<PhysGrabObject>(id)!;
        game.LookAt(thing.midPoint);
        game.Press(DeviceKey.MouseLeft);
        game.Run(0.4f);
        return thing;
    }

    /// <summary>The longest time for which he stood still, or didn't see it; all of it where he doesn't come through.</summary>
    private static float Walk(TestGame game, DoorwaySide side, PhysGrabObject thing)
    {
        const float Frame = 0.02f, Spot = 0.25f, Patience = 5f;
        (float stands, float misses, float worst, Vector3 spot) = (0f, 0f, 0f, TestGame.Feet);
        bool isThrough = side.Walk(game, sprints: false, Patience, feet =>
        {
            Vector3 eyes = TestGame.Eyes.Position, toThing = thing.midPoint - eyes;
            bool isSeen = Easing.Angle(toThing, TestGame.Eyes.Forward) < 45f
                && !game.World.Physics.Ray(eyes, toThing, toThing.Length(), out _, 1 << Layers.Default);
            misses = isSeen ? 0f : misses + Frame;
            (stands, spot) = TestGame.FlatDistance(spot) > Spot ? (0f, TestGame.Feet) : (stands + Frame, spot);
            worst = MathF.Max(worst, MathF.Max(stands, misses));
            return feet.Z > 1f && side.Seen(thing.midPoint).Z > 0.6f;
        });
        return isThrough ? worst : Patience;
    }
}
