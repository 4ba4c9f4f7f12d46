namespace Morvane.Tests;

internal sealed partial class RoomSurvey
{
    /// <summary>Metres. Lower heaps of snow, earth and rubble are taken for floor.</summary>
    private const float LeastBurden = 0.3f;

    /// <summary>Metres. Nobody thinks of carrying what is wider or higher.</summary>
    private const float WidestBurden = 0.95f, HighestBurden = 1.3f;

    /// <summary>Metres around a thing. What has less free floor there belongs to its neighbour.</summary>
    private const float FreeAround = 0.1f;

    /// <summary>Metres. What stands nearer to an edge hangs over it.</summary>
    private const float BoardAround = 0.15f;

    /// <summary>Metres from a place for a find. Who sees one there looks for others.</summary>
    private const float NextToFinds = 1.5f;

    /// <summary>Corners of the blued screws in floor irons.</summary>
    private readonly List<Vector3> screws = [];

    /// <summary>What stands alone on the floor as if one could carry it, and isn't screwed down with floor irons.</summary>
    public List<string> FindLooseLooks() =>
    [
        .. from area in Areas(cell => !All(cell, FreeAround, at => HeightAt(at) < LeastBurden / 2f))
           let size = area.Max - area.Min - new Vector3(2f * FreeAround)
           where MathF.Max(size.X, size.Z) is > FreeAround and < WidestBurden && !IsBeyond(area.Center, 6.9f)
           let height = HeightIn(area)
           where height is > LeastBurden and < HighestBurden
           where !screws.Exists(screw => Vector3.Distance(Vector3.Clamp(screw, area.Min, area.Max), screw) < 2f * FreeAround)
           select $"what looks loose at {area.Center:0.0}, {size.X:0.0} x {height:0.0} x {size.Z:0.0} large"
    ];

    /// <summary>What stands alone on furniture beside a place for a find, and is as small as one. What holds something up isn't.</summary>
    public List<string> FindFalseFinds() =>
    [
        .. from board in boards.GroupBy(static place => (int)((place.Y + 0.01f) / Cell))
           from area in Areas(cell => !All(cell, FreeAround, at => (things[at] >> board.Key + 1 & 7) != 7))
           let size = area.Max - area.Min - new Vector3(2f * FreeAround)
           where MathF.Max(size.X, size.Z) < LootSize
           where board.Any(place => Vector3.Distance(place with { Y = 0f }, area.Center) < NextToFinds)
           where All(CellAt(area.Center), BoardAround, at => (things[at] >> board.Key - 1 & 3) != 0)
           where All(CellAt(area.Center), FreeAround, at => things[at] >> board.Key + 9 == 0)
           select $"what looks like a find at {area.Center with { Y = board.Key * Cell }:0.0}"
    ];

    /// <summary>How high anything is there that is thicker than a candle.</summary>
    private float HeightIn(Bounds area) => Enumerable.Range(0, things.Length)
        .Where(cell => area.Contains(SpotOf(cell)) && All(cell, Cell, at => HeightAt(at) > LeastBurden))
        .Select(HeightAt).DefaultIfEmpty().Max();

    /// <summary>What is to be seen there below the lamps.</summary>
    private float HeightAt(int cell)
    {
        const int Levels = (int)(1.6f / Cell);
        return (64 - BitOperations.LeadingZeroCount((things[cell] | sheets[cell]) & ((1ul << Levels) - 1))) * Cell;
    }

    private void NoteScrews(Mesh mesh, Transform place)
    {
        foreach (MeshVertex corner in mesh.Vertices)
        {
            Vector3 at = place.PointToWorld(corner.Position) - middle;
            bool isBlued = corner.TintB is > 8 and < 60 && corner.TintB > corner.TintR * 1.9f && corner.TintB > corner.TintG * 1.4f;
            if (isBlued && at.Y is > 0.01f and < 0.15f)
                screws.Add(at);
        }
    }
}
