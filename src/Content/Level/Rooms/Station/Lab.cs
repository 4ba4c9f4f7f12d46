namespace Morvane.Content;

/// <summary>A plain laboratory with a bench, to work with.</summary>
public static class Lab
{
    public static void Furnish(RoomKit kit)
    {
        using (kit.At(0f, 0f, -15f))
            kit.Table(3f, 1.4f, 1.17f, Looks.Steel);

        kit.Hide(0f, 0f);
        kit.Loot(ValuableVolume.Type.Small, 0.4f, 1.17f, 0.2f);
        kit.Barrel(4.5f, 4.6f, Looks.Rusty);
        kit.TubeLamp(0f, 0f, 90f, Looks.Cool, 1.2f, Flicker.Tube);
    }
}
