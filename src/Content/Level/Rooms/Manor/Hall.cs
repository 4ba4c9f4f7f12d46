namespace Morvane.Content;

/// <summary>A plain hall with a table, to work with.</summary>
public static class Hall
{
    public static void Furnish(RoomKit kit)
    {
        using (kit.At(0f, 0f, 20f))
            kit.Table(2.6f, 1.4f, 1.17f, Looks.Oak);

        kit.Hide(0f, 0f);
        kit.Loot(ValuableVolume.Type.Small, 0.4f, 1.17f, 0.2f);
        kit.Crate(-4.5f, 4.6f, 15f, 0.9f, Looks.Pine);
        kit.Pendant(0f, 0f, 1.2f, Looks.Copper, Looks.Warm, 1.2f);
    }
}
