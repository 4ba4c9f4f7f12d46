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

    /// <summary>A small kettle that turns its spout up.</summary>
    private static void Spout(ref Ink ink)
    {
        float belly = ink.Oval(-6f, -6.5f, 9.5f, 8f);
        float neck = ink.Line(-1f, -3f, 7f, 5f, 6.4f);
        float lip = ink.Line(4.5f, 8.5f, 10.5f, 2.5f, 3f);
        float knob = ink.Disc(-9f, 3f, 2f);
        float shape = MathF.Min(MathF.Min(belly, neck), MathF.Min(lip, knob));
        ink.Lay(shape - 1.5f, Dark);
        ink.Lay(shape, Cream);
        ink.Shade(ink.Oval(-4f, -13f, 8f, 3.4f), 0xA9987C, 0.7f, 3f);
        ink.Shade(ink.Line(-11f, -4f, -7f, -1.6f, 1.6f), White, 0.9f, 1.5f);
        ink.Lay(MathF.Min(lip, knob), Red);
        ink.Shade(ink.Disc(-1f, -10f, 2f) + (ink.Noise(2f, 4) * 3f), Rust, 0.9f);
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
