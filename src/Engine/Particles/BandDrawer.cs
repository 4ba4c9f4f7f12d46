using System.Runtime.InteropServices;

namespace Morvane.Engine;

/// <summary>Turns points with a width into the corners of a strip that shaders turn towards the camera.</summary>
internal sealed class BandDrawer(List<BandCorner> corners, List<BandView> bands)
{
    private const int CornersPerPoint = 2;

    /// <summary>How much more than its own colour gives off what glows fully, as on other surfaces.</summary>
    private const float FullGlow = 2.2f;

    private int first;

    public void Begin() => first = corners.Count;

    public void Add(Vector3 place, float width, float along, Color color)
    {
        for (int side = -1; side <= 1; side += 2)
        {
            corners.Add(new BandCorner
            {
                Place = new Vector4(place, side * width / 2f),
                Along = new Vector4(0f, 0f, 0f, along),
                Color = new Vector4(color.Rgb, color.A),
            });
        }
    }

    /// <summary>Finds the directions, now that every neighbour is known.</summary>
    public void End(Material material, int layer)
    {
        Span<BandCorner> own = CollectionsMarshal.AsSpan(corners)[first..];
        if (own.Length < CornersPerPoint * 2)
        {
            CollectionsMarshal.SetCount(corners, first);
            return;
        }

        MaterialView look = material.View();
        var tint = new Vector4(look.Tint.AsVector3() * (1f + MathF.Max(0f, look.Tint.W) * FullGlow), look.Opacity);
        for (int i = 0; i < own.Length; i++)
        {
            own[i].Color *= tint;
            Vector4 before = own[Math.Max(i - CornersPerPoint, 0)].Place;
            Vector4 after = own[Math.Min(i + CornersPerPoint, own.Length - 1)].Place;
            own[i].Along = new Vector4(Rotations.Direction((after - before).AsVector3()), own[i].Along.W);
        }

        bands.Add(new BandView
        {
            First = first,
            Count = own.Length,
            LayerBit = 1 << layer,
            Material = look,
        });
    }
}
