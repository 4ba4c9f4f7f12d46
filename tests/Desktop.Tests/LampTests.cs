using Morvane.Engine.Desktop;

namespace Morvane.Tests;

public sealed class LampTests
{
    private static readonly Opening doorway = new(new Vector3(0f, 1f, 5f), new Vector3(0.8f, 0f, 0f), new Vector3(0f, 1f, 0f));

    private static readonly TurnedBox[] wallWithDoorway =
    [
        new(new Vector3(-5.4f, 1.8f, 5f), new Vector3(9.2f, 3.6f, 0.2f)),
        new(new Vector3(5.4f, 1.8f, 5f), new Vector3(9.2f, 3.6f, 0.2f)),
        new(new Vector3(0f, 2.8f, 5f), new Vector3(1.6f, 1.6f, 0.2f)),
    ];

    [Fact]
    public void LampsShineThroughADoorway_AndNotThroughTheWall()
    {
        BakedLamp lamp = BakedLamp.Bake(new Vector3(0f, 2f, 0f), 10f, wallWithDoorway);

        Assert.True(IsLit(lamp, 0f, 7f));
        Assert.True(IsLit(lamp, 4f, 3f));
        Assert.False(IsLit(lamp, 6f, 7f));
    }

    [Theory]
    [InlineData(false, 180f, true)]
    [InlineData(false, 0f, false)]
    [InlineData(true, 180f, false)]
    public void OnlyWhatAnOpenDoorwayShowsIsDrawn(bool isShut, float yaw, bool isShown)
    {
        var frame = new Frame();
        AddRoom(frame, new Bounds(new Vector3(-10f, 0f, -5f), new Vector3(10f, 4f, 5f)));
        AddRoom(frame, new Bounds(new Vector3(-10f, 0f, 5f), new Vector3(10f, 4f, 15f)));
        frame.Blockers.AddRange(wallWithDoorway);
        if (isShut)
            frame.Blockers.Add(new TurnedBox(doorway.Center, new Vector3(1.6f, 2f, 0.05f)));

        Quaternion turn = Rotations.FromAngles(new Vector3(0f, yaw, 0f));
        var camera = new CameraView
        {
            Position = new Vector3(0f, 1.6f, 10f),
            Forward = Vector3.Transform(Vector3.UnitZ, turn),
            Right = Vector3.Transform(Vector3.UnitX, turn),
            Up = Vector3.UnitY,
            FieldOfView = 70f,
        };
        var sight = new EnclosureSight();
        sight.FindShutOpenings(frame);
        sight.Look(frame, camera, 16f / 9f);

        var vase = new Bounds(new Vector3(-0.2f, 0f, 0f), new Vector3(0.2f, 0.5f, 0.2f));
        Assert.Equal(isShown, sight.Shows(vase));
        Assert.True(sight.Shows(new Bounds(camera.Position, camera.Position)));
        Assert.True(sight.Shows(new Bounds(doorway.Center, doorway.Center)), "the door vanishes");
    }

    private static bool IsLit(BakedLamp lamp, float x, float z)
    {
        (int cellX, int cellZ) = ((int)MathF.Floor(x / BakedLamp.CellSize), (int)MathF.Floor(z / BakedLamp.CellSize));
        return lamp.Cells.Exists(cell => cell.X == cellX && cell.Z == cellZ && cell.Air.Length() > 0f);
    }

    private static void AddRoom(Frame frame, Bounds inside)
    {
        frame.Enclosures.Add(new EnclosureView
        {
            Key = frame.Enclosures.Count,
            Inside = inside,
            FirstOpening = frame.Openings.Count,
            OpeningCount = 1,
        });
        frame.Openings.Add(doorway);
    }
}
