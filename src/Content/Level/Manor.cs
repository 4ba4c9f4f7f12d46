namespace Morvane.Content;

/// <summary>Dunmere Manor: dark, wooden and creaking, with warm lamps and candles.</summary>
public static class Manor
{
    private const string Folder = "Manor";

    public static readonly Cladding Cladding = new(
        new Look(Surface.Wallpaper, 0.5f, 0.42f, 0.4f), Looks.Mahogany, new Look(Surface.Parquet, 0.7f, 0.6f, 0.55f),
        new Look(Surface.Plaster, 0.4f, 0.38f, 0.35f), Looks.Ebony);

    public static IReadOnlyList<RoomPlan> Rooms { get; } =
    [
        new RoomPlan(Module.Type.Normal, "Hall", Hall.Furnish, Hall.Cladding),
        new RoomPlan(Module.Type.Normal, "Library", Library.Furnish, Library.Cladding),
        new RoomPlan(Module.Type.Normal, "Kitchen", Kitchen.Furnish, Kitchen.Cladding),
        new RoomPlan(Module.Type.Normal, "Ballroom", Ballroom.Furnish, Ballroom.Cladding),
        new RoomPlan(Module.Type.Normal, "Workshop", Workshop.Furnish, Workshop.Cladding),
        new RoomPlan(Module.Type.Normal, "Dining Room", DiningRoom.Furnish, DiningRoom.Cladding),
        new RoomPlan(Module.Type.Normal, "Nursery", Nursery.Furnish, Nursery.Cladding),
        new RoomPlan(Module.Type.Normal, "Bath", Bath.Furnish, Bath.Cladding),
        new RoomPlan(Module.Type.Normal, "Conservatory", Conservatory.Furnish, Conservatory.Cladding),
        new RoomPlan(Module.Type.Normal, "Theatre", Theatre.Furnish, Theatre.Cladding),
        new RoomPlan(Module.Type.Passage, "Gallery", Gallery.Furnish, Gallery.Cladding),
        new RoomPlan(Module.Type.Passage, "Corridor", Corridor.Furnish, Corridor.Cladding),
        new RoomPlan(Module.Type.DeadEnd, "Closet", Closet.Furnish, Closet.Cladding),
        new RoomPlan(Module.Type.DeadEnd, "Cellar", Cellar.Furnish, Cellar.Cladding),
        new RoomPlan(Module.Type.Extraction, "Court", Court.Furnish, Court.Cladding),
        new RoomPlan(Module.Type.Extraction, "Garage", Garage.Furnish, Garage.Cladding),
    ];

    public static Level Register(World world)
    {
        var theme = new RoomTheme(world, Folder, Cladding, isCold: false);
        Level level = world.Resources.Add("Level/" + Folder, new Level
        {
            ResourcePath = Folder,
            NarrativeName = "Dunmere Manor",
            AmbiencePresets =
            [
                LevelSounds.Ambience("Manor Air", "Clock", "Pipe Knock", "Howl"), // no door and no step: those mean somebody
            ],
            MusicPreset = LevelSounds.Music("Manor Hall", "Manor Music Box"),
            FogStartDistance = 1f,
            FogEndDistance = 20f,
            Sky = new Sky(new Color(0.17f, 0.2f, 0.3f), Color.Black, Moon: new Color(0.85f, 0.9f, 1f), IsWooded: true),
            AmbientColorAdaptation = new Color(0.66f, 0.8f, 1f), // dark wood gives back little, and no blue at all
            StartRooms = [theme.AddStartRoom("Drive", Drive.Furnish, Drive.Cladding)],
            ConnectObject = theme.AddDoorway(Doors.FillWithHouseDoor),
            BlockObject = theme.AddWall(),
            Land = theme.AddLand(new Look(Surface.Carpet, 0.08f, 0.13f, 0.13f), ManorOutside.Hedge.Shade(0.7f)),
        });
        theme.AddRooms(level, Rooms);
        return level;
    }
}
