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
}
