namespace Morvane.Content;

/// <summary>There are no birds for a thousand miles. He was put up all the same, and he likes to turn his head.</summary>
public static partial class Greenhouse
{
    private static void AddGuard(RoomKit kit)
    {
        using (kit.At(-3.7f, 2.2f, 118f))
            AddScarecrow(kit);

        using (kit.At(-4.2f, -1.9f, 30f))
            AddCan(kit);
    }

    private static void AddScarecrow(RoomKit kit)
    {
        Look pole = Looks.Oak.Shade(0.5f), parka = new(Surface.Fabric, StationPieces.Parkas[0]);
        kit.Heap(0f, 0f, 0.6f, 0.5f, 0.22f, soil);
        kit.Tube(pole, 0.045f, 5, new Vector3(0f, 0f, 0f), new Vector3(0.03f, 1.9f, 0f));
        kit.Tube(pole, 0.035f, 5, new Vector3(-0.95f, 1.5f, 0f), new Vector3(0.95f, 1.4f, 0f));
        kit.Turned(0f, 0.7f, 0f, parka, 9, (0.3f, 0f), (0.24f, 0.4f), (0.28f, 0.75f), (0.12f, 0.9f));
        foreach (float side in (ReadOnlySpan<float>)[-1f, 1f])
        {
            float y = 1.45f - side * 0.04f;
            kit.Tube(parka, 0.1f, 6, new Vector3(side * 0.2f, y + 0.05f, 0f), new Vector3(side * 0.78f, y, 0f));
            for (int i = 0; i < 4; i++)
            {
                kit.Tube(
                    Looks.Paper.Shade(0.5f), 0.015f, 3, new Vector3(side * 0.78f, y, 0f),
                    new Vector3(side * 1.05f, y - 0.16f + i * 0.09f, kit.Range(-0.08f, 0.08f)));
            }
        }

        using (kit.At(0.02f, 0f, -32f, 1.83f, roll: 9f))
        {
            // A small pumpkin, cut by somebody with time.
            kit.Turned(0f, 0f, 0f, skin, 10, (0.08f, -0.2f), (0.24f, -0.12f), (0.28f, 0f), (0.22f, 0.14f), (0.05f, 0.19f));
            Look fire = new(Surface.Smooth, new Color(1f, 0.5f, 0.1f), 0.9f);
            foreach (float side in (ReadOnlySpan<float>)[-0.1f, 0.1f])
                kit.Bit(side, 0.01f, 0.25f, 0.08f, 0.08f, 0.03f, fire);

            for (int i = 0; i < 5; i++)
                kit.Bit(-0.13f + i * 0.065f, i % 2 == 0 ? -0.09f : -0.12f, 0.25f, 0.055f, 0.045f, 0.04f, fire);

            kit.Turned(0f, 0.14f, 0f, pole, 9, (0.36f, 0f), (0.36f, 0.02f), (0.17f, 0.05f), (0.1f, 0.3f), (0f, 0.32f));
        }

        kit.Solid(0f, 0f, 0f, 0.6f, 2f, 0.5f, stopsLight: false);
        kit.Post(0f, 1.2f, 0f, 1.9f, 0.4f, 0.2f);
    }

    /// <summary>For a pumpkin of that size.</summary>
    private static void AddCan(RoomKit kit)
    {
        Look tin = StationPieces.Teal;
        kit.Turned(0f, 0f, 0f, tin, 12, (0.55f, 0f), (0.58f, 0.05f), (0.5f, 0.95f), (0.44f, 1f), (0.4f, 0.92f), (0f, 0.9f));
        kit.Tube(tin, 0.08f, 6, new Vector3(0.5f, 0.25f, 0f), new Vector3(1f, 0.9f, 0f), new Vector3(1.25f, 1.3f, 0f));
        using (kit.At(1.25f, 0f, y: 1.3f, roll: -50f))
            kit.Turned(0f, 0f, 0f, tin.Shade(0.7f), 9, (0.08f, 0f), (0.22f, 0.2f), (0f, 0.23f));

        kit.Tube(
            tin.Shade(0.7f), 0.04f, 5, new Vector3(0.35f, 1f, 0f), new Vector3(0.05f, 1.45f, 0f),
            new Vector3(-0.6f, 1.1f, 0f), new Vector3(-0.52f, 0.35f, 0f));
        kit.SolidRound(0f, 0f, 0f, 0.57f, 1f); // a hand gets through the hoop
        kit.Solid(0.95f, 0f, 0f, 0.9f, 1.4f, 0.4f);
        kit.Mark(Stain.Puddle, 1.2f, 0.3f, 1.3f, 1.1f);
    }
}
