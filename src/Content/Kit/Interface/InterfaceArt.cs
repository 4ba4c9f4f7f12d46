namespace Morvane.Content;

/// <summary>Makes the fonts and pictures that all worlds share. Takes a third of a second on all cores.</summary>
public static class InterfaceArt
{
    public const string Loud = "ReggaeOne-Latin";
    public const string Typewriter = "GNUTypewriter";

    /// <summary>For beams: light that flows from end to end.</summary>
    public const string Stream = "stream";

    private const string Fallback = "MorvaneFallback";

    /// <summary>This font draws every bracket as a slash.</summary>
    private const string BadLetters = @"()[]{}\";

    /// <summary>Works beside the caller, who may open the window meanwhile.</summary>
    public static async Task<Artwork> MakeAsync()
    {
        Task<FontAtlas> fonts = Task.Run(MakeFonts);
        Task<SurfaceSheet> surfaces = Task.Run(SurfacePainter.Paint);
        Task<PictureAtlas> pictures = Task.Run(PaintPictures);
        return new Artwork(await fonts, await pictures, await surfaces);
    }

    public static FontAtlas MakeFonts()
    {
        string folder = Path.Combine(AppContext.BaseDirectory, "Fonts");
        return new FontAtlas(folder, Fallback, (Loud, ""), (Typewriter, BadLetters));
    }

    public static PictureAtlas PaintPictures()
    {
        var atlas = new PictureAtlas();
        Household.AddTo(atlas);
        Stickers.AddTo(atlas);
        ItemPictures.AddTo(atlas);
        MapMarks.AddTo(atlas);
        TapeMarks.AddTo(atlas);
        PaperPictures.AddTo(atlas);
        AdPictures.AddTo(atlas);
        Beginning.AddTo(atlas);
        atlas.Add(Stream, 48f, 8f, PaintStream);
        atlas.Paint();
        return atlas;
    }

    /// <summary>Soft at both sides, with one bright and one pale wave. Both ends fit together.</summary>
    private static Vector4 PaintStream(Vector2 point)
    {
        (float along, float across) = (point.X / 48f * MathF.Tau, point.Y / 4f);
        float wave = 0.62f + 0.26f * MathF.Cos(along) + 0.12f * MathF.Cos(2f * along + 0.8f + across * 1.5f);
        return new Vector4(MathF.Max(1f - across * across, 0f) * wave);
    }

    internal static void Add(
        this PictureAtlas atlas, string name, float width, float height, InkPainter paint, float border = 0f) =>
        atlas.Add(name, width, height, point =>
        {
            var ink = new Ink(point);
            paint(ref ink);
            return ink.Color;
        }, border);
}
