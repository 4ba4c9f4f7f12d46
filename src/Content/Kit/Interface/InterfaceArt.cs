namespace Morvane.Content;

/// <summary>Makes the fonts and pictures that all worlds share. Takes a third of a second on all cores.</summary>
public static class InterfaceArt
{
    public const string Loud = "ReggaeOne-Latin";
    public const string Typewriter = "GNUTypewriter";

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
        atlas.Paint();
        return atlas;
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
