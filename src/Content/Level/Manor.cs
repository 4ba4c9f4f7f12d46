namespace Morvane.Content;

/// <summary>Dunmere Manor: dark, wooden and creaking, with warm lamps and candles.</summary>
public static class Manor
{
    private const string Folder = "Manor";

    private static readonly Cladding cladding = new(
        new Look(Surface.Wallpaper, 0.5f, 0.42f, 0.4f), Looks.Mahogany, new Look(Surface.Parquet, 0.7f, 0.6f, 0.55f),
        new Look(Surface.Plaster, 0.4f, 0.38f, 0.35f), Looks.Ebony);

    public static Level Register(World world)
    {
        var theme = new RoomTheme(world, Folder, cladding, isCold: false);
        return world.Resources.Add("Level/" + Folder, new Level
        {
            ResourcePath = Folder,
            NarrativeName = "Dunmere Manor",
            HasEnemies = false,
            StartRooms = [theme.AddStartRoom("Coach House", static kit => { })],
            ConnectObject = theme.AddDoorway(),
            BlockObject = theme.AddWall(),
            ModulesNormal1 = [theme.AddRoom(Module.Type.Normal, "Hall", Hall.Furnish)],
            ModulesPassage1 = [theme.AddRoom(Module.Type.Passage, "Gallery", static kit => { })],
            ModulesDeadEnd1 = [theme.AddRoom(Module.Type.DeadEnd, "Closet", static kit => { })],
            ModulesExtraction1 = [theme.AddRoom(Module.Type.Extraction, "Court", static kit => { })],
        });
    }
}
