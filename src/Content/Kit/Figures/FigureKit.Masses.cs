namespace Morvane.Content;

public sealed partial class FigureKit
{
    private readonly List<Piece> pieces = [];

    /// <param name="Distance">From a point to the surface, negative inside.</param>
    /// <param name="Center">The middle of a ball that holds the whole shape.</param>
    /// <param name="Reach">The radius of that ball.</param>
    /// <param name="Blend">Metres over which it melts into its neighbours.</param>
    /// <param name="IsCut">Takes away in place of adding.</param>
    /// <param name="Bone">What moves it.</param>
    /// <param name="Paint">What it is painted with.</param>
    private readonly record struct Mass(
        Func<Vector3, float> Distance, Vector3 Center, float Reach, float Blend, bool IsCut, int Bone, FigurePaint Paint);

    private sealed record Piece(float Cell, float Roughness, List<Mass> Masses, List<uint> Corners);

    /// <summary>Begins a piece. Masses of one piece melt together; jaws, teeth and hands near a body need their own.</summary>
    /// <param name="cell">The size of its triangles. A wall thinner than this breaks up.</param>
    /// <param name="roughness">Metres by which the surface is uneven.</param>
    public void Begin(float cell, float roughness = 0f) =>
        pieces.Add(new Piece(cell * (isCoarse ? CoarseCells : 1f), roughness, [], parts[^1].Corners));

    /// <summary>Adds any mass by its distance function.</summary>
    public void Add(Func<Vector3, float> distance, Vector3 center, float reach, bool cut = false) =>
        pieces[^1].Masses.Add(new Mass(distance, center, reach, MathF.Max(Blend, 1e-4f), cut, bone, Paint));

    /// <summary>A ball, or an egg with other radii along y and z.</summary>
    public void Ball(float x, float y, float z, float rx, float ry = 0f, float rz = 0f, bool cut = false)
    {
        var center = new Vector3(x, y, z);
        var radii = new Vector3(rx, ry == 0f ? rx : ry, rz == 0f ? rx : rz);
        float least = MathF.Min(radii.X, MathF.Min(radii.Y, radii.Z));
        Add(Distance, center, MathF.Max(radii.X, MathF.Max(radii.Y, radii.Z)), cut);

        float Distance(Vector3 point)
        {
            Vector3 unit = (point - center) / radii;
            float length = unit.Length();
            return length < 1e-4f ? -least : length * (length - 1f) / (unit / radii).Length();
        }
    }

    /// <summary>A round stick that may grow thinner.</summary>
    public void Limb(Vector3 from, Vector3 to, float fromRadius, float toRadius, bool cut = false)
    {
        Vector3 way = to - from;
        float perLength = 1f / way.LengthSquared();
        Add(Distance, (from + to) / 2f, (way.Length() / 2f) + MathF.Max(fromRadius, toRadius), cut);

        float Distance(Vector3 point)
        {
            float share = Math.Clamp(Vector3.Dot(point - from, way) * perLength, 0f, 1f);
            return Vector3.Distance(point, from + (way * share)) - float.Lerp(fromRadius, toRadius, share);
        }
    }

    /// <summary>A box with round edges, tilted about x by some degrees.</summary>
    public void Box(
        float x, float y, float z, float halfX, float halfY, float halfZ, float round, float tilt = 0f, bool cut = false)
    {
        var center = new Vector3(x, y, z);
        var half = new Vector3(halfX, halfY, halfZ);
        Vector3 core = half - new Vector3(round);
        (float sin, float cos) = MathF.SinCos(tilt * MathF.PI / 180f);
        Add(Distance, center, half.Length(), cut);

        float Distance(Vector3 point)
        {
            Vector3 at = point - center;
            var turned = new Vector3(at.X, (at.Y * cos) + (at.Z * sin), (at.Z * cos) - (at.Y * sin));
            Vector3 beyond = Vector3.Abs(turned) - core;
            float inside = MathF.Min(MathF.Max(beyond.X, MathF.Max(beyond.Y, beyond.Z)), 0f);
            return Vector3.Max(beyond, Vector3.Zero).Length() + inside - round;
        }
    }
}
