/*
 * Answers where a body can stand and how far it gets in a straight line, cell by cell on the
 * linked floors. Nearest turns a free point into a footing, which Walk and Slide need as their
 * start, since they follow links from floor to floor and so stay on the right storey.
 * StandableBeside decides on each single step, and KeepInCell sets each resulting place onto its
 * floor. Blockers are asked anew on each call, so results change as they open and shut.
 */
namespace Morvane.Engine;

internal sealed partial class WalkableMesh
{
    /// <summary>Keeps places off the very border of a cell.</summary>
    private const float Margin = 1e-3f;

    /// <summary>The nearest place to stand within a distance, on any storey.</summary>
    public bool Nearest(Vector3 point, float radius, out Footing found, bool alsoBlocked = false)
    {
        found = default;
        // Distances are squared and include height. A place exactly at the radius doesn't count,
        // so a radius of 0 finds nothing.
        float best = radius * radius;
        int column = (int)MathF.Floor((point.X - corner.X) / SolidColumns.Cell);
        int row = (int)MathF.Floor((point.Z - corner.Z) / SolidColumns.Cell);
        int lastRing = Math.Min((int)MathF.Ceiling(radius / SolidColumns.Cell) + 1, width + depth);
        for (int ring = 0; ring <= lastRing; ring++)
        {
            // The point may lie anywhere in its own cell, so ring 3 is at least two cells away.
            // Once that exceeds the best distance, no further ring can win.
            float inner = (ring - 1) * SolidColumns.Cell;
            if (inner > 0f && inner * inner > best)
                break;

            for (int z = Math.Max(0, row - ring); z <= Math.Min(depth - 1, row + ring); z++)
            {
                bool isWhole = z == row - ring || z == row + ring;
                // Rows between the first and last visit only their two end cells: in ring 2 the
                // step is 4, from column - 2 to column + 2. The inner cells belonged to earlier
                // rings.
                for (int x = column - ring; x <= column + ring; x += isWhole ? 1 : Math.Max(1, ring * 2))
                {
                    if (x >= 0 && x < width)
                        TakeNearer(point, x, z, alsoBlocked, ref best, ref found);
                }
            }
        }

        return best < radius * radius;
    }

    /// <summary>
    /// Goes straight over the mesh. False when an edge or a wall is in the way; then <paramref name="end"/> is where it
    /// got to.
    /// </summary>
    public bool Walk(Footing from, Vector3 to, out Footing end)
    {
        float startX = (from.Position.X - corner.X) / SolidColumns.Cell;
        float startZ = (from.Position.Z - corner.Z) / SolidColumns.Cell;
        float wayX = (to.X - from.Position.X) / SolidColumns.Cell, wayZ = (to.Z - from.Position.Z) / SolidColumns.Cell;
        int floor = from.Floor;
        // Roughly twice the borders that the line can cross, plus a few. It bounds the loop, as
        // steps aside may lead back and forth.
        int stepsLeft = 4 + 2 * (int)(MathF.Abs(wayX) + MathF.Abs(wayZ));
        while (true)
        {
            int x = floors[floor].Column % width, z = floors[floor].Column / width;
            // The share of the way at which the line leaves this cell along X. From 0.5 with a way
            // of 2 cells, the border at 1 comes at 0.25. Without movement along X it never comes.
            float shareX = wayX == 0f ? float.MaxValue : ((wayX > 0f ? x + 1 : x) - startX) / wayX;
            float shareZ = wayZ == 0f ? float.MaxValue : ((wayZ > 0f ? z + 1 : z) - startZ) / wayZ;
            float share = MathF.Min(shareX, shareZ);
            if (share >= 1f)
            {
                end = new Footing(KeepInCell(to, x, z, floors[floor].Height), floor);
                return true;
            }

            bool alongX = shareX < shareZ;
            int ahead = alongX ? (wayX > 0f ? 0 : 2) : (wayZ > 0f ? 1 : 3);
            int next = StandableBeside(floor, ahead);
            if (next < 0)
            {
                // Where the line meets the border, measured across the direction of travel from 0
                // to 1 within the cell.
                float place = alongX ? startZ + share * wayZ - z : startX + share * wayX - x;
                next = StepAside(floor, ahead, alongX, place, (1f - share) * (alongX ? wayZ : wayX));
            }

            if (next < 0 || stepsLeft-- <= 0)
            {
                // After a step aside the line may lie just outside the floor's cell and give a
                // negative share, which would put the end behind the start.
                Vector3 reached = Vector3.Lerp(from.Position, to, MathF.Max(0f, share));
                end = new Footing(KeepInCell(reached, x, z, floors[floor].Height), floor);
                return false;
            }

            floor = next;
        }
    }

    /// <summary>As <see cref="Walk"/>, but slides along edges.</summary>
    public Footing Slide(Footing from, Vector3 to)
    {
        if (Walk(from, to, out Footing end))
            return end;

        // What is left is tried along X, then along Z from wherever that ended. Against a wall
        // across X, a way of (1, 1) still keeps its Z part.
        Vector3 rest = to - end.Position;
        Walk(end, end.Position + new Vector3(rest.X, 0f, 0f), out end);
        Walk(end, end.Position + new Vector3(0f, 0f, rest.Z), out end);
        return end;
    }

    private void TakeNearer(Vector3 point, int x, int z, bool alsoBlocked, ref float best, ref Footing found)
    {
        // The floors of a column lie between its entry and the next, which is why firstFloors has
        // one more at the end.
        int column = z * width + x;
        for (int floor = firstFloors[column]; floor < firstFloors[column + 1]; floor++)
        {
            if (floors[floor].Rectangle < 0 || (!alsoBlocked && IsBlocked(floor)))
                continue;

            Vector3 place = KeepInCell(point, x, z, floors[floor].Height);
            float distance = Vector3.DistanceSquared(place, point);
            if (distance < best)
                (best, found) = (distance, new Footing(place, floor));
        }
    }

    /// <summary>A way right along the border of two cells may use either.</summary>
    private int StepAside(int floor, int ahead, bool alongX, float place, float drift)
    {
        const float tolerance = 0.05f;
        int aside = -1;
        // Only a line that hugs the border and doesn't move away from it may switch. At 0.02 with
        // a drift of 0.5 it heads into its own cell, so the obstacle ahead counts.
        if (place < tolerance && drift < tolerance)
            aside = alongX ? 3 : 2;
        else if (place > 1f - tolerance && drift > -tolerance)
            aside = alongX ? 1 : 0;

        int beside = aside < 0 ? -1 : StandableBeside(floor, aside);
        return beside < 0 ? -1 : StandableBeside(beside, ahead);
    }

    /// <summary>
    /// Gives -1 for a missing link, a floor outside the rectangles, or one under a shut blocker
    /// other than the current floor's own.
    /// </summary>
    private int StandableBeside(int floor, int side) =>
        neighbours[floor * SideCount + side] is var next and >= 0 && floors[next].Rectangle >= 0 && !IsBlocked(next, floor)
            ? next
            : -1;

    /// <summary>
    /// The height comes from the floor, not the point. The margin makes sure that a place, turned
    /// back into a column and row, gives the same cell.
    /// </summary>
    private Vector3 KeepInCell(Vector3 point, int x, int z, float height)
    {
        Vector3 least = PlaceAt(x, z, height), most = PlaceAt(x + 1, z + 1, height);
        return new Vector3(
            Math.Clamp(point.X, least.X + Margin, most.X - Margin), height,
            Math.Clamp(point.Z, least.Z + Margin, most.Z - Margin));
    }
}
