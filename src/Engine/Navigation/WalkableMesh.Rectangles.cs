/*
 * Merges the kept floors into rectangles and records the passages between them, which together
 * form the graph for the path search. BuildRectangles must come first, because passages are found
 * by comparing the rectangle numbers it writes into the floors. Floors are visited row by row and
 * grow only towards higher X and Z, so the first floor of a rectangle, its Sample, is its lowest
 * corner; FirstOnSide and Take rely on that. Sides are numbered 0 for +X, 1 for +Z, 2 for -X and 3
 * for -Z.
 */
namespace Morvane.Engine;

internal sealed partial class WalkableMesh
{
    private readonly List<Rectangle> rectangles = [];
    private readonly List<Passage> passages = [];

    /// <summary>Covers the kept floors with rectangles, each as large as can be grown from its first floor.</summary>
    private void BuildRectangles(bool[] free)
    {
        for (int floor = 0; floor < floors.Length; floor++)
        {
            if (!free[floor])
                continue;

            (int acrossFirst, int deepSecond) = Grow(free, floor, 0, 1);
            (int deepFirst, int acrossSecond) = Grow(free, floor, 1, 0);
            (int across, int deep) = acrossFirst * deepSecond >= acrossSecond * deepFirst
                ? (acrossFirst, deepSecond)
                : (acrossSecond, deepFirst);

            // Take stamps the floors with rectangles.Count, the number this rectangle gets when
            // added below, so it has to run before Add.
            Take(free, floor, across, deep);
            int x = floors[floor].Column % width, z = floors[floor].Column / width;
            rectangles.Add(new Rectangle(x, z, x + across, z + deep, floor));
        }
    }

    private void Take(bool[] free, int floor, int across, int deep)
    {
        // Follows links rather than counting columns, as several storeys may share one. Grow has
        // checked each link inside the area; the one read after the last cell or row may be -1 but
        // is not used.
        int rowStart = floor;
        for (int row = 0; row < deep; row++)
        {
            int taken = rowStart;
            for (int column = 0; column < across; column++)
            {
                (floors[taken].Rectangle, free[taken]) = (rectangles.Count, false);
                taken = neighbours[taken * SideCount];
            }

            rowStart = neighbours[rowStart * SideCount + 1];
        }
    }

    /// <summary>As far as possible to one side, then as many such rows as fit to the other.</summary>
    private (int Length, int Rows) Grow(bool[] free, int floor, int side, int upward)
    {
        int length = 1, rows = 1;
        // The first row sets the length for good. A later row that falls short ends the growth
        // instead of narrowing it.
        for (int next = FreeBeside(free, floor, side); next >= 0; next = FreeBeside(free, next, side))
            length++;

        for (int row = FreeBeside(free, floor, upward); row >= 0; row = FreeBeside(free, row, upward))
        {
            // Adding 2 gives the opposite side, so this is the floor in the row before.
            int next = row, below = neighbours[row * SideCount + upward + 2];
            for (int i = 1; i < length; i++)
            {
                next = FreeBeside(free, next, side);
                below = neighbours[below * SideCount + side];
                // Each cell must also be linked to the one before it across the rows. Two rows may
                // each be walkable yet have a drop between them, and one rectangle may not span
                // that.
                if (next < 0 || neighbours[below * SideCount + upward] != next)
                    return (length, rows);
            }

            rows++;
        }

        return (length, rows);
    }

    /// <summary>
    /// Only floors with the same blocker number join, so a rectangle is blocked as a whole or not
    /// at all.
    /// </summary>
    private int FreeBeside(bool[] free, int floor, int side) =>
        neighbours[floor * SideCount + side] is var next and >= 0 && free[next] && floors[next].Blocker == floors[floor].Blocker
            ? next
            : -1;

    private void BuildPassages()
    {
        for (int i = 0; i < rectangles.Count; i++)
        {
            Rectangle rectangle = rectangles[i];
            // A rectangle's passages lie in one unbroken run, so a first index and a count are
            // enough to find them.
            rectangle.FirstPassage = passages.Count;
            for (int side = 0; side < SideCount; side++)
                FollowSide(rectangle, side);

            rectangle.PassageCount = passages.Count - rectangle.FirstPassage;
            // The list gave out a copy of the struct; without writing it back, both passage values
            // would be lost.
            rectangles[i] = rectangle;
        }
    }

    /// <summary>Walks along a side and joins the cells that lead into the same neighbour.</summary>
    private void FollowSide(in Rectangle rectangle, int side)
    {
        int along = side is 0 or 2 ? 1 : 0;
        int length = along == 1 ? rectangle.Top - rectangle.Bottom : rectangle.Right - rectangle.Left;
        int floor = FirstOnSide(rectangle, side);
        int start = 0, target = -1;
        float startHeight = 0f, lastHeight = 0f;
        // One round more than there are cells: the last has no neighbour and so closes a passage
        // still open. Cells leading into 2, 2, none, 4, 4 give one passage over cells 0 to 2 and
        // one over 3 to 5, the ends lying outside.
        for (int i = 0; i <= length; i++)
        {
            int next = i < length ? neighbours[floor * SideCount + side] : -1;
            int beyond = next < 0 ? -1 : floors[next].Rectangle;
            if (beyond != target)
            {
                if (target >= 0)
                    AddPassage(rectangle, side, target, (start, startHeight), (i, lastHeight));

                (target, start, startHeight) = (beyond, i, floors[floor].Height);
            }

            // Heights are those of this rectangle's own floors, kept from the last cell because
            // the passage ends before the current one.
            lastHeight = floors[floor].Height;
            if (i < length - 1)
                floor = neighbours[floor * SideCount + along];
        }
    }

    /// <summary>
    /// The sample already lies on sides 2 and 3. For the others it takes one step less than the
    /// width or depth, to stop on the last cell inside.
    /// </summary>
    private int FirstOnSide(in Rectangle rectangle, int side)
    {
        int floor = rectangle.Sample;
        int steps = side switch
        {
            0 => rectangle.Right - rectangle.Left - 1,
            1 => rectangle.Top - rectangle.Bottom - 1,
            _ => 0,
        };
        for (int i = 0; i < steps; i++)
            floor = neighbours[floor * SideCount + side];

        return floor;
    }

    /// <summary>Ends half a cell short on both sides, so that a turn there stays on the mesh.</summary>
    private void AddPassage(
        in Rectangle rectangle, int side, int target, (int Cell, float Height) from, (int Cell, float Height) to)
    {
        // Cells 0 to 2 give a passage from 0.5 to 1.5. A single cell gives 0.5 twice, a passage
        // that is just a point.
        Vector3 start = PlaceOnSide(rectangle, side, from.Cell + 0.5f, from.Height);
        Vector3 end = PlaceOnSide(rectangle, side, to.Cell - 0.5f, to.Height);
        // Start is the end with the lower coordinate. It lies to the left when going towards +Z or
        // -X and to the right otherwise; PullTight depends on this order.
        passages.Add(side is 1 or 2 ? new Passage(target, start, end) : new Passage(target, end, start));
    }

    /// <summary>
    /// Right and Top lie one past the last cell, so they are already the border line and need no
    /// addition.
    /// </summary>
    private Vector3 PlaceOnSide(in Rectangle rectangle, int side, float along, float height) => side switch
    {
        0 => PlaceAt(rectangle.Right, rectangle.Bottom + along, height),
        1 => PlaceAt(rectangle.Left + along, rectangle.Top, height),
        2 => PlaceAt(rectangle.Left, rectangle.Bottom + along, height),
        _ => PlaceAt(rectangle.Left + along, rectangle.Bottom, height),
    };

    /// <summary>Floors that form a rectangle, in cells; the upper borders lie outside.</summary>
    private record struct Rectangle(int Left, int Bottom, int Right, int Top, int Sample)
    {
        public int FirstPassage { get; set; }

        public int PassageCount { get; set; }
    }

    /// <summary>The way into a neighbour: an edge, seen in the direction of travel.</summary>
    private readonly record struct Passage(int To, Vector3 Left, Vector3 Right);
}
