namespace Morvane.Tests;

/// <summary>
/// Compares what is drawn of a room with what a player feels there. Over each 5 cm of the floor it keeps a column of bits,
/// one for every 5 cm of height, that tell where something is to be seen.
/// </summary>
internal sealed partial class RoomSurvey
{
    private const float Cell = 0.05f;
    private const int Columns = 300;

    /// <summary>Players are tried at every other column.</summary>
    private const int Step = 2;

    private const float BodyRadius = 0.3f;
    private const float StandHeight = 1.7f;
    private const float CrawlHeight = 0.94f;

    /// <summary>Nobody takes what is lower for an obstacle.</summary>
    private const float KneeHeight = 0.45f;

    /// <summary>Of a body, what nothing may reach into: colliders may be 10 cm smaller than what they stand for.</summary>
    private const float CoreRadius = 0.17f;

    /// <summary>Of a gap that nobody takes for a way.</summary>
    private const float HandHeight = 0.12f;
    private const float HighestCover = 1.25f;

    /// <summary>Metres. What is wider is floor, not a gap.</summary>
    private const float WayWidth = 0.9f;

    /// <summary>Metres. Nobody takes what is narrower for a way.</summary>
    private const float SlitWidth = 0.45f;

    /// <summary>Metres around its place that a valuable fills.</summary>
    private const float LootSize = 0.6f;

    /// <summary>What is longer is a corridor, and looks like one.</summary>
    private const float LongestGap = 1.7f;
    private const int Solids = 1 << Layers.Default | 1 << Layers.PlayerOnlyCollision;

    private readonly ulong[] things = new ulong[Columns * Columns];

    /// <summary>Cloth and leaves: they hide what is behind, and give way.</summary>
    private readonly ulong[] sheets = new ulong[Columns * Columns];
    private readonly bool[] crawling = new bool[Columns * Columns];
    private readonly bool[] standing = new bool[Columns * Columns];
    private readonly List<Collider> near = [];
    private readonly List<Vector3> loot;

    /// <summary>Places for valuables on furniture.</summary>
    private readonly List<Vector3> boards;
    private readonly PhysicsWorld physics;
    private readonly Vector3 middle;

    public RoomSurvey(SceneObject room)
    {
        (physics, middle) = (room.World.Physics, room.Transform.Position);
        List<PhysGrabObject> things = room.AllBelow<PhysGrabObject>();
        loose = things.ConvertAll(thing => (thing.Transform.Position - middle) with { Y = 0f });
        things.ForEach(static thing => thing.Object.IsActive = false);
        doors = room.AllBelow<LevelPoint>().FindAll(static point => point.ModuleConnect)
            .ConvertAll(point => point.Transform.Position - middle);

        List<Vector3> places = room.AllBelow<ValuableVolume>().ConvertAll(place => place.Transform.Position - middle);
        loot = places.ConvertAll(static place => place with { Y = 0f });
        boards = places.FindAll(static place => place.Y > KneeHeight);
        foreach (Model model in room.AllBelow<Model>())
        {
            if (model is { IsMark: false, Mesh: not null, Material.Shading: not Shading.Sky })
            {
                Draw(model.Mesh, model.Transform);
                NoteScrews(model.Mesh, model.Transform);
            }
        }

        Walk(room.AllBelow<LevelPoint>().Select(point => point.Transform.Position - middle));
    }

    /// <summary>There is a place where a crawling player has something low above all of his body.</summary>
    public bool HasCover => Areas(cell => crawling[cell] && !standing[cell] && IsCovered(cell)).Count > 0;

    /// <summary>Gaps that one sees through from knee to eye, and that are too narrow to walk through without care.</summary>
    public List<string> FindTightGaps()
    {
        bool[] seen = new bool[crawling.Length];
        ulong body = (1ul << (int)(1.6f / Cell)) - (1ul << (int)(0.35f / Cell));
        for (int cell = 0; cell < seen.Length; cell++)
            seen[cell] = ((things[cell] | sheets[cell]) & body) == 0 && !IsBeyond(SpotOf(cell), 7.3f);

        bool[] free = new bool[seen.Length];
        for (int cell = 0; cell < free.Length; cell++)
            free[cell] = seen[cell] && standing[Even(cell)] && All(cell, WayWidth / 2f, at => seen[at]);

        return [.. from gap in Areas(cell => seen[cell] && !free[cell] && IsNeck(seen, free, cell))
                   where !loot.Exists(place => Vector3.Distance(place, gap.Center) < LootSize)
                   select $"a gap that is too narrow at {gap.Center:0.0}, {gap.Max - gap.Min:0.0} large"];
    }

    /// <summary>
    /// Straight ways, free from the knee up, from one place where a player can stand to another. He starts somewhere up to
    /// <paramref name="aside"/> metres beside.
    /// </summary>
    public IEnumerable<(Vector3 Start, Vector3 Ahead)> FindWays(float length, float aside, Random random)
    {
        int[] places = [.. Enumerable.Range(0, standing.Length).Where(cell => standing[cell])];
        for (int attempt = 0; attempt < 10_000; attempt++)
        {
            Vector3 from = SpotOf(places[random.Next(places.Length)]);
            (float sin, float cos) = MathF.SinCos(random.NextSingle() * MathF.Tau);
            var ahead = new Vector3(sin, 0f, cos);
            Vector3 start = from + new Vector3(cos, 0f, -sin) * (random.NextSingle() * 2f - 1f) * aside;
            if (IsPlace(start) && IsPlace(from + ahead * length) && IsFreeAboveKnee(from, ahead, length))
                yield return (middle + start, ahead);
        }

        bool IsPlace(Vector3 spot) => !IsBeyond(spot, 7f) && standing[Even(CellAt(spot))];
    }

    private bool IsFreeAboveKnee(Vector3 from, Vector3 ahead, float length)
    {
        Vector3 center = middle + from + ahead * length / 2f + Vector3.UnitY * (KneeHeight + StandHeight) / 2f;
        var half = new Vector3(BodyRadius, (StandHeight - KneeHeight) / 2f, length / 2f + BodyRadius);
        physics.OverlapBox(center, half, Rotations.Look(ahead, Vector3.UnitY), near, Solids);
        return near.Count == 0;
    }

    /// <summary>The place beside it where a player was tried.</summary>
    private static int Even(int cell) => cell / Columns / Step * Step * Columns + cell % Columns / Step * Step;

    /// <summary>Something stands close on two opposite sides, and between them one sees free floor before and behind.</summary>
    private static bool IsNeck(bool[] seen, bool[] free, int cell)
    {
        (int row, int column) = Math.DivRem(cell, Columns);
        return Leads(1, 0) || Leads(0, 1) || Leads(1, 1) || Leads(1, -1);

        bool Leads(int x, int z)
        {
            float step = Cell * MathF.Sqrt(x * x + z * z);
            return (Reach(z, -x, false) + Reach(-z, x, false) - 1) * step is > SlitWidth and < WayWidth
                && Reach(x, z, true) * step < LongestGap / 2f && Reach(-x, -z, true) * step < LongestGap / 2f;
        }

        // Steps to free floor, or to what stands there.
        int Reach(int x, int z, bool toFloor)
        {
            for (int i = 1; i <= Columns; i++)
            {
                (int c, int r) = (column + x * i, row + z * i);
                bool isSeen = c is >= 0 and < Columns && r is >= 0 and < Columns && seen[r * Columns + c];
                if (!isSeen)
                    return toFloor ? Columns : i;

                if (toFloor && free[r * Columns + c])
                    return i;
            }

            return Columns;
        }
    }

    public List<string> FindFaults()
    {
        bool[] open = FindOpenFloor();
        List<string> faults = [];
        AddFaults("what one walks through", 0.15f, cell => standing[cell] && IsDrawn(cell, 0.45f, 1.65f));
        AddFaults("what one crawls through", 0.15f, cell => crawling[cell] && !standing[cell] && IsDrawn(cell, 0.3f, 0.8f));
        AddFaults(
            "a gap that lets nobody in", 0.55f,
            cell => !crawling[cell] && All(cell, 0.2f, at => open[at] && !crawling[at] && IsRoofed(at)));
        AddFaults(
            "a gap that hides nobody", 0.15f, cell => crawling[cell] && All(cell, 0.35f, IsRoofed) && !IsCovered(cell));
        return faults;

        void AddFaults(string what, float length, Func<int, bool> isWrong) => faults.AddRange(
            from area in Areas(isWrong)
            let size = area.Max - area.Min
            where MathF.Max(size.X, size.Z) > length
            select $"{what} at {area.Center:0.0}, {size:0.0} large");
    }

    /// <summary>Marks all that is to be seen of a mesh, by points that lie close enough to leave no hole.</summary>
    private void Draw(Mesh mesh, Transform place)
    {
        HashSet<(double, double, double)> once = [], twice = [];
        for (int i = 0; i < mesh.Indices.Count; i += 3)
        {
            if (!once.Add(CenterOf(i)))
                twice.Add(CenterOf(i)); // it shows both sides
        }

        for (int i = 0; i < mesh.Indices.Count; i += 3)
        {
            ulong[] columns = twice.Contains(CenterOf(i)) ? sheets : things;
            Vector3 corner = CornerAt(i), along = CornerAt(i + 1) - corner, across = CornerAt(i + 2) - corner;
            float longest = MathF.Max(MathF.Max(along.Length(), across.Length()), (along - across).Length());
            int steps = (int)(longest / Cell * 1.25f) + 1;
            for (int u = 0; u <= steps; u++)
            {
                for (int v = 0; v <= steps - u; v++)
                {
                    Vector3 point = corner + (along * u + across * v) / steps;
                    int level = (int)(point.Y / Cell);
                    if (level is > 0 and < 64 && !IsBeyond(point, 7.4f))
                        columns[CellAt(point)] |= 1ul << level;
                }
            }
        }

        Vector3 CornerAt(int index) => place.PointToWorld(mesh.Vertices[(int)mesh.Indices[index]].Position) - middle;

        (double X, double Y, double Z) CenterOf(int triangle)
        {
            (double X, double Y, double Z) sum = default;
            for (int i = triangle; i < triangle + 3; i++)
            {
                Vector3 at = mesh.Vertices[(int)mesh.Indices[i]].Position;
                sum = (sum.X + at.X, sum.Y + at.Y, sum.Z + at.Z);
            }

            return sum;
        }
    }

    /// <summary>Finds all places that a player reaches, crawling where he must.</summary>
    private void Walk(IEnumerable<Vector3> starts)
    {
        Stack<int> next = new(
            from start in starts
            where !IsBeyond(start, 7.4f)
            select CellAt(Vector3.Round(start / (Step * Cell)) * (Step * Cell)));
        bool[] tried = new bool[crawling.Length];
        while (next.TryPop(out int cell))
        {
            if (tried[cell])
                continue;

            tried[cell] = true;
            crawling[cell] = !IsBeyond(SpotOf(cell), 7.05f) && HasRoom(cell, CrawlHeight);
            standing[cell] = crawling[cell] && HasRoom(cell, StandHeight);
            if (crawling[cell])
                AddNeighbours(next, cell, Step);
        }
    }

    private bool HasRoom(int cell, float height, float above = 0f)
    {
        const float step = 0.05f;
        Vector3 foot = middle + SpotOf(cell) + above * Vector3.UnitY;
        physics.OverlapCapsule(
            foot + (step + BodyRadius) * Vector3.UnitY, foot + (height - BodyRadius) * Vector3.UnitY, BodyRadius, near, Solids);
        return near.Count == 0;
    }

    /// <summary>The rule by which the game tells that somebody is hidden.</summary>
    private bool IsCovered(int cell)
    {
        const float back = 0.4f;
        for (int i = 0; i < 8; i++)
        {
            (float sin, float cos) = MathF.SinCos(i * MathF.Tau / 8f);
            Vector3 edge = middle + SpotOf(cell) + new Vector3(0.27f * sin, back, 0.27f * cos);
            if (!physics.Ray(edge, Vector3.UnitY, HighestCover - back, out _, Solids))
                return false;
        }

        return true;
    }

    /// <summary>The floor that one sees from where one can be, also below furniture.</summary>
    private bool[] FindOpenFloor()
    {
        bool[] open = new bool[crawling.Length];
        Stack<int> next = new(
            Enumerable.Range(0, open.Length).Where(cell => crawling[cell] && FreeHeight(things[cell] | sheets[cell]) > 0.9f));
        while (next.TryPop(out int cell))
        {
            if (open[cell] || FreeHeight(things[cell] | sheets[cell]) < HandHeight || IsBeyond(SpotOf(cell), 7.3f))
                continue;

            open[cell] = true;
            AddNeighbours(next, cell, 1);
        }

        return open;
    }

    private bool IsRoofed(int cell) => FreeHeight(things[cell]) is > HandHeight and < HighestCover;

    private static float FreeHeight(ulong column) => BitOperations.TrailingZeroCount(column) * Cell;

    /// <summary>Something is to be seen inside a body that stands there.</summary>
    private bool IsDrawn(int cell, float from, float to)
    {
        ulong body = (1ul << (int)(to / Cell)) - (1ul << (int)(from / Cell));
        return !All(cell, CoreRadius, at => (things[at] & body) == 0);
    }

    private static bool All(int cell, float radius, Func<int, bool> isSo)
    {
        float reach = radius / Cell;
        (int row, int column) = Math.DivRem(cell, Columns);
        for (int z = (int)-reach; z <= reach; z++)
        {
            for (int x = (int)-reach; x <= reach; x++)
            {
                bool isInside = row + z is >= 0 and < Columns && column + x is >= 0 and < Columns;
                if (x * x + z * z <= reach * reach && (!isInside || !isSo(cell + z * Columns + x)))
                    return false;
            }
        }

        return true;
    }

    /// <summary>Places that hang together, as one finding.</summary>
    private static List<Bounds> Areas(Func<int, bool> isPart)
    {
        List<Bounds> areas = [];
        bool[] tried = new bool[Columns * Columns];
        for (int start = 0; start < tried.Length; start++)
        {
            Bounds? area = null;
            Stack<int> next = new(start % Columns % Step == 0 && start / Columns % Step == 0 ? [start] : []);
            while (next.TryPop(out int cell))
            {
                if (tried[cell])
                    continue;

                tried[cell] = true;
                if (!isPart(cell))
                    continue;

                Vector3 spot = SpotOf(cell);
                area = new Bounds(Vector3.Min(area?.Min ?? spot, spot), Vector3.Max(area?.Max ?? spot, spot));
                AddNeighbours(next, cell, Step);
            }

            if (area is { } found)
                areas.Add(found);
        }

        return areas;
    }

    private static void AddNeighbours(Stack<int> next, int cell, int step)
    {
        (int row, int column) = Math.DivRem(cell, Columns);
        if (column >= step)
            next.Push(cell - step);
        if (column < Columns - step)
            next.Push(cell + step);
        if (row >= step)
            next.Push(cell - step * Columns);
        if (row < Columns - step)
            next.Push(cell + step * Columns);
    }

    private static bool IsBeyond(Vector3 place, float edge) => MathF.Max(MathF.Abs(place.X), MathF.Abs(place.Z)) > edge;

    private static Vector3 SpotOf(int cell) =>
        new Vector3(cell % Columns - Columns / 2, 0f, cell / Columns - Columns / 2) * Cell;

    private static int CellAt(Vector3 place) =>
        ((int)MathF.Round(place.Z / Cell) + Columns / 2) * Columns + (int)MathF.Round(place.X / Cell) + Columns / 2;
}
