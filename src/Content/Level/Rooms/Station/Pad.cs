namespace Morvane.Content;

/// <summary>The helicopter has landed; only its tail looks out of the snow. The steps lead in, none lead out.</summary>
public static class Pad
{
    private static readonly Look orange = new(Surface.Metal, 0.7f, 0.25f, 0.05f);

    public static readonly Cladding Cladding = StationOutside.Yard(9f, eaves: 3.6f);

    public static void Furnish(RoomKit kit)
    {
        ExtractionMachine.AddTo(kit, 2.9f, 0.6f, 180f);
        AddCircle(kit);
        AddHelicopter(kit);
        AddSock(kit);
        AddBanks(kit);
        AddHut(kit);
        AddLoot(kit);
        kit.NorthernLights();
    }

    private static void AddCircle(RoomKit kit)
    {
        kit.Turned(
            0f, 0f, 0.2f, new Look(Surface.Plaster, 0.16f, 0.17f, 0.19f), 24, (4.3f, 0f), (4.2f, 0.02f), (0f, 0.02f));
        kit.Turned(
            0f, 0.01f, 0.2f, StationPieces.Yellow.Shade(0.8f), 24, (4f, 0f), (3.96f, 0.018f), (3.76f, 0.018f),
            (3.7f, 0f));
        for (int i = 0; i < 10; i++)
        {
            // Every other lamp of the ring is out.
            (float sin, float cos) = MathF.SinCos(i * MathF.Tau / 10f + 0.3f);
            var light = new Look(
                Surface.Smooth, i % 2 == 0 ? Looks.Amber : new Color(0.08f, 0.04f, 0.01f),
                Glow: i % 2 == 0 ? 0.9f : 0f);
            kit.Turned(4.5f * cos, 0f, 0.2f + 4.5f * sin, light, 6, (0.1f, 0f), (0.09f, 0.08f), (0f, 0.12f));
        }

        using (kit.At(-1.3f, -1.2f, 12f))
        {
            foreach (float side in (ReadOnlySpan<float>)[-0.75f, 0.75f])
                kit.Box(side, 0f, 0f, 0.42f, 0.026f, 2.5f, StationPieces.Yellow.Shade(0.8f), 0f);

            kit.Box(0f, 0f, 0f, 1.2f, 0.026f, 0.42f, StationPieces.Yellow.Shade(0.8f), 0f);
        }

        kit.Underfoot(Materials.Type.Stone, 0f, 0.2f, 6f, 6f);
    }

    private static void AddHelicopter(RoomKit kit)
    {
        kit.Heap(-3.4f, 4f, 2.6f, 2.2f, 1.9f, new Look(Surface.Snow, 0.4f, 0.45f, 0.53f), sides: 18);
        kit.Solid(-3.6f, 0f, 4.2f, 3.2f, 1.2f, 2.6f, stopsLight: false);
        using (kit.At(-3f, 3.8f, -112f, 1.1f, lean: 34f, size: 1.3f))
        {
            kit.Turned(0f, 0f, 0f, orange, 9, (0.8f, -0.6f), (0.7f, 0.2f), (0.3f, 0.9f), (0.2f, 3.6f), (0f, 3.7f));
            kit.Box(0f, 3.2f, -0.5f, 0.08f, 0.6f, 1.3f, orange, 0.03f);
            kit.Box(0f, 2.9f, 0f, 1.6f, 0.3f, 0.06f, orange, 0.02f);
            for (int i = 0; i < 2; i++)
            {
                using ShapeKit.FrameScope rotor = kit.At(0.16f, -0.2f, y: 3.5f, lean: 25f + i * 90f);
                kit.Box(0f, -1f, 0f, 0.03f, 2f, 0.2f, Looks.White.Shade(0.5f), 0.01f);
            }
        }

        kit.Lamp(-2.2f, 2.8f, 1.3f, Looks.Amber, 7f, 8f, Flicker.Pulse);
        using (kit.At(-1.5f, 4.4f, 30f, 0.5f, roll: -38f))
            kit.Box(0f, 0f, 0f, 0.24f, 3.2f, 0.05f, Looks.Black.Shade(2f), 0.01f);

        using (kit.At(-1.5f, 4.4f, 30f))
        {
            // Nobody gets through below the blade: there is snow.
            kit.Solid(0.5f, 0f, 0f, 1.2f, 1.9f, 0.16f, stopsLight: false);
            kit.Heap(0.55f, 0f, 0.8f, 0.45f, 1f, new Look(Surface.Snow, 0.4f, 0.45f, 0.53f));
        }

        for (int i = 0; i < 5; i++)
            kit.Mark(Stain.Steps, -0.2f - i * 0.35f, -5.6f + i * 1.5f, 0.7f, 1.2f, -14f);
    }

    /// <summary>For the wind. It is a real one, and its owner wears size two hundred.</summary>
    private static void AddSock(RoomKit kit)
    {
        const float x = 1.3f, z = 5.4f;
        kit.Tube(Looks.Steel, 0.05f, 6, new Vector3(x, 0f, z), new Vector3(x, 5.6f, z));
        kit.Solid(x, 0f, z, 0.3f, 3f, 0.3f, stopsLight: false);
        for (int i = 0; i < 8; i++)
        {
            Vector3 from = At(i), to = At(i + 1);
            Look stripe = i % 2 == 0 ? new Look(Surface.Fabric, 0.55f, 0.09f, 0.07f) : Looks.White.Shade(0.5f);
            kit.Tube(stripe, 0.34f - i * 0.012f, 9, from, to);
        }

        kit.Turned(
            At(8).X, At(8).Y, At(8).Z, new Look(Surface.Fabric, 0.55f, 0.09f, 0.07f), 8, ShapeKit.Ball(0.27f, 5));

        static Vector3 At(int ring)
        {
            // The heel is where a heel would be.
            float share = ring / 8f;
            return new Vector3(
                x - 0.2f - share * 2.1f, 5.3f - (share > 0.6f ? (share - 0.6f) * 2.6f : share * 0.1f),
                z - share * 0.9f);
        }
    }

    private static void AddBanks(RoomKit kit)
    {
        kit.Drifts(house: Side.Bottom);
        using (kit.Wall(Side.Top))
            kit.SnowBank(-1.6f, 7.3f, 1.8f, 1.6f);

        using (kit.Wall(Side.Left))
            kit.SnowBank(-4f, 7.2f, 1.5f, 1.5f);

        using (kit.Wall(Side.Right))
            kit.SnowBank(-3.6f, 1.6f, 1.2f, 1.2f);

        using (kit.Wall(Side.Bottom))
        {
            // The house that one comes from.
            foreach (float side in (ReadOnlySpan<float>)[-1f, 1f])
            {
                kit.Box(side * 4.1f, 0f, 0.05f, 6.4f, 3.6f, 0.1f, new Look(Surface.Metal, 0.46f, 0.17f, 0.05f), 0f);
                for (int i = 0; i < 4; i++)
                    kit.Box(side * (1.7f + i * 1.6f), 0f, 0.08f, 0.14f, 3.6f, 0.1f, Looks.Girder, 0.02f);
            }

            kit.Box(0f, 2.5f, 0.06f, 1.9f, 1.1f, 0.12f, new Look(Surface.Metal, 0.46f, 0.17f, 0.05f), 0f);
            kit.Box(0f, 3.6f, 0.3f, 14.6f, 0.3f, 0.8f, Looks.Snow.Shade(0.6f), 0.1f);
            kit.CageLamp(1.3f, 2.3f, Looks.Warm, 5f, 8f, Flicker.Tube);
        }
    }

    private static void AddHut(RoomKit kit)
    {
        kit.MastLamp(-6f, -5f, 60f, Looks.Cool, 6f);
        kit.Barrel(5.6f, -5.9f, StationPieces.Red, 1.05f, 0.34f);
        kit.Barrel(6.3f, -5.5f, StationPieces.Yellow, 1.05f, 0.34f);
        kit.Barrel(6.2f, -6.3f, Looks.Rusty, 1.05f, 0.34f);
        kit.Hide(6.8f, -4.6f);
        using (kit.At(3.1f, -5.6f, -24f))
        {
            kit.Crate(0f, 0f, 0f, 1f, StationPieces.Khaki);
            kit.Crate(0.05f, 0f, 20f, 0.7f, StationPieces.Khaki, 1f);
        }
    }

    private static void AddLoot(RoomKit kit)
    {
        kit.Loot(ValuableVolume.Type.Tiny, -4f, 0f, -6.9f);
        kit.Loot(ValuableVolume.Type.Tiny, 3f, 0f, 6.9f, 180f);
        kit.LootOr(
            ValuableVolume.Type.Small, 6.9f, 0f, 3.2f, -90f,
            static place => place.Heap(0f, 0.25f, 0.3f, 0.3f, 0.3f, Looks.Snow.Shade(0.6f)));
        kit.Props(("Fuel Canister", 4.9f, 0f, -4.6f), ("Bucket", -5.4f, 0f, -3.4f), ("Lantern", -0.4f, 0f, 2.6f));
    }
}
