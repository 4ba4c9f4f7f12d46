/*
 * Furnishes a dormitory: the great bed first, then towers of three bunks, a stove with a clothes
 * line, lockers, laundry and loot. Furnish calls the private methods in turn with one kit, and
 * these place their things in frames that last until the end of a using scope. The looks and quilt
 * colours declared here also serve the great bed and the sleeper's sock. Heights of table tops and
 * cupboards are plain numbers, repeated for what stands on them.
 */
namespace Morvane.Content;

/// <summary>Each of the crew has a bed. One was built for somebody four metres long, and he has gone to sleep early.</summary>
public static partial class Bunks
{
    private static readonly Look frame = new(Surface.Metal, 0.3f, 0.36f, 0.42f);
    private static readonly Look sheet = new(Surface.Fabric, 0.42f, 0.42f, 0.4f);
    private static readonly Look slipper = new(Surface.Carpet, 0.5f, 0.14f, 0.2f);

    /// <summary>
    /// Several places index this with a remainder of 4. With fewer colours they would run past the
    /// end; a fifth would turn up only where kit.Pick chooses.
    /// </summary>
    private static readonly Color[] quilts =
        [new(0.46f, 0.1f, 0.08f), new(0.08f, 0.2f, 0.36f), new(0.42f, 0.3f, 0.06f), new(0.1f, 0.26f, 0.16f)];

    public static readonly Cladding Cladding = new(
        new Look(Surface.Padding, 0.42f, 0.46f, 0.56f), new Look(Surface.Wood, 0.5f, 0.4f, 0.34f),
        new Look(Surface.Parquet, 0.42f, 0.36f, 0.34f), new Look(Surface.Padding, 0.2f, 0.21f, 0.26f),
        Looks.Oak.Shade(0.6f),
        Height: 3.4f);

    public static void Furnish(RoomKit kit)
    {
        AddGreatBed(kit);
        AddSlippers(kit);
        AddRows(kit);
        AddStove(kit);
        AddLockers(kit);
        AddLaundry(kit);
        AddLoot(kit);
        kit.TrapSpot("Receiver", 1.2f, 2.4f, 2.2f, 4f, 27f);
        foreach (Side side in Enum.GetValues<Side>())
        {
            // A static callback, so it can only use the wall it is handed and draws in that wall's
            // frame.
            kit.AtDoor(side, static wall =>
            {
                // Mattresses, piled up against whatever knocked.
                for (int i = 0; i < 4; i++)
                {
                    using ShapeKit.FrameScope layer = wall.At(wall.Range(-0.1f, 0.1f), 0.36f, y: i * 0.21f, warp: 0.04f);
                    // Layers are 0.22 thick but only 0.21 apart, so they sink into each other a
                    // little. The fourth ends at 0.63 + 0.22 = 0.85, the height of the block
                    // below. Parkas needs at least four colours for this.
                    wall.Box(0f, 0f, 0f, 1.9f, 0.22f, 0.44f, new Look(Surface.Fabric, StationPieces.Parkas[i] * 0.5f), 0.07f);
                }

                wall.Solid(0f, 0f, 0.3f, 2.1f, 0.85f, 0.54f);
            });
        }

        // Else one would take this gap for a way.
        kit.Crate(-5.1f, 3.6f, 12f, 0.6f, Looks.Pine);
    }

    private static void AddNightCap(RoomKit kit)
    {
        Look stripe = new(Surface.Fabric, 0.5f, 0.08f, 0.08f);
        for (int i = 0; i < 5; i++)
        {
            // Each ring begins with the radius at which the last one ended: 0.4 to 0.332, then
            // 0.332 to 0.264. The rings are 0.2 high but rise by less each time, 0.188 and then
            // 0.164, so they overlap and hide the gaps that the growing roll would open. The cap
            // is drawn in the bed's frame, over a corner of the headboard.
            float from = 0.4f * (1f - i * 0.17f), to = 0.4f * (1f - (i + 1) * 0.17f);
            using ShapeKit.FrameScope ring = kit.At(
                -0.92f, -2.18f, 0f, 2.42f + i * 0.2f * (1f - i * 0.06f), roll: 8f + i * 6f);
            kit.Turned(i * 0.06f, 0f, 0f, i % 2 == 0 ? stripe : Looks.White.Shade(0.6f), 9, (from, 0f), (to, 0.2f));
        }

        kit.Turned(-1.1f, 3.22f, -2.18f, Looks.White.Shade(0.6f), 7, ShapeKit.Ball(0.13f, 5));
    }

    /// <summary>Left where feet would look for them.</summary>
    private static void AddSlippers(RoomKit kit)
    {
        foreach ((float x, float z, float yaw) in (ReadOnlySpan<(float, float, float)>)
            [(-2.8f, -0.5f, -60f), (-3.3f, 0.6f, -82f)])
        {
            using ShapeKit.FrameScope place = kit.At(x, z, yaw);
            kit.FloorIrons(0f, 0f, 0.52f, 1.3f);
            kit.Box(0f, 0f, 0f, 0.52f, 0.09f, 1.3f, slipper.Shade(0.5f), 0.04f);
            kit.Mesh.Grid(8, 5, static (u, v) =>
            {
                (float sin, float cos) = MathF.SinCos(u * MathF.PI);
                // 1 at the middle of the slipper and 0 at the tip, along a quarter circle. The
                // arch shrinks with it, from 0.40 high to 0.145 and from 0.56 wide to 0.28, but
                // never shuts. Max guards the root against a value just below zero.
                float round = MathF.Sqrt(MathF.Max(1f - v * v, 0f));
                return new Vector3(
                    0.28f * cos * (0.5f + 0.5f * round), 0.06f + 0.34f * sin * (0.25f + 0.75f * round),
                    0.02f + v * 0.68f);
            }, slipper, isThin: true);
            kit.Turned(0f, 0.36f, 0.3f, Looks.White.Shade(0.6f), 7, ShapeKit.Ball(0.13f, 5));
        }

        // One block for the pair, in room coordinates: its centre is the midpoint of the two
        // places above, so it must move with them.
        kit.Solid(-3.05f, 0f, 0.05f, 0.9f, 0.4f, 1.4f, stopsLight: false); // a cart passes between them and the bed
    }

    /// <summary>Three beds, one above the other, their heads at z = 0.</summary>
    private static void AddTower(RoomKit kit, bool isMade)
    {
        foreach ((float x, float z) in (ReadOnlySpan<(float, float)>)
            [(-0.46f, 0.05f), (0.46f, 0.05f), (-0.46f, 1.95f), (0.46f, 1.95f)])
        {
            kit.Box(x, 0f, z, 0.07f, 2.7f, 0.07f, frame, 0f);
        }

        for (int i = 0; i < 3; i++)
        {
            // Beds at 0.3, 1.15 and 2.0. The mattress ends 0.2 higher, and the blanket sinks into
            // it and shows 0.04 above.
            float y = 0.3f + i * 0.85f;
            kit.Box(0f, y, 1f, 0.92f, 0.06f, 1.9f, frame, 0f);
            kit.Box(0f, y + 0.06f, 1f, 0.84f, 0.14f, 1.85f, sheet, 0.04f);
            // In an unmade tower only the middle bed keeps its blanket and pillow.
            if (isMade || i == 1)
            {
                kit.Box(
                    0f, y + 0.14f, 1.28f, 0.9f, 0.1f, 1.26f, new Look(Surface.Fabric, kit.Pick<Color>(quilts)), 0.03f);
                kit.Box(0f, y + 0.18f, 0.28f, 0.6f, 0.12f, 0.36f, Looks.White.Shade(0.6f), 0.04f);
            }
        }

        // Closed below, so that nobody tries to get under it.
        kit.Box(0f, 0.02f, 1f, 0.88f, 0.28f, 1.84f, frame.Shade(0.7f), 0f);
        kit.Solid(0f, 0f, 1f, 0.95f, 2.7f, 1.95f);
    }

    private static void AddRows(RoomKit kit)
    {
        foreach ((float x, float z, float yaw, bool isMade) in (ReadOnlySpan<(float, float, float, bool)>)
        [
            (-2.2f, -6.1f, 0f, true), (-4.2f, -7.1f, 0f, true), (-6f, -7.1f, 0f, false), (2.3f, 6f, 180f, true),
            (4.3f, 7.1f, 180f, true),
            (6.1f, 7.1f, 180f, true), (6.2f, 2.2f, -90f, false),
        ])
        {
            using ShapeKit.FrameScope place = kit.At(x, z, yaw, warp: 0.008f);
            AddTower(kit, isMade);
        }

        // Both hiding places lie halfway between two towers: -5.1 between -4.2 and -6, and 5.2
        // between 4.3 and 6.1. The gap is about 0.85 wide, so widening the towers would close it.
        kit.Hide(-5.1f, -6.6f);
        kit.Hide(5.2f, 6.6f);
    }

    private static void AddStove(RoomKit kit)
    {
        using ShapeKit.FrameScope place = kit.At(-4.4f, 3.8f, 130f);
        kit.Turned(
            0f, 0f, 0f, Looks.Iron.Shade(0.6f), 10, (0.3f, 0f), (0.36f, 0.1f), (0.44f, 0.5f), (0.36f, 0.95f),
            (0.42f, 1f), (0f, 1.04f));
        kit.Tube(
            Looks.Iron.Shade(0.6f), 0.1f, 7, new Vector3(0f, 1f, -0.1f), new Vector3(0f, 2.2f, -0.1f),
            new Vector3(0f, kit.Ceiling, -0.1f));
        kit.Grate(0f, 0.34f, 0.44f, 0.34f, 0.32f);
        kit.Lamp(0f, 0.7f, 1.1f, Looks.Firelight, 6f, 8.5f, Flicker.Fire);
        kit.Solid(0f, 0f, 0f, 0.8f, 1.05f, 0.8f, stopsLight: false);
        kit.Noise("Hearth", 0f, 0.6f, 0f);
        for (int i = 0; i < 6; i++)
        {
            // Socks on a line. The last one is longer than a man.
            float x = -1.2f + i * 0.42f, length = i == 5 ? 1.5f : 0.4f;
            // Taking the length from 2.2 keeps the upper ends level. The small socks end at 1.8,
            // the last one at 0.7.
            kit.Box(
                x, 2.2f - length, -0.7f, i == 5 ? 0.3f : 0.13f, length, 0.05f, new Look(Surface.Fabric, quilts[i % 4]),
                0.02f);
            kit.Box(
                x + 0.1f, 2.2f - length, -0.62f, i == 5 ? 0.3f : 0.13f, 0.12f, i == 5 ? 0.5f : 0.2f,
                new Look(Surface.Fabric, quilts[i % 4]), 0.02f);
        }

        // Stands around the last sock only and covers the same heights, 0.7 to 2.2.
        kit.Post(0.95f, 0.7f, -0.62f, 0.4f, 1.5f, 0.5f);
        // The ends are at 2.3 and the line sags by 0.08, so its lowest point, 2.22, stays just
        // above the socks.
        kit.Sag(Looks.Paper.Shade(0.5f), 0.01f, new Vector3(-1.6f, 2.3f, -0.7f), new Vector3(1.3f, 2.3f, -0.7f), 0.08f);
    }

    private static void AddLockers(RoomKit kit)
    {
        using (kit.Wall(Side.Right, -4.5f))
            kit.Lockers(5, frame, orange: 2);

        using (kit.Wall(Side.Left, -3.1f))
        {
            foreach (float x in (ReadOnlySpan<float>)[-0.9f, 0f, 0.9f])
                kit.Parka(x, StationPieces.Parkas[x > 0f ? 1 : 3]);
        }

        using (kit.Wall(Side.Top, -4.6f))
        {
            kit.Picture(Motif.House, -0.6f, 2f, 0.13f, 0.9f, 0.7f, roll: -3f);
            kit.Picture(Motif.Beast, 0.7f, 1.9f, 0.13f, 0.8f, 0.8f, roll: 4f);
        }
    }

    private static void AddLaundry(RoomKit kit)
    {
        using (kit.At(2.5f, -4.5f, -80f))
        {
            kit.Cupboard(1.9f, 1.1f, 0.7f, new Look(Surface.Wood, 0.42f, 0.3f, 0.24f), Looks.Oak.Shade(0.7f), 3);
            kit.Loot(ValuableVolume.Type.Small, -0.5f, 1.1f, 0.1f);
            kit.Loot(ValuableVolume.Type.Tiny, 0.5f, 1.1f, 0.2f);
        }

        using (kit.At(4.2f, -2f, 24f))
        {
            // The table top is at 1.17, and the papers lie 0.01 higher so that they do not share a
            // plane with the wood.
            kit.Table(1.5f, 1.1f, 1.17f, Looks.Oak.Shade(0.7f));
            kit.CandleStump(-0.45f, 1.17f, 0.2f, 3f, 6.5f);
            kit.Papers(0f, -0.2f, 0.2f, 4, 1.18f);
            kit.Loot(ValuableVolume.Type.Tiny, 0.4f, 1.17f, -0.1f);
            kit.Hide(0f, 0f);
        }

        kit.TubeLamp(0.6f, 0.2f, 24f, Looks.Night, 10f, Flicker.Tube, 11f);
        kit.Lamp(-3f, 2.6f, -3.6f, Looks.Night, 3f, 7f);
        kit.Box(-1.6f, 0f, 3.8f, 2.4f, 0.02f, 1.5f, new Look(Surface.Carpet, 0.32f, 0.22f, 0.14f), 0f);
        // Repeats the place and size of the carpet above. The two must change together, or the
        // ground would count as rug where none is seen.
        kit.Underfoot(Materials.Type.Rug, -1.6f, 3.8f, 2.4f, 1.5f);
    }

    private static void AddLoot(RoomKit kit)
    {
        // The turn follows the wall: 0 at z -7, 180 at z 7 and 90 at x -7, so that the things face
        // into the room.
        kit.Loot(ValuableVolume.Type.Tiny, -3.2f, 0f, -7f);
        kit.Loot(ValuableVolume.Type.Tiny, -3.2f, 0f, 7f, 180f);
        kit.Loot(ValuableVolume.Type.Small, 3.4f, 0f, -7f);
        kit.Loot(ValuableVolume.Type.Small, -7f, 0f, 4.7f, 90f);
        kit.Loot(ValuableVolume.Type.Medium, -5f, 0f, 6.9f, 180f);
        kit.LootOr(
            ValuableVolume.Type.Medium, 5.4f, 0f, -7f, 0f,
            static place => place.Crate(0f, 0.5f, 4f, 0.8f, Looks.Pine.Shade(0.5f)));
        kit.Loot(ValuableVolume.Type.Big, -7f, 0f, 2.2f, 90f);
        kit.Fixture("Cupboard", 6.95f, 3.9f, -90f, new Vector3(1f, 1.9f, 0.5f));
        kit.Fixture("Chest", -6.95f, 5.8f, 90f, new Vector3(0.9f, 0.5f, 0.5f));
        // The book lies at 0.03 because it is on the carpet, which is 0.02 thick.
        kit.Props(
            ("Cushion", -0.9f, 0f, -2.7f), ("Cushion", 2.5f, 0f, 1.5f), ("Chair", 3f, 0f, -1.6f), ("Book", -1.4f, 0.03f, 3.6f),
            ("Lantern", -2.6f, 0f, 2.3f), ("Stool", -3f, 0f, 4.9f));
        kit.Mark(Stain.Steps, -2.9f, -1.8f, 1.2f, 2.2f, 20f);
        kit.Mark(Stain.Steps, -1.6f, -4.4f, 1.2f, 2.2f, -35f);
    }
}
