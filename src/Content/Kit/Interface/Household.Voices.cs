using static Morvane.Content.HouseColors;

namespace Morvane.Content;

/// <summary>The spout of a kettle, and what may be in it.</summary>
internal static partial class Household
{
    private static void AddVoices(PictureAtlas atlas)
    {
        atlas.Add("spout", 34f, 34f, Spout);
        atlas.Add("cork", 16f, 16f, Cork);
        atlas.Add("steam", 26f, 22f, Steam);
    }

    /// <summary>It rises to the upper right out of an enamelled belly.</summary>
    private static void Spout(ref Ink ink)
    {
        float belly = ink.Disc(-20f, -17f, 19f);
        float neck = ink.Line(-9f, -10f, 5f, 4f, 10f);
        float lip = ink.Line(1.5f, 8f, 9f, 0.5f, 3.4f);
        float shape = MathF.Min(MathF.Min(belly, neck), lip);
        ink.Lay(shape - 1.5f, Dark);
        ink.Lay(shape, Cream);
        ink.Shade(ink.Line(-6f, -14f, 9f, -2f, 4f), 0xA9987C, 0.7f, 3f);
        ink.Shade(ink.Line(-11f, -6f, 1f, 5f, 1.6f), White, 0.9f, 1.5f);
        ink.Lay(lip, Red);
        ink.Shade(ink.Disc(-7f, -15f, 3f) + (ink.Noise(2f, 4) * 3f), Rust, 0.9f);
    }

    private static void Cork(ref Ink ink)
    {
        ink.Point = new Vector2(ink.Point.X + ink.Point.Y, ink.Point.Y - ink.Point.X) * 0.7071f;
        float cork = ink.Box(0f, 0f, 3.6f - (ink.Point.Y * -0.12f), 5.6f, 1.2f);
        ink.Lay(cork - 1.3f, Dark);
        ink.Lay(cork, 0xC98F52);
        ink.Shade(ink.Noise(1.6f, 9) - 0.3f, 0x7A4B22, 0.6f, 0.3f);
        ink.Shade(ink.Box(-2.4f, 0f, 0.7f, 5f), White, 0.3f, 1f);
    }

    /// <summary>Three puffs that grow as they leave.</summary>
    private static void Steam(ref Ink ink)
    {
        float puffs = MathF.Min(
            MathF.Min(ink.Disc(-9f, -6f, 2.6f), ink.Disc(-2f, -1f, 4.2f)), MathF.Min(ink.Disc(6f, 4f, 5.4f), ink.Disc(1f, 5f, 3f)));
        ink.Lay(puffs - 1f, Dark, 0.6f);
        ink.Lay(puffs, White, 0.95f);
        ink.Shade(ink.Disc(7f, 2f, 3f), 0xB9C4C6, 0.5f, 3f);
    }
}
