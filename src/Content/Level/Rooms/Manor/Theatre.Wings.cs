namespace Morvane.Content;

/// <summary>What a play needs besides players.</summary>
public static partial class Theatre
{
    /// <summary>A moon, a sea and a house of boards, leaning where one can crouch behind them.</summary>
    private static void AddScenery(RoomKit kit)
    {
        using ShapeKit.FrameScope corner = kit.At(-5f, 5f, 135f);
        kit.Turned(-0.2f, 0f, 0f, Looks.Iron, 8, (0.5f, 0f), (0.45f, 0.08f), (0.05f, 0.1f), (0.04f, 2f));
        using (kit.At(-0.2f, 0f, y: 2.75f, lean: 90f))
            kit.Turned(0f, -0.04f, 0f, kit.Shining(Looks.Night, 0.4f), 20, (0f, 0f), (0.95f, 0f), (0.95f, 0.08f), (0f, 0.09f));

        // It has seen the play.
        foreach (float side in (ReadOnlySpan<float>)[-1f, 1f])
        {
            kit.Tube(
                Looks.Black, 0.035f, 4, new(-0.2f + side * 0.2f, 2.94f, 0.07f), new(-0.2f + side * 0.36f, 2.85f, 0.07f),
                new(-0.2f + side * 0.54f, 2.92f, 0.07f));
        }

        kit.Tube(Looks.Black, 0.035f, 4, new(-0.45f, 2.36f, 0.07f), new(-0.2f, 2.46f, 0.07f), new(0.05f, 2.36f, 0.07f));
        kit.Lamp(-0.2f, 2.7f, 0.9f, Looks.Night, 8f, 12f);
        for (int wave = 0; wave < 2; wave++)
        {
            float z = 0.45f + wave * 0.35f, shift = wave * 0.9f;
            kit.Mesh.Grid(24, 1, (u, v) =>
            {
                float crest = 0.95f - wave * 0.2f + 0.16f * MathF.Abs(MathF.Sin(u * 14f + shift));
                return new Vector3((u - 0.5f) * 3.2f, v * crest, z);
            }, new Look(Surface.Wood, wave == 0 ? new Color(0.12f, 0.3f, 0.5f) : new Color(0.2f, 0.5f, 0.6f)), isThin: true);
        }

        kit.Solid(0f, 0f, 0.62f, 3.2f, 1f, 0.42f, stopsLight: false);
        kit.Post(-0.2f, 0f, 0f, 0.3f, 3f, 0.3f);
        kit.Hide(0.8f, -0.2f);
    }

    /// <summary>Costumes on a rail, with room behind them.</summary>
    private static void AddWardrobe(RoomKit kit)
    {
        using ShapeKit.FrameScope corner = kit.At(5.1f, -5.1f, -45f);
        kit.Tube(Looks.Brass, 0.03f, 6, new Vector3(-1.5f, 1.98f, 0f), new Vector3(1.5f, 1.98f, 0f));
        foreach (float side in (ReadOnlySpan<float>)[-1.5f, 1.5f])
        {
            kit.Tube(Looks.Brass, 0.03f, 6, new Vector3(side, 0f, 0f), new Vector3(side, 2f, 0f));
            kit.Box(side, 0f, 0f, 0.08f, 0.08f, 0.7f, Looks.Brass, 0f);
        }

        for (int i = 0; i < 7; i++)
        {
            using (kit.At(-1.2f + i * 0.4f, 0f, 90f + kit.Range(-14f, 14f)))
                kit.Coat(kit.Range(1.2f, 1.65f), new Look(Surface.Fabric, coats[i % 4] * kit.Range(1.2f, 2.4f)));
        }

        kit.Solid(0f, 0f, 0f, 3.1f, 2f, 0.5f, stopsLight: false);
        kit.Hide(0f, -0.9f);
    }

    /// <summary>For evenings on which nobody came.</summary>
    private static void AddApplause(RoomKit kit)
    {
        using ShapeKit.FrameScope corner = kit.At(-5.7f, -5.7f, 45f);
        kit.SolidBox(0f, 0f, 0f, 2.2f, 0.9f, 0.9f, painted, 0.03f);
        kit.Box(0f, 0.9f, 0f, 2.3f, 0.07f, 1f, gilt, 0.02f);
        for (int i = 0; i < 8; i++)
        {
            (float x, float z, float rise) = (-0.8f + i % 4 * 0.53f, i < 4 ? 0.2f : -0.2f, i < 4 ? 0.25f : 0.5f);
            kit.Tube(Looks.Brass, 0.015f, 4, new Vector3(x, 0.95f, z), new Vector3(x, 0.97f + rise, z));
            foreach (float side in (ReadOnlySpan<float>)[-1f, 1f])
            {
                using (kit.At(x + side * 0.06f, z, roll: side * -16f, y: 0.97f + rise))
                    kit.Egg(0f, 0.1f, 0f, 0.035f, 0.13f, 0.08f, glove, 5);
            }
        }

        kit.Solid(0f, 0.9f, 0f, 2f, 0.8f, 0.7f, stopsLight: false);
        kit.Text("APPLAUSE", 0f, 0.5f, 0.46f, 0.34f, new Color(0.9f, 0.7f, 0.35f));
    }

    /// <summary>Where the star is made up. The mirror is as high as it needs.</summary>
    private static void AddDressingTable(RoomKit kit)
    {
        using ShapeKit.FrameScope wall = kit.Wall(Side.Bottom, 2.9f);
        using (kit.At(0f, 0.42f))
        {
            kit.Table(2.2f, 0.76f, 1.17f, painted);
            kit.Hide(0f, 0f);
        }

        kit.Box(0f, 1.3f, 0.06f, 1.7f, 2.5f, 0.08f, gilt, 0.02f);
        kit.Box(0f, 1.4f, 0.1f, 1.5f, 2.3f, 0.01f, new Look(Surface.Glass, 0.16f, 0.2f, 0.22f), 0f);
        Look bulb = kit.Shining(Looks.Warm, 0.9f);
        for (int i = 0; i < 5; i++)
        {
            foreach (float side in (ReadOnlySpan<float>)[-0.78f, 0.78f])
                kit.Egg(side, 1.5f + i * 0.52f, 0.14f, 0.055f, 0.055f, 0.055f, i == 3 && side > 0f ? Looks.Black : bulb, 5);
        }

        kit.Lamp(0f, 2.3f, 0.75f, Looks.Warm, 6f, 13f, Flicker.Candle);
        kit.WallMark(Stain.Crack, 0.25f, 2.7f, 0.8f, 0.9f, 40f, standsOut: 0.112f);
        kit.Loot(ValuableVolume.Type.Tiny, -0.5f, 1.17f, 0.3f);
        kit.Loot(ValuableVolume.Type.Small, 1.6f, 0f, 0.1f);
    }

    private static void AddRest(RoomKit kit)
    {
        kit.Loot(ValuableVolume.Type.Big, -7.1f, 0f, 2.3f, 90f);
        kit.Loot(ValuableVolume.Type.Tall, -2.2f, 0f, -7.1f);
        kit.Loot(ValuableVolume.Type.Tiny, -1.5f, 0f, 7.1f, 180f);
        kit.LootOr(
            ValuableVolume.Type.Medium, 7.1f, 0f, -2.1f, -90f, static place => place.Crate(0f, 0.5f, 6f, 0.85f, painted));
        kit.Props(
            ("Stool", 3f, 0f, -5.6f), ("Book", 1.9f, 0f, -1.2f), ("Bottle", -2.6f, 0f, 4.3f), ("Cushion", -0.9f, 0f, 1.2f),
            ("Chair", -6.4f, 0f, -2.3f), ("Cardboard Box", -2.9f, 0f, 6.7f));
        kit.Papers(0.6f, -0.9f, 0.8f, 5);
        kit.Mark(Stain.Steps, -1.6f, -2.8f, 0.7f, 1.4f, 40f);
        kit.Mark(Stain.Steps, -0.7f, -1.6f, 0.7f, 1.4f, 50f);
    }
}
