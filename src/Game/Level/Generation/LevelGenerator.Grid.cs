namespace Morvane;

public sealed partial class LevelGenerator
{
    public const float TileSize = 5f;
    public const float ModuleWidth = 3f;

    public const string ResourceParent = "Level";
    public const string ResourceStart = "Start Room";
    public const string ResourceModules = "Modules";
    public const string ResourceOther = "Other";
    public const string ResourceEnemies = "Enemies";

    public int LevelWidth = 3;
    public int LevelHeight = 3;
    public Tile[,] LevelGrid = new Tile[0, 0];

    public int ModuleAmount;
    public int PassageAmount;
    public int DeadEndAmount;
    public int ExtractionAmount;
    public bool waitingForSubCoroutine;

    public float DebugLevelSize = 1f;
    public int DebugAmount;
    public Template? DebugModule;
    public Template? DebugStartRoom;
    public bool DebugNormal;
    public bool DebugPassage;
    public bool DebugDeadEnd;
    public bool DebugNoEnemy;

    /// <summary>A square of the grid, wide enough for one room.</summary>
    public sealed class Tile
    {
        public int x;
        public int y;
        public bool active;
        public bool first;
        public bool connectedTop;
        public bool connectedRight;
        public bool connectedBot;
        public bool connectedLeft;
        public Module.Type type;
    }

    /// <summary>Null outside the grid.</summary>
    public Tile? GridGetTile(int x, int y) =>
        x >= 0 && x < LevelGrid.GetLength(0) && y >= 0 && y < LevelGrid.GetLength(1) ? LevelGrid[x, y] : null;

    public bool GridCheckActive(int x, int y) => GridGetTile(x, y) is { active: true };
}
