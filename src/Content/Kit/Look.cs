namespace Morvane.Content;

/// <summary>The painted surfaces, one layer of the sheet each. Pictures and Marks are atlases.</summary>
public enum Surface : byte
{
    Plaster, Wallpaper, Stars, Wood, Parquet, Tile, Checker, Carpet, Fabric, Metal, Rust, Padding, Snow, Ice, Tread,
    Leaves, Smooth, Tartan, Fur, Continents, Glass, Pictures, Marks,
}

/// <summary>How a shape looks. The tint multiplies the painted surface.</summary>
/// <param name="Surface">What it is painted with.</param>
/// <param name="Tint">Multiplies the painted colours.</param>
/// <param name="Glow">Light that it gives off, up to 1.</param>
/// <param name="Gloss">Makes the surface shinier, up to 1, or duller, down to -1.</param>
/// <param name="Lamp">The lamp of the room whose flicker the glow follows; -1 for none.</param>
public readonly record struct Look(Surface Surface, Color Tint, float Glow = 0f, float Gloss = 0f, int Lamp = -1)
{
    public Look(Surface surface, float red, float green, float blue) : this(surface, new Color(red, green, blue)) { }

    private static readonly Vector3 dust = new(1.1f, 1f, 0.85f);

    /// <summary>Wood is painted orange, and turns as grey as the rest only below this.</summary>
    private static readonly Vector3 driftwood = new(0.65f, 1f, 1.5f);

    /// <summary>The same after fifty years in a house: faded and dull. Colour and shine are kept for loot.</summary>
    public Look Worn
    {
        get
        {
            const float Share = 0.82f, Shade = 0.5f;
            float grey = Vector3.Dot(Tint.Rgb, new Vector3(0.3f, 0.55f, 0.15f));
            Vector3 faded = Vector3.Lerp(Tint.Rgb, grey * (Surface == Surface.Wood ? driftwood : dust), Share) * Shade;
            return this with { Tint = new Color(faded.X, faded.Y, faded.Z), Gloss = -1f };
        }
    }

    /// <summary>The same in a lighter or darker shade.</summary>
    public Look Shade(float factor) => this with { Tint = Tint * factor };
}

/// <summary>Looks and lamp colours that many things share.</summary>
public static class Looks
{
    public static readonly Look Oak = new(Surface.Wood, 0.85f, 0.75f, 0.65f);
    public static readonly Look Mahogany = new(Surface.Wood, 0.62f, 0.36f, 0.28f);
    public static readonly Look Pine = new(Surface.Wood, 1f, 1f, 1f);
    public static readonly Look Ebony = new(Surface.Wood, 0.3f, 0.27f, 0.27f);
    public static readonly Look Brass = new(Surface.Smooth, 0.75f, 0.5f, 0.18f);
    public static readonly Look Copper = new(Surface.Smooth, 0.8f, 0.36f, 0.16f);
    public static readonly Look Iron = new(Surface.Metal, 0.24f, 0.24f, 0.26f);
    public static readonly Look Steel = new(Surface.Metal, 0.8f, 0.86f, 0.9f);
    public static readonly Look Girder = new(Surface.Metal, 0.5f, 0.55f, 0.56f);

    /// <summary>For what one walks up to with a flashlight: bright or glossy paint would burn out.</summary>
    public static readonly Look DullSteel = new(Surface.Metal, new Color(0.22f, 0.26f, 0.28f), Gloss: -0.34f);

    /// <summary>Of screws that hold what one shall not carry away, and of nothing else.</summary>
    public static readonly Look BluedSteel = new(Surface.Smooth, new Color(0.05f, 0.07f, 0.13f), Gloss: -0.2f);

    public static readonly Look Rusty = new(Surface.Rust, 0.9f, 0.85f, 0.8f);
    public static readonly Look Black = new(Surface.Smooth, 0.07f, 0.07f, 0.08f);
    public static readonly Look Paper = new(Surface.Smooth, 0.9f, 0.84f, 0.68f);
    public static readonly Look White = new(Surface.Smooth, 0.95f, 0.93f, 0.88f);
    public static readonly Look Snow = new(Surface.Snow, 0.66f, 0.72f, 0.8f);
    public static readonly Look Ice = new(Surface.Ice, 0.9f, 1f, 1f);
    public static readonly Look Glass = new(Surface.Glass, new Color(0.75f, 1f, 1f), Gloss: 0.6f);

    public static readonly Color Warm = new(1f, 0.64f, 0.34f);
    public static readonly Color Cool = new(0.6f, 0.86f, 1f);
    public static readonly Color Night = new(0.25f, 0.42f, 0.85f);
    public static readonly Color Alarm = new(1f, 0.12f, 0.05f);

    /// <summary>Of lamps that warn. Nothing but danger turns the picture red.</summary>
    public static readonly Color Amber = new(1f, 0.5f, 0.08f);

    public static readonly Color Ember = new(1f, 0.3f, 0.06f);

    /// <summary>What embers and flames throw on floors and walls: at the edge of the picture, red would be a monster.</summary>
    public static readonly Color Firelight = new(1f, 0.5f, 0.16f);

    /// <summary>Of what the head office writes on its boards.</summary>
    public static readonly Color Ink = new(0.36f, 0.03f, 0.02f);
}
