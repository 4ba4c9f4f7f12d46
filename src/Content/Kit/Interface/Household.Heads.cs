using static Morvane.Content.HouseColors;

namespace Morvane.Content;

/// <summary>The heads of the cupboard, from the side. Painted in white: a colour comes later.</summary>
internal static partial class Household
{
    private static void AddHeads(PictureAtlas atlas)
    {
        atlas.Add("head kettle", 40f, 36f, (ref Ink ink) =>
        {
            Kettle(ref ink);
            KettleLid(ref ink);
        });
        atlas.Add("head pail", 40f, 36f, Pail);
    }

    private static void Pail(ref Ink ink)
    {
        float side = MathF.Abs(ink.Point.X) - 11.5f + ((ink.Point.Y + 4f) * 0.16f);
        float pail = MathF.Max(side, MathF.Abs(ink.Point.Y + 4f) - 10.5f);
        float brim = ink.Box(0f, -14f, 14.6f, 1.5f, 1f);
        float all = MathF.Min(pail, brim);
        ink.Lay(all - 1f, Dark);
        ink.Lay(all, White);
        ink.Shade(MathF.Max(pail, MathF.Abs(ink.Point.Y + 6f) - 0.5f), 0x8C8C8C, 0.6f);
        ink.Shade(MathF.Max(pail + 1.4f, MathF.Abs(ink.Point.X + 7f) - 1.2f), 0x8C8C8C, 0.35f);
        float mop = ink.Disc(0f, 9f, 4f);
        for (int i = -3; i <= 3; i++)
            mop = MathF.Min(mop, ink.Line(i * 1.2f, 9f, i * 4.1f, i == 2 ? -1f : 3.4f - MathF.Abs(i), 1.9f));

        ink.Lay(mop - 1f, Dark);
        ink.Lay(mop, 0xE6DCBC);
        ink.Shade(mop + 1.2f, 0xA89A70, 0.25f);
    }
}
