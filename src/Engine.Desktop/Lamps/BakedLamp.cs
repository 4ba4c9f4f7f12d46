namespace Morvane.Engine.Desktop;

/// <summary>How much of a lamp's light is in the air of a cell, at three heights.</summary>
internal readonly record struct LitCell(int X, int Z, Vector3 Air);

/// <summary>How far the light of one lamp gets. It is worked out beside the game and never changes.</summary>
internal sealed class BakedLamp
{
    /// <summary>Edge of a cell in metres, and the height of the air that is lit.</summary>
    public const float CellSize = 1.5f, StoreyHeight = 3.6f;

    public const int Heights = 3;

    private const int PointsPerSide = 5, PointsUp = 6;
    private const float LeastPower = 0.0015f;
    private const int Farthest = ushort.MaxValue;

    private readonly Vector3 position;
    private readonly float range;

    private BakedLamp(Vector3 position, float range) => (this.position, this.range) = (position, range);

    /// <summary>For each direction of <see cref="Octahedron"/> the way that light gets, as a share of the range.</summary>
    public ushort[] Distances { get; } = new ushort[Octahedron.Side * Octahedron.Side];

    public List<LitCell> Cells { get; } = [];

    public static BakedLamp Bake(Vector3 position, float range, ReadOnlySpan<TurnedBox> blockers)
    {
        var lamp = new BakedLamp(position, range);
        lamp.MeasureDistances(lamp.ChooseNear(blockers));
        lamp.FindCells();
        return lamp;
    }

    /// <summary>Falls to nothing at the range, and isn't blinding close by. addLamp in lighting.glsl does the same.</summary>
    private static float PowerAt(float distanceSquared, float range)
    {
        float fade = 1f - distanceSquared / (range * range);
        return fade <= 0f ? 0f : fade * fade / (distanceSquared + 2.5f);
    }

    private TurnedBox[] ChooseNear(ReadOnlySpan<TurnedBox> blockers)
    {
        List<TurnedBox> near = [];
        foreach (ref readonly TurnedBox box in blockers)
        {
            Vector3 away = Vector3.Max(Vector3.Abs(box.ToBox(position)) - box.Size / 2f, Vector3.Zero);
            if (away != Vector3.Zero && away.Length() < range) // a lamp may sit in its own shade
                near.Add(box);
        }

        return [.. near];
    }

    private void MeasureDistances(TurnedBox[] boxes)
    {
        for (int y = 0; y < Octahedron.Side; y++)
        {
            for (int x = 0; x < Octahedron.Side; x++)
            {
                float way = BoxTracer.Trace(position, Octahedron.DirectionOf(x, y), range, boxes);
                Distances[y * Octahedron.Side + x] = (ushort)(way / range * Farthest);
            }
        }
    }

    private void FindCells()
    {
        (int left, int right) = (CellAt(position.X - range), CellAt(position.X + range));
        (int front, int back) = (CellAt(position.Z - range), CellAt(position.Z + range));
        float floor = MathF.Floor(position.Y / StoreyHeight) * StoreyHeight;
        for (int z = front; z <= back; z++)
        {
            for (int x = left; x <= right; x++)
                AddCell(x, z, floor);
        }
    }

    private void AddCell(int cellX, int cellZ, float floor)
    {
        float most = 0f;
        Vector3 air = default;
        for (int k = 0; k < PointsPerSide * PointsPerSide * PointsUp; k++)
        {
            (int level, int inLevel) = Math.DivRem(k, PointsPerSide * PointsPerSide);
            (int row, int column) = Math.DivRem(inLevel, PointsPerSide);
            var point = new Vector3(
                (cellX + column / (PointsPerSide - 1f)) * CellSize,
                floor + 0.05f + level * (StoreyHeight - 0.1f) / (PointsUp - 1),
                (cellZ + row / (PointsPerSide - 1f)) * CellSize);
            float power = PowerAt(Vector3.DistanceSquared(point, position), range);
            if (power <= 0f || !Reaches(point))
                continue;

            most = MathF.Max(most, power);
            air[level * Heights / PointsUp] += power * Heights / (PointsPerSide * PointsPerSide * PointsUp);
        }

        if (most > LeastPower)
            Cells.Add(new LitCell(cellX, cellZ, air));
    }

    /// <summary>By the farthest of the nine directions around: a cell too much costs little, one too few is seen.</summary>
    private bool Reaches(Vector3 point)
    {
        Vector3 way = point - position;
        (int x, int y) = Octahedron.PlaceOf(way);
        int farthest = 0;
        for (int atY = Math.Max(y - 1, 0); atY <= Math.Min(y + 1, Octahedron.Side - 1); atY++)
        {
            for (int atX = Math.Max(x - 1, 0); atX <= Math.Min(x + 1, Octahedron.Side - 1); atX++)
                farthest = Math.Max(farthest, Distances[atY * Octahedron.Side + atX]);
        }

        return way.Length() / range <= farthest / (float)Farthest + 0.02f;
    }

    private static int CellAt(float place) => (int)MathF.Floor(place / CellSize);
}
