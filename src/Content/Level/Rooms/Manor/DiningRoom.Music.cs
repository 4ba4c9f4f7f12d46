/*
 * Fills the rest of the dining room with what a dinner with music left behind. AddCompany sets the
 * cake stand, the harp, two music stands, papers and a seat at room positions. The helpers build
 * around their own origin and rely on the frame open on kit when they are called; AddCloakroom
 * does the same with a rail, coats and hats.
 */
namespace Morvane.Content;

/// <summary>There was music with dinner. The players have left in a hurry, and nobody has eaten the puddings.</summary>
public static partial class DiningRoom
{
    private static readonly Look mould = new(Surface.Fur, 0.13f, 0.17f, 0.11f);

    /// <summary>What shines is loot, and nobody carries a harp away. Its gold has come off long ago.</summary>
    private static readonly Look worn = new(Surface.Wood, new Color(0.2f, 0.15f, 0.11f), Gloss: -1f);

    /// <summary>
    /// Furnish calls this after the table's turned frame has closed, so the positions here are the
    /// room's. A using without braces covers just the statement under it: the cake stand's frame is
    /// gone before the harp's opens.
    /// </summary>
    private static void AddCompany(RoomKit kit)
    {
        using (kit.At(-2f, 4.2f, 25f))
            AddCakeStand(kit);

        using (kit.At(3.9f, 4.2f, 205f))
            AddHarp(kit);

        AddStand(kit, 3.2f, 4.6f, 190f);
        AddStand(kit, 5.25f, 2.85f, 245f);
        kit.Papers(3.4f, 3.9f, 1f, 7);
        using (kit.At(-4.5f, 4f, -96f, warp: 0.015f))
            kit.Seat(0.8f, new Look(Surface.Fabric, 0.16f, 0.09f, 0.18f));
    }

    /// <summary>Three trays on one leg. The bell is on the uppermost, and what were puddings on the others.</summary>
    private static void AddCakeStand(RoomKit kit)
    {
        using ShapeKit.WornScope worn = kit.Worthless();
        kit.FloorIrons(0f, 0f, 0.6f, 0.6f);
        kit.Turned(0f, 0f, 0f, Looks.Ebony, 7, (0.3f, 0f), (0.2f, 0.06f), (0.04f, 0.14f), (0.035f, 1.2f));
        // Each pair is a tray's middle height and its radius, with the profile running from 0.02
        // below to 0.02 above. The tops thus lie at 0.44, 0.86 and 1.2; the heaps start 0.01 under
        // their tray's top, the bell 0.005 above the last.
        foreach ((float y, float radius) in (ReadOnlySpan<(float, float)>)[(0.42f, 0.44f), (0.84f, 0.36f), (1.18f, 0.26f)])
            kit.Turned(0f, y, 0f, Looks.Mahogany, 10, (0f, -0.02f), (radius, 0.02f), (0f, 0.02f));

        kit.Heap(0.08f, 0.05f, 0.34f, 0.3f, 0.1f, mould, 0.43f, 9);
        kit.Heap(-0.04f, 0f, 0.28f, 0.24f, 0.08f, mould.Shade(1.4f), 0.85f, 9);

        kit.Prop("Bell", 0f, 1.205f, 0f);
        kit.Solid(0f, 0f, 0f, 0.65f, 1.2f, 0.65f, stopsLight: false);
    }

    /// <summary>The mice have left it four strings.</summary>
    private static void AddHarp(RoomKit kit)
    {
        Vector3 foot = new(-0.45f, 0.14f, 0f), shoulder = new(0.5f, 1.35f, 0f), crown = new(-0.45f, 1.9f, 0f);
        kit.FloorIrons(-0.3f, 0f, 0.7f, 0.5f);
        kit.Box(-0.3f, 0f, 0f, 0.7f, 0.14f, 0.5f, worn, 0.03f);
        kit.Tube(worn, 0.05f, 7, foot, crown);
        kit.Tube(worn.Shade(0.75f), 0.1f, 7, foot, shoulder);
        kit.Tube(worn, 0.055f, 6, crown, new Vector3(-0.15f, 1.62f, 0f), new Vector3(0.2f, 1.62f, 0f), shoulder);
        kit.Turned(crown.X, crown.Y, 0f, worn, 8, (0.1f, 0f), (0.07f, 0.06f), (0.12f, 0.14f), (0f, 0.2f));
        for (int i = 0; i < 9; i++)
        {
            // Nine strings are spaced along the slanted tube from foot to shoulder, and the test
            // below lets four through, so the gaps stay in place. With i = 8 the share is 0.84:
            // the string starts at height 1.156 and goes straight up to 1.579.
            float share = 0.12f + i * 0.09f;
            Vector3 low = Vector3.Lerp(foot, shoulder, share);
            if (i is 0 or 3 or 4 or 8)
                kit.Tube(Looks.Paper.Shade(0.45f), 0.008f, 3, low, low with { Y = 1.68f - 0.12f * share });
        }

        kit.Solid(0f, 0f, 0f, 1.1f, 1.8f, 0.4f);
    }

    private static void AddStand(RoomKit kit, float x, float z, float yaw)
    {
        using ShapeKit.FrameScope place = kit.At(x, z, yaw);
        kit.FloorIrons(0f, 0f, 0.36f, 0.36f);
        kit.Turned(0f, 0f, 0f, Looks.Ebony, 6, (0.22f, 0f), (0.03f, 0.07f), (0.025f, 1.12f));
        using (kit.At(0f, 0.02f, y: 1.05f, lean: -24f))
        {
            kit.Box(0f, 0f, 0f, 0.56f, 0.38f, 0.03f, Looks.Ebony, 0.01f);
            kit.Bit(0f, 0.03f, 0.03f, 0.42f, 0.3f, 0.02f, Looks.Paper.Shade(0.7f));
        }

        kit.Solid(0f, 0f, 0f, 0.4f, 1.4f, 0.3f, stopsLight: false);
    }

    /// <summary>Behind the host's chair hang the coats of all who have come to dinner. None has been fetched.</summary>
    private static void AddCloakroom(RoomKit kit)
    {
        Look felt = new(Surface.Fabric, 0.2f, 0.17f, 0.16f);
        Color[] cloths = [new(0.5f, 0.12f, 0.1f), new(0.42f, 0.36f, 0.22f), new(0.13f, 0.24f, 0.36f)];
        kit.Box(0f, 2.12f, 0.03f, 1.5f, 0.12f, 0.05f, Looks.Oak.Shade(0.7f), 0.01f);
        // The bound has to match cloths, which is indexed with i. The middle place gets the larger
        // coat, 1.25 against 0.85, and a hat that sits higher and is taller, with a flat top.
        for (int i = 0; i < 3; i++)
        {
            float x = -0.48f + i * 0.48f;
            using (kit.At(x, 0.17f, kit.Range(-8f, 8f), 0.2f))
                kit.Coat(0.85f + i % 2 * 0.4f, new Look(Surface.Fabric, cloths[i]));

            using ShapeKit.FrameScope hat = kit.At(x, 0.14f, y: 2.3f + i % 2 * 0.08f, lean: 72f, roll: kit.Range(-15f, 15f));
            kit.Turned(
                0f, -0.04f, 0f, felt.Shade(1f + i * 0.5f), 12, (0.21f, 0f), (0.22f, 0.02f), (0.13f, 0.03f),
                (0.12f, i == 1 ? 0.28f : 0.15f), (0f, i == 1 ? 0.28f : 0.19f));
        }

        kit.Sconce(0f, 2.66f);
        kit.Lamp(0f, 2.6f, 1f, Looks.Warm, 2.4f, 5f, Flicker.Candle);
    }
}
