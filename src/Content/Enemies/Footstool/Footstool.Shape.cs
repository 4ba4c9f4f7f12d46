/*
 * Builds the stool's bones and surfaces, which the figure later moves by bone name. Build makes
 * "body" and "lid" first, since the other parts hang from them, then adds one part after another
 * through the same kit. The kit carries its paint and current bone from call to call, so each part
 * sets what it needs before it draws. Round surfaces take their places from Edge and Outline,
 * while the cushion, its studs and the eyes share OnCushion and so stay in line.
 */
namespace Morvane.Content;

internal sealed partial class Footstool
{
    /// <summary>A tufted stool with a fringe, on turned legs. Shut, nothing shows that its seam is a mouth.</summary>
    public static readonly FigureShape Shape = new("Footstool", Build);

    /// <summary>
    /// Half extents from the middle, along X and Z. Positive Z is the front.
    /// </summary>
    private const float HalfWidth = 0.38f;
    private const float HalfLength = 0.48f;

    /// <summary>Where the legs begin.</summary>
    private const float Hip = 0.38f;

    /// <summary>Where the two halves of the cushion meet.</summary>
    private const float Seam = 0.57f;

    /// <summary>
    /// The height above the seam where dome and Puff are both 1. A tuft in the very middle reaches
    /// only 0.72 of it, about 0.15.
    /// </summary>
    private const float CushionHeight = 0.21f;

    /// <summary>The cushion is drawn in cells, so many from its middle to the edge. Tufts lie four cells apart.</summary>
    private const int CellsAcross = 12, CellsAlong = 16;

    private static readonly FigurePaint cover = FigurePaint.Of("585250", Surface.Fabric, 0f, tint: 1f);
    private static readonly FigurePaint crease = FigurePaint.Of("101010", Surface.Fabric, 0f, tint: 1f);
    private static readonly FigurePaint wood = FigurePaint.Of("3c2014", Surface.Wood, 0.08f);
    private static readonly FigurePaint brass = FigurePaint.Of("523a16", Surface.Smooth, 0.3f);
    private static readonly FigurePaint braid = FigurePaint.Of("42301a", Surface.Fabric, 0f);
    private static readonly FigurePaint girth = FigurePaint.Of("5c4424", Surface.Fabric, 0f, glow: 0.05f);
    private static readonly FigurePaint rust = FigurePaint.Of("1e0e08", Surface.Smooth, 0f);
    private static readonly FigurePaint nail = FigurePaint.Of("8a7e66", Surface.Smooth, 0.2f, glow: 0.14f);
    private static readonly FigurePaint gums = FigurePaint.Of("140203", Surface.Fabric, 0f, glow: 0.1f);
    private static readonly FigurePaint throat = FigurePaint.Of("780c04", Surface.Fabric, 0f, glow: 0.7f);
    private static readonly FigurePaint webbing = FigurePaint.Of("4c1616", Surface.Fabric, 0f, glow: 0.1f);
    private static readonly FigurePaint sleeve = FigurePaint.Of("8a4a1c", Surface.Fabric, 0f, glow: 0.14f);
    private static readonly FigurePaint sleeveStripe = FigurePaint.Of("24343c", Surface.Fabric, 0f, glow: 0.14f);
    private static readonly FigurePaint ember = FigurePaint.Of("e08a28", gloss: 0f, glow: 0.7f);
    private static readonly FigurePaint rage = FigurePaint.Of("ff1404", gloss: 0f, glow: 0.9f);

    private static void Build(FigureKit kit)
    {
        (kit.Dirt, kit.DirtColor) = (0.6f, new Vector3(0.01f));
        int body = kit.Bone("body", "", 0f, Hip, 0f);
        // The hinge lies at the back, 0.02 inside the edge, so a negative turn about X lifts the
        // front and opens the mouth.
        int lid = kit.Bone("lid", "body", 0f, Seam, -HalfLength + 0.02f);
        Legs(kit);
        Frame(kit, body);
        Cushion(kit);
        // The last argument is the way the nails point: up from the body, down from the lid.
        Jaw(kit, "body", body, 1f);
        Jaw(kit, "lid", lid, -1f);
        Springs(kit, body, lid);
        Tongue(kit);
        Scrap(kit);
        Button(kit, "R", 4, 0.078f);
        Button(kit, "L", -4, 0.062f);
        Tassel(kit);
        Boards(kit, Hole(kit, 0.68f));
    }

    private static void Legs(FigureKit kit)
    {
        // The same table names the joints that the moving code looks up, so a renamed leg must be
        // renamed there alone. Each bone turns at hip height.
        foreach ((string name, float x, float z) in legs)
        {
            kit.Bone(name, "body", x, Hip, z);
            kit.Paint = brass;
            kit.Lathe(new Vector3(x, 0f, z), Vector3.UnitY, 10, [(0f, 0.02f), (0.025f, 0.04f), (0.055f, 0.026f)]);
            kit.Paint = wood;
            // The pairs are height and radius. The top ends at 0.42, a little above the wooden
            // bottom at 0.40, so the leg stays rooted in the frame when it swings.
            kit.Lathe(
                new Vector3(x, 0f, z), Vector3.UnitY, 10,
                [(0.05f, 0.022f), (0.09f, 0.044f), (0.11f, 0.026f), (0.19f, 0.052f), (0.235f, 0.074f), (0.275f, 0.032f),
                    (0.3f, 0.06f), (Hip + 0.04f, 0.05f)]);
        }
    }

    /// <summary>The lower half: pleated cloth over a wooden bottom, and a fringe that swings.</summary>
    private static void Frame(FigureKit kit, int body)
    {
        const int Pleats = 16, Strands = 36;
        const float Bottom = Hip + 0.02f;
        // At outward 0 the extent is 0 and the points fall together in the middle, which closes
        // the bottom.
        kit.Sheet(24, 1, (around, outward) => new SheetPoint(Edge(around, Bottom, 0.97f * outward), rust, body));
        Girth(kit, body, Bottom);
        // Four columns to a pleat sample its cosine at 1, 0, -1 and 0. With fewer, the folds would
        // flatten or vanish.
        kit.Sheet(Pleats * 4, 4, (around, up) =>
        {
            // The sine is 0 at the bottom and at the seam, so the cloth meets both at 0.97 of the
            // outline. Halfway up it swells to 1.03 on a pleat and 0.994 between two.
            float puff = MathF.Sin(up * MathF.PI) * (0.7f + (0.3f * MathF.Cos(around * MathF.Tau * Pleats)));
            return new SheetPoint(
                Edge(around, float.Lerp(Bottom, Seam, up), 0.97f + (0.06f * puff)),
                FigurePaint.Mix(crease, cover, 0.2f + (0.6f * puff)), body);
        });
        int fringe = kit.Bone("fringe", "body", 0f, Bottom, 0f);
        kit.Sheet(Strands * 4, 1, (around, up) =>
        {
            float strand = 0.5f + (0.5f * MathF.Cos(around * MathF.Tau * Strands));
            // The upper edge is level at 0.41; the lower hangs 0.05 below it between strands and
            // 0.11 at their middles. The last argument below is the share of the body bone, so the
            // top stays fixed while the hem swings.
            Vector3 place = Edge(around, Bottom + 0.01f - ((1f - up) * (0.05f + (0.06f * strand))), 1f);
            return new SheetPoint(place, FigurePaint.Mix(Nothing, braid, 0.1f + strand), fringe, body, up);
        }, lining: rust);
        // Back to the body, or the braid would swing with the fringe.
        kit.On("body");
        kit.Paint = braid;
        kit.Cord(24, 0.012f, static around => Edge(around, Bottom + 0.012f, 1f));
    }

    /// <summary>Webbing that has sagged, for those over whom it stands.</summary>
    private static void Girth(FigureKit kit, int body, float bottom)
    {
        const float Width = 0.075f, Sag = 0.05f;
        foreach (float x in (ReadOnlySpan<float>)[-0.2f, 0f, 0.2f])
            Strap(new Vector3(x, bottom - 0.014f, 0f), Vector3.UnitZ * (HalfLength * 0.88f), Vector3.UnitX);

        // These lie 0.006 higher than the lengthwise straps, so the two layers don't share a plane
        // where they cross.
        foreach (float z in (ReadOnlySpan<float>)[-0.24f, 0f, 0.24f])
            Strap(new Vector3(0f, bottom - 0.008f, z), Vector3.UnitX * (HalfWidth * 0.88f), Vector3.UnitZ);

        // Along runs from one end of the strap to the other, side across its width. The sag is a
        // half sine, so both ends stay at their height and only the middle hangs.
        void Strap(Vector3 middle, Vector3 half, Vector3 across) => kit.Sheet(6, 1, (along, side) => new SheetPoint(
            middle + (half * ((along * 2f) - 1f)) + (across * ((side - 0.5f) * Width))
                - (Vector3.UnitY * (Sag * MathF.Sin(along * MathF.PI))),
            girth, body), lining: girth);
    }

    private static void Cushion(FigureKit kit)
    {
        // The cushion has its own bone under the lid, so it can swell in breathing without
        // stretching the jaw or the eyes, which hang from the lid itself.
        int cushion = kit.Bone("cushion", "lid", 0f, Seam, 0f);
        // One step of the grid is one cell, from -16 to 16 and -12 to 12, so every tuft falls on a
        // point of the sheet and keeps its full depth.
        kit.Sheet(CellsAlong * 2, CellsAcross * 2, (u, v) =>
        {
            (float across, float along) = (((v * 2f) - 1f) * CellsAcross, ((u * 2f) - 1f) * CellsAlong);
            return new SheetPoint(OnCushion(across, along), FigurePaint.Mix(crease, cover, Puff(across, along)), cushion);
        });
        kit.Paint = brass;
        // The row at 12 is left out, because Button sets the two eyes in its tufts at 4 and -4.
        for (int along = -12; along <= 8; along += 4)
        {
            // Rows alternate between three studs, at -8, 0 and 8, and two, at -4 and 4. That
            // matches the tufts, where Puff is 0.
            for (int across = along % 8 == 0 ? -8 : -4; across <= 8; across += 8)
                kit.Lathe(OnCushion(across, along), Vector3.UnitY, 6, [(0.006f, 0.026f), (0.024f, 0f)]);
        }

        kit.On("lid");
        kit.Paint = braid;
        kit.Cord(32, 0.014f, static around => Edge(around, Seam + 0.004f, 1f));
    }

    /// <summary>0 in a tuft, low in the creases between them, 1 where the stuffing is thickest.</summary>
    private static float Puff(float across, float along)
    {
        // Each sine is 0 along one set of diagonals. Where both are 0 lies a tuft, as at (0, 0);
        // where one is, a crease, as at (2, 2), which gives 0.2; at (4, 0) both are 1 and the sum
        // is about 1.
        float one = MathF.Abs(MathF.Sin((across + along) * MathF.PI / 8f));
        float other = MathF.Abs(MathF.Sin((across - along) * MathF.PI / 8f));
        return (0.2f * MathF.Pow(one + other, 1.5f)) + (0.43f * MathF.Sqrt(one * other));
    }

    private static Vector3 OnCushion(float across, float along)
    {
        (float x, float z) = (across / CellsAcross, along / CellsAlong);
        float ring = MathF.Max(MathF.Abs(x), MathF.Abs(z));
        // The branches meet at 0.84 when ring is 0.75. Beyond that the sine flattens out to 1 at
        // the rim, which crowds the last cells together where the dome falls steepest.
        float extent = ring < 0.75f ? ring * 1.12f : 0.84f + (0.16f * MathF.Sin((ring - 0.75f) * MathF.Tau));
        // Rounding could lift extent just over 1, and the root of a negative number would be NaN.
        // At the rim the dome is 0, so the cushion ends exactly at the seam.
        float dome = MathF.Sqrt(MathF.Max(1f - MathF.Pow(extent, 4f), 0f));
        return Outline(x, z, extent) with { Y = Seam + (dome * CushionHeight * (0.72f + (0.28f * Puff(across, along)))) };
    }

    /// <summary>
    /// Half of the mouth: a ribbed hollow that glows, and a row of upholstery nails, none as long or as straight as the next.
    /// </summary>
    private static void Jaw(FigureKit kit, string name, int bone, float up)
    {
        const int Nails = 17, Ribs = 10;
        // For the lid both the turn and the height change sign. Together that is a half turn about
        // Z and not a mirroring, so the sheet keeps its winding and still faces into the mouth.
        kit.Sheet(Ribs * 4, 4, (around, inward) =>
        {
            float rib = 0.5f + (0.5f * MathF.Cos(around * MathF.Tau * Ribs));
            Vector3 place = Edge(
                around * up, Seam - (up * MathF.Sqrt(inward) * (0.07f + (0.03f * rib))), 0.98f * (1f - inward));
            place.Z -= 0.3f * inward * inward; // the ribs meet far back
            // The rim is all gums. The glow grows with the square of the depth and is strongest on
            // the ribs.
            return new SheetPoint(place, FigurePaint.Mix(gums, throat, inward * inward * (0.25f + (0.75f * rib))), bone);
        });
        // The origin is at the seam, so shrinking this bone in Y draws the nails back towards it.
        // MoveMouth does that to hide them when the mouth is shut.
        kit.Bone(name + " nails", name, 0f, Seam, 0f);
        for (int i = 0; i < Nails; i++)
        {
            // The whole-number half is 8, which centres the row on the front. The quarter step
            // goes opposite ways in the two jaws, so their nails stand half a step apart and pass
            // between each other.
            float place = i - (Nails / 2) + (up * 0.25f);
            // A step is 0.034 of a turn, so the row runs round the front and ends just past both
            // sides.
            Vector3 root = Edge(place * 0.034f, Seam - (up * 0.03f), 0.87f);
            bool isFang = i is 5 or 11;
            // The sine varies each nail by up to 0.035: fangs lie between 0.205 and 0.275, the
            // others between 0.115 and 0.185.
            float length = (isFang ? 0.24f : 0.15f) + (0.035f * MathF.Sin((i * 2.4f) + up));
            var way = new Vector3((0.16f * MathF.Sin(i * 4.1f)) + (root.X * 0.25f), up, root.Z * 0.3f);
            (kit.Paint, kit.FadesTo) = (FigurePaint.Mix(rust, nail, 0.25f), nail);
            kit.Lathe(root, way, 5, [(0f, 0.028f), (length * 0.45f, 0.019f), (length, 0f)]);
        }
    }

    /// <summary>They stretch from jaw to jaw, black against the glow.</summary>
    private static void Springs(FigureKit kit, int body, int lid)
    {
        foreach (float x in (ReadOnlySpan<float>)[-0.2f, 0.2f])
        {
            // 56 steps over four and a half turns leave about twelve to a turn, enough for the
            // coil to look round.
            kit.Sheet(56, 1, (along, edge) =>
            {
                (float sin, float cos) = MathF.SinCos(along * MathF.Tau * 4.5f);
                var place = new Vector3(
                    x + (sin * 0.055f), Seam - 0.07f + (0.13f * along) + (0.018f * edge), -0.02f + (cos * 0.055f));
                // The share of the lid grows from 0 at the lower end to 1 at the upper, so each
                // end stays with its jaw and the coil between them is drawn out.
                return new SheetPoint(place, rust, body, lid, along);
            }, lining: rust);
        }
    }

    /// <summary>A strap of the webbing that has come loose.</summary>
    private static void Tongue(FigureKit kit)
    {
        int root = kit.Bone("tongue", "body", 0f, Seam - 0.02f, -0.15f);
        // This joint sits about 0.55 of the way along, in the middle of the 0.4 to 0.7 stretch
        // where the weight passes from root to tip, so the strap bends there without a kink.
        int tip = kit.Bone("tongue tip", "tongue", 0f, Seam - 0.02f, 0.16f);
        kit.Sheet(8, 4, (along, across) =>
        {
            float side = (across * 2f) - 1f;
            // With 1.05 in place of 1 the root stays above 0 at the tip, which keeps a blunt end
            // about 0.02 to each side.
            float width = 0.1f * MathF.Sqrt(1.05f - MathF.Pow(along, 6f));
            var place = new Vector3(
                side * width, Seam - 0.02f + (0.015f * MathF.Sin(MathF.Abs(side) * 2.6f)), -0.15f + (0.56f * along));
            return new SheetPoint(
                place, FigurePaint.Mix(gums, webbing, 0.3f + MathF.Abs(side)), root, tip, Easing.Share(0.4f, 0.7f, along));
        }, lining: webbing);
    }

    /// <summary>What a bite has torn out of somebody's sleeve hangs from its nails.</summary>
    private static void Scrap(FigureKit kit)
    {
        const float Length = 0.42f;
        var top = new Vector3(0.2f, Seam + 0.04f, HalfLength + 0.02f);
        int root = kit.Bone("scrap", "body", top.X, top.Y, top.Z);
        // Halfway down, at the centre of the 0.3 to 0.7 blend between the two bones.
        int end = kit.Bone("scrap end", "scrap", top.X, top.Y - (Length / 2f), top.Z);
        kit.Sheet(16, 12, (down, across) =>
        {
            float side = (across * 2f) - 1f;
            // The hem slants: one side hangs about half of Length, the other over nine tenths,
            // with a small wave between.
            float frayed = 0.75f + (0.25f * side) + (0.08f * MathF.Sin(across * 23f));
            // Nearly all of this is spent in the upper half: 1 at the top, under 0.02 halfway. It
            // pulls the top 0.14 back behind the front edge, into the mouth.
            float tucked = MathF.Pow(1f - down, 6f);
            var place = new Vector3(
                side * (0.06f + (0.07f * down)), -Length * down * frayed,
                (0.05f * down) + (0.025f * MathF.Sin(side * 7f)) - (0.14f * tucked));
            FigurePaint striped = MathF.Sin(down * 24f) > 0f ? sleeve : sleeveStripe;
            // The upper end takes the colour of the webbing and clears to stripes further down,
            // along a wavy border.
            FigurePaint stained = FigurePaint.Mix(webbing, striped, Easing.Share(0.1f, 0.35f, down + (0.1f * MathF.Sin(side * 5f))));
            return new SheetPoint(top + place, stained, root, end, Easing.Share(0.3f, 0.7f, down));
        }, lining: sleeve);
    }

    /// <summary>An eye: a brass button on its thread. Asleep it lies in its tuft like any other.</summary>
    private static void Button(FigureKit kit, string side, int across, float radius)
    {
        // Row 12 is the one that Cushion leaves free of studs, so the eye takes a real tuft.
        Vector3 at = OnCushion(across, 12f) + new Vector3(0f, 0.012f, 0f);
        int eye = kit.Bone("eye" + side, "lid", at.X, at.Y, at.Z);
        kit.Paint = brass;
        kit.Lathe(
            at, Vector3.UnitZ, 16, [(-0.03f, 0f), (-0.012f, radius), (0.012f, radius), (0.02f, radius * 0.8f), (0.022f, 0f)]);
        int lid = kit.On("lid");
        kit.Paint = braid;
        Vector3 root = at - new Vector3(0f, 0.03f, 0.02f);
        // The lower two rings follow the lid and the upper two the eye, so the thread stretches
        // when the button rises.
        kit.Tube([root, root + new Vector3(0f, 0.005f, 0f), at, at + new Vector3(0f, 0.005f, 0f)],
            [0.014f, 0.012f, 0.01f, 0.01f], 4, [lid, lid, eye, eye]);
        // Both discs lie in the same place, each on its own bone. Move shrinks the one not in use,
        // or they would cover each other.
        foreach ((string glow, FigurePaint paint) in (ReadOnlySpan<(string, FigurePaint)>)[("glow", ember), ("rage", rage)])
        {
            kit.Bone(glow + side, "eye" + side, at.X, at.Y, at.Z);
            kit.Paint = paint;
            // The disc starts just in front of the button's face at 0.022, and the pupil just in
            // front of the disc, so neither is hidden by what lies behind it.
            kit.Lathe(at, Vector3.UnitZ, 16, [(0.023f, radius * 0.68f), (0.028f, 0f)]);
            kit.Paint = Nothing;
            kit.Lathe(at, Vector3.UnitZ, 10, [(0.03f, radius * 0.2f), (0.032f, 0f)]);
        }
    }

    private static void Tassel(FigureKit kit)
    {
        // Four points but three bones, as many as the Chain asks for. The last ring of the tube
        // therefore reuses the last bone.
        Vector3[] points =
            [.. Enumerable.Range(0, 4).Select(static i => new Vector3(0f, Seam - (0.07f * i), -HalfLength - (0.05f * i)))];
        int[] bones = kit.Bones("tassel", "body", points.AsSpan(0, 3));
        kit.Paint = braid;
        kit.Tube(points, [0.012f, 0.012f, 0.012f, 0.012f], 4, [.. bones, bones[^1]]);
        kit.Lathe(
            points[^1], points[^1] - points[^2], 12,
            [(-0.02f, 0f), (0.01f, 0.04f), (0.045f, 0.022f), (0.18f, 0.06f), (0.17f, 0f)], 0.25f, 6);
    }

    /// <summary>What is left of the floor stands up around the hole.</summary>
    private static void Boards(FigureKit kit, Func<float, Vector3> edge)
    {
        const int Count = 14;
        kit.Paint = wood;
        for (int i = 0; i < Count; i++)
        {
            // The cast matters: whole-number division would give 0 each time and put every board
            // in one place.
            Vector3 root = edge(i / (float)Count);
            // The tip lies at 0.68 to 1.12 times the root's distance and 0.08 to 0.24 high, so
            // some boards lean in and some out. Their lower ends start below the floor.
            Vector3 tip = (root * (0.9f + (0.22f * MathF.Sin(i * 3.7f)))) with { Y = 0.16f + (0.08f * MathF.Sin(i * 2.3f)) };
            kit.Tube([(root * 1.1f) with { Y = -0.03f }, tip], [0.09f, 0.005f], 3);
        }
    }

    /// <summary>A place on the rounded edge, or nearer to the middle; 0 is the front, 0.5 the back.</summary>
    private static Vector3 Edge(float around, float height, float extent) =>
        Outline(MathF.Sin(around * MathF.Tau), MathF.Cos(around * MathF.Tau), extent) with { Y = height };

    /// <summary>
    /// Scales a direction onto a rounded rectangle; the height is 0 and callers set their own. The
    /// fourth powers push the corners out: (1, 1) reaches 0.84 of each half extent, where an
    /// ellipse would reach 0.71.
    /// </summary>
    private static Vector3 Outline(float x, float z, float extent)
    {
        // The tiny term keeps the length above 0 in the very middle, where 0 / 0 would give NaN.
        float length = MathF.Pow(MathF.Pow(x, 4f) + MathF.Pow(z, 4f) + 1e-9f, 0.25f);
        return new Vector3(x * HalfWidth, 0f, z * HalfLength) * (extent / length);
    }
}
