/*
 * Finds a way between two footings in three stages: an A* search over rectangles, a string pulled
 * tight through the chosen passages, and a last pass that drops corners which a straight walk can
 * skip. FindPath runs them in this order because each needs the result before it: the search
 * leaves its trail in nodes, route takes the passage numbers from it, and corners then grows from
 * the starting place. These buffers are fields reused by each call, so a mesh can run one search
 * at a time.
 */
namespace Morvane.Engine;

internal sealed partial class WalkableMesh
{
    private readonly PriorityQueue<int, float> open = new();
    private readonly List<int> route = [];
    /// <summary>
    /// Indexed by rectangle. An entry counts only while its Search equals the current number, so
    /// old results needn't be cleared; counting starts at 1, which a fresh entry with 0 can't
    /// match.
    /// </summary>
    private Node[] nodes = [];
    private int search;

    /// <summary>Finds the corners of the way, both ends included. False only when there is none.</summary>
    public bool FindPath(Footing from, Footing to, List<Vector3> corners)
    {
        corners.Clear();
        if (!SearchRectangles(from, to))
            return false;

        route.Clear();
        // Goes back from the goal until the start, whose passage is -1. If both ends share a
        // rectangle, the route stays empty and the string runs straight to the target.
        for (int i = floors[to.Floor].Rectangle; nodes[i].Passage >= 0; i = nodes[i].From)
            route.Add(nodes[i].Passage);

        route.Reverse();
        corners.Add(from.Position);
        PullTight(corners, to.Position);
        CutCorners(corners, from);
        return true;
    }

    private bool SearchRectangles(Footing from, Footing to)
    {
        int start = floors[from.Floor].Rectangle, goal = floors[to.Floor].Rectangle;
        if (start < 0 || goal < 0)
            return false;

        if (nodes.Length < rectangles.Count)
            nodes = new Node[rectangles.Count];

        search++;
        open.Clear();
        Reach(start, new Node(search, -1, -1, 0f, Vector3.Distance(from.Position, to.Position), from.Position));
        while (open.TryDequeue(out int current, out float estimate))
        {
            // The goal ends the search when it is dequeued, not when first reached, since a
            // cheaper way to it may still be waiting.
            if (current == goal)
                return true;

            Node node = nodes[current];
            // The queue can't change an entry, so a better way is queued as a second one. If 12 is
            // followed by 10, the 10 is expanded first and the 12 is dropped here.
            if (estimate > node.Estimate + 1e-4f)
                continue; // a better way was found since

            Rectangle rectangle = rectangles[current];
            for (int i = rectangle.FirstPassage; i < rectangle.FirstPassage + rectangle.PassageCount; i++)
            {
                // One sample speaks for the whole rectangle, as growth never mixes blocker
                // numbers. Asking here, not when passages are built, lets a blocker open or shut
                // without a rebuild.
                if (IsBlocked(rectangles[passages[i].To].Sample, rectangle.Sample))
                    continue;

                // The cost runs through the nearest point of each passage, which only approximates
                // the final length; the string is pulled later.
                Vector3 entry = ClosestOn(node.Entry, passages[i].Left, passages[i].Right);
                float cost = node.Cost + Vector3.Distance(node.Entry, entry);
                float total = cost + Vector3.Distance(entry, to.Position);
                Reach(passages[i].To, new Node(search, current, i, cost, total, entry));
            }
        }

        return false;
    }

    private void Reach(int rectangle, in Node node)
    {
        // Nothing undercuts the start's cost of 0, so its passage of -1 survives to end the walk
        // back.
        if (nodes[rectangle].Search == search && nodes[rectangle].Cost <= node.Cost)
            return;

        nodes[rectangle] = node;
        open.Enqueue(rectangle, node.Estimate);
    }

    /// <summary>Pulls a string tight through the passages of the route, from the last corner to the target.</summary>
    private void PullTight(List<Vector3> corners, Vector3 target)
    {
        // Left and right span a funnel seen from the apex. Each passage may only narrow it, and
        // the target closes it as a passage without width.
        Vector3 apex = corners[^1], left = apex, right = apex;
        int leftAt = -1, rightAt = -1;
        for (int i = 0; i <= route.Count; i++)
        {
            (Vector3 nextLeft, Vector3 nextRight) = i < route.Count
                ? (passages[route[i]].Left, passages[route[i]].Right)
                : (target, target);

            if (SideOf(apex, right, nextRight) <= 0f)
            {
                // The right side has swung past the left one, so the way must bend at the left
                // point. That becomes the new apex, and the loop resumes at the passage after it.
                if (!AreSame(apex, right) && SideOf(apex, left, nextRight) < 0f)
                {
                    corners.Add(left);
                    apex = right = left;
                    i = rightAt = leftAt;
                    continue;
                }

                (right, rightAt) = (nextRight, i);
            }

            if (SideOf(apex, left, nextLeft) >= 0f)
            {
                if (!AreSame(apex, left) && SideOf(apex, right, nextLeft) > 0f)
                {
                    corners.Add(right);
                    apex = left = right;
                    i = leftAt = rightAt;
                    continue;
                }

                (left, leftAt) = (nextLeft, i);
            }
        }

        if (!AreSame(corners[^1], target))
            corners.Add(target);
    }

    /// <summary>Leaves out corners that aren't needed: rectangles don't always lead the shortest way.</summary>
    private void CutCorners(List<Vector3> corners, Footing from)
    {
        Footing at = from;
        for (int i = 0; i + 2 < corners.Count; i++)
        {
            while (i + 2 < corners.Count && LeadsStraight(at, corners[i + 2]))
                corners.RemoveAt(i + 1);

            // The next straight walk needs a floor as well as a place. Without one, the remaining
            // corners stay as they are.
            if (!Nearest(corners[i + 1], SolidColumns.Cell * 2f + HighestStep, out at))
                return;
        }
    }

    /// <summary>
    /// Walk steers by X and Z alone and could arrive on another storey, hence the check of the
    /// height.
    /// </summary>
    private bool LeadsStraight(Footing from, Vector3 to) =>
        Walk(from, to, out Footing end) && MathF.Abs(end.Position.Y - to.Y) < HighestStep;

    private static bool AreSame(Vector3 a, Vector3 b) => Vector3.DistanceSquared(a, b) < 1e-6f;

    /// <summary>Positive when the point lies to the right of the line, seen from above.</summary>
    private static float SideOf(Vector3 from, Vector3 to, Vector3 point) =>
        (to.Z - from.Z) * (point.X - from.X) - (to.X - from.X) * (point.Z - from.Z);

    /// <summary>
    /// A passage one cell wide has both ends in the same place; the lower limit on the divisor then
    /// yields that place instead of a division by zero.
    /// </summary>
    private static Vector3 ClosestOn(Vector3 point, Vector3 from, Vector3 to)
    {
        Vector3 line = to - from;
        float share = Vector3.Dot(point - from, line) / MathF.Max(1e-9f, line.LengthSquared());
        return from + line * Math.Clamp(share, 0f, 1f);
    }

    /// <summary>How a rectangle was reached in the search of this number.</summary>
    private readonly record struct Node(int Search, int From, int Passage, float Cost, float Estimate, Vector3 Entry);
}
