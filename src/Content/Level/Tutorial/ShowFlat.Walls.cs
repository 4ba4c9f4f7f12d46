namespace Morvane.Content;

/// <summary>Floors, walls and doorways of rooms that are no square of the usual grid.</summary>
public static partial class ShowFlat
{
    private const float Thick = 0.15f;
    private static readonly Color ink = new(0.5f, 0.05f, 0.04f);

    /// <summary>Floor, ceiling and four walls around the middle, with a doorway in the middle of some.</summary>
    private static void AddShell(RoomKit kit, float width, float depth, Cladding cladding, params ReadOnlySpan<Side> doors)
    {
        AddSlab(kit, "Floor", -0.3f, width, depth, cladding.Floor, "Untagged");
        AddSlab(kit, "Ceiling", RoomKit.Height, width, depth, cladding.Ceiling ?? ceiling, Tags.Ceiling);
        foreach (Side side in Enum.GetValues<Side>())
        {
            using ShapeKit.FrameScope wall = Wall(kit, side, width, depth);
            float length = side is Side.Top or Side.Bottom ? width : depth;
            if (doors.Contains(side))
                AddDoorWall(kit, length, cladding);
            else
                kit.Partition(length, cladding);
        }
    }

    /// <summary>The frame at the foot of a wall, looking into the room.</summary>
    private static ShapeKit.FrameScope Wall(RoomKit kit, Side side, float width, float depth) => side switch
    {
        Side.Top => kit.At(0f, depth / 2f - Thick, 180f),
        Side.Right => kit.At(width / 2f - Thick, 0f, -90f),
        Side.Bottom => kit.At(0f, Thick - depth / 2f),
        _ => kit.At(Thick - width / 2f, 0f, 90f),
    };

    private static void AddSlab(RoomKit kit, string name, float y, float width, float depth, Look look, string tag)
    {
        const float thick = 0.3f;
        kit.Box(0f, y, 0f, width, thick, depth, look, 0f);
        kit.Shade(0f, y, 0f, width, thick, depth);
        SceneObject slab = kit.Put(name, 0f, y + thick / 2f, 0f);
        slab.Tag = tag;
        slab.Add<MaterialSurface>().Type = look.Surface switch
        {
            Surface.Carpet => Materials.Type.Rug,
            Surface.Tile or Surface.Checker => Materials.Type.Tile,
            Surface.Plaster => Materials.Type.Stone,
            _ => Materials.Type.Wood,
        };
        slab.Add<BoxCollider>().Size = new Vector3(width, thick, depth);
    }

    /// <summary>A wall in the present frame, with a doorway somewhere in it.</summary>
    private static void AddDoorWall(RoomKit kit, float length, Cladding cladding, float at = 0f, float wide = RoomKit.DoorWidth)
    {
        foreach ((float from, float to) in (ReadOnlySpan<(float, float)>)[(-length / 2f, at - wide / 2f), (at + wide / 2f, length / 2f)])
        {
            if (to - from < 0.05f)
                continue;

            using ShapeKit.FrameScope part = kit.At((from + to) / 2f, 0f);
            kit.Partition(to - from, cladding);
        }

        const float lintel = RoomKit.Height - RoomKit.DoorHeight;
        kit.Box(at, RoomKit.DoorHeight, -Thick / 2f, wide, lintel, Thick, cladding.Wall, 0f);
        kit.Solid(at, RoomKit.DoorHeight, -Thick / 2f, wide, lintel, Thick);
        kit.Box(at, RoomKit.DoorHeight, 0.01f, wide + 0.2f, 0.1f, 0.06f, cladding.Trim, 0.01f);
        foreach (float side in (ReadOnlySpan<float>)[-1f, 1f])
            kit.Box(at + side * (wide / 2f + 0.04f), 0f, 0.01f, 0.08f, RoomKit.DoorHeight, 0.06f, cladding.Trim, 0.01f);
    }

    /// <summary>A big label in the present frame, as shops have them. It says what the thing isn't.</summary>
    private static void AddLabel(RoomKit kit, string text, float x, float y, float z, float height = 0.2f, float yaw = 0f)
    {
        using ShapeKit.FrameScope place = kit.At(x, z, yaw, y, roll: kit.Range(-4f, 4f));
        float width = text.Length * height * 0.66f + 0.16f;
        kit.Box(0f, -height * 0.75f, 0f, width, height * 1.5f, 0.015f, Looks.Paper, 0.005f);
        kit.Text(text, 0f, 0f, 0.02f, height, ink, board: width);
    }
}
