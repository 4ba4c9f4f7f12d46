namespace Morvane.Content;

/// <summary>Ice lollies as tall as men. Something lost is in each of them, and in the last one the cook.</summary>
public static class Freezer
{
    private const float Half = 4.6f;
    private const float End = 3.6f;

    private static readonly Look wood = new(Surface.Wood, 0.6f, 0.5f, 0.38f);

    private static readonly Color[] flavours =
        [new(0.7f, 0.12f, 0.1f), new(0.16f, 0.5f, 0.14f), new(0.75f, 0.34f, 0.05f), new(
            0.12f, 0.3f, 0.6f), new(0.62f, 0.5f, 0.1f)];

    /// <summary>Its width and its height, from the melting head to where the stick comes out.</summary>
    private static readonly Vector3[] lolly =
    [
        new(0.9f, 0f, 0f), new(1.02f, 0.06f, 0f), new(0.97f, 0.35f, 0f), new(1f, 0.8f, 0f), new(0.97f, 1.3f, 0f), new(0.9f, 1.52f, 0f),
        new(0.62f, 1.61f, 0f), new(0f, 1.63f, 0f),
    ];

    public static readonly Cladding Cladding = new(
        new Look(Surface.Padding, 0.5f, 0.58f, 0.64f), new Look(Surface.Metal, 0.5f, 0.58f, 0.62f),
        new Look(Surface.Ice, 0.2f, 0.28f, 0.34f),
        new Look(Surface.Padding, 0.2f, 0.26f, 0.3f), Looks.Steel.Shade(0.6f), Height: 3.2f);

    public static void Furnish(RoomKit kit)
    {
        kit.Partitions(Cladding, new(Half, -7.35f), new(Half, End), new(-Half, End), new(-Half, -7.35f));
        for (int i = 0; i < 8; i++)
        {
            (float x, float z) = (i % 2 == 0 ? -2.1f : 2.1f, -5.2f + i / 2 * 1.95f);
            using ShapeKit.FrameScope place = kit.At(
                x, z, (x > 0f ? -90f : 90f) + kit.Range(-14f, 14f), roll: kit.Range(-3f, 3f));
            AddLolly(kit, i);
        }

        using (kit.At(0f, 2.5f, 180f, size: 1.15f))
            AddCook(kit);

        AddShelves(kit);
        AddFrost(kit);
    }

    /// <summary>It stands on its head, its stick in the air.</summary>
    private static void AddLolly(RoomKit kit, int number)
    {
        Look ice = new(Surface.Ice, flavours[number % 5]);
        kit.Mesh.Rime = 0.8f;
        kit.Mesh.Grid(22, 8, static (u, v) =>
        {
            Vector3 ring = ShapeKit.AlongPath(lolly, v);
            (float sin, float cos) = MathF.SinCos(-u * MathF.Tau);
            float square = MathF.Pow(MathF.Pow(MathF.Abs(sin), 4f) + MathF.Pow(MathF.Abs(cos), 4f), -0.25f);
            return new Vector3(0.45f * ring.X * square * cos, ring.Y, 0.23f * ring.X * square * sin * (1f - 0.12f * Groove(u)));
        }, ice, shade: static (u, v) => (1.05f - 0.4f * Groove(u)) * (0.75f + 0.3f * v));
        kit.Mesh.Rime = 0f;
        kit.Box(0f, 1.5f, 0f, 0.16f, 0.8f, 0.05f, wood, 0.02f);
        kit.Solid(0f, 0f, 0f, 0.9f, 1.65f, 0.5f);
        AddLostThing(kit, number);
        if (number == 5)
            kit.WallMark(Stain.Claws, -0.1f, 1.1f, 0.7f, 0.8f, standsOut: 0.245f);
    }

    /// <summary>Two on each broad side, as every mould has them.</summary>
    private static float Groove(float u)
    {
        float across = MathF.Cos(u * MathF.Tau);
        return MathF.Exp(-160f * MathF.Pow(MathF.Abs(across) - 0.28f, 2f));
    }

    private static void AddLostThing(RoomKit kit, int number)
    {
        switch (number % 4)
        {
            case 0:
                // A boot, and it isn't empty.
                using (kit.At(0.1f, 0.2f, y: 0.75f, lean: 80f))
                {
                    kit.Turned(
                        0f, 0f, 0f, new Look(Surface.Smooth, 0.08f, 0.06f, 0.04f), 7, (0.12f, 0f), (0.1f, 0.34f));
                    kit.Box(0f, 0.3f, -0.1f, 0.15f, 0.14f, 0.36f, new Look(Surface.Smooth, 0.08f, 0.06f, 0.04f), 0.04f);
                }

                kit.Post(0.1f, 0.5f, 0.4f, 0.3f, 0.5f, 0.5f);
                break;
            case 1:
                kit.Picture(Motif.Clock, 0f, 0.95f, 0.245f, 0.5f, 0.5f, roll: 20f);
                break;
            case 2:
                kit.Tube(
                    Looks.Brass, 0.03f, 5, new Vector3(-0.2f, 0.5f, 0.1f), new Vector3(0f, 0.9f, 0.4f),
                    new Vector3(0.2f, 1.2f, 0.3f));
                kit.Turned(0.2f, 1.1f, 0.3f, Looks.Brass, 8, (0.03f, 0f), (0.06f, 0.12f), (0.16f, 0.24f));
                kit.Post(0.08f, 0.8f, 0.32f, 0.5f, 0.6f, 0.3f);
                break;
            default:
                kit.Picture(Motif.Twins, 0f, 0.95f, 0.245f, 0.5f, 0.62f, roll: -8f);
                break;
        }
    }

    /// <summary>He is the last lolly, stick and all, and had nearly worked himself out of it.</summary>
    private static void AddCook(RoomKit kit)
    {
        Look ice = new(Surface.Ice, new Color(0.12f, 0.24f, 0.32f), Gloss: -0.6f);
        Look whites = new(Surface.Fabric, 0.34f, 0.34f, 0.31f);
        kit.Box(0f, 0f, -0.1f, 1.3f, 2.1f, 0.6f, ice, 0.2f);
        kit.Box(0f, 2f, -0.1f, 0.22f, 0.7f, 0.06f, wood, 0.02f);
        kit.Egg(0f, 0.3f, 0.14f, 0.56f, 0.72f, 0.36f, ice);
        kit.Solid(0f, 0f, 0.15f, 1.3f, 2f, 1.1f);
        using (kit.At(0f, 0.16f))
        using (kit.Bend(lean: 15f, roll: -5f))
        {
            kit.Coat(whites);
            kit.Arm(-1f, whites, new Vector3(-0.42f, 1.3f, 0.08f), new Vector3(-0.36f, 1.62f, 0.26f), roll: 10f);
            kit.Arm(1f, whites, new Vector3(0.46f, 1.14f, 0f), new Vector3(0.6f, 1.2f, 0.2f), roll: 70f);
            kit.Head(whites, new FrozenCrew.Face(0.04f, 0.085f, HasHood: false), yaw: 0f);
            kit.Turned(0f, 1.8f, 0.02f, whites, 8, (0.14f, 0f), (0.14f, 0.2f), (0.22f, 0.3f), (0.2f, 0.4f), (0f, 0.45f));
            kit.Tube(Looks.DullSteel, 0.016f, 4, new Vector3(0.54f, 1.36f, 0.24f), new Vector3(0.58f, 0.8f, 0.3f));
            kit.Turned(0.58f, 0.7f, 0.38f, Looks.DullSteel, 7, (0f, 0f), (0.08f, 0.03f), (0.1f, 0.1f), (0f, 0.06f));
        }

        kit.Lamp(0f, 2.6f, 1.3f, Looks.Cool, 3f, 7f, Flicker.Tube);
    }

    private static void AddShelves(RoomKit kit)
    {
        Color[] fish = [new(0.3f, 0.4f, 0.44f), new(0.5f, 0.3f, 0.24f)];
        foreach (float side in (ReadOnlySpan<float>)[-1f, 1f])
        {
            using ShapeKit.FrameScope wall = kit.At(side * Half, -2.4f, side * -90f);
            kit.Shelves(
                3.6f, 2.3f, 0.5f, 3, Looks.Steel.Shade(0.7f), (from, to, y, z, free) =>
                {
                    for (float x = from + 0.3f; x < to - 0.2f; x += 0.55f)
                    {
                        if (kit.Chance(0.75f))
                        {
                            kit.Box(
                                x, y, z, 0.42f, kit.Range(0.14f, 0.4f), 0.34f,
                                new Look(Surface.Ice, kit.Pick<Color>(fish)), 0.05f);
                        }
                    }
                }, hasBack: false);
        }

        // Scratched into the frost, from the other side of the wall.
        using (kit.At(-Half + 0.04f, 1.4f, -90f, 1.75f))
            kit.Text("DONTLICKIT", 0f, 0f, 0f, 0.27f, new Color(0.12f, 0.24f, 0.36f, 0.8f));

        kit.Loot(ValuableVolume.Type.Tiny, -3.6f, 0f, 3.2f, 180f);
        kit.Loot(ValuableVolume.Type.Tiny, 4.3f, 0f, 0.6f, -90f);
        kit.LootOr(
            ValuableVolume.Type.Small, 3.4f, 0f, 3.4f, 180f,
            static place => place.Heap(0f, 0.25f, 0.35f, 0.3f, 0.25f, Looks.Snow.Shade(0.6f)));
        kit.Hide(-1.5f, 3f);
        kit.Props(
            ("Bucket", 2.8f, 0f, -6.9f), ("Crate", -3.6f, 0f, 0.6f), ("Crate", 3.6f, 0f, -6.4f),
            ("Lantern", -0.9f, 0f, 0.9f));
    }

    private static void AddFrost(RoomKit kit)
    {
        kit.Pendant(0f, -3.4f, 0.6f, Looks.Steel, Looks.Cool, 4f, 7.5f, Flicker.Dying);
        for (int i = 0; i < 18; i++)
            kit.Icicle(kit.Range(-4.2f, 4.2f), kit.Ceiling - 0.02f, kit.Range(-6.8f, 3.2f), kit.Range(0.15f, 0.5f));

        foreach ((float x, float z) in (ReadOnlySpan<(float, float)>)[(-4.3f, -6.6f), (4.3f, 2.2f), (-4.2f, 2.3f)])
            kit.Heap(x, z, 0.6f, 0.7f, 0.4f, Looks.Snow.Shade(0.6f));

        kit.Mark(Stain.Steps, -0.2f, -1.4f, 0.7f, 1.3f, 180f);
        kit.Underfoot(Materials.Type.Snow, 0f, -1.8f, 8f, 10f);
    }
}
