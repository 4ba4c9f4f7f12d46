/*
 * Furnishes the dining room and sets its surfaces in Cladding. Furnish is the way in: it opens one
 * turned frame for the table, the places and the boar, which are therefore measured from the
 * table's middle, and closes it before the sideboard, hearth, screens, walls and company, which
 * use room or wall coordinates. The helpers share the kit with its open frame and the looks at the
 * top. Heights on the table follow from the 1.17 in AddTable.
 */
namespace Morvane.Content;

/// <summary>A boar sits at the head of a long table. The platter is still empty, and so is one place.</summary>
public static partial class DiningRoom
{
    private static readonly Look wallpaper = new(Surface.Wallpaper, 0.08f, 0.85f, 0.62f);
    private static readonly Look linen = new(Surface.Fabric, 0.6f, 0.58f, 0.54f);
    private static readonly Look silver = new(Surface.Metal, 0.36f, 0.36f, 0.4f);

    /// <summary>What is screwed to the table: silver would be loot.</summary>
    private static readonly Look pewter = new(Surface.Metal, new Color(0.13f, 0.12f, 0.11f), Gloss: -1f);
    private static readonly Look ivory = new Look(Surface.Smooth, 0.62f, 0.56f, 0.42f).Worn;

    /// <summary>
    /// Static fields are set in the order they are written, so wallpaper has to stay above this
    /// one, or the cladding would be made from an unset look.
    /// </summary>
    public static readonly Cladding Cladding = new(
        wallpaper, Looks.Ebony, new Look(Surface.Parquet, 0.5f, 0.4f, 0.38f),
        new Look(Surface.Plaster, 0.26f, 0.23f, 0.25f),
        Looks.Mahogany);

    public static void Furnish(RoomKit kit)
    {
        using (kit.At(-0.5f, -0.3f, 36f))
        {
            AddTable(kit);
            AddPlaces(kit);
            // The boar sits beyond the table's end at 2.3 and is turned round to look back along
            // it. Its breath is placed in the same frame, so both move together.
            using (kit.At(0f, 3.2f, 180f, size: 1.22f))
            {
                AddBoar(kit);
                kit.Noise("Breath", 0f, 2f, 0.8f);
            }
        }

        AddSideboard(kit);
        AddHearth(kit);
        AddScreens(kit);
        AddWalls(kit);
        AddCompany(kit);
    }

    private static void AddTable(RoomKit kit)
    {
        kit.Table(1.5f, 4.6f, 1.17f, Looks.Mahogany);
        // The cloth lies from 1.17 to 1.182, and what stands on the table starts at 1.18 or a
        // little more. It is 0.04 wider than the tabletop, so it meets the two hanging sides,
        // whose upper edge is at 0.88 + 0.3 = 1.18.
        kit.Box(0f, 1.17f, 0f, 1.54f, 0.012f, 4.4f, linen, 0f);
        foreach (float side in (ReadOnlySpan<float>)[-1f, 1f])
        {
            using ShapeKit.FrameScope edge = kit.At(side * 0.77f, 0f, side * 90f);
            kit.Cloth(0f, 0.88f, 0f, 4.4f, 0.3f, linen, 9, 0.025f);
        }

        using (kit.At(0f, -0.3f, 90f, 1f, lean: 90f)) // who hides under it has time to read
            kit.Text("UNDERTHERE", 0f, 0f, 0f, 0.2f, new Color(0.32f, 0.27f, 0.2f));

        // The profile climbs the outside to a rim at 0.06, then falls back to 0.015 in the middle,
        // which makes the platter hollow. It covers z from 0.37 to 1.47, so the candles at -1.3
        // and 1.75 stand clear.
        kit.Turned(0f, 1.18f, 0.92f, pewter, 14, (0.42f, 0f), (0.55f, 0.06f), (0.43f, 0.02f), (0f, 0.015f));
        kit.Screw(0f, 1.19f, 0.92f);
        foreach (float z in (ReadOnlySpan<float>)[-1.3f, 1.75f])
            AddCandles(kit, z);

        kit.Lamp(0.3f, 2.6f, 1.1f, Looks.Warm, 14f, 13f, Flicker.Candle);
        kit.Hide(0f, 0.6f);
        kit.Hide(0f, -1.2f);
        kit.Loot(ValuableVolume.Type.Tiny, 0.45f, 1.18f, -1.9f);
        kit.Loot(ValuableVolume.Type.Tiny, -0.5f, 1.18f, 1.5f);
    }

    /// <summary>A candelabrum would look like loot.</summary>
    private static void AddCandles(RoomKit kit, float z)
    {
        for (int i = -1; i <= 1; i++)
            kit.CandleStump(i * 0.13f, 1.18f, z + (i == 0 ? 0.08f : 0f));
    }

    /// <summary>For eleven guests and the one who comes in. Their chairs are loose, or they would hold who hides under the table.</summary>
    private static void AddPlaces(RoomKit kit)
    {
        for (int i = 0; i < 8; i++)
        {
            // i / 2 is a whole-number division, so two values of i share a row, one to a side: 4
            // and 5 both give 2 and z = 0.4. All eight get a sheet; 1 and 4 have their chair
            // pushed aside, 0, 3 and 7 have it drawn up, and 2, 5 and 6 have none.
            float side = i % 2 == 0 ? -1f : 1f, z = -1.7f + i / 2 * 1.05f;
            kit.Sheet(Motif.Letter, side * 0.54f, 1.184f, z, 0.2f, 0.28f, side * -90f); // what there is to eat
            if (i is 1 or 4)
                kit.Prop("Chair", side * 1.5f, 0f, z + 0.3f, side * -50f);
            else if (i is 0 or 3 or 7)
                kit.Prop("Chair", side * 1.15f, 0f, z, side * -90f + kit.Range(-8f, 8f));
        }

        kit.Props(("Bottle", 0.1f, 1.19f, -0.8f), ("Bottle", -0.15f, 1.19f, -0.95f), ("Plate", 0f, 1.19f, -2.05f));
        kit.Prop("Chair", 0f, 0f, -3f, 4f);
    }

    private static void AddSideboard(RoomKit kit)
    {
        using (kit.Wall(Side.Right, -4.4f))
        {
            kit.Cupboard(3.4f, 1.1f, 0.65f, Looks.Mahogany, Looks.Ebony, 4);
            kit.Painting(Motif.Beast, 0f, 2.25f, 1.6f, 1.3f, Looks.Brass, 3f);
            kit.Prop("Bottle", -1.3f, 1.1f, 0.3f);

            kit.Loot(ValuableVolume.Type.Small, -0.4f, 1.1f, 0.06f);
            // The callback builds from the spot it is given, so a height of 0 is the cupboard's
            // top at 1.1. Being static, it can't capture kit and has to use place.
            kit.LootOr(
                ValuableVolume.Type.Small, 0.8f, 1.1f, 0.06f, 0f,
                static place => place.CandleStump(0f, 0f, 0.25f));
        }

        kit.Loot(ValuableVolume.Type.Medium, 7f, 0f, -6.75f, -90f);
        kit.LootOr(
            ValuableVolume.Type.Wide, 4.6f, 0f, 7f, 180f, static place =>
            {
                using (place.At(0f, 0.5f))
                    place.Sheeted(2f, 1.1f, 0.9f);
            });
    }

    private static void AddHearth(RoomKit kit)
    {
        using (kit.Wall(Side.Left, 4.2f))
        {
            kit.Fireplace(new Look(Surface.Plaster, 0.32f, 0.3f, 0.34f), wallpaper, 3.2f);
            using (kit.At(0f, 0.4f))
                kit.Painting(Motif.Uncle, 0f, 2.4f, 1f, 1.2f, Looks.Brass);

            kit.Loot(ValuableVolume.Type.Tiny, -0.5f, 1.45f, 0.41f);
        }

        kit.LootOr(
            ValuableVolume.Type.Big, -4.2f, 0f, 7f, 180f, static place => place.Crate(0f, 0.7f, 8f, 1f, Looks.Pine));
        kit.Props(("Crate", -6.5f, 0f, 1.9f), ("Stool", 3.1f, 0f, -6.5f));
    }

    /// <summary>Folding screens and a serving trolley narrow the way from the lower door.</summary>
    private static void AddScreens(RoomKit kit)
    {
        // The two panels are 1.02 wide and their ends meet near x = -3.26, z = -5.15. Move or turn
        // one and the other has to follow, or the fold opens.
        foreach ((float x, float z, float yaw) in (ReadOnlySpan<(float, float, float)>)
            [(-3.5f, -4.7f, 62f), (-3.4f, -5.65f, 105f)])
        {
            using ShapeKit.FrameScope fold = kit.At(x, z, yaw);
            kit.Box(0f, 0.05f, 0f, 1.02f, 2f, 0.05f, Looks.Ebony, 0.01f);
            kit.Box(0f, 0.2f, 0f, 0.86f, 1.7f, 0.065f, new Look(Surface.Fabric, 0.5f, 0.36f, 0.14f), 0f);
            kit.Solid(0f, 0f, 0f, 1.02f, 2.05f, 0.06f);
        }

        kit.Hide(-4.4f, -4.5f);
        kit.Loot(ValuableVolume.Type.Tiny, -4.4f, 0f, -5f, 40f);
        using (kit.At(2.1f, -4.6f, -72f))
        {
            kit.Table(1.6f, 0.7f, 1.17f, Looks.Mahogany);
            kit.Loot(ValuableVolume.Type.Small, 0.3f, 1.17f, -0.25f);
        }
    }

    private static void AddWalls(RoomKit kit)
    {
        using (kit.Wall(Side.Left, -4.4f))
        {
            kit.Window(0f, 1.8f, ManorFurniture.RedCloth, 1.8f);
            kit.TallClock(2f, Looks.Mahogany);
        }

        kit.BrokenColumn(-6.8f, 6.8f, 135f);
        using (kit.At(-4.4f, -6.6f, 6f))
            kit.Sheeted(1.8f, 0.9f, 0.9f);

        using (kit.Wall(Side.Bottom, 4.2f))
        {
            kit.Trophy(0f, 2.3f);
            kit.Radiator(0f, Looks.Iron.Shade(1.3f));
        }

        using (kit.Wall(Side.Top, 3.9f))
            kit.Painting(Motif.Lady, 0f, 2.2f, 1f, 1.3f, Looks.Brass);

        using (kit.Wall(Side.Right, 3.9f))
        {
            kit.Painting(Motif.Sea, 0f, 2.1f, 1.7f, 1f, Looks.Brass);
            kit.Sconce(-1.4f);
        }

        kit.LootOr(
            ValuableVolume.Type.Medium, 7f, 0f, 2.4f, -90f,
            static place => place.SideTable(0f, 0.45f, 0.4f, 0.8f, Looks.Mahogany));
        kit.Mark(Stain.Puddle, 1.4f, -1.8f, 1.5f, 1.2f, 30f);
        kit.Mark(Stain.Steps, -3.5f, 1.4f, 0.7f, 1.4f, 70f);
        // Goes through the enum itself, so a side added to it gets the same cupboard.
        foreach (Side side in Enum.GetValues<Side>())
        {
            kit.AtDoor(
                side, static wall => wall.Cupboard(2.1f, 2.5f, 0.6f, Looks.Mahogany, Looks.Ebony, 2));
        }
    }
}
