namespace Morvane.Content;

/// <summary>
/// What the rooms of one level have in common. It gives each room its shell and everything by which the game knows it;
/// the room itself only has to be furnished.
/// </summary>
/// <param name="world">Where the templates are registered.</param>
/// <param name="folder">The folder of the level below "Level".</param>
/// <param name="cladding">Walls, floor and ceiling where a room has none of its own.</param>
/// <param name="isCold">Panels and pipes in place of wainscot and beams.</param>
public sealed partial class RoomTheme(World world, string folder, Cladding cladding, bool isCold)
{
    /// <summary>Adds a room. It lies as a grid tile does: its doors are in the middles of its sides.</summary>
    /// <param name="type">A passage has doors at top and bottom, a dead end and an extraction room at the bottom.</param>
    /// <param name="name">Unique in this theme.</param>
    /// <param name="furnish">Fills the room; runs once for each copy, with the same random numbers.</param>
    /// <param name="own">Cladding of its own.</param>
    public Template AddRoom(Module.Type type, string name, Action<RoomKit> furnish, Cladding? own = null)
    {
        Side[] closed = type switch
        {
            Module.Type.Normal => [],
            Module.Type.Passage => [Side.Left, Side.Right],
            _ => [Side.Top, Side.Left, Side.Right],
        };
        List<Vector3>? waypoints = null;
        return world.Templates.Add($"Level/{folder}/Modules/{name}", room =>
        {
            room.Add<Module>().SetAllChecklist();
            var kit = new RoomKit(room, SeedOf(name), isCold);
            kit.Shell(own ?? cladding, closed);
            furnish(kit);
            kit.Finish();

            waypoints ??= kit.FindWaypoints();
            AddVolume(room, "Volume", wholeRoom).Extraction = type == Module.Type.Extraction;
            AddLevelPoints(room, closed, waypoints);
        });
    }

    /// <summary>Adds the wall that closes a doorway. It stands on the edge, with the room on its z side.</summary>
    public Template AddWall() => world.Templates.Add($"Level/{folder}/Other/Wall", wall =>
    {
        wall.Add<ModuleBlockObject>();
        var kit = new RoomKit(wall, SeedOf("Wall"), isCold);
        using (kit.At(0f, RoomKit.Size / 2f - RoomKit.Inner))
            kit.ShutDoor(cladding);

        kit.Finish();
    });

    /// <summary>Adds the doorway between two rooms, on their common edge.</summary>
    public Template AddDoorway() =>
        world.Templates.Add($"Level/{folder}/Other/Doorway", doorway => doorway.Add<ModuleConnectObject>());

    /// <summary>The same for all players and in every run of the program.</summary>
    private static int SeedOf(string name)
    {
        int seed = 17;
        foreach (char letter in name)
            seed = seed * 31 + letter;

        return seed;
    }
}
