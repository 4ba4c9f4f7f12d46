namespace Morvane.Content;

/// <summary>Halvard Station: metal and snow, humming, with cold tubes that flicker.</summary>
public static class IceStation
{
    private const string Folder = "IceStation";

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
        new RoomPlan(Module.Type.Passage, "Tunnel", static kit => { }),
        new RoomPlan(Module.Type.DeadEnd, "Freezer", static kit => { }),
        new RoomPlan(Module.Type.Extraction, "Hangar", static kit => ExtractionMachine.AddTo(kit, 0f, 0.6f, 180f)),
    ];

    public static Level Register(World world)
    {
        var theme = new RoomTheme(world, Folder, cladding, isCold: true);
        Level level = world.Resources.Add("Level/" + Folder, new Level
        {
            ResourcePath = Folder,
            NarrativeName = "Halvard Station",
            FogColor = new Color(0.02f, 0.035f, 0.05f),
            FogStartDistance = 1f,
            FogEndDistance = 20f,
            AmbientColor = new Color(0f, 0.03f, 0.15f),
            AmbientColorAdaptation = new Color(0.05f, 0.1f, 0.35f),
            AmbiencePresets =
            [
                LevelSounds.Ambience("Station Air", "Ice Crack", "Metal Groan", "Vent", "Far Alarm", "Snow Slide", "Cable"),
            ],
            MusicPreset = LevelSounds.Music("Station Drift", "Station Iron"),
            StartRooms = [theme.AddStartRoom("Dock", static kit => ExtractionMachine.AddTo(kit, 3.2f, -2.2f, -90f))],
            ConnectObject = theme.AddDoorway(Doors.FillWithSteelDoor),
            BlockObject = theme.AddWall(),
        });
        theme.AddRooms(level, Rooms);
        return level;
    }
}
