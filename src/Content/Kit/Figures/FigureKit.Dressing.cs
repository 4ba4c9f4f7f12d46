namespace Morvane.Content;

public sealed partial class FigureKit
{
    /// <summary>
    /// Dirt in the hollows, wear on the edges, shade where the figure hides itself: all follow from its shape.
    /// </summary>
    private SkinnedVertex Dress(in SkinPoint point)
    {
        FigurePaint paint = point.Paint;
        float openness = FindOpenness(point);
        float grime = (SolidNoise.At(point.Place * 5f) * 0.6f)
            + (SolidNoise.At(point.Place * new Vector3(19f, 5f, 19f)) * 0.4f);
        float dirt = paint.Glow > 0f ? 0f : FindDirt(point.Place.Y, openness, grime);
        float wear = paint.Wear * Math.Clamp(((FindEdge(point) - 0.2f) * 2f) + ((grime - 0.5f) * 1.3f) + 0.12f, 0f, 1f);
        Vector3 color = Vector3.Lerp(paint.Color, DirtColor, dirt);
        return new SkinnedVertex
        {
            Position = point.Place,
            NormalX = (sbyte)(point.Normal.X * 127f),
            NormalY = (sbyte)(point.Normal.Y * 127f),
            NormalZ = (sbyte)(point.Normal.Z * 127f),
            R = Pack(MathF.Sqrt(color.X)),
            G = Pack(MathF.Sqrt(color.Y)),
            B = Pack(MathF.Sqrt(color.Z)),
            Glow = Pack(paint.Glow),
            Layer = (byte)paint.Surface,
            Gloss = Pack(paint.Gloss * (1f - (dirt * 0.5f))),
            Tint = Pack(paint.Tint * (1f - (dirt * 0.7f))),
            Open = Pack(openness),
            BoneA = (byte)point.BoneA,
            BoneB = (byte)point.BoneB,
            Weight = Pack(point.Weight),
            Wear = Pack(wear),
        };
    }

    /// <summary>1 on a free surface, less where the figure stands in its own way.</summary>
    private float FindOpenness(in SkinPoint point)
    {
        const float Step = 0.045f;
        float shade = 0f;
        for (int i = 1; i <= 4; i++)
        {
            float reach = i * Step;
            float free = Distance(point.Place + (point.Normal * (reach + 0.004f)));
            shade += MathF.Max(reach - free, 0f) / reach * (0.4f / i);
        }

        return Math.Clamp(1f - (shade * 1.25f), 0.12f, 1f);
    }

    private float FindEdge(in SkinPoint point)
    {
        const float Depth = 0.03f;
        return point.Piece == NoPiece
            ? 0f
            : Math.Clamp(1f + (Distance(pieces[point.Piece], point.Place - (point.Normal * Depth)) / Depth), 0f, 1f);
    }

    private float FindDirt(float height, float openness, float grime)
    {
        float mud = height > 0f ? MathF.Max(0.3f - height, 0f) * 1.6f : 0f;
        return Math.Clamp(((grime - 0.45f) * 2.2f) + ((1f - openness) * 0.9f) + mud, 0f, 1f) * Dirt;
    }

    private static byte Pack(float share) => (byte)Math.Clamp((share * 255f) + 0.5f, 0f, 255f);
}
