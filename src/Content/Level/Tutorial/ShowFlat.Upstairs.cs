namespace Morvane.Content;

/// <summary>Where one learns to use the body: bedroom, dining room, corridor and laundry chute.</summary>
public static partial class ShowFlat
{
    // Where one room ends and the next begins, along x.
    private const float BedroomEnd = -1f, DiningEnd = 14.8f, CorridorEnd = 23.4f, ChuteEnd = 32.6f;
    private const float ChuteDegrees = 25f;

    private static readonly Cladding bedroom = new(
        new Look(Surface.Wallpaper, 0.5f, 0.78f, 0.95f), cream, new Look(Surface.Carpet, 0.3f, 0.42f, 0.55f), ceiling, cream);

    private static readonly Cladding dining = new(
        new Look(Surface.Wallpaper, 0.85f, 0.58f, 0.24f), cream, new Look(Surface.Parquet, 1f, 0.9f, 0.75f), ceiling, cream);

    private static readonly Cladding corridor = new(
        new Look(Surface.Wallpaper, 0.62f, 0.86f, 0.55f), cream, new Look(Surface.Parquet, 0.85f, 0.8f, 0.7f), ceiling, cream);

    private static readonly Look linen = new(Surface.Fabric, 0.82f, 0.8f, 0.74f);
    private static readonly Look quilt = new(Surface.Fabric, 0.75f, 0.16f, 0.12f);

    private static readonly PropShape duvet = new("Sleeping Duvet", static kit =>
    {
        kit.Heap(0f, 0f, 1f, 0.75f, 0.55f, linen, sides: 18);
        kit.Heap(-0.35f, 0.12f, 0.5f, 0.5f, 0.72f, linen.Shade(0.92f), sides: 14);
        kit.Heap(0.42f, -0.1f, 0.42f, 0.4f, 0.6f, linen.Shade(0.96f), sides: 14);
        foreach (float side in (ReadOnlySpan<float>)[-0.09f, 0.12f])
            kit.Egg(0.62f + side, 0.07f, 0.82f, 0.05f, 0.05f, 0.12f, new Look(Surface.Smooth, 0.75f, 0.48f, 0.36f));
    });

    private static readonly PropShape upperJaw = new("Kennel Jaw", static kit =>
    {
        kit.Box(0f, 0f, 0.3f, 0.62f, 0.2f, 0.62f, quilt, 0.08f);
        for (int i = 0; i < 7; i++)
            kit.Turned(-0.24f + i * 0.08f, -0.09f, 0.56f, Looks.White, 5, (0f, 0f), (0.03f, 0.1f));
    });

    private static void AddBedroom(SceneObject flat)
    {
        const float size = 6f;
        AddRoom(flat, "Bedroom", new Vector3(BedroomEnd - size / 2f, 0f, 0f), new Vector2(size), kit =>
        {
            AddShell(kit, size, size, bedroom, Side.Right);
            AddBed(kit);
            using (Wall(kit, Side.Top, size, size))
            {
                kit.Window(0.9f, 1.7f, new Look(Surface.Fabric, 0.9f, 0.55f, 0.12f), power: 0f);
                using (kit.At(-1.7f, 0f))
                {
                    kit.Cupboard(1.3f, 2f, 0.6f, cream, cream, 2);
                    AddLabel(kit, "CHAIR", 0f, 1.62f, 0.65f, 0.22f);
                }
            }

            using (Wall(kit, Side.Bottom, size, size))
            {
                kit.Chair(1.1f, 0.6f, 0f, Looks.Pine, quilt);
                kit.AddDummy(1.1f, 0.55f, 0f, new Color(0.25f, 0.5f, 0.62f), sits: true);
                AddLabel(kit, "LAMP", 1.1f, 1.55f, 0.02f);
                kit.Painting(Motif.Sea, -1.2f, 1.9f, 0.8f, 0.6f, Looks.Brass);
            }

            kit.Pendant(0.4f, 0f, 0.8f, quilt, Looks.Warm, 7f, 10f, size: 0.4f);
            kit.Prop("Cushion", 0.6f, 0f, 2.1f, 20f);
            AddSpawnPoints(kit);
            Deliveries.AddTo(kit.Put("Delivery", -0.1f, 0f, -0.9f, 90f));
        });
        Shutters.AddTo(flat, new Vector3(BedroomEnd, 0f, 0f), -90f, 0, 1);
    }

    /// <summary>Its springs are good for eight jumps.</summary>
    private static void AddBed(RoomKit kit)
    {
        using ShapeKit.FrameScope place = kit.At(-1.72f, 0f, 90f);
        kit.Box(0f, 0.28f, 0f, 1.7f, 0.1f, 2.2f, cream, 0.03f);
        foreach ((float x, float z) in (ReadOnlySpan<(float, float)>)[(-0.78f, -1f), (-0.78f, 1f), (0.78f, -1f), (0.78f, 1f)])
            kit.Box(x, 0f, z, 0.1f, 0.3f, 0.1f, cream, 0.02f);

        using (kit.At(0f, 0.9f, y: 0.012f, lean: -90f)) // for who falls out of it
            kit.Text("STILLINBED", 0f, 0f, 0f, 0.16f, new Color(0.7f, 0.62f, 0.48f));
        kit.Box(0f, 0.32f, 0f, 1.6f, 0.2f, 2.1f, linen, 0.06f);
        kit.Box(0f, 0.4f, 0.32f, 1.68f, 0.16f, 1.4f, quilt, 0.07f);
        kit.Box(0f, 0.5f, -0.78f, 1.1f, 0.14f, 0.42f, linen.Shade(1.1f), 0.06f);
        kit.Box(0f, 0f, -1.08f, 1.8f, 1.25f, 0.08f, cream, 0.04f);
        kit.Solid(0f, 0f, 0f, 1.7f, 0.54f, 2.2f);
        kit.Solid(0f, 0f, -1.08f, 1.8f, 1.25f, 0.08f);
        AddLabel(kit, "NO JUMPING", 0f, 2.15f, -1.06f, 0.27f);
        AddLabel(kit, "PIANO", 0.4f, 0.4f, 1.11f, 0.13f);
    }

    private static void AddSpawnPoints(RoomKit kit)
    {
        for (int i = 0; i < Room.MostPlayers; i++)
            kit.Put($"Spawn Point {i + 1}", -0.1f + i % 2 * 0.8f, 0f, -0.9f + i / 2 * 0.9f, 90f).Add<SpawnPoint>();
    }

    private static void AddDiningRoom(SceneObject flat)
    {
        const float length = DiningEnd - BedroomEnd, width = 5f;
        AddRoom(flat, "Dining Room", new Vector3(BedroomEnd + length / 2f, 0f, 0f), new Vector2(length, width), kit =>
        {
            AddShell(kit, length, width, dining, Side.Left, Side.Right);
            AddSleeper(kit, -3.4f, 1f);
            AddLongTable(kit, 0.3f, 6.4f, width);
            using (Wall(kit, Side.Bottom, length, width))
            {
                kit.Painting(Motif.Beast, -4.8f, 1.9f, 0.9f, 0.7f, Looks.Brass);
                using (kit.At(-2.4f, 0f))
                {
                    kit.Cupboard(1.6f, 0.95f, 0.4f, cream, Looks.Pine, 3);
                    AddLabel(kit, "BATHTUB", 0f, 0.5f, 0.47f, 0.18f);
                }
            }

            kit.AddDummy(-6.4f, 1.7f, 130f, new Color(0.62f, 0.2f, 0.14f));
            kit.Pendant(-3.8f, 0f, 0.8f, new Look(Surface.Smooth, 0.2f, 0.45f, 0.35f), Looks.Warm, 7f, 11f, size: 0.4f);
            kit.Pendant(3.4f, 0f, 0.9f, new Look(Surface.Smooth, 0.2f, 0.45f, 0.35f), Looks.Warm, 7f, 11f, size: 0.4f);
            kit.Lamp(3.3f, 0.75f, 0f, Looks.Warm, 1.6f, 6f); // below the table
        });
        Shutters.AddTo(flat, new Vector3(DiningEnd, 0f, 0f), -90f, 2, 3);
    }

    private static void AddSleeper(RoomKit kit, float x, float z)
    {
        SceneObject place = kit.Put("Duvet", x, 0f, z, 160f);
        var sleeper = place.Add<LightSleeper>();
        Sounds.Fill(sleeper);
        sleeper.soundSnore.Source = place.Add<AudioSource>();
        SceneObject body = place.Child("Body");
        duvet.Show(body);
        sleeper.body = body.Transform;
        kit.Solid(x, 0f, z, 1.6f, 0.5f, 1.2f, stopsLight: false);
        AddLabel(kit, "QUIET! ALARM CLOCK", x, 1.85f, 1.33f, 0.2f, 180f);
    }

    /// <summary>From wall to wall: the way leads under it.</summary>
    private static void AddLongTable(RoomKit kit, float from, float to, float width)
    {
        const float top = 1.14f, thick = 0.09f;
        float middle = (from + to) / 2f, length = to - from;
        kit.SolidBox(middle, top - thick, 0f, length, thick, width - 0.3f, Looks.Oak, 0.02f);
        kit.Box(middle, top, 0f, length - 0.4f, 0.01f, 1.6f, linen, 0f);
        foreach (float x in (ReadOnlySpan<float>)[from + 0.12f, middle, to - 0.12f])
        {
            foreach (float z in (ReadOnlySpan<float>)[-2.2f, 2.2f]) // so near the wall that nobody gets stuck behind them
            {
                kit.Turned(x, 0f, z, Looks.Oak, 8, (0.05f, 0f), (0.08f, 0.3f), (0.05f, 0.42f), (0.09f, top - thick));
                kit.Post(x, 0f, z, 0.14f, top - thick, 0.14f);
            }
        }

        for (int i = 0; i < 5; i++)
        {
            foreach (float z in (ReadOnlySpan<float>)[-0.62f, 0.62f])
            {
                float x = from + 1f + i * (length - 2f) / 4f;
                if (i > 0)
                    kit.Turned(x, top + 0.01f, z, Looks.White, 14, (0.08f, 0f), (0.15f, 0.025f), (0f, 0.012f));
            }
        }

        // Nobody climbs over it.
        SceneObject fence = kit.Put("Table Fence", middle, top + 1.3f, 0f);
        fence.Layer = Layers.PlayerOnlyCollision;
        fence.Add<BoxCollider>().Size = new Vector3(length, 2.6f, width);
        AddKennel(kit, from + 0.95f, top);
        using (kit.At(from - 0.01f, 0f, -90f))
            AddLabel(kit, "TUNNEL", 0f, top - 0.05f, 0.01f, 0.15f);
    }

    private static void AddKennel(RoomKit kit, float x, float y)
    {
        using ShapeKit.FrameScope place = kit.At(x, 0f, -90f, y);
        Look wood = Looks.Pine.Shade(0.75f);
        kit.Box(0f, 0f, -0.5f, 1f, 0.8f, 0.06f, wood, 0f);
        foreach (float side in (ReadOnlySpan<float>)[-1f, 1f])
        {
            kit.Box(side * 0.47f, 0f, -0.1f, 0.06f, 0.8f, 0.8f, wood, 0f);
            using ShapeKit.FrameScope roof = kit.At(side * 0.3f, -0.05f, y: 0.92f, roll: side * -28f);
            kit.Box(0f, 0f, 0f, 0.74f, 0.05f, 1.05f, quilt.Shade(0.6f), 0.01f);
        }

        AddLabel(kit, "SIT", 0f, 1.2f, 0.46f, 0.24f);
        kit.Box(0f, 0.12f, 0f, 0.6f, 0.16f, 0.7f, quilt, 0.06f);
        for (int i = 0; i < 7; i++)
            kit.Turned(-0.24f + i * 0.08f, 0.27f, 0.3f, Looks.White, 5, (0.03f, 0f), (0f, 0.09f));

        foreach (float side in (ReadOnlySpan<float>)[-0.24f, 0.24f])
            kit.Turned(side, 0f, 0.24f, Looks.Mahogany, 7, (0.03f, 0f), (0.05f, 0.12f));

        SceneObject beast = kit.Put("Footstool", 0f, 0.42f, -0.28f);
        var jaw = beast.Add<ChainedJaw>();
        Sounds.Fill(jaw);
        SceneObject lid = beast.Child("Jaw");
        upperJaw.Show(lid);
        jaw.jaw = lid.Transform;
    }

    private static void AddCorridor(SceneObject flat)
    {
        const float length = CorridorEnd - DiningEnd, width = 2.4f;
        AddRoom(flat, "Corridor", new Vector3(DiningEnd + length / 2f, 0f, 0f), new Vector2(length, width), kit =>
        {
            AddShell(kit, length, width, corridor, Side.Left, Side.Right);
            kit.Box(0f, 0f, 0f, length - 0.8f, 0.008f, 1.3f, quilt, 0f);
            kit.Underfoot(Materials.Type.Rug, 0f, 0f, length - 0.8f, 1.3f);
            using (Wall(kit, Side.Top, length, width))
            {
                AddLabel(kit, "NO RUNNING", 0f, 1.9f, 0.03f, 0.3f);
                kit.Painting(Motif.Uncle, 2.7f, 1.9f, 0.6f, 0.7f, Looks.Brass);
                kit.Painting(Motif.Twins, -2.7f, 1.9f, 0.6f, 0.7f, Looks.Brass);
            }

            using (Wall(kit, Side.Bottom, length, width))
            {
                kit.Painting(Motif.Lady, -2.6f, 1.9f, 0.6f, 0.7f, Looks.Brass);
                kit.Painting(Motif.Lady, 0f, 1.9f, 0.6f, 0.7f, Looks.Brass);
                kit.Painting(Motif.Lady, 2.6f, 1.9f, 0.6f, 0.7f, Looks.Brass); // it was on offer
            }

            kit.Pendant(-2f, 0f, 0.6f, quilt, Looks.Warm, 6f, 9f);
            kit.Pendant(2.4f, 0f, 0.6f, quilt, Looks.Warm, 6f, 9f);
        });
        Shutters.AddTo(flat, new Vector3(CorridorEnd, 0f, 0f), -90f, 4, 4);
    }

    /// <summary>Steep enough to slide all the way, and not too steep to climb back for another go.</summary>
    private static void AddChute(SceneObject flat)
    {
        const float length = ChuteEnd - CorridorEnd, width = 2.4f, high = RoomKit.Height - Lower, slide = 9f;
        var middle = new Vector3(CorridorEnd + length / 2f, Lower, 0f);
        AddRoom(flat, "Laundry Chute", middle, new Vector2(length, width), kit =>
        {
            Look tin = new(Surface.Metal, 0.62f, 0.68f, 0.7f);
            AddSlab(kit, "Floor", -0.3f, length, width, new Look(Surface.Tile, 0.7f, 0.75f, 0.75f), "Untagged");
            AddSlab(kit, "Ceiling", high, length, width, ceiling, Tags.Ceiling);
            foreach (float z in (ReadOnlySpan<float>)[-1f, 1f])
                kit.SolidBox(0f, 0f, z * (width / 2f - Thick / 2f), length, high, Thick, new Look(Surface.Padding, 0.62f, 0.74f, 0.8f), 0f);

            float end = length / 2f - Thick / 2f;
            kit.SolidBox(end, RoomKit.DoorHeight, 0f, Thick, high - RoomKit.DoorHeight, width, cream, 0f);
            foreach (float z in (ReadOnlySpan<float>)[-1f, 1f])
                kit.SolidBox(end, 0f, z * (0.8f + 0.2f), Thick, RoomKit.DoorHeight, 0.4f, cream, 0f);

            (float sin, float cos) = MathF.SinCos(ChuteDegrees * MathF.PI / 180f);
            SceneObject chute = kit.Put("Chute", -length / 2f + slide * cos / 2f, -Lower - slide * sin / 2f, 0f);
            chute.Transform.LocalRotation = Quaternion.CreateFromAxisAngle(Vector3.UnitZ, -ChuteDegrees * MathF.PI / 180f);
            chute.Add<MaterialSurface>().Type = Materials.Type.Metal;
            var box = chute.Add<BoxCollider>();
            (box.Center, box.Size) = (new Vector3(0f, -0.2f, 0f), new Vector3(slide, 0.4f, width));
            box.Material = new PhysicsMaterial("Chute") { Friction = 0.38f, FrictionRule = CombineRule.Minimum };
            new PropShape("Laundry Chute", shape =>
            {
                shape.Box(0f, -0.4f, 0f, slide, 0.4f, width, tin, 0f);
                for (int i = 0; i < 8; i++)
                    shape.Box(-slide / 2f + (i + 0.5f) * slide / 8f, 0f, 0f, 0.03f, 0.006f, width, tin.Shade(0.6f), 0f);
            }).Show(chute);

            using (kit.At(1.2f, width / 2f - Thick, 180f))
                AddLabel(kit, "STAIRS", 0f, 4.6f, 0.02f, 0.34f);

            kit.Lamp(-2.6f, high - 0.6f, 0f, Looks.Warm, 6f, 10f);
            kit.Lamp(3.2f, 3.2f, 0f, Looks.Warm, 6f, 9f);
            kit.Prop("Cushion", 3.9f, 0f, -0.5f, 30f);
            kit.Prop("Cushion", 4f, 0f, 0.4f, 80f);
        }, high);
        Shutters.AddTo(flat, new Vector3(ChuteEnd, Lower, 0f), -90f, 5, 5);
    }
}
