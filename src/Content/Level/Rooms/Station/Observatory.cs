namespace Morvane.Content;

/// <summary>They blackened the eyepiece, and all twelve fell for it. Then somebody looked in at the other end.</summary>
public static partial class Observatory
{
    /// <summary>Of the turning platform: one crawls below it.</summary>
    private const float Deck = 1.2f;

    /// <summary>From the platform's middle to each of its eight sides.</summary>
    private const float DeckReach = 2.4f;

    private static readonly Look plate = new(Surface.Tread, 0.42f, 0.46f, 0.5f);
    private static readonly Look navy = new(Surface.Metal, 0.14f, 0.2f, 0.34f);
    private static readonly Look polish = new(Surface.Smooth, new Color(0.008f, 0.007f, 0.009f), Gloss: -1f);

    public static readonly Cladding Cladding = new(
        new Look(Surface.Metal, 0.34f, 0.4f, 0.52f), navy, new Look(Surface.Tread, 0.36f, 0.4f, 0.46f), Ceiling: null,
        Looks.Brass.Shade(0.5f), Height: 9f, IsOpen: true);

    public static void Furnish(RoomKit kit)
    {
        AddDome(kit);
        AddOnlooker(kit);
        AddPlatform(kit);
        AddTelescope(kit);
        AddVictim(kit);
        AddDesk(kit);
        AddTally(kit);
        AddMirror(kit);
        AddShelves(kit);
        AddLoot(kit);
        foreach (Side side in Enum.GetValues<Side>())
            kit.AtDoor(side, AddKeyhole);
    }

    /// <summary>On rollers, with stairs on two sides. Where no rail is one can jump down, and nobody can follow at once.</summary>
    private static void AddPlatform(RoomKit kit)
    {
        const float half = DeckReach * 0.4142f, thick = 0.13f;
        kit.Turned(0f, 0f, 0f, navy, 12, (0.62f, 0f), (0.55f, 0.2f), (0.55f, Deck - thick));
        kit.Solid(0f, 0f, 0f, 1f, Deck - thick, 1f);
        for (int i = 0; i < 8; i++)
        {
            using ShapeKit.FrameScope side = kit.At(0f, 0f, i * 45f);
            kit.Mesh.Grid(1, 1, static (u, v) => new Vector3((1f - 2f * u) * half * v, Deck, DeckReach * v), plate);
            kit.Mesh.Grid(1, 1, static (u, v) => new Vector3((2f * u - 1f) * half * v, Deck - thick, DeckReach * v), Looks.Iron);
            kit.Box(0f, Deck - thick, DeckReach - 0.03f, half * 2f, thick + 0.01f, 0.07f, StationPieces.Yellow, 0f);
            if (i < 4)
            {
                kit.Solid(0f, Deck - thick, 0f, half * 2f, thick, DeckReach * 2f);
                kit.MapMark<DirtFinderMapFloor>(0f, 0f, half * 2f, DeckReach * 2f).Type = DirtFinderMapFloor.FloorType.Furniture;
            }

            if (i % 4 == 3)
                AddStairs(kit);
            else if (i % 4 != 0)
                AddRail(kit, half);
            else
                kit.JumpEdge(0f, Deck, DeckReach, half * 2f);
        }
    }

    private static void AddStairs(RoomKit kit)
    {
        const int steps = 7;
        const float rise = Deck / steps, run = 0.3f, width = 1.7f, foot = DeckReach + (steps - 1) * run;
        for (int i = 1; i < steps; i++)
            kit.SolidBox(0f, 0f, foot - (i - 0.5f) * run, width, i * rise, run, plate, 0f);

        foreach (float side in (ReadOnlySpan<float>)[-width / 2f, width / 2f])
        {
            Vector3 low = new(side, 0.95f, foot), high = new(side, Deck + 0.9f, DeckReach);
            kit.Tube(StationPieces.Yellow, 0.03f, 5, low, high);
            foreach (Vector3 head in (ReadOnlySpan<Vector3>)[low, high])
                kit.Tube(StationPieces.Yellow, 0.03f, 5, head with { Y = head.Y - 0.95f }, head);
        }
    }

    private static void AddRail(RoomKit kit, float half)
    {
        foreach (float height in (ReadOnlySpan<float>)[0.5f, 0.9f])
        {
            kit.Tube(
                StationPieces.Yellow, 0.028f, 5, new Vector3(-half, Deck + height, DeckReach - 0.05f),
                new Vector3(half, Deck + height, DeckReach - 0.05f));
        }

        foreach (float x in (ReadOnlySpan<float>)[-half, half])
        {
            kit.Tube(
                StationPieces.Yellow, 0.028f, 5, new Vector3(x, Deck, DeckReach - 0.05f), new Vector3(x, Deck + 0.9f, DeckReach - 0.05f));
        }

        kit.Solid(0f, Deck, DeckReach - 0.05f, half * 2f, 0.95f, 0.08f, stopsLight: false);
    }

    /// <summary>By red light, which doesn't spoil the eyes for the stars.</summary>
    private static void AddDesk(RoomKit kit)
    {
        using (kit.At(-6.7f, -4.5f, 90f))
        {
            kit.Table(3.2f, 1.1f, 1.17f, Looks.Oak.Shade(0.6f));
            kit.Hide(0f, 0f);
            kit.Sheet(Motif.Chart, 0.2f, 1.178f, 0f, 0.9f, 0.7f, 8f);
            kit.Sheet(Motif.Moon, -0.5f, 1.182f, 0.12f, 0.4f, 0.4f, -20f);
            kit.BookStack(-1.35f, 1.17f, -0.3f, 4);
            kit.Loot(ValuableVolume.Type.Small, 0.75f, 1.17f, -0.5f);
            kit.Loot(ValuableVolume.Type.Tiny, -0.9f, 1.17f, -0.4f);
        }

        using (kit.Wall(Side.Left, -4.5f))
        {
            kit.Picture(Motif.Moon, -0.8f, 2.3f, 0.13f, 1.1f, 1.1f, roll: 2f);
            kit.Picture(Motif.Chart, 0.7f, 2.3f, 0.13f, 1.4f, 1f, roll: -3f);
            kit.CageLamp(1.7f, 2.1f, Looks.Amber, 4.5f);
        }
    }

    /// <summary>Twelve strokes, one for each of the crew. The thirteenth is another's hand.</summary>
    private static void AddTally(RoomKit kit)
    {
        using ShapeKit.FrameScope wall = kit.Wall(Side.Bottom, 4.4f);
        kit.Cupboard(4f, 0.95f, 0.55f, navy, Looks.Oak.Shade(0.6f), 5);
        kit.Loot(ValuableVolume.Type.Tiny, 1.5f, 0.95f, 0.22f);
        kit.Box(0f, 1.1f, 0.12f, 4f, 2f, 0.05f, Looks.Oak.Shade(0.5f), 0.02f);
        kit.Box(0f, 1.18f, 0.15f, 3.84f, 1.84f, 0.02f, new Look(Surface.Smooth, new Color(0.05f, 0.1f, 0.09f), Gloss: -0.8f), 0f);
        kit.Text("IT WORKED ON", 0.45f, 2.74f, 0.18f, 0.3f, new Color(0.5f, 0.52f, 0.47f));
        Look chalk = Looks.White.Shade(0.7f);
        for (int i = 0; i < 12; i++)
        {
            // Seen from the room, x runs to the left.
            (int group, int stroke) = (i / 5, i % 5);
            bool isAcross = stroke == 4;
            using ShapeKit.FrameScope place = kit.At(
                1.6f - group * 0.8f - (isAcross ? -0.05f : stroke * 0.14f), 0.17f, y: isAcross ? 1.72f : 1.6f,
                roll: isAcross ? 62f : kit.Range(-5f, 5f));
            kit.Bit(0f, 0f, 0f, 0.035f, isAcross ? 0.6f : 0.5f, 0.01f, chalk);
        }

        using (kit.At(-1.25f, 0.19f, y: 1.15f, roll: 7f))
        {
            kit.Box(0f, 0f, 0f, 0.3f, 2.3f, 0.04f, polish, 0.015f);
            foreach ((float x, float length) in (ReadOnlySpan<(float, float)>)[(-0.12f, 0.4f), (0.02f, 0.25f), (0.13f, 0.55f)])
                kit.Box(x, -length * 0.4f, 0f, 0.05f, length, 0.03f, polish, 0.01f);
        }
    }

    /// <summary>The spare mirror was to come with the next plane.</summary>
    private static void AddMirror(RoomKit kit)
    {
        using ShapeKit.FrameScope place = kit.At(6.5f, -3.9f, -86f);
        kit.SolidBox(0f, 0f, 0f, 2.4f, 0.35f, 1f, Looks.Pine.Shade(0.5f), 0.02f);
        using (kit.At(0f, 0f, y: 1.62f, lean: 82f))
        {
            kit.Turned(0f, -0.14f, 0f, Looks.Brass.Shade(0.5f), 20, (0f, 0f), (1.3f, 0f), (1.36f, 0.06f), (1.36f, 0.24f), (1.24f, 0.26f));
            kit.Turned(0f, 0f, 0f, new Look(Surface.Smooth, new Color(0.02f, 0.035f, 0.055f), Gloss: -0.1f), 20, (1.25f, 0.11f),
                (0.7f, 0.04f), (0f, 0f));
        }

        kit.Solid(0f, 0.35f, 0f, 2.5f, 2.5f, 0.5f);
        foreach (float side in (ReadOnlySpan<float>)[-1f, 1f])
            kit.Tube(Looks.Pine.Shade(0.5f), 0.05f, 4, new Vector3(side, 0.3f, -0.45f), new Vector3(side * 0.9f, 1.9f, -0.2f));
    }

    private static void AddShelves(RoomKit kit)
    {
        using ShapeKit.FrameScope wall = kit.Wall(Side.Top, -4.6f);
        kit.Shelves(
            3.4f, 2.6f, 0.42f, 5, Looks.Oak.Shade(0.6f),
            (from, to, y, z, free) => kit.Books(from, to, y, z, free, full: 0.8f));
    }

    /// <summary>Where a door is boarded up, somebody still wanted to know what is behind it.</summary>
    private static void AddKeyhole(RoomKit wall)
    {
        wall.Cupboard(2f, 0.9f, 0.45f, navy, Looks.Oak.Shade(0.6f), 3);
        using ShapeKit.FrameScope hole = wall.At(0f, 0.12f, y: 1.35f, lean: 90f);
        wall.Turned(0f, 0f, 0f, Looks.Rusty, 10, (0.2f, 0f), (0.2f, 0.06f), (0.13f, 0.08f));
        wall.Turned(0f, 0.03f, 0f, Looks.Black.Shade(0.05f) with { Gloss = -1f }, 10, (0.15f, 0f), (0f, 0.001f));
    }

    private static void AddLoot(RoomKit kit)
    {
        kit.Heap(4.9f, 5.1f, 1.7f, 1.3f, 0.14f, Looks.Snow.Shade(0.5f)); // the roof has been open for a while

        // On the platform: down the stairs with it, or over the edge.
        kit.Loot(ValuableVolume.Type.Medium, -0.1f, Deck, 2.2f, 180f);
        kit.Loot(ValuableVolume.Type.Tiny, 2.2f, Deck, 0.3f, -90f);
        kit.Loot(ValuableVolume.Type.Small, 0.6f, 0f, -1.4f, 0f);
        kit.Loot(ValuableVolume.Type.Big, 7f, 0f, 4.4f, -90f);
        kit.Loot(ValuableVolume.Type.Tall, -6.9f, 0f, 4.2f, 90f);
        kit.LootOr(
            ValuableVolume.Type.Medium, 6.9f, 0f, 2.2f, -90f,
            static place => place.Crate(0f, 0.5f, 6f, 0.85f, Looks.Pine.Shade(0.6f)));
        kit.LootOr(
            ValuableVolume.Type.Tiny, 2f, 0f, 7f, 180f, static place => place.Heap(0f, 0.15f, 0.2f, 0.2f, 0.12f, Looks.Snow));
        kit.Props(
            ("Stool", -4.9f, 0f, -4.9f), ("Book", -5.1f, 0f, -3.2f), ("Book", -3.2f, 0f, 6f), ("Bucket", 4.6f, 0f, 4.3f),
            ("Chair", -2.4f, 0f, 5.4f));
    }
}
