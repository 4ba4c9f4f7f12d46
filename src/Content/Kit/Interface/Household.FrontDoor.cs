using static Morvane.Content.HouseColors;

namespace Morvane.Content;

/// <summary>What hangs and lies at the front door: a luggage tag, a badge, kettles and the stove.</summary>
internal static partial class Household
{
    private static void AddFrontDoor(PictureAtlas atlas)
    {
        atlas.Add("luggage", 150f, 62f, Luggage);
        atlas.Add("badge", 104f, 62f, Badge);
    }

    /// <summary>Brown board with its corners cut, and a ring that keeps the string from tearing it.</summary>
    private static void Luggage(ref Ink ink)
    {
        float corners = (MathF.Abs(ink.Point.Y) * 0.8f - ink.Point.X - 72f - 4f) * 0.72f;
        float board = MathF.Max(ink.Box(0f, 0f, 73f, 29.5f, 2f) + ink.Noise(5f, 3) * 0.5f, corners);
        ink.Lay(board, 0xB98A52);
        ink.Shade(-board - 1.6f, 0x7C5526, 0.5f, 3f);
        ink.Shade(ink.Noise(9f, 5) - 0.35f, 0x8A6232, 0.12f, 0.4f);
        ink.Lay(MathF.Abs(board + 4.4f) - 0.3f, 0x6E2A1C, 0.5f);
        ink.Lay(ink.Disc(-62f, 0f, 6f), Red);
        ink.Shade(ink.Disc(-62f, 1f, 4.6f), 0x9C241A, 0.6f, 1f);
        ink.Cut(ink.Disc(-62f, 0f, 2.7f));
    }

    /// <summary>Enamel pinned to an apron: a red head, and room for a name.</summary>
    private static void Badge(ref Ink ink)
    {
        float badge = ink.Box(0f, 0f, 51f, 30f, 7f);
        ink.Lay(badge, Dark);
        ink.Lay(badge + 0.9f, Cream);
        ink.Lay(MathF.Max(badge + 0.9f, 11f - ink.Point.Y), Green);
        ink.Shade(badge + 2f, White, ink.Point.Y > 26f ? 0.25f : 0f);
        ink.Shade(ink.Disc(46f, -26f, 5f) + ink.Noise(2.4f, 6) * 3f, Rust, 0.9f);
        ink.Shade(ink.Disc(47f, -27f, 3f) + ink.Noise(2.4f, 6) * 3f, 0x2B1A14, 1f);
    }
}
