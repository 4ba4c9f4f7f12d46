/*
 * Builds the gown's bones and surfaces through a FigureKit; Shape hands Build over as the recipe.
 * Build makes the body and chest first, since later parts name them as parents, then adds hood,
 * skirt strips, arms, belt and slipper. The large cloth parts each have a local function that maps
 * two shares from 0 to 1 to a point on the cloth, and trim, lining or bones reuse it so that they
 * stay on the same curve. The kit keeps paint and current bone between calls, so the order of
 * statements matters.
 */
namespace Morvane.Content;

internal sealed partial class DressingGown
{
    /// <summary>The bone nearest to the floor.</summary>
    public const string Hem = "strip0 2";

    /// <summary>A quilted gown down to the floor, with nobody in it, two hands and one slipper.</summary>
    public static readonly FigureShape Shape = new("Dressing Gown", Build);

    /// <summary>Faded tartan. Its colours are those of the surface.</summary>
    public static readonly FigurePaint Tartan = FigurePaint.Of("4c4842", Surface.Tartan, 0f);
    private static readonly FigurePaint lining = FigurePaint.Of("4e2020", Surface.Padding, 0.1f);
    public static readonly FigurePaint Satin = FigurePaint.Of("2c1617", Surface.Padding, 0.02f);
    public static readonly FigurePaint Piping = FigurePaint.Of("3c3628", Surface.Fabric, 0f, glow: 0.06f);

    private const int Strips = 10;
    /// <summary>
    /// Finger's lengths and spacing are written for five, thumb included, and the motion code sizes
    /// its joint array by this count.
    /// </summary>
    private const int Fingers = 5;
    private const float Waist = 1.12f;
    private const float Neck = 1.72f;

    /// <summary>From the waist to the hem, which doesn't quite touch the floor: there are no feet.</summary>
    private const float SkirtLength = 1.05f;

    private static readonly FigurePaint wax = FigurePaint.Of("7c7460", Surface.Plaster, 0.1f, glow: 0.16f);
    private static readonly FigurePaint bruise = FigurePaint.Of("4a4442", Surface.Plaster, 0.1f, glow: 0.16f);
    private static readonly FigurePaint felt = FigurePaint.Of("54201a", Surface.Fabric, 0f, glow: 0.05f);

    /// <summary>On a bone "slipper" of its own.</summary>
    public static void DrawSlipper(FigureKit kit)
    {
        // The bone has no parent and stands at the origin, so the matrix that PlaceLimbs holds it
        // by places the slipper directly, whatever the body does.
        kit.Bone("slipper", "", 0f, 0f, 0f);
        kit.Begin(0.034f);
        kit.Blend = 0.02f;
        kit.Paint = felt;
        kit.Ball(0f, 0.05f, 0.07f, 0.075f, 0.06f, 0.12f);
        kit.Paint = Piping;
        kit.Box(0f, 0.022f, -0.02f, 0.062f, 0.026f, 0.16f, 0.025f);
        kit.Paint = Nothing;
        kit.Ball(0f, 0.075f, -0.03f, 0.05f, 0.035f, 0.09f, cut: true);
        kit.Paint = wax;
        kit.Lathe(
            new Vector3(0f, 0.09f, 0.12f), Vector3.UnitY, 8, [(0f, 0.015f), (0.02f, 0.038f), (0.05f, 0.034f), (0.068f, 0f)]);
    }

    private static void Build(FigureKit kit)
    {
        (kit.Dirt, kit.DirtColor) = (0.55f, new Vector3(0f));
        int body = kit.Bone("body", "", 0f, Waist, 0f);
        Torso(kit, body, kit.Bone("chest", "body", 0f, 1.34f, 0f));
        Hood(kit);
        // It shares the body's place and is the parent of the strips' bones. The strips also get
        // the body's index, to pin their top edge to the waist.
        kit.Bone("skirt", "body", 0f, Waist, 0f);
        for (int i = 0; i < Strips; i++)
            Strip(kit, i, body);

        Arm(kit, "R", 1f);
        Arm(kit, "L", -1f);
        Belt(kit);
        DrawSlipper(kit);
        Hole(kit, 0.8f);
    }

    /// <summary>Cloth is darker in its folds: 0 is the depth of one, 1 a ridge.</summary>
    private static FigurePaint Folded(float ridge) =>
        FigurePaint.Mix(Tartan with { Color = Tartan.Color * 0.12f }, Tartan, Math.Clamp(ridge, 0f, 1f));

    /// <summary>It hangs as from a coat hanger, and gapes in front. Its shawl collar is quilted satin.</summary>
    private static void Torso(FigureKit kit, int body, int chest)
    {
        // Around runs from one front edge, behind the back, to the other; up runs from waist to
        // neck.
        kit.Sheet(36, 10, (around, up) => On(around, up, 0f, Folded(0.65f + (0.35f * Fold(around, up)))), Nothing);
        foreach (float edge in (ReadOnlySpan<float>)[0f, 1f])
        {
            // The lapel is widest at the breast.
            float Across(float share, float up) => MathF.Abs(edge - (share * (0.03f + (0.085f * MathF.Sin(up * 2.4f)))));
            // Taking the distance from the edge makes around grow with u on both lapels, so both
            // sheets face the same way. At edge 1, u = 0 gives the inner border and u = 1 the edge
            // itself.
            kit.Sheet(4, 10, (u, up) => On(Across(MathF.Abs(edge - u), up), up, 0.022f, Satin));
            (kit.Paint, int[] bones) = (Piping, [body, body, body, chest, chest, chest, chest, chest]);
            // Eight bones give eight points, up to 7/8 of the height. The switch from body to
            // chest at the fourth point, 0.375, falls close to where the cloth's own blend passes
            // one half.
            kit.Tube([.. bones.Select((_, i) => On(edge, i / 8f, 0.02f, Piping).Place)],
                [.. bones.Select(static _ => 0.011f)], 4, bones);
        }

        static float Fold(float around, float up) =>
            MathF.Sin((around * 56f) + (2f * MathF.Sin(around * 17f)) + (up * 2f)) * (1f - (up * up));

        SheetPoint On(float around, float up, float above, FigurePaint paint)
        {
            // Half the front opening, in radians: 0.04 at the waist, where the gown is all but
            // closed, and about 0.66 near the shoulders.
            float gap = 0.04f + (0.62f * MathF.Sin(up * 1.9f));
            (float sin, float cos) = MathF.SinCos(float.Lerp(gap, MathF.Tau - gap, around));
            float shoulder = Easing.Share(0.8f, 1f, up);
            // It widens from 0.165 at the waist to about 0.31 at four fifths of the height, then
            // the shoulder share draws it in to 0.11 at the neck.
            float width = float.Lerp(0.165f + (0.2f * MathF.Pow(up, 1.3f)), 0.11f, shoulder);
            // Only the back gets it. The sudden start at the sides leaves no step, because depth
            // is multiplied by a cosine that is 0 there.
            float hump = cos < 0f ? 0.07f * MathF.Sin(up * up * MathF.PI) : 0f;
            float depth = float.Lerp(0.135f + (0.05f * up), 0.11f, shoulder) + hump;
            float swell = above + (0.013f * Fold(around, up));
            var place = new Vector3(
                sin * (width + swell), float.Lerp(Waist - 0.03f, Neck, up) + (above * shoulder), cos * (depth + swell));
            // The last number is the share of the second bone: the body alone below 0.1, the chest
            // alone from 0.6 up.
            return new SheetPoint(place, paint, body, chest, Easing.Smooth((up - 0.1f) / 0.5f));
        }
    }

    /// <summary>Far too deep, and it droops over the dark.</summary>
    private static void Hood(FigureKit kit)
    {
        int hood = kit.Bone("hood", "chest", 0f, Neck, 0.02f);
        kit.Sheet(
            28, 8, (around, forward) => new SheetPoint(At(around, forward), Folded(0.7f + (0.3f * Crease(around))), hood));

        // The dark is shallower than it seems: the collar would show in it when the hood tilts.
        kit.Sheet(28, 1, (around, inward) => new SheetPoint(
            Vector3.Lerp(At(around, 1f), new Vector3(0f, Neck + 0.15f, 0.17f), inward), Nothing, hood));
        // The band starts at 0.875, the last row but one of the hood's eight, so its edge lies
        // along a row of the cloth beneath.
        kit.Sheet(28, 1, (around, back) => new SheetPoint(
            Vector3.Lerp(Swollen(At(around, 0.875f)), Swollen(At(around, 1f)), back), Satin, hood));
        kit.Paint = FigurePaint.Of("262219", Surface.Fabric, 0f, glow: 0.5f); // who hides without a light sees this ring come down
        kit.Cord(28, 0.012f, static around => At(around, 1f));

        // Whole numbers of waves per turn make the values at 0 and 1 meet; a fraction would leave
        // a seam. The sleeve's fold keeps the same rule.
        static float Crease(float around) =>
            MathF.Sin((around * MathF.Tau * 7f) + (1.5f * MathF.Sin(around * MathF.Tau * 2f)));

        // A share above 1 goes past the point: one that lies 0.2 from the axis moves out to 0.21,
        // clear of the hood. The centre borrows the point's Z, so nothing shifts forward or back.
        static Vector3 Swollen(Vector3 place) => Vector3.Lerp(new Vector3(0f, Neck + 0.12f, place.Z), place, 1.05f);

        static Vector3 At(float around, float forward)
        {
            (float up, float aside) = MathF.SinCos(around * MathF.Tau);
            // The sine stays at or above 0 because 2.3 is less than half a turn; a negative value
            // under this fractional power would give NaN. At the back it is 0, which draws the
            // hood together.
            float girth = MathF.Pow(MathF.Sin(forward * 2.3f), 0.8f) * (1f + (0.05f * Crease(around)));
            // Without the clamp the even power would raise a second peak on the underside.
            float peak = MathF.Pow(MathF.Max(up, 0f), 6f);
            float slack = (1f - forward) * (1f - forward);
            return new Vector3(
                (aside * girth * (0.225f - (0.055f * up))) + (0.07f * slack) + (0.025f * peak),
                Neck + 0.12f + (up * girth * 0.265f) + (0.05f * peak * girth) - (0.13f * slack),
                -0.3f + (forward * (0.54f + (0.06f * up * MathF.Abs(up)) + (0.08f * peak))));
        }
    }

    /// <summary>The skirt is strips that lie over one another, so that it can part and stream. Each ends in a rag.</summary>
    private static void Strip(FigureKit kit, int number, int body)
    {
        int[] bones = kit.Bones($"strip{number} ", "skirt", [At(0.5f, 0f), At(0.5f, 1f / 3f), At(0.5f, 2f / 3f)]);
        kit.Sheet(4, 6, (across, up) =>
        {
            float down = 1f - up;
            // The 0.01 keeps a row at one or two thirds from falling to the joint above through
            // rounding. The hem would give 3, so it is capped at the last joint.
            int joint = Math.Min((int)((down * 3f) + 0.01f), 2);
            // The top row follows the body entirely, and a row on a joint is shared half and half
            // with the bone above. At down 0.5 the value is 1.5, which is not near joint 1, so
            // that row follows its bone alone.
            float weight = down == 0f ? 1f : MathF.Abs((down * 3f) - joint) < 0.1f ? 0.5f : 0f;
            FigurePaint paint = Folded(0.1f + (0.9f * MathF.Sin(across * MathF.PI)));
            return new SheetPoint(At(across, down), paint, bones[joint], joint == 0 ? body : bones[joint - 1], weight);
        }, Folded(0.25f));

        Vector3 At(float across, float down)
        {
            float ridge = MathF.Sin(across * MathF.PI);
            (float sin, float cos) = MathF.SinCos(
                (number + 0.5f + ((across - 0.5f) * (1.3f + (0.6f * down)))) * MathF.Tau / Strips);
            // The middle stands farther out than the edges, 0.385 against 0.32 at the hem. Strips
            // are 1.3 to 1.9 times as wide as their share of the circle, so the edges tuck under
            // the neighbours' middles.
            float wide = 0.15f + (0.17f * MathF.Pow(down, 0.6f)) + (ridge * (0.015f + (0.05f * down)));
            // The cube keeps the raggedness near the hem: halfway down only an eighth of it is
            // left. Edges are lifted more than the middle, which still ends at least 0.05 above
            // the floor.
            float rag =
                down * down * down * ((0.09f * (1f - ridge)) + (0.04f * MathF.Sin((number * 2.7f) + (across * 5f))) + 0.02f);
            return new Vector3(sin * wide, Waist - (SkirtLength * down) + rag, cos * wide * 0.85f);
        }
    }

    /// <summary>A wide sleeve with a cuff, and a wrist that can come out of it much farther than it should.</summary>
    private static void Arm(FigureKit kit, string side, float x)
    {
        const float Shoulder = 1.57f, Wrist = 0.8f;
        // From here on x is the arm's sideways place and no longer just a sign.
        x *= 0.3f;
        int arm = kit.Bone("arm" + side, "chest", x, Shoulder, 0f);
        int fore = kit.Bone("fore" + side, "arm" + side, x, (Shoulder + Wrist) / 2f, 0f);
        int hand = kit.Bone("hand" + side, "fore" + side, x, Wrist, 0f);
        kit.Sheet(24, 8, (around, up) => On(around, up, 0f), Nothing);
        kit.Sheet(24, 1, (around, up) => On(around, up * 0.125f, 0.012f) with { Paint = Satin });
        // Going round backwards turns the lining's faces inward. It climbs a quarter of the sleeve
        // while it narrows and fades into the dark, so that nobody sees an empty end.
        kit.Sheet(24, 3, (around, inward) => On(-around, 0.25f * inward, -0.004f - (0.07f * inward * inward)) with
        {
            Paint = FigurePaint.Mix(lining, Nothing, inward),
        });
        kit.On("fore" + side);
        kit.Paint = Piping;
        kit.Cord(24, 0.01f, around => On(around, 0f, 0.006f).Place);
        (kit.Paint, kit.FadesTo) = (Nothing, wax);
        // Two points belong to the forearm and two to the hand, so the stretch between them
        // lengthens when the hand is pulled away from the sleeve.
        kit.Tube(
            [new(x, Wrist + 0.2f, 0f), new(x, Wrist + 0.19f, 0f), new(x, Wrist + 0.03f, 0f), new(x, Wrist, 0f)],
            [0.02f, 0.024f, 0.02f, 0.03f], 6, [fore, fore, hand, hand]);
        kit.On("hand" + side);
        kit.Sheet(8, 4, (around, up) =>
        {
            (float sin, float cos) = MathF.SinCos(around * MathF.Tau);
            // The lowest row is squeezed to a tenth of the thickness, which all but closes the
            // palm where the fingers begin.
            float full = up == 0f ? 0.1f : 1f;
            return new SheetPoint(new Vector3(
                x + (sin * (0.072f - (0.045f * up * up))), Wrist - 0.15f + (0.16f * up), cos * 0.024f * full), wax, hand);
        });
        for (int finger = 0; finger < Fingers; finger++)
            Finger(kit, side, finger, new Vector3(x, Wrist, 0f));

        SheetPoint On(float around, float up, float above)
        {
            (float sin, float cos) = MathF.SinCos(around * MathF.Tau);
            float fold = MathF.Sin((around * MathF.Tau * 4f) + (up * 7f));
            // The last row shrinks to 0.01 and closes the sleeve at the shoulder. Elsewhere above
            // is added after the folds, so trim keeps its distance in every crease.
            float radius = up == 1f ? 0.01f : (float.Lerp(0.125f, 0.07f, MathF.Sqrt(up)) * (1f + (0.13f * fold))) + above;
            float sag = 0.07f * (1f - up) * (1f - up) * (1f - cos); // it hangs down under a raised arm
            var place = new Vector3(x + (sin * radius),
                float.Lerp(Wrist + 0.05f, Shoulder + 0.09f, MathF.Pow(up, 0.8f)) - (sag * 0.6f), (cos * radius) - sag);
            return new SheetPoint(place, Folded(0.62f + (0.38f * fold)), fore, arm, Easing.Smooth((up - 0.2f) / 0.35f));
        }
    }

    /// <summary>Far too long, and knotty. The first is the thumb.</summary>
    private static void Finger(FigureKit kit, string side, int number, Vector3 wrist)
    {
        // Fingers 1 to 4 land at -1.5, -0.5, 0.5 and 1.5, centred on the wrist, and the thumb at
        // -2.5. The sign mirrors the row for the other hand.
        float across = (number - 2.5f) * MathF.Sign(wrist.X);
        float length = number switch { 0 => 0.1f, 2 or 3 => 0.17f, _ => 0.145f };
        Vector3 root = wrist + new Vector3(across * (number == 0 ? 0.022f : 0.038f), number == 0 ? -0.06f : -0.135f, 0f);
        Vector3 knuckle = root - (Vector3.UnitY * length);
        Vector3 tip = knuckle - (Vector3.UnitY * length * 1.1f);
        kit.Paint = wax;
        kit.Bone($"finger{number}{side}", "hand" + side, root.X, root.Y, root.Z);
        kit.Tube([root, (root + knuckle) / 2f, knuckle], [0.019f, 0.012f, 0.019f], 5);
        kit.Bone($"tip{number}{side}", $"finger{number}{side}", knuckle.X, knuckle.Y, knuckle.Z);
        kit.FadesTo = bruise;
        // It starts slightly above the knuckle, inside the first joint, so that no gap opens when
        // the tip bends.
        kit.Tube([knuckle + (Vector3.UnitY * 0.012f), (tip + knuckle) / 2f, tip], [0.019f, 0.013f, 0.003f], 5);
    }

    private static void Belt(FigureKit kit)
    {
        // The arms leave the kit on a finger's bone, so the body has to be chosen again before the
        // belt is drawn.
        kit.On("body");
        kit.Paint = Piping;
        kit.Rim(Waist, 0f, 0.178f, 0.15f, 0.02f);
        Vector3 knot = new(0.07f, Waist, 0.165f);
        kit.Lathe(knot, Vector3.UnitY, 7, [(-0.04f, 0f), (-0.02f, 0.035f), (0.02f, 0.035f), (0.04f, 0f)]);
        kit.Bone("belt", "body", knot.X, knot.Y, knot.Z);
        foreach ((float x, float length) in (ReadOnlySpan<(float, float)>)[(0.03f, 0.5f), (-0.07f, 0.3f)])
        {
            // The ends come forward to 0.315, while the skirt stands about 0.25 out at the height
            // of the longer one, so they hang in front of the cloth.
            Vector3 end = knot + new Vector3(x, -length, 0.15f);
            kit.Tube(
                [knot, knot + new Vector3(x * 0.6f, -0.14f, 0.09f), end, end - (Vector3.UnitY * 0.02f),
                    end - (Vector3.UnitY * 0.13f)],
                [0.012f, 0.012f, 0.012f, 0.026f, 0.036f], 6);
        }
    }
}
