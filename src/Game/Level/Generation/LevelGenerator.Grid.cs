namespace Morvane;

/// <summary>Lays out the rooms: a random walk over a grid, with extraction rooms and dead ends beside it.</summary>
public sealed partial class LevelGenerator
{
    public const float TileSize = 5f;
    public const float ModuleWidth = 3f;

    public const float RoomWidth = TileSize * ModuleWidth;

    /// <summary>A run decides over the number of rooms where the preset wants more than these.</summary>
    private const int MostFixedRooms = 4;

    private const int MostRooms = 10;

    /// <summary>Steps after which a walk that still lacks rooms starts over, and starts before the grid grows.</summary>
    private const int StepsOfWalk = 1000;
    private const int WalksOnGrid = 5;

    public int LevelWidth = 3;
    public int LevelHeight = 3;
    public Tile[,] LevelGrid = new Tile[0, 0];

    /// <summary>Rooms of the walk; once all are placed, every room that was.</summary>
    public int ModuleAmount;

    public int PassageAmount;
    public int DeadEndAmount;
    public int ExtractionAmount;

    /// <summary>A layout step runs.</summary>
    public bool waitingForSubCoroutine;

    public float DebugLevelSize = 1f;
    public int DebugAmount;
    public Template? DebugModule;
    public Template? DebugStartRoom;
    public bool DebugNormal;
    public bool DebugPassage;
    public bool DebugDeadEnd;
    public bool DebugNoEnemy;

    /// <summary>The column of the first room, which lies in row 0.</summary>
    public int FirstX => LevelWidth / 2;

    private bool HasOneKindOnly => DebugNormal || DebugPassage || DebugDeadEnd;

    /// <summary>Null outside the grid.</summary>
    public Tile? GridGetTile(int x, int y) =>
        x >= 0 && x < LevelGrid.GetLength(0) && y >= 0 && y < LevelGrid.GetLength(1) ? LevelGrid[x, y] : null;

    public bool GridCheckActive(int x, int y) => GridGetTile(x, y) is { active: true };

    public IEnumerator<Wait> TileGeneration()
    {
        BeginStep(LevelState.Tiles);
        CountRooms();
        LevelWidth = Math.Max(2, (int)MathF.Ceiling(DebugLevelSize * LevelWidth));
        LevelHeight = Math.Max(2, (int)MathF.Ceiling(DebugLevelSize * LevelHeight));
        while (LevelWidth * LevelHeight < ModuleAmount + DeadEndAmount + ExtractionAmount)
            GrowGrid();

        for (int walk = 1; !TryWalk(); walk++)
        {
            if (walk % WalksOnGrid == 0)
                GrowGrid();
        }

        yield return Wait.NextFrame;

        if (!HasOneKindOnly)
        {
            List<Tile> possibleExtractionTiles = FindPossibleExtractionTiles();
            yield return Wait.NextFrame;

            List<Tile> _extractionTiles = [new Tile { x = FirstX, y = -1 }]; // the start room
            for (int i = 0; i < ExtractionAmount && possibleExtractionTiles.Count > 0; i++)
            {
                Tile farthest = FindFarthest(possibleExtractionTiles, _extractionTiles);
                SetExtractionTile(Module.Type.Extraction, farthest, _extractionTiles, possibleExtractionTiles);
            }

            yield return Wait.NextFrame;

            for (int i = 0; i < DeadEndAmount && possibleExtractionTiles.Count > 0; i++)
            {
                Tile drawn = possibleExtractionTiles[World.Random.Range(0, possibleExtractionTiles.Count)];
                SetExtractionTile(Module.Type.DeadEnd, drawn, _extractionTiles, possibleExtractionTiles);
            }
        }

        yield return Wait.NextFrame;
        waitingForSubCoroutine = false;
    }

    /// <summary>Turns a free tile into an extraction room or a dead end, which touches no other of them.</summary>
    public void SetExtractionTile(
        Module.Type _type, Tile _tile, List<Tile> _extractionTiles, List<Tile> _possibleExtractionTiles)
    {
        _tile.type = _type;
        _tile.active = true;
        _extractionTiles.Add(_tile);
        _possibleExtractionTiles.RemoveAll(
            other => Math.Abs(other.x - _tile.x) + Math.Abs(other.y - _tile.y) <= 1);
    }

    private void BeginStep(LevelState step)
    {
        waitingForSubCoroutine = true;
        State = step;
    }

    private void CountRooms()
    {
        DeadEndAmount = ExtractionAmount = 0;
        if (ModuleAmount > MostFixedRooms)
        {
            int rooms = Math.Min(RunManager.instance.levelsCompleted + 5, MostRooms);
            ModuleAmount = (int)MathF.Ceiling(DebugLevelSize * rooms);
            if (DebugModule is null)
            {
                DeadEndAmount = ModuleAmount / 3;
                ExtractionAmount = ModuleAmount switch { >= 10 => 3, >= 8 => 2, >= 6 => 1, _ => 0 };
            }
        }

        if (RunManager.IsInShop)
            DeadEndAmount = 1;
    }

    /// <summary>Keeps the grid near a square; a straight level only needs to be long.</summary>
    private void GrowGrid()
    {
        if (LevelWidth <= LevelHeight && !DebugPassage)
            LevelWidth++;
        else
            LevelHeight++;
    }

    /// <summary>Walks until all rooms have a tile. False when it got lost, because the free tiles are out of reach.</summary>
    private bool TryWalk()
    {
        LevelGrid = new Tile[LevelWidth, LevelHeight];
        for (int column = 0; column < LevelWidth; column++)
        {
            for (int row = 0; row < LevelHeight; row++)
                LevelGrid[column, row] = new Tile { x = column, y = row };
        }

        Tile tile = LevelGrid[FirstX, 0];
        tile.active = tile.first = true;
        int left = ModuleAmount - 1;
        for (int step = 0; step < StepsOfWalk && left > 0; step++)
        {
            if (NextTile(tile) is not { } next)
                continue;

            tile = next;
            if (tile.active)
                continue;

            tile.active = true;
            left--;
        }

        return left <= 0;
    }

    /// <summary>A random neighbour, or null beyond the border. Nobody returns to the row of the start room.</summary>
    private Tile? NextTile(Tile tile)
    {
        int direction = DebugPassage ? 2 : World.Random.Range(0, tile.y == 1 ? 3 : 4);
        return direction switch
        {
            0 => GridGetTile(tile.x - 1, tile.y),
            1 => GridGetTile(tile.x + 1, tile.y),
            2 => GridGetTile(tile.x, tile.y + 1),
            _ => GridGetTile(tile.x, tile.y - 1),
        };
    }

    /// <summary>The free tiles that touch exactly one room.</summary>
    private List<Tile> FindPossibleExtractionTiles()
    {
        List<Tile> found = [];
        foreach (Tile tile in LevelGrid)
        {
            if (tile.active)
                continue;

            int neighbours = 0;
            foreach ((int x, int y) in (ReadOnlySpan<(int, int)>)[(0, 1), (1, 0), (0, -1), (-1, 0)])
                neighbours += GridCheckActive(tile.x + x, tile.y + y) ? 1 : 0;

            if (neighbours == 1)
                found.Add(tile);
        }

        return found;
    }

    /// <summary>The tile whose nearest other one is the farthest away; among equals the first.</summary>
    private static Tile FindFarthest(List<Tile> tiles, List<Tile> others)
    {
        Tile farthest = tiles[0];
        float best = -1f;
        foreach (Tile tile in tiles)
        {
            float nearest = float.MaxValue;
            foreach (Tile other in others)
                nearest = MathF.Min(nearest, Vector2.Distance(new Vector2(tile.x, tile.y), new Vector2(other.x, other.y)));

            if (nearest > best)
                (farthest, best) = (tile, nearest);
        }

        return farthest;
    }

    /// <summary>A square of the grid, wide enough for one room.</summary>
    public sealed class Tile
    {
        public int x;
        public int y;
        public bool active;

        /// <summary>It lies next to the start room.</summary>
        public bool first;

        public bool connectedTop;
        public bool connectedRight;
        public bool connectedBot;
        public bool connectedLeft;
        public Module.Type type;
    }
}
