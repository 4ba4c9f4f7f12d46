namespace Morvane.Engine;

/// <summary>
/// Bends the next metres of a way round what stands about, cell by cell. Obstacles only cost: where there is no room
/// beside them, the way leads through them, as little as it can.
/// </summary>
internal sealed partial class WalkableMesh
{
    /// <summary>A way that reaches no deeper into an obstacle only brushes it.</summary>
    public const float Brush = 0.08f;

    private const float LookAhead = 3.5f;
    private const float LongestDetour = 7f;
    private const int MostCells = 2500;

    /// <summary>What a step costs more for each metre that it lies within an obstacle, in steps.</summary>
    private const float DepthCost = 30f;

    private readonly Dictionary<int, (int From, float Cost)> reached = [];
    private readonly List<Footprint> inTheWay = [];
    private readonly List<Vector3> trail = [];

    /// <summary>Changes the corners that lie ahead, if they lead into an obstacle.</summary>
    public void GoRound(Footing from, List<Vector3> corners, List<Footprint> obstacles)
    {
        inTheWay.Clear();
        foreach (Footprint obstacle in obstacles)
        {
            if (!obstacle.IsRound || obstacle.Depth(corners[^1]) < obstacle.Radius) // nobody walks round whom he is after
                inTheWay.Add(obstacle);
        }

        if (inTheWay.Count == 0 || !FindRejoin(from.Position, corners, out Vector3 rejoin, out int next))
            return;

        if (!Nearest(rejoin, 1f, out Footing goal) || !SearchCells(from.Floor, goal.Floor))
            return;

        trail.Clear();
        trail.Add(corners[next]);
        for (int floor = goal.Floor; floor != from.Floor; floor = reached[floor].From)
            trail.Add(CenterOf(floor));

        trail.Reverse();
        corners.RemoveRange(0, next + 1);
        Straighten(from, corners);
    }

    /// <summary>Where the way is free again, and the corner after that. False when nothing is in the way.</summary>
    private bool FindRejoin(Vector3 from, List<Vector3> corners, out Vector3 place, out int next)
    {
        bool isBlocked = false;
        float depth = DepthAt(from);
        (place, next) = (from, 0);
        for (float walked = 0f; walked < LongestDetour; walked += SolidColumns.Cell)
        {
            place = Easing.Toward(place, corners[next], SolidColumns.Cell);
            (float before, depth) = (depth, DepthAt(place));
            isBlocked |= depth > Brush && depth > before;
            bool isAtCorner = AreSame(place, corners[next]);
            if ((walked > LookAhead && depth <= 0f) || (isAtCorner && next == corners.Count - 1))
                break;

            next += isAtCorner ? 1 : 0;
        }

        return isBlocked;
    }

    private bool SearchCells(int start, int goal)
    {
        Vector3 target = CenterOf(goal);
        reached.Clear();
        open.Clear();
        reached[start] = (-1, 0f);
        open.Enqueue(start, 0f);
        while (reached.Count < MostCells && open.TryDequeue(out int floor, out _))
        {
            if (floor == goal)
                return true;

            for (int side = 0; side < SideCount; side++)
            {
                int beside = StandableBeside(floor, side);
                if (beside < 0)
                    continue;

                StepTo(beside, floor, SolidColumns.Cell, target);
                StepTo(StandableBeside(beside, (side + 1) % SideCount), floor, SolidColumns.Cell * MathF.Sqrt(2f), target);
            }
        }

        return false;
    }

    private void StepTo(int floor, int from, float length, Vector3 target)
    {
        const float Slack = 0.01f;
        float cost = reached[from].Cost + length;
        float known = reached.TryGetValue(floor, out (int From, float Cost) way) ? way.Cost - Slack : float.MaxValue;
        if (floor < 0 || cost >= known)
            return;

        Vector3 place = CenterOf(floor);
        cost += length * DepthCost * DepthAt(place);
        if (cost >= known)
            return;

        reached[floor] = (from, cost);
        open.Enqueue(floor, cost + Vector3.Distance(place, target));
    }

    /// <summary>Puts before the corners those places of the trail at which it has to turn.</summary>
    private void Straighten(Footing from, List<Vector3> corners)
    {
        int count = 0;
        float deepest = DepthAt(from.Position);
        for (int i = 0; i + 1 < trail.Count; i++)
        {
            deepest = MathF.Max(deepest, MathF.Max(DepthAt(trail[i]), DepthAt(trail[i + 1])));
            if (LeadsStraight(from, trail[i + 1]) && StaysWithin(from.Position, trail[i + 1], deepest + (Brush / 2f)))
                continue;

            corners.Insert(count++, trail[i]);
            Nearest(trail[i], 1f, out from, alsoBlocked: true);
            deepest = 0f;
        }

        corners.Insert(count, trail[^1]);
    }

    private bool StaysWithin(Vector3 from, Vector3 to, float depth)
    {
        while (!AreSame(from, to))
        {
            from = Easing.Toward(from, to, SolidColumns.Cell);
            if (DepthAt(from) > depth)
                return false;
        }

        return true;
    }

    private float DepthAt(Vector3 place)
    {
        float depth = 0f;
        foreach (Footprint obstacle in inTheWay)
            depth = MathF.Max(depth, obstacle.Depth(place));

        return depth;
    }
}
