namespace Morvane.Tests;

internal sealed partial class RoomSurvey
{
    /// <summary>Metres: half of a cart, and what its driver needs on either side, for he looks at the sign over the next door.</summary>
    private const float CartRadius = 0.425f + 0.15f;

    /// <summary>Metres by which a way between two doors may be longer than the shortest, and is still taken.</summary>
    private const float Roundabout = 0.7f;

    /// <summary>Metres that a cart may go round what its driver walks through.</summary>
    private const float LongestDetour = 0.7f;

    /// <summary>Metres before a door that are free, also of what one could push away.</summary>
    private const float Threshold = 2.5f;

    private const float Unreached = 1000f;

    private readonly List<Vector3> doors, loose;

    /// <summary>Where somebody walks from one door to another, and the cart that he pushes gets caught.</summary>
    public List<string> FindCartTraps()
    {
        bool[] cart = FindCartPlaces(), swept = new bool[cart.Length], taken = FindWaysBetweenDoors();
        for (int cell = 0; cell < cart.Length; cell++)
            swept[cell] = Even(cell) == cell && !All(cell, CartRadius - BodyRadius + Cell, at => !cart[at]);

        return
        [
            .. from door in doors
               let ahead = -Vector3.Normalize(door)
               where !cart[CellAt(door + ahead)] || loose.Exists(thing => IsBefore(thing - door, ahead))
               select $"something stands before the door at {door:0.0}",
            .. from gap in Areas(cell => standing[cell] && taken[cell] && !swept[cell])
               where MeasureDetour(cart, gap) > LongestDetour
               select $"a gap that is too narrow for a cart at {gap.Center:0.0}, {gap.Max - gap.Min:0.0} large",
        ];
    }

    private static bool IsBefore(Vector3 way, Vector3 ahead)
    {
        float far = Vector3.Dot(way, ahead);
        return far < Threshold && (way - (far * ahead)).Length() < CartRadius;
    }

    /// <summary>Where there is room for a cart whichever way it stands, and for the driver who comes after it.</summary>
    private bool[] FindCartPlaces()
    {
        const float ankle = 0.15f, half = (StandHeight - ankle) / 2f;
        bool[] free = new bool[standing.Length], places = new bool[standing.Length];
        for (int cell = 0; cell < free.Length; cell++)
        {
            Vector3 center = middle + SpotOf(cell) + ((ankle + half) * Vector3.UnitY);
            physics.OverlapBox(center, new Vector3(Cell / 2f, half, Cell / 2f), Quaternion.Identity, near, 1 << Layers.Default);
            free[cell] = near.Count == 0 && !IsBeyond(SpotOf(cell), 7.35f);
        }

        for (int cell = 0; cell < places.Length; cell++)
            places[cell] = Even(cell) == cell && All(cell, CartRadius, at => free[at]);

        return places;
    }

    private bool[] FindWaysBetweenDoors()
    {
        bool[] taken = new bool[standing.Length];
        float[][] far = [.. doors.Select(door => Measure(standing, Even(CellAt(door)), Unreached))];
        for (int first = 1; first < far.Length; first++)
        {
            for (int second = 0; second < first; second++)
            {
                float[] way = [.. far[first].Zip(far[second], static (from, to) => from + to)];
                float longest = way.Min() + Roundabout;
                for (int cell = 0; cell < way.Length; cell++)
                    taken[cell] |= way[cell] < longest;
            }
        }

        return taken;
    }

    /// <summary>How much farther a cart has from one side of a gap to the other than straight through.</summary>
    private static float MeasureDetour(bool[] cart, Bounds gap)
    {
        const float Beside = 0.45f, Far = 3f;
        int[] rim = [.. Enumerable.Range(0, cart.Length).Where(cell =>
            cart[cell] && Vector3.Distance(Vector3.Clamp(SpotOf(cell), gap.Min, gap.Max), SpotOf(cell)) < Beside)];
        float longest = 0f;
        for (int i = 0; i < rim.Length; i += Math.Max(rim.Length / 8, 1))
        {
            Vector3 start = SpotOf(rim[i]);
            float[] round = Measure(cart, rim[i], Vector3.Distance(gap.Min, gap.Max) + Far);
            longest = MathF.Max(longest, rim.Max(cell => round[cell] - Vector3.Distance(start, SpotOf(cell))));
        }

        return longest;
    }

    /// <summary>Metres to each place, over free ones only.</summary>
    private static float[] Measure(bool[] free, int start, float longest)
    {
        float[] far = new float[free.Length];
        Array.Fill(far, Unreached);
        PriorityQueue<int, float> next = new([(start, 0f)]);
        while (next.TryDequeue(out int cell, out float way))
        {
            if (way >= far[cell] || way > longest || !free[cell])
                continue;

            far[cell] = way;
            for (int z = -Step; z <= Step; z += Step)
            {
                for (int x = -Step; x <= Step; x += Step)
                    next.Enqueue(cell + (z * Columns) + x, way + (MathF.Sqrt((x * x) + (z * z)) * Cell)); // no free one lies at the edge
            }
        }

        return far;
    }
}
