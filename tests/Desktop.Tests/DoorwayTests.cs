using Morvane.Engine.Desktop;

namespace Morvane.Tests;

public sealed class DoorwayTests
{
    /// <summary>A camera creeps through every doorway of a level and looks around. Rays tell what it must show.</summary>
    [Theory]
    [InlineData("Manor", true)]
    [InlineData("IceStation", false)]
    public void NoRoomVanishesWhileTheCameraPassesADoorway(string level, bool hasDoors)
    {
        using TestGame game = new TestGame(level, seed: 11).Begin();
        var frame = new Frame { WantsBlockers = true };
        frame.Fill(game.World);
        var sight = new EnclosureSight();
        if (hasDoors)
            sight.FindShutOpenings(frame);

        int walls = 1 << Layers.Default | (hasDoors ? 1 << Layers.PhysGrabObjectHinge : 0);
        List<string> holes = [];
        foreach (CameraView camera in frame.Openings.SelectMany(CamerasThrough))
        {
            sight.Look(frame, camera, 16f / 9f);
            if (!game.World.Physics.Ray(camera.Position, camera.Forward, 20f, out var hit, walls))
                continue;

            Vector3 seen = hit.Point - camera.Forward * 0.01f;
            bool isDoor = hit.Collider.Object.Layer == Layers.PhysGrabObjectHinge;
            if (!sight.Shows(isDoor ? hit.Collider.Bounds : new Bounds(seen, seen)))
                holes.Add($"{seen:0.00} from {camera.Position:0.00}");
        }

        Assert.NotEmpty(frame.Openings);
        Assert.True(holes.Count == 0,
            $"{holes.Count} views lack something at {frame.Openings.Count} openings:\n{string.Join('\n', holes.Take(10))}");
    }

    /// <summary>Whatever opened it, host and guest look into the next room, and don't see a grey sheet.</summary>
    [Fact]
    public void WhereNoLeafIsShutOneSeesTheRoomBehind()
    {
        using TestGame game = new TestGame("IceStation", seed: 3, players: 2).Begin();
        Picture[] pictures = [new Picture(game, 0), new Picture(game, 1)];
        Array.ForEach(pictures, static picture => picture.Begin());
        game.BeforeEachFrame = () => Array.ForEach(pictures, static picture => picture.Follow());
        game.Run(1f);
        (string Name, Action<PhysGrabHinge> Act)[] fates =
        [
            ("struck to pieces", static door => door.DestroyHinge()),
            ("torn off", static door =>
            {
                (door.joint!.BreakForce, door.joint.BreakTorque) = (0f, 0f);
                door.physGrabObject.rb.AddForce(door.Transform.Forward * 20f, ForceMode.Impulse);
            }),
            ("pushed open", static door => door.physGrabObject.rb.AngularVelocity = Vector3.UnitY * 4f),
        ];
        PhysGrabHinge[] doors = [.. game.World.FindAll<PhysGrabHinge>()
            .Where(door => door.IsShutDoor && Array.TrueForAll(pictures, picture => !picture.ShowsBehind(ViewOf(door))))];
        Assert.True(doors.Length >= fates.Length, $"only {doors.Length} doors hide a room");
        for (int i = 0; i < fates.Length; i++)
        {
            CameraView view = ViewOf(doors[i]);
            game.Run(3f); // a door that moves has all others looked at
            fates[i].Act(doors[i]);
            game.Run(1f);
            for (int player = 0; player < pictures.Length; player++)
                Assert.True(pictures[player].ShowsBehind(view), $"player {player} sees nothing behind a door {fates[i].Name}");
        }
    }

    private static CameraView ViewOf(PhysGrabHinge door) => new()
    {
        Position = door.Transform.PointToWorld(new Vector3(0.6f, 1.5f, -2f)),
        Forward = door.Transform.Forward,
        Right = door.Transform.Right,
        Up = Vector3.UnitY,
        FieldOfView = 70f,
    };

    private static IEnumerable<CameraView> CamerasThrough(Opening doorway)
    {
        Vector3 through = Vector3.Normalize(Vector3.Cross(doorway.HalfWidth, doorway.HalfHeight));
        for (float way = -0.81f; way < 0.8f; way += 0.02f)
        {
            for (int yaw = 0; yaw < 360; yaw += 30)
            {
                Quaternion turn = Rotations.FromAngles(new Vector3(10f, yaw, 0f));
                yield return new CameraView
                {
                    Position = doorway.Center + through * way + (doorway.HalfWidth + doorway.HalfHeight) * 0.3f,
                    Forward = Vector3.Transform(Vector3.UnitZ, turn),
                    Right = Vector3.Transform(Vector3.UnitX, turn),
                    Up = Vector3.Transform(Vector3.UnitY, turn),
                    FieldOfView = 70f,
                };
            }
        }
    }

    /// <summary>What a player's window knows of doors.</summary>
    private sealed class Picture(TestGame game, int player)
    {
        private readonly Frame frame = new();
        private readonly LampStore lamps = new();
        private readonly EnclosureSight sight = new();

        public void Begin()
        {
            game.Player = player;
            game.World.Frame = frame;
            game.Player = 0;
            game.RunFrame();
        }

        public void Follow()
        {
            lamps.Update(frame);
            if (frame.HasBlockers)
                sight.FindShutOpenings(frame);
        }

        public bool ShowsBehind(CameraView view)
        {
            Vector3 behind = view.Position + view.Forward * 4f;
            sight.Look(frame, view, 16f / 9f);
            return sight.Shows(new Bounds(behind, behind));
        }
    }
}
