/*
 * Narrows a room to a passage with a bay on one side, and dresses its walls with dark panes that
 * carry hand prints or scratches. Furnish sets the partitions first; the later methods open frames
 * on those same walls, with x along the wall and z into the passage. Prints and scratches share
 * the fingers table, and AddStreak turns a function of height into a band of mesh. AddEye takes
 * the place that AddPanes leaves free in the middle of the left wall.
 */
namespace Morvane.Content;

/// <summary>A glass bridge, high above the ice. Somebody taller has felt along the panes, and still looks in.</summary>
public static class Bridge
{
    /// <summary>
    /// Half the width of the passage. The partitions and the wall frames follow it, but the floor
    /// stripes, loot and props use plain numbers and must be moved by hand.
    /// </summary>
    private const float Half = 1.7f;

    private static readonly Look night = new(Surface.Smooth, new Color(0.01f, 0.025f, 0.05f), Gloss: -0.6f);
    private static readonly Look frost = new(Surface.Ice, new Color(0.3f, 0.38f, 0.42f), Glow: 0.06f, Gloss: -0.8f);

    /// <summary>From the thumb to the little one: where it begins, and how far it reaches sideways and up.</summary>
    private static readonly (float Root, float Spread, float Length)[] fingers =
        [(-0.11f, -0.28f, 0.3f), (-0.085f, -0.14f, 0.66f), (-0.025f, -0.02f, 0.76f), (0.035f, 0.11f, 0.7f), (0.09f, 0.24f, 0.54f)];

    public static readonly Cladding Cladding = new(
        new Look(Surface.Metal, 0.42f, 0.5f, 0.56f), StationPieces.Orange, new Look(Surface.Tread, 0.42f, 0.48f, 0.52f),
        new Look(Surface.Metal, 0.2f, 0.24f, 0.28f), StationPieces.Yellow, Height: 3f);

    public static void Furnish(RoomKit kit)
    {
        // The points step out from 1.7 to 3.6 between z -1.6 and 1.6, which makes the bay. This
        // list runs up z and the next one down, so the passage lies on the same hand of both.
        kit.Partitions(
            Cladding, new(Half, -7.35f), new(Half, -1.6f), new(3.6f, -1.6f), new(3.6f, 1.6f), new(Half, 1.6f),
            new(Half, 7.35f));
        kit.Partitions(Cladding, new(-Half, 7.35f), new(-Half, -7.35f));
        AddPanes(kit);
        AddEye(kit);
        AddLookout(kit);
        AddFloor(kit);
        AddThings(kit);
    }

    private static void AddPanes(RoomKit kit)
    {
        using (kit.At(-Half, 0f, 90f))
        {
            for (int i = 0; i < 5; i++)
            {
                if (i != 2)
                    AddPane(kit, -5.6f + i * 2.8f, hasHand: i % 2 == 1);
            }
        }

        using (kit.At(Half, 0f, -90f))
        {
            // No pane stands between -3.2 and 3.2, because the bay opens there. Hands come at -5.8
            // and 3.2, scratches at -3.2 and 5.8.
            foreach (float x in (ReadOnlySpan<float>)[-5.8f, -3.2f, 3.2f, 5.8f])
                AddPane(kit, x, hasHand: x is < -5f or (> 0f and < 5f));
        }
    }

    private static void AddPane(RoomKit kit, float x, bool hasHand)
    {
        kit.Box(x, 0.95f, 0.13f, 2.1f, 1.6f, 0.04f, night, 0f);
        foreach (float side in (ReadOnlySpan<float>)[-1.08f, 0f, 1.08f])
            kit.Box(x + side, 0.9f, 0.17f, 0.08f, 1.7f, 0.08f, Looks.Steel.Shade(0.6f), 0.01f);

        foreach (float y in (ReadOnlySpan<float>)[0.88f, 2.52f])
            kit.Box(x, y, 0.17f, 2.3f, 0.08f, 0.1f, Looks.Steel.Shade(0.6f), 0.01f);

        using ShapeKit.FrameScope glass = kit.At(
            x + kit.Pick(-0.54f, 0.54f), 0.155f, y: kit.Range(1.45f, 1.6f), roll: kit.Range(-14f, 14f));
        // The mark sits 0.005 in front of the dark pane, whose face is at 0.15, and in the middle
        // of one half, so that the centre bar does not cut it.
        if (hasHand)
            AddHand(kit);
        else
            AddScratches(kit);
    }

    /// <summary>Pressed flat against the glass from outside. Its fingers have a joint too many.</summary>
    private static void AddHand(RoomKit kit)
    {
        AddStreak(kit, frost, 8, static v => (0f, -0.42f + v * 0.5f, 0.05f + 0.085f * MathF.Sin(v * v * 2.3f)));
        foreach ((float root, float spread, float length) in fingers)
        {
            // The cosine swells the finger at every quarter of its length. Eight steps put rows on
            // each swelling and each narrow part between, about 0.032, 0.019 and 0.030 for the
            // first three; with four steps the joints would vanish. The Min draws the tip to
            // nothing at v = 1. Fingers far from the middle start lower: the thumb at -0.07, the
            // middle one at 0.05.
            AddStreak(kit, frost, 8, v => (
                root + spread * v * (1.4f - 0.5f * v), 0.05f - MathF.Abs(root) * MathF.Abs(spread) * 4f + length * v,
                MathF.Min(0.026f - 0.008f * v + 0.006f * MathF.Cos(v * MathF.Tau * 4f), (1f - v) * 0.2f)));
        }
    }

    /// <summary>Where it lost its hold.</summary>
    private static void AddScratches(RoomKit kit)
    {
        foreach ((float root, float spread, float length) in fingers.AsSpan(1))
        {
            // The sine of v squared is 0 at the lower end, widest near v = 0.72 and almost 0 at
            // the top, so the scratch thins out both ways.
            AddStreak(kit, frost.Shade(0.7f), 4, v => (
                root * 1.6f + spread * v * 0.5f + 0.08f * v * v, -0.45f + (0.55f + length) * v, 0.012f * MathF.Sin(v * v * 3f)));
        }
    }

    /// <summary>A flat band on the glass, from its lower end at 0 to its upper end at 1.</summary>
    private static void AddStreak(RoomKit kit, Look look, int steps, Func<float, (float X, float Y, float Half)> along) =>
        kit.Mesh.Grid(1, steps, (u, v) =>
        {
            (float x, float y, float half) = along(v);
            // Maps u from 0..1 to -1..1 across the band. The extra 0.002 leaves it 0.004 wide
            // where the given half width is 0.
            return new Vector3(x + (u * 2f - 1f) * (half + 0.002f), y, 0f);
        }, look);

    /// <summary>It fills the middle window.</summary>
    private static void AddEye(RoomKit kit)
    {
        using ShapeKit.FrameScope wall = kit.At(-Half, 0f, 90f);
        kit.AddNearEye();
        Look skin = new(Surface.Fur, 0.07f, 0.08f, 0.1f);
        kit.Box(0f, 0.85f, 0.12f, 2.5f, 1.8f, 0.04f, skin, 0f);
        using (kit.At(0f, 0.1f, y: 1.75f, lean: 90f))
        {
            // The lean of 90 degrees turns height into z, so these shapes bulge into the passage.
            // Their peaks lie at 0.24, 0.26 and 0.28, which keeps the iris in front of the white
            // and the pupil in front of both.
            kit.Turned(
                0f, 0f, 0f, new Look(Surface.Smooth, new Color(0.3f, 0.28f, 0.21f), Glow: 0.12f, Gloss: -0.6f), 18, (0.8f, 0f),
                (0.72f, 0.1f), (0.4f, 0.2f), (0f, 0.24f));
            kit.Turned(
                0.12f, 0.1f, 0f, new Look(Surface.Smooth, new Color(0.5f, 0.3f, 0.03f), Glow: 0.3f), 14, (0.4f, 0f),
                (0.36f, 0.13f), (0f, 0.16f));
            kit.Turned(0.14f, 0.12f, 0f, Looks.Black.Shade(0.1f) with { Gloss = -1f }, 10, (0.16f, 0f), (0.15f, 0.145f), (0f, 0.16f));
        }

        // Lids, so that it seems to have just opened.
        foreach (float side in (ReadOnlySpan<float>)[-1f, 1f])
        {
            kit.Mesh.Grid(10, 3, (u, v) =>
            {
                float x = (u - 0.5f) * 2.4f, edge = 0.55f * MathF.Cos(x * 1.15f);
                // Each lid runs from the edge of the opening, 0.55 from the middle at its widest,
                // out to 0.95. Mirroring the lower lid turns its faces round; running v backwards
                // turns them round again, so both face the passage.
                float y = side * float.Lerp(MathF.Max(edge, 0.02f), 0.95f, side > 0f ? v : 1f - v);
                return new Vector3(x, 1.72f + y, 0.36f - 0.2f * MathF.Abs(y));
            }, skin.Shade(1.6f), isThin: true);
        }

        foreach (float side in (ReadOnlySpan<float>)[-1.28f, 1.28f])
            kit.Box(side, 0.8f, 0.2f, 0.1f, 1.95f, 0.3f, Looks.Steel.Shade(0.6f), 0.01f);

        foreach (float y in (ReadOnlySpan<float>)[0.78f, 2.66f])
            kit.Box(0f, y, 0.2f, 2.66f, 0.1f, 0.3f, Looks.Steel.Shade(0.6f), 0.01f);

        kit.Solid(0f, 0.8f, 0.15f, 2.6f, 1.9f, 0.3f);
        kit.Noise("Breath", 0f, 1.7f, 0.3f, 7f);
    }

    /// <summary>A telescope for the view, and a guest book that ends in the middle of a word.</summary>
    private static void AddLookout(RoomKit kit)
    {
        using ShapeKit.FrameScope wall = kit.At(3.6f, 0f, -90f);
        AddPane(kit, 0f, hasHand: true);
        kit.Box(-0.9f, 0.42f, 0.45f, 1.1f, 0.08f, 0.44f, StationPieces.Orange, 0.02f);
        kit.Box(-0.9f, 0f, 0.43f, 1f, 0.42f, 0.36f, Looks.Iron, 0f);
        kit.Solid(-0.9f, 0f, 0.45f, 1.1f, 0.5f, 0.44f, stopsLight: false);
        kit.FloorIrons(0.95f, 0.9f, 0.32f, 0.32f);
        kit.Turned(0.95f, 0f, 0.9f, Looks.Iron, 7, (0.2f, 0f), (0.05f, 0.08f), (0.05f, 1.15f));
        // At -100 degrees the tube points to the glass and 10 degrees downwards, wide end first.
        using (kit.At(0.95f, 0.85f, y: 1.22f, lean: -100f))
            kit.Turned(0f, -0.3f, 0f, StationPieces.Yellow, 8, (0.06f, 0f), (0.08f, 0.25f), (0.1f, 0.6f), (0f, 0.6f));

        kit.Solid(0.95f, 0f, 0.72f, 0.3f, 1.35f, 0.95f, stopsLight: false);
        kit.Loot(ValuableVolume.Type.Tiny, -0.9f, 0.5f, 0.28f);
        kit.Hide(-0.3f, 1.1f);
    }

    private static void AddFloor(RoomKit kit)
    {
        foreach (float side in (ReadOnlySpan<float>)[-1.38f, 1.38f])
            kit.Box(side, 0f, 0f, 0.1f, 0.015f, 14.6f, StationPieces.Yellow, 0f);

        // Through the grating one sees how far down it is, and that something is lit there.
        kit.Box(0f, 0f, -3.6f, 1.6f, 0.012f, 1.6f, Looks.Black.Shade(0.05f) with { Gloss = -1f }, 0f);
        // Nothing is cut out of the floor. The glow at 0.014 lies just above the black sheet,
        // which ends at 0.012, and the bars reach 0.024, so they pass over it.
        kit.Turned(
            0.2f, 0.014f, -3.5f, new Look(Surface.Smooth, Looks.Warm, Glow: 0.7f), 6, (0.035f, 0f), (0f, 0.002f));
        for (int i = 0; i < 9; i++)
        {
            kit.Bit(-0.8f + i * 0.2f, 0.012f, -3.6f, 0.03f, 0.012f, 1.6f, Looks.Steel.Shade(0.5f));
            kit.Bit(0f, 0.012f, -4.4f + i * 0.2f, 1.6f, 0.012f, 0.03f, Looks.Steel.Shade(0.5f));
        }
    }

    private static void AddThings(RoomKit kit)
    {
        kit.TubeLamp(0f, -5f, 90f, Looks.Cool, 4f, Flicker.Tube, 7f);
        kit.TubeLamp(0f, 5.4f, 90f, Looks.Cool, 3f, Flicker.Dying, 6f);
        kit.Lamp(0.4f, 2.2f, 0f, new Color(1f, 0.75f, 0.35f), 2.4f, 5f, Flicker.Pulse);
        // Things by the right wall are turned by -90 and those by the left by 90, like the wall
        // frames, so that they face the passage.
        kit.Loot(ValuableVolume.Type.Tiny, 1.5f, 0f, 4.4f, -90f);
        kit.LootOr(
            ValuableVolume.Type.Small, -1.5f, 0f, -6.2f, 90f,
            static place => place.Heap(0f, 0.2f, 0.3f, 0.25f, 0.3f, Looks.Snow.Shade(0.6f)));
        kit.Props(("Bottle", 1.2f, 0f, -2.6f), ("Lantern", 1.2f, 0f, 4.9f), ("Tin Can", -1.1f, 0f, -2.6f));
        kit.Mark(Stain.Crack, -0.4f, 1.9f, 1.8f, 2f, 30f);
    }
}
