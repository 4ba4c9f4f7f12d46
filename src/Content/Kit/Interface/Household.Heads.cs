using static Morvane.Content.HouseColors;

namespace Morvane.Content;

/// <summary>
/// What players may wear, from the side. Painted in white: a colour comes later. Whatever hops while they talk is a
/// picture of its own, called "lid".
/// </summary>
internal static partial class Household
{
    private const uint Grey = 0x8C8C8C;

    private static void AddHeads(PictureAtlas atlas)
    {
        Add("kettle", Kettle, KettleLid);
        Add("pail", Pail, Mop);
        Add("flask", Flask, FlaskCup);
        Add("hot-water bottle", Bottle, Stopper);
        Add("watering can", Can, CanHoop);
        Add("moka pot", Moka, MokaKnob);
        Add("saucepan", Saucepan, SaucepanLid);
        Add("teapot", Teapot, Bonnet);
        Add("samovar", Samovar, SmallPot);
        Add("gravy boat", Boat, BoatHandle);

        void Add(string name, InkPainter vessel, InkPainter lid)
        {
            atlas.Add(name, 40f, 36f, vessel);
            atlas.Add(name + " lid", 40f, 36f, lid);
            atlas.Add("head " + name, 40f, 36f, (ref Ink ink) =>
            {
                vessel(ref ink);
                lid(ref ink);
            });
        }
    }

    private static void Pail(ref Ink ink)
    {
        float side = MathF.Abs(ink.Point.X) - 11.5f + ((ink.Point.Y + 4f) * 0.16f);
        float pail = MathF.Max(side, MathF.Abs(ink.Point.Y + 4f) - 10.5f);
        Lay(ref ink, MathF.Min(pail, ink.Box(0f, -14f, 14.6f, 1.5f, 1f)));
        ink.Shade(MathF.Max(pail, MathF.Abs(ink.Point.Y + 11f) - 0.5f), Grey, 0.6f);
        ink.Shade(MathF.Max(pail + 1.4f, MathF.Abs(ink.Point.X + 7f) - 1.2f), Grey, 0.35f);
    }

    private static void Mop(ref Ink ink)
    {
        float mop = ink.Disc(0f, 9f, 4f);
        for (int i = -3; i <= 3; i++)
            mop = MathF.Min(mop, ink.Line(i * 1.2f, 9f, i * 4.1f, i == -2 ? -1f : 3.4f - MathF.Abs(i), 1.9f));

        ink.Lay(mop - 1f, Dark);
        ink.Lay(mop, 0xE6DCBC);
        ink.Shade(mop + 1.2f, 0xA89A70, 0.25f);
    }

    private static void Flask(ref Ink ink)
    {
        float body = ink.Box(0f, -5f, 8.5f, 11f, 2.5f);
        Lay(ref ink, body);
        ink.Shade(MathF.Max(body, MathF.Abs(ink.Point.Y + 12f) - 0.6f), Dark, 0.8f);
        ink.Shade(MathF.Max(body + 1.4f, MathF.Abs(ink.Point.X + 5f) - 1f), Grey, 0.35f);
    }

    private static void FlaskCup(ref Ink ink) =>
        Lay(ref ink, MathF.Min(ink.Box(0f, 11f, 7f, 4.4f, 1.6f), MathF.Abs(ink.Oval(8.5f, 11f, 3.4f, 3f)) - 0.8f));

    private static void Bottle(ref Ink ink)
    {
        float body = ink.Box(0f, -5f, 13.5f, 11f, 6f);
        Lay(ref ink, body);
        for (int i = -3; i <= 3; i++)
            ink.Shade(ink.Line(i * 3f, -13f, i * 3f, -10f, 0.6f), Grey, 0.7f);
    }

    private static void Stopper(ref Ink ink)
    {
        float neck = MathF.Min(ink.Box(0f, 8f, 3.4f, 3f, 1f), ink.Box(0f, 11.5f, 6.5f, 1.6f, 1.2f));
        Lay(ref ink, neck);
        ink.Lay(ink.Box(0f, 14.2f, 2.4f, 1.4f, 0.6f), Dark);
    }

    private static void Can(ref Ink ink)
    {
        float body = ink.Box(-4f, -6f, 10.5f, 10f, 1.5f);
        float spout = ink.Line(5f, -6f, 15f, 5f, 1.9f);
        float rose = ink.Line(13f, 7.4f, 17.4f, 3.6f, 1.7f);
        Lay(ref ink, MathF.Min(MathF.Min(body, spout), rose));
        ink.Shade(MathF.Max(body, MathF.Abs(ink.Point.Y + 13f) - 0.5f), Grey, 0.6f);
    }

    private static void CanHoop(ref Ink ink) =>
        Lay(ref ink, MathF.Max(MathF.Abs(ink.Oval(-4f, 4f, 8f, 9f)) - 1f, 4.6f - ink.Point.Y));

    private static void Moka(ref Ink ink)
    {
        float waist = 7f + (MathF.Abs(ink.Point.Y + 7f) * 0.42f);
        float body = MathF.Max(MathF.Abs(ink.Point.X) - waist, MathF.Abs(ink.Point.Y + 4f) - 12f);
        float lip = ink.Line(8f, 5f, 14f, 7.6f, 1.2f);
        float handle = MathF.Min(ink.Line(-10f, 6f, -16.5f, 5f, 1.6f), ink.Line(-16.5f, 5f, -15f, -6f, 1.6f));
        Lay(ref ink, MathF.Min(body, lip));
        ink.Lay(handle, Dark);
        ink.Shade(MathF.Max(body, MathF.Abs(ink.Point.X + 3f) - 0.5f), Grey, 0.7f);
        ink.Shade(MathF.Max(body, MathF.Abs(ink.Point.X - 3f) - 0.5f), Grey, 0.7f);
    }

    private static void MokaKnob(ref Ink ink)
    {
        Lay(ref ink, MathF.Max(ink.Oval(0f, 8f, 10f, 4f), 8f - ink.Point.Y));
        ink.Lay(ink.Disc(0f, 13.4f, 2f), Dark);
    }

    private static void Saucepan(ref Ink ink)
    {
        float body = ink.Box(3f, -8f, 13.5f, 7.5f, 2f);
        ink.Lay(ink.Line(-10f, -3f, -18f, -1f, 1.6f), Dark);
        Lay(ref ink, body);
        ink.Shade(MathF.Max(body, ink.Point.Y + 13f), Grey, 0.5f, 1.5f);
    }

    private static void SaucepanLid(ref Ink ink)
    {
        Lay(ref ink, MathF.Max(ink.Oval(3f, 0f, 14f, 5.4f), 0.2f - ink.Point.Y));
        ink.Lay(ink.Disc(3f, 7f, 1.9f), Dark);
    }

    private static void Teapot(ref Ink ink)
    {
        float body = MathF.Min(ink.Oval(-1f, -5f, 12f, 10f), ink.Box(-1f, -15f, 5f, 1.4f, 0.6f));
        float spout = MathF.Min(ink.Line(9f, -7f, 14f, -3f, 2f), ink.Line(14f, -3f, 17f, 4f, 1.3f));
        Lay(ref ink, MathF.Max(MathF.Abs(ink.Oval(-13f, -5f, 4.6f, 5f)) - 0.9f, ink.Point.X + 10f));
        Lay(ref ink, MathF.Min(body, spout));
        ink.Shade(MathF.Max(body, ink.Point.Y + 11f), Grey, 0.5f, 2f);
    }

    private static void Bonnet(ref Ink ink)
    {
        float cap = MathF.Max(ink.Oval(-3f, 2f, 12f, 9f), (ink.Point.X * 0.4f) + 0.4f - ink.Point.Y);
        for (int i = 0; i < 6; i++)
            cap = MathF.Min(cap, ink.Disc(-12f + (i * 4.2f), -4.4f + (i * 1.7f), 2.4f));

        Lay(ref ink, cap);
        ink.Lay(MathF.Min(ink.Disc(3f, 11f, 2.2f), ink.Disc(7.4f, 9.6f, 2.2f)), Red);
    }

    private static void Boat(ref Ink ink)
    {
        float hull = MathF.Max(ink.Oval(0f, 2f, 14f, 13f), ink.Point.Y - 2f - (MathF.Max(ink.Point.X, 0f) * 0.35f));
        float lip = ink.Line(10f, 0f, 17f, 5.4f, 1.8f);
        Lay(ref ink, MathF.Min(MathF.Min(hull, lip), ink.Box(0f, -13f, 6f, 1.6f, 0.6f)));
        ink.Shade(MathF.Max(hull, ink.Point.Y + 7f), Grey, 0.5f, 2f);
    }

    private static void BoatHandle(ref Ink ink)
    {
        float handle = MathF.Max(MathF.Abs(ink.Oval(-13f, 4f, 5f, 6f)) - 1f, ink.Point.X + 9f);
        ink.Lay(handle - 1f, Dark);
        ink.Lay(handle, Yellow);
    }

    private static void Samovar(ref Ink ink)
    {
        float urn = MathF.Min(ink.Oval(0f, -2f, 11.5f, 8.5f), ink.Box(0f, -14f, 7f, 1.6f, 0.6f));
        float stem = ink.Box(0f, -11f, 3.6f, 3f, 0.5f);
        float ears = MathF.Abs(ink.Oval(0f, 1f, 14.5f, 3.6f)) - 0.9f;
        Lay(ref ink, MathF.Max(ears, 9f - MathF.Abs(ink.Point.X)));
        Lay(ref ink, MathF.Min(urn, stem));
        ink.Lay(MathF.Min(ink.Line(8f, -6f, 16f, -6f, 1.2f), ink.Line(16f, -6f, 16f, -9f, 1f)), Dark);
    }

    private static void SmallPot(ref Ink ink)
    {
        float pot = ink.Oval(0f, 10.5f, 5f, 3.8f);
        float spout = ink.Line(4f, 10f, 7.6f, 13f, 1f);
        Lay(ref ink, MathF.Min(MathF.Min(pot, spout), ink.Disc(0f, 15f, 1.3f)));
    }

    private static void Lay(ref Ink ink, float distance)
    {
        ink.Lay(distance - 1f, Dark);
        ink.Lay(distance, White);
    }
}
