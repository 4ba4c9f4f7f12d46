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
    private readonly Dictionary<string, RoomMeshes> drawn = [];

    /// <summary>Registers rooms, and offers them to the levels that are generated.</summary>
    public void AddRooms(Level level, IReadOnlyList<RoomPlan> plans)
    {
        foreach (RoomPlan plan in plans)
        {
            List<Template> rooms = plan.Type switch
            {
                Module.Type.Normal => level.ModulesNormal1,
                Module.Type.Passage => level.ModulesPassage1,
                Module.Type.DeadEnd => level.ModulesDeadEnd1,
                _ => level.ModulesExtraction1,
            };
            Template room = AddRoom(plan);
            rooms.Add(room);
            level.Twins.Add(room, AddRoom(plan.Twin()));
        }
    }

    /// <summary>Draws a room. It lies as a grid tile does: its doors are in the middles of its sides.</summary>
    public RoomKit Draw(RoomPlan plan, SceneObject room)
    {
        RoomKit kit = Begin(room, plan.Name);
        kit.Mesh.IsDyed = plan.IsTwin;
        kit.Shell(plan.Cladding ?? cladding, ClosedSides(plan.Type));
        plan.Furnish(kit);
        kit.Finish();
        return kit;
    }

    private static Side[] ClosedSides(Module.Type type) => type switch
    {
        Module.Type.Normal => [],
        Module.Type.Passage => [Side.Left, Side.Right],
        _ => [Side.Top, Side.Left, Side.Right],
    };

    private Template AddRoom(RoomPlan plan)
    {
        List<Vector3>? waypoints = null;
        return world.Templates.Add(PathOf(LevelGenerator.ResourceModules, plan.Name), room =>
        {
            room.Add<Module>().SetAllChecklist();
            RoomKit kit = Draw(plan, room);
            waypoints ??= kit.FindWaypoints();
            RoomVolume volume = AddVolume(room, "Volume", wholeRoom);
            RoomAcoustics.Give(volume, plan.Type, isCold);
            AddLevelPoints(room, ClosedSides(plan.Type), waypoints);
        });
    }

    /// <summary>Adds the wall that closes a doorway. It stands on the edge, with the room on its z side.</summary>
    public Template AddWall() => world.Templates.Add(PathOf(LevelGenerator.ResourceOther, "Wall"), wall =>
    {
        wall.Add<ModuleBlockObject>();
        RoomKit kit = Begin(wall, "Wall");
        using (kit.At(0f, RoomKit.Size / 2f - RoomKit.Inner))
            kit.ShutDoor(cladding);

        kit.Finish();
    });

    /// <summary>Adds the doorway between two rooms, on their common edge.</summary>
    /// <param name="addDoor">Fills it with a frame and a door.</param>
    public Template AddDoorway(Action<SceneObject> addDoor) =>
        world.Templates.Add(PathOf(LevelGenerator.ResourceOther, "Doorway"), doorway =>
        {
            doorway.Add<ModuleConnectObject>();
            addDoor(doorway);
        });

    /// <summary>Adds the land around the rooms. It lies below their floors, and glows a little since no lamp reaches it.</summary>
    /// <param name="ground">Snow or grass.</param>
    /// <param name="lumps">Rocks or bushes that lie about.</param>
    public Template AddLand(Look ground, Look lumps)
    {
        const float width = 44f, depth = -1.2f, glow = 0.2f;
        var shape = new PropShape("Land", kit =>
        {
            kit.Box(0f, depth - 0.1f, 0f, width, 0.1f, width, ground with { Glow = glow }, 0f);
            for (int i = 0; i < 260; i++)
            {
                bool isLump = i % 2 == 0;
                float size = isLump ? kit.Range(0.12f, 0.5f) : kit.Range(0.4f, 0.9f);
                Look look = (isLump ? lumps : ground).Shade(kit.Range(0.8f, 1.3f)) with { Glow = glow };
                using (kit.At(kit.Range(-width, width) * 0.4f, kit.Range(-width, width) * 0.4f, kit.Range(20f, 40f), depth))
                    kit.Heap(0f, 0f, size * (isLump ? 1.2f : 3.5f), size, isLump ? 0.8f : 0.3f, look, sides: 9);
            }
        });
        return world.Templates.Add(PathOf(LevelGenerator.ResourceOther, "Land"), land => shape.Show(land).CastsShadow = false);
    }

    private string PathOf(string kind, string name) => $"{LevelGenerator.ResourceParent}/{folder}/{kind}/{name}";

    private RoomKit Begin(SceneObject room, string name)
    {
        if (!drawn.TryGetValue(name, out RoomMeshes? meshes))
            drawn.Add(name, meshes = new RoomMeshes());

        return new RoomKit(room, SeedOf(name), isCold, meshes.Rewind());
    }

    /// <summary>The same for all players and in every run of the program.</summary>
    private static int SeedOf(string name)
    {
        int seed = 17;
        foreach (char letter in name)
            seed = seed * 31 + letter;

        return seed;
    }
}
