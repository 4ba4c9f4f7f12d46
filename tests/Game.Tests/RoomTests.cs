namespace Morvane.Tests;

public sealed class RoomTests
{
    public static TheoryData<string> Names =>
        [.. Manor.Rooms.Concat(IceStation.Rooms).Select(static plan => plan.Name)];

    /// <summary>Doors, hiding places and valuables can be reached, and the room keeps to what the game can afford.</summary>
    [Theory]
    [MemberData(nameof(Names))]
    public void RoomsCanBePlayed(string name)
    {
        bool isCold = IceStation.Rooms.Any(plan => plan.Name == name);
        RoomPlan plan = (isCold ? IceStation.Rooms : Manor.Rooms).Single(plan => plan.Name == name);
        var look = new Cladding(Looks.Oak, Looks.Oak, Looks.Oak, Looks.Oak, Looks.Oak);
        List<string> faults = [];
        var worlds = new TestWorlds(world => world.Templates.Add(
            "Room", room => faults = new RoomTheme(world, "", look, isCold).Draw(plan, room).FindFaults()));

        SceneObject room = worlds[0].Create("Room");

        Assert.Empty(faults);
        Assert.InRange(room.FindChild("Shapes")!.Get<Model>().Mesh!.Indices.Count / 3, 1, 14000);
        Assert.InRange(room.AllBelow<Light>().Count, 0, 4);
        Assert.InRange(room.AllBelow<Collider>().Count, 6, 60);
    }
}
