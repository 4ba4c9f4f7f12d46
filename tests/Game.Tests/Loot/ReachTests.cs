/*
 * Tests whether loot can be seen, gripped and carried off, and whether the frame around a find
 * fits it. The player is steered by walking, looking and pressing, so order matters: the view must
 * rest on a thing before the button goes down, and only then does `LookAhead` raise the view and
 * the thing with it. `Sees` leaves the view where `Lift` needs it. The frame tests hang a vase
 * before his eyes and look for the graphic that has it as target.
 */
namespace Morvane.Tests;

/// <summary>Whether players can take what they find where it lies.</summary>
public sealed class ReachTests
{
    [Theory]
    [InlineData("Manor", 3)]
    [InlineData("IceStation", 2)]
    public void WhatAPlayerLooksAtCanBeLifted(string level, int seed)
    {
        using TestGame game = new TestGame(level, seed).Begin();
        int lifted = 0;
        foreach (ValuableObject valuable in game.World.FindAll<ValuableObject>())
        {
            Vector3 place = valuable.physGrabObject.centerPoint;
            // The order counts: he must have arrived before `Sees` turns his view to the thing,
            // and `Lift` starts from that view. What is large, out of reach or hidden is passed
            // over, not a fault.
            if (valuable.volumeType > ValuableVolume.Type.Small || !game.WalkTo(place with { Y = 0f }, near: 1.5f) || !Sees(game, valuable))
                continue;

            Assert.True(Lift(game, valuable), $"{valuable.Object.Name} at {place:0.0} stays where it is.");
            game.Release(DeviceKey.MouseLeft);
            game.Run(0.3f);
            lifted++;
        }

        // Since things may be passed over, a least number keeps the test from passing with nothing
        // lifted.
        Assert.InRange(lifted, 3, 40);
    }

    /// <summary>An open lid or a thin stem leaves a gap that a view of the middle passes through.</summary>
    [Theory]
    [InlineData("Manor")]
    [InlineData("IceStation")]
    public void AViewOfItsMiddleMeetsEveryValuableFromAllSides(string level)
    {
        using TestGame game = new TestGame(level).Begin();
        var missed = new SortedSet<string>();
        int tried = 0;
        foreach (LevelValuables kinds in LevelGenerator.Instance.Level.ValuablePresets)
        {
            foreach (Template kind in (Template[])
                [.. kinds.tiny, .. kinds.small, .. kinds.medium, .. kinds.big, .. kinds.wide, .. kinds.tall, .. kinds.veryTall])
            {
                // High above the level, so that no wall or furniture comes between.
                SceneObject item = kind.Create(new Vector3(0f, 30f, 0f));
                game.Run(0.04f);
                tried++;
                // Read after the short run. The game stands still during the rays, so the falling
                // thing stays where it was measured.
                Vector3 middle = item.Get<PhysGrabObject>().centerPoint;
                // Twelve directions, 30 degrees apart, at three heights. View 14 looks from 60
                // degrees and 0.7 m above the middle, as `view / 12` is a whole number. The
                // farthest eye is some 2.4 m off, well within the ray's 4 m.
                for (int view = 0; view < 36; view++)
                {
                    (float sin, float cos) = MathF.SinCos(view * MathF.Tau / 12f);
                    Vector3 eyes = middle + new Vector3(sin * 2f, view / 12 * 0.7f, cos * 2f);
                    if (!game.World.Physics.Ray(eyes, Rotations.Direction(middle - eyes), 4f, out RayHit hit) || hit.Object != item)
                        missed.Add(item.Name);
                }

                item.Destroy();
            }
        }

        Assert.Empty(missed);
        Assert.InRange(tried, 10, 100);
    }

    [Fact]
    public void AFrameClosesAroundWhatIsFound()
    {
        using TestGame game = new TestGame().Begin();
        PhysGrabObject found = game.World.Room.Create(
            "Valuables/02 Small/Vase", TestGame.Eyes.Position + TestGame.Eyes.Forward * 1.5f + TestGame.Eyes.Right * 0.3f)
                .Get<PhysGrabObject>();
        // Without gravity it stays in view while the frame appears.
        found.Object.Get<Rigidbody>().UseGravity = false;
        Assert.True(game.RunUntil(() => game.World.FindAll<ValuableDiscoverGraphic>().Exists(frame => frame.target == found), 1f));

        game.Run(0.4f);
        ValuableDiscoverGraphic frame = game.World.FindAll<ValuableDiscoverGraphic>().Single(frame => frame.target == found);
        // The projection gives shares of the screen, the frame uses canvas units: 0.6 on a canvas
        // 700 wide is 420.
        Vector3 seen = AssetManager.instance.mainCamera.Project(found.centerPoint);
        Vector2 place = new Vector2(seen.X, seen.Y) * frame.canvasRect.Extent;
        Assert.True(frame.middle.Contains(place), $"The thing is at {place:0}, the frame at {frame.middle.CanvasCenter:0}.");
        Assert.InRange(place.X, frame.topLeft.CanvasCenter.X, frame.botRight.CanvasCenter.X);
        // Y grows upwards on the canvas, so the bottom corner is the lower bound.
        Assert.InRange(place.Y, frame.botRight.CanvasCenter.Y, frame.topLeft.CanvasCenter.Y);
        Assert.Contains(game.World.FindAll<AudioSource>(), source => source.IsPlaying && frame.sound.Sounds.Contains(source.Clip));
    }

    /// <summary>He would reach for it in vain, or go round for a minute.</summary>
    [Fact]
    public void NoFrameShowsWhatIsBehindCoats()
    {
        using TestGame game = new TestGame(prepare: static world => world.Templates.Add("Coats", static coats =>
            new RoomKit(coats, 1).Curtain(0f, -1f, 0f, 3f, 3f, 0.3f))).Begin();
        Transform eyes = TestGame.Eyes;
        // The coats hang 1 m before his eyes and the vase at 1.6 m, right behind them.
        SceneObject coats = game.World.Create(
            "Coats", eyes.Position + eyes.Forward, Rotations.Look(eyes.Forward with { Y = 0f }, Vector3.UnitY));
        PhysGrabObject found = game.World.Room.Create("Valuables/02 Small/Vase", eyes.Position + eyes.Forward * 1.6f).Get<PhysGrabObject>();
        found.OverrideZeroGravity(5f);
        game.Run(1f);
        Assert.False(IsFramed());

        // The frame must come once the coats are gone. This proves that they hid the vase, and not
        // its place or distance.
        coats.Destroy();
        Assert.True(game.RunUntil(IsFramed, 1f));

        bool IsFramed() => game.World.FindAll<ValuableDiscoverGraphic>().Exists(frame => frame.target == found);
    }

    /// <summary>Whatever reaches beyond what one sees makes frames cross each other.</summary>
    [Fact]
    public void AFrameIsAsLargeAsWhatShowsOfAFind()
    {
        using TestGame game = new TestGame(prepare: static world =>
            world.Templates.Add("Ledge", static ledge => ledge.Add<BoxCollider>().Size = new Vector3(0.5f, 1f, 0.02f))).Begin();
        Transform eyes = TestGame.Eyes;
        game.LookAt(eyes.Position + eyes.Forward with { Y = 0f }); // so that the ledge hides the lower half
        game.Run(0.1f);
        PhysGrabObject free = Hang(0.4f), half = Hang(-0.4f);
        // The left vase hangs 0.4 m aside at 1.5 m. On the same line of sight, at 1.2 m, that
        // makes 0.32 m, so the ledge covers this vase and leaves the other free.
        game.World.Create("Ledge", eyes.Position + eyes.Forward * 1.2f - eyes.Right * 0.32f - Vector3.UnitY * 0.4f);
        Assert.True(game.RunUntil(() => game.World.FindAll<ValuableDiscoverGraphic>().Count == 2, 1f));
        game.Run(0.4f);

        // The true size on the screen, from the outermost projected corners of the opaque models.
        var places = free.Object.AllBelow<Model>()
            .Where(static model => model.Material.Shading == Shading.Opaque)
            .SelectMany(static model => model.Mesh!.Vertices.Select(vertex => model.Transform.PointToWorld(vertex.Position)))
            .Select(AssetManager.instance.mainCamera.Project).ToList();
        Vector2 screen = FrameOf(free).canvasRect.Extent;
        Vector2 seen = screen * new Vector2(
            places.Max(at => at.X) - places.Min(at => at.X), places.Max(at => at.Y) - places.Min(at => at.Y));
        Vector2 whole = FrameOf(free).middle.Extent;
        // The frame may not cut into the vase, and may be at most 20 units larger.
        Assert.InRange(whole.X, seen.X, seen.X + 20f);
        Assert.InRange(whole.Y, seen.Y, seen.Y + 20f);
        // Both vases are alike and equally far, so the free one is the measure for the half hidden
        // one.
        Assert.InRange(FrameOf(half).middle.Extent.Y, whole.Y * 0.35f, whole.Y * 0.85f);

        PhysGrabObject Hang(float right)
        {
            Vector3 place = eyes.Position + eyes.Forward * 1.5f + eyes.Right * right - Vector3.UnitY * 0.1f;
            var found = game.World.Room.Create("Valuables/02 Small/Vase", place).Get<PhysGrabObject>();
            found.OverrideZeroGravity(5f);
            return found;
        }

        ValuableDiscoverGraphic FrameOf(PhysGrabObject found) =>
            game.World.FindAll<ValuableDiscoverGraphic>().Single(frame => frame.target == found);
    }

    /// <summary>Some lie where monsters can't follow. Standing, one sees only the walls around them.</summary>
    [Theory]
    [InlineData("Manor", "Cellar", 0.94f, 0.2f, 0.5f, 2.6f, 0.33f, 4.21f)]
    [InlineData("Manor", "Hall", 5.5f, 4f, 5.5f, 5.8f, 5.5f, 6.9f)]
    [InlineData("IceStation", "Store", 0f, 2.1f, 0.1f, 0.3f, 0.3f, -0.7f)]
    public void WhatLiesInAHideoutCanBeCarriedOut(
        string level, string room, float doorX, float doorZ, float insideX, float insideZ, float x, float z)
    {
        using TestGame game = Find(level, room, out Transform place);
        // The numbers are in the room's own space, so they hold wherever and however the level has
        // placed it.
        Vector3 door = place.PointToWorld(new Vector3(doorX, 0f, doorZ));
        Vector3 inside = place.PointToWorld(new Vector3(insideX, 0f, insideZ));
        Vector3 spot = place.PointToWorld(new Vector3(x, 0.02f, z));
        // Uses what the level has put there, within 0.3 m, and otherwise lays down a watch.
        ValuableObject valuable = game.World.FindAll<ValuableObject>().Find(near => Vector3.Distance(near.Transform.Position, spot) < 0.3f)
            ?? game.World.Room.Create("Valuables/01 Tiny/Pocket Watch", spot).Get<ValuableObject>();

        Assert.True(game.WalkTo(door, near: 0.3f));
        game.Tap(DeviceKey.LeftCtrl);
        game.Run(0.5f);
        // The look is level, at the height his eyes have after the key, so that W leads straight
        // to `inside`.
        game.LookAt(inside with { Y = TestGame.Eyes.Position.Y });
        game.Press(DeviceKey.W);
        Assert.True(game.RunUntil(() => Vector3.Distance(TestGame.Feet, inside) < 0.4f, 6f), $"He is stuck at {TestGame.Feet:0.0}.");
        game.Release(DeviceKey.W);

        game.LookAt(valuable.physGrabObject.centerPoint);
        game.Press(DeviceKey.MouseLeft);
        game.Run(0.4f);
        // He looks up from the floor but keeps his heading, so S takes him backwards the way he
        // came, with the thing before him.
        LookAhead(game);
        game.Hold(DeviceKey.S, 3f);
        // He must still hold it, and it must have come along: either alone could be true of a
        // thing stuck inside.
        Assert.Same(valuable.physGrabObject, PhysGrabber.instance.grabbedPhysGrabObject);
        Assert.True(Vector3.Distance(valuable.physGrabObject.centerPoint, spot) > 2f);
    }

    /// <summary>The first level that has the room.</summary>
    private static TestGame Find(string level, string room, out Transform place)
    {
        // Games without the room are disposed before the next begins. The one returned stays open
        // and belongs to the caller.
        for (int seed = 1; seed < 30; seed++)
        {
            TestGame game = new TestGame(level, seed).Begin();
            if (game.World.FindAll<Module>().Find(module => module.Object.Name == room) is { } found)
            {
                place = found.Transform;
                return game;
            }

            game.Dispose();
        }

        throw new InvalidOperationException($"No level has the room {room}.");
    }

    private static bool Sees(TestGame game, ValuableObject valuable)
    {
        game.LookAt(valuable.physGrabObject.centerPoint);
        game.Run(0.1f);
        // Nothing hit, the thing itself, or something behind its middle all count as seen. With
        // the middle 1.4 m away, a hit at 1.2 m hides it, while one at 1.9 m means that the view
        // went through a gap. The mask is the grabber's, so that the ray meets what his grip
        // would.
        return !game.World.Physics.Ray(
                TestGame.Eyes.Position, TestGame.Eyes.Forward, 10f, out RayHit hit, PhysGrabber.instance.mask)
            || hit.Object == valuable.Object
            || hit.Distance > Vector3.Distance(TestGame.Eyes.Position, valuable.physGrabObject.centerPoint);
    }

    private static bool Lift(TestGame game, ValuableObject valuable)
    {
        // Taken before the grip, which may already move the thing.
        float before = valuable.physGrabObject.centerPoint.Y;
        game.Press(DeviceKey.MouseLeft);
        game.Run(0.4f);
        LookAhead(game);
        game.Run(1f);
        // From 0.2 m it must rise above 0.5 m. What lay above 1 m needs only to be held, since a
        // level view may not raise it.
        return PhysGrabber.instance.grabbedPhysGrabObject == valuable.physGrabObject
            && (before > 1f || valuable.physGrabObject.centerPoint.Y > before + 0.3f);
    }

    /// <summary>
    /// Keeps the heading and replaces the slope by a slight dip, whatever he looked at before.
    /// </summary>
    private static void LookAhead(TestGame game) => game.LookAt(
        TestGame.Eyes.Position + Rotations.Direction(TestGame.Eyes.Forward with { Y = 0f }) with { Y = -0.1f });
}
