namespace Morvane.Engine;

/// <summary>A place where a body can stand, and the floor that carries it.</summary>
internal readonly record struct Footing(Vector3 Position, int Floor);

/// <summary>
/// Where a body can stand and walk. Every free place on top of something solid is a floor, linked to its four neighbours
/// where a step leads; a column may hold several, so storeys lie above each other. Floors are merged into rectangles for
/// the search.
/// </summary>
internal sealed partial class WalkableMesh
{
    public const float BodyRadius = 0.4f;
    public const float BodyHeight = 1.9f;
    private const float HighestStep = 0.3f;
    private const float SteepestSlope = 35f;

    /// <summary>Metres around the start in which a floor must be found.</summary>
    private const float StartReach = 3f;

    private static readonly float leastLevel = MathF.Cos(SteepestSlope * MathF.PI / 180f);

    private const int SideCount = 4;
    private static readonly int[] sideX = [1, 0, -1, 0];
    private static readonly int[] sideZ = [0, 1, 0, -1];

    private readonly Vector3 corner;
    private readonly int width;
    private readonly int depth;
    private readonly int[] firstFloors; // of each column, and one more at the end
    private readonly Floor[] floors;
    private readonly int[] neighbours; // four for each floor, or -1

    private readonly List<WayBlocker> blockers = [];

    public WalkableMesh(SolidColumns solid, Vector3 start, List<(WayBlocker Blocker, Bounds Space)> blockers)
    {
        (corner, width, depth) = (solid.Corner, solid.Width, solid.Depth);
        firstFloors = new int[width * depth + 1];
        (floors, float[] ceilings) = FindFloors(solid);
        neighbours = new int[floors.Length * SideCount];
        LinkNeighbours(ceilings);
        MeasureEdges();
        blockers.ForEach(MarkBlocked);
        BuildRectangles(KeepConnected(start));
        BuildPassages();
    }

    /// <summary>Nothing can walk here.</summary>
    public bool IsEmpty => rectangles.Count == 0;

    private (Floor[] Floors, float[] Ceilings) FindFloors(SolidColumns solid)
    {
        int count = 0;
        for (int column = 0; column < width * depth; column++)
        {
            firstFloors[column] = count;
            for (int i = solid.Lowest(column); i != 0; i = solid[i].Next)
                count += IsFloor(solid, i, out _) ? 1 : 0;
        }

        firstFloors[^1] = count;
        var found = new Floor[count];
        var ceilings = new float[count];
        for (int column = 0; column < width * depth; column++)
        {
            int next = firstFloors[column];
            for (int i = solid.Lowest(column); i != 0; i = solid[i].Next)
            {
                if (!IsFloor(solid, i, out float ceiling))
                    continue;

                found[next] = new Floor { Height = solid[i].Top, Column = column, Rectangle = -1 };
                ceilings[next++] = ceiling;
            }
        }

        return (found, ceilings);
    }

    private static bool IsFloor(SolidColumns solid, int stretch, out float ceiling)
    {
        ref readonly SolidColumns.Stretch ground = ref solid[stretch];
        ceiling = ground.Next == 0 ? float.MaxValue : solid[ground.Next].Bottom;
        return ground.Levelness >= leastLevel && ceiling - ground.Top >= BodyHeight;
    }

    private void LinkNeighbours(float[] ceilings)
    {
        Array.Fill(neighbours, -1);
        for (int floor = 0; floor < floors.Length; floor++)
        {
            int x = floors[floor].Column % width, z = floors[floor].Column / width;
            for (int side = 0; side < 2; side++)
            {
                if (x + sideX[side] >= width || z + sideZ[side] >= depth)
                    continue;

                int column = floors[floor].Column + sideX[side] + sideZ[side] * width;
                for (int other = firstFloors[column]; other < firstFloors[column + 1]; other++)
                {
                    float headroom = MathF.Min(ceilings[other], ceilings[floor])
                        - MathF.Max(floors[other].Height, floors[floor].Height);
                    if (MathF.Abs(floors[other].Height - floors[floor].Height) > HighestStep || headroom < BodyHeight)
                        continue;

                    neighbours[floor * SideCount + side] = other;
                    neighbours[other * SideCount + side + 2] = floor;
                    break;
                }
            }
        }
    }

    /// <summary>Finds how far each floor is from a wall or a drop, by two sweeps over all floors.</summary>
    private void MeasureEdges()
    {
        for (int floor = 0; floor < floors.Length; floor++)
        {
            bool isInner = true;
            for (int side = 0; side < SideCount; side++)
                isInner &= neighbours[floor * SideCount + side] >= 0;

            floors[floor].Edge = isInner ? ushort.MaxValue - 16 : 0;
        }

        for (int floor = 0; floor < floors.Length; floor++)
        {
            TakeEdgeFrom(floor, 2, 3, 1);
            TakeEdgeFrom(floor, 3, 0, 2);
        }

        for (int floor = floors.Length - 1; floor >= 0; floor--)
        {
            TakeEdgeFrom(floor, 0, 1, 3);
            TakeEdgeFrom(floor, 1, 2, 0);
        }
    }

    private void TakeEdgeFrom(int floor, int side, int oneCorner, int otherCorner)
    {
        int beside = neighbours[floor * SideCount + side];
        if (beside < 0)
            return;

        int edge = Math.Min(floors[floor].Edge, floors[beside].Edge + Floor.Straight);
        int first = neighbours[beside * SideCount + oneCorner], second = neighbours[beside * SideCount + otherCorner];
        if (first >= 0)
            edge = Math.Min(edge, floors[first].Edge + Floor.Diagonal);

        if (second >= 0)
            edge = Math.Min(edge, floors[second].Edge + Floor.Diagonal);

        floors[floor].Edge = edge;
    }

    /// <summary>
    /// The floors with enough room around them that can be walked to from the start. So no table top is among them, and
    /// no roof.
    /// </summary>
    private bool[] KeepConnected(Vector3 start)
    {
        var kept = new bool[floors.Length];
        int first = -1;
        float nearest = StartReach * StartReach;
        for (int floor = 0; floor < floors.Length; floor++)
        {
            float distance = Vector3.DistanceSquared(CenterOf(floor), start);
            if (distance < nearest && floors[floor].HasRoom)
                (nearest, first) = (distance, floor);
        }

        if (first < 0)
            return kept;

        kept[first] = true;
        var open = new Stack<int>([first]);
        while (open.TryPop(out int floor))
        {
            for (int side = 0; side < SideCount; side++)
            {
                int next = neighbours[floor * SideCount + side];
                if (next < 0 || kept[next] || !floors[next].HasRoom)
                    continue;

                kept[next] = true;
                open.Push(next);
            }
        }

        return kept;
    }

    private void MarkBlocked((WayBlocker Blocker, Bounds Space) blocked)
    {
        blockers.Add(blocked.Blocker);
        for (int floor = 0; floor < floors.Length; floor++)
        {
            if (blocked.Space.Contains(CenterOf(floor)))
                floors[floor].Blocker = blockers.Count;
        }
    }

    /// <summary>Something stands there now.</summary>
    private bool IsBlocked(int floor) => floors[floor].Blocker is var number and > 0 && blockers[number - 1].IsShut;

    /// <summary>Whoever has something over himself may still walk below it.</summary>
    private bool IsBlocked(int floor, int from) => floors[floor].Blocker != floors[from].Blocker && IsBlocked(floor);

    private Vector3 PlaceAt(float column, float row, float height) =>
        new(corner.X + column * SolidColumns.Cell, height, corner.Z + row * SolidColumns.Cell);

    private Vector3 CenterOf(int floor) => PlaceAt(
        floors[floor].Column % width + 0.5f, floors[floor].Column / width + 0.5f, floors[floor].Height);

    private struct Floor
    {
        public const int Straight = 5;
        public const int Diagonal = 7;

        public float Height;
        public int Column;

        /// <summary>The number of its rectangle; -1 where nobody can stand.</summary>
        public int Rectangle;

        /// <summary>From 1 on the number of what may block it; 0 for nothing.</summary>
        public int Blocker;

        /// <summary>Distance to the nearest edge, a fifth of a cell as the unit.</summary>
        public int Edge;

        /// <summary>A body fits here. Its middle is half a cell further from the edge than the cell's own border.</summary>
        public readonly bool HasRoom =>
            (Edge / (float)Straight + 0.5f) * SolidColumns.Cell >= BodyRadius - 0.01f;
    }
}
