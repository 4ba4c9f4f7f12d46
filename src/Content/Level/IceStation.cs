namespace Morvane.Content;

/// <summary>Halvard Station: metal and snow, humming, with cold tubes that flicker.</summary>
public static class IceStation
{
    public const string Folder = "IceStation";

    private static readonly Cladding cladding = new(
        new Look(Surface.Metal, 0.6f, 0.68f, 0.72f), new Look(Surface.Metal, 0.45f, 0.55f, 0.62f),
        new Look(Surface.Tread, 0.6f, 0.64f, 0.68f), new Look(Surface.Metal, 0.3f, 0.34f, 0.38f), Looks.Girder);

    public static IReadOnlyList<RoomPlan> Rooms { get; } =
    [
        new RoomPlan(Module.Type.Normal, "Lab", Lab.Furnish, Lab.Cladding),
        new RoomPlan(Module.Type.Normal, "Mess", Mess.Furnish, Mess.Cladding),
        new RoomPlan(Module.Type.Normal, "Generator", Generator.Furnish, Generator.Cladding),
        new RoomPlan(Module.Type.Normal, "Store", Store.Furnish, Store.Cladding),
        new RoomPlan(Module.Type.Normal, "Bunks", Bunks.Furnish, Bunks.Cladding),
        new RoomPlan(Module.Type.Normal, "Infirmary", Infirmary.Furnish, Infirmary.Cladding),
        new RoomPlan(Module.Type.Normal, "Greenhouse", Greenhouse.Furnish, Greenhouse.Cladding),
        new RoomPlan(Module.Type.Normal, "Drill Hall", DrillHall.Furnish, DrillHall.Cladding),
        new RoomPlan(Module.Type.Normal, "Laundry", Laundry.Furnish, Laundry.Cladding),
        new RoomPlan(Module.Type.Normal, "Observatory", Observatory.Furnish, Observatory.Cladding),
        new RoomPlan(Module.Type.Passage, "Tunnel", Tunnel.Furnish, Tunnel.Cladding),
        new RoomPlan(Module.Type.Passage, "Bridge", Bridge.Furnish, Bridge.Cladding),
        new RoomPlan(Module.Type.DeadEnd, "Freezer", Freezer.Furnish, Freezer.Cladding),
        new RoomPlan(Module.Type.DeadEnd, "Radio", RadioRoom.Furnish, RadioRoom.Cladding),
        new RoomPlan(Module.Type.Extraction, "Hangar", Hangar.Furnish, Hangar.Cladding),
        new RoomPlan(Module.Type.Extraction, "Pad", Pad.Furnish, Pad.Cladding),
    ];

    public static Level Register(World world)
    {
        Store.Register(world);
        var theme = new RoomTheme(world, Folder, cladding, isCold: true);
        Level level = world.Resources.Add("Level/" + Folder, new Level
        {
            ResourcePath = Folder,
            NarrativeName = "Halvard Station",
            FogColor = new Color(0.02f, 0.035f, 0.05f),
            FogStartDistance = 1f,
            FogEndDistance = 20f,
            Sky = new Sky(new Color(0.12f, 0.19f, 0.29f), new Color(0.16f, 0.55f, 0.36f), Moon: Color.Black, IsWooded: false),
            AmbientColor = new Color(0f, 0.03f, 0.15f),
            AmbientColorAdaptation = new Color(0.55f, 0.66f, 0.85f),
            AmbiencePresets =
            [
                LevelSounds.Ambience("Station Air", "Ice Crack", "Metal Groan", "Vent", "Far Alarm", "Snow Slide", "Cable"),
            ],
            MusicPreset = LevelSounds.Music("Station Drift", "Station Iron"),
            StartRooms = [theme.AddStartRoom("Dock", Dock.Furnish, Dock.Cladding)],
            ConnectObject = theme.AddDoorway(Doors.FillWithSteelDoor),
            BlockObject = theme.AddWall(),
            Land = theme.AddLand(new Look(Surface.Snow, 0.13f, 0.22f, 0.36f), new Look(Surface.Plaster, 0.06f, 0.09f, 0.15f)),
        });
        theme.AddRooms(level, Rooms);
        return level;
    }
}
