namespace Morvane;

/// <summary>Places the start room, the doorways between rooms and the walls on their open sides.</summary>
public sealed partial class LevelGenerator
{
    public const string ResourceParent = "Level";
    public const string ResourceStart = "Start Room";
    public const string ResourceModules = "Modules";
    public const string ResourceOther = "Other";
    public const string ResourceEnemies = "Enemies";

    public IEnumerator<Wait> StartRoomGeneration()
    {
        BeginStep(LevelState.StartRoom);
        List<Template> rooms = [.. Level.StartRooms];
        rooms.Shuffle();
        if (DebugStartRoom is not null)
            Place(DebugStartRoom, default, 0f);
        else if (rooms.Count > 0)
            Place(rooms[0], default, 0f);

        yield return Wait.NextFrame;
        waitingForSubCoroutine = false;
    }

    /// <summary>One doorway on each edge between two rooms, placed from the lower or left one.</summary>
    public IEnumerator<Wait> GenerateConnectObjects()
    {
        const float half = RoomWidth / 2f;
        BeginStep(LevelState.ConnectObjects);
        foreach (Tile tile in LevelGrid)
        {
            if (!tile.active)
                continue;

            Vector3 center = CenterOf(tile);
            if (GridGetTile(tile.x, tile.y + 1) is { active: true, connectedBot: false })
            {
                SpawnConnectObject(center + new Vector3(0f, 0f, half), Vector3.Zero);
                tile.connectedTop = true;
            }

            if (GridGetTile(tile.x + 1, tile.y) is { active: true, connectedLeft: false })
            {
                SpawnConnectObject(center + new Vector3(half, 0f, 0f), new Vector3(0f, 90f, 0f));
                tile.connectedRight = true;
            }

            if (tile.first)
            {
                SpawnConnectObject(center - new Vector3(0f, 0f, half), Vector3.Zero);
                tile.connectedBot = true;
            }

            yield return Wait.NextFrame;
        }

        waitingForSubCoroutine = false;
    }

    public IEnumerator<Wait> GenerateBlockObjects()
    {
        const float half = RoomWidth / 2f;
        BeginStep(LevelState.BlockObjects);
        foreach (Tile tile in LevelGrid)
        {
            if (!tile.active || tile.type != Module.Type.Normal)
                continue;

            Vector3 center = CenterOf(tile);
            if (!GridCheckActive(tile.x, tile.y + 1))
                SpawnBlockObject(center + new Vector3(0f, 0f, half), new Vector3(0f, 180f, 0f));

            if (!GridCheckActive(tile.x + 1, tile.y))
                SpawnBlockObject(center + new Vector3(half, 0f, 0f), new Vector3(0f, -90f, 0f));

            if (!GridCheckActive(tile.x, tile.y - 1) && !tile.first)
                SpawnBlockObject(center - new Vector3(0f, 0f, half), Vector3.Zero);

            if (!GridCheckActive(tile.x - 1, tile.y))
                SpawnBlockObject(center - new Vector3(half, 0f, 0f), new Vector3(0f, 90f, 0f));

            yield return Wait.NextFrame;
        }

        waitingForSubCoroutine = false;
    }

    public void SpawnConnectObject(Vector3 position, Vector3 rotation)
    {
        if (Level.ConnectObject is null)
            return;

        var doorway = Place(Level.ConnectObject, position, rotation.Y).Find<ModuleConnectObject>();
        if (doorway is not null)
            doorway.ModuleConnecting = doorway.MasterSetup = true;
    }

    public void SpawnBlockObject(Vector3 position, Vector3 rotation)
    {
        if (Level.BlockObject is not null)
            Place(Level.BlockObject, position, rotation.Y);
    }

    /// <summary>Tells developers which meshes things collide with: they are dear.</summary>
    public void MeshColliderFinder()
    {
        Log.Warning("Mesh Colliders:", this);
        foreach (string mesh in World.FindAll<MeshCollider>().Select(static collider => collider.Object.Name).Distinct())
            Log.Warning("    " + mesh, this);
    }

    private Vector3 CenterOf(Tile tile) => new(RoomWidth * (tile.x - FirstX), 0f, RoomWidth * (tile.y + 0.5f));

    /// <summary>Creates a piece for everybody, by a path that all clients know.</summary>
    private SceneObject Place(Template template, Vector3 position, float yaw)
    {
        SceneObject piece = World.Room.Create(template.Path, position, Rotations.FromAngles(new Vector3(0f, yaw, 0f)));
        piece.SetParent(LevelParent);
        return piece;
    }
}
