namespace Morvane.Tests;

public sealed class KitTests
{
    /// <summary>Else the game ends before its window opens.</summary>
    [Fact]
    public void AllPicturesFitIntoTheirAtlas() => Assert.NotNull(InterfaceArt.PaintPictures().Find(PictureAtlas.Plain));

    [Fact]
    public void ShapesFaceOutward()
    {
        Mesh mesh = PropKit.Make("sampler", static kit =>
        {
            using ShapeKit.FrameScope frame = kit.At(1f, 2f, yaw: 35f, y: 0.5f, lean: 20f, roll: -10f);
            kit.Box(0f, 0f, 0f, 1f, 0.5f, 0.3f, Looks.Oak, 0.05f);
            kit.Turned(2f, 0f, 0f, Looks.Brass, 12, ShapeKit.Ball(0.5f, 8));
            kit.Tube(Looks.Iron, 0.1f, 6, new Vector3(0f, 2f, 0f), new Vector3(1f, 2.4f, 0f), new Vector3(2f, 2f, 1f));
            kit.Picture(Motif.Clock, 0f, 1f, 0.5f, 0.4f, 0.4f);
            kit.Sheet(Motif.Letter, 0f, 1f, 0.5f, 0.4f, 0.4f, 30f);
        });

        int wrong = 0;
        for (int i = 0; i < mesh.Indices.Count; i += 3)
        {
            MeshVertex a = mesh.Vertices[(int)mesh.Indices[i]];
            Vector3 b = mesh.Vertices[(int)mesh.Indices[i + 1]].Position;
            Vector3 c = mesh.Vertices[(int)mesh.Indices[i + 2]].Position;
            Vector3 facing = Vector3.Cross(b - a.Position, c - a.Position);
            if (facing.Length() > 1e-6f && Vector3.Dot(facing, new Vector3(a.NormalX, a.NormalY, a.NormalZ)) <= 0f)
                wrong++;
        }

        Assert.True(mesh.Indices.Count > 500);
        Assert.Equal(0, wrong);
    }

    [Fact]
    public void WhoLooksAtAPictureSeesItsLeftEdgeOnTheLeft()
    {
        Mesh mesh = PropKit.Make("picture", static kit => kit.Picture(Motif.Lady, 0f, 0f, 0f, 1f, 1f));

        // It faces z, so its viewer looks along -z, and x runs to the left.
        MeshVertex left = mesh.Vertices.MaxBy(static vertex => vertex.Position.X);
        MeshVertex right = mesh.Vertices.MinBy(static vertex => vertex.Position.X);
        Assert.True(left.Uv.X < right.Uv.X);
    }

    [Theory]
    [InlineData(0f, 0)]
    [InlineData(90f, 0)]
    [InlineData(45f, 1)]
    public void AWardrobeInADoorwayIsAFault(float yaw, int turned)
    {
        List<string> before = [], after = [];
        SceneObject room = Build(kit =>
        {
            kit.Loot(ValuableVolume.Type.Big, 3f, 0f, 3f);
            before = kit.FindFaults();
            using (kit.Wall(Side.Right))
            using (kit.At(0f, 1f, yaw))
                kit.Solid(0f, 0f, 0f, 1.5f, 2f, 1.5f);

            after = kit.FindFaults();
        });

        Assert.Empty(before);
        Assert.Equal(["no aisle to the door: Right"], after);
        Assert.Equal(turned, room.FindChild("Furniture")!.Children.Count);
    }

    [Theory]
    [InlineData(0f, 0f, "")]
    [InlineData(0f, 1.2f, "")]
    [InlineData(0.9f, 1.2f, "hangs in the air")]
    [InlineData(0f, 0.8f, "has no room")]
    public void AValuableNeedsRoomAndAFoot(float x, float y, string fault)
    {
        List<string> faults = [];
        Build(kit =>
        {
            using (kit.At(3f, 3f, yaw: 30f))
            {
                if (y > 0f)
                    kit.Table(1.6f, 1f, 1.2f, Looks.Oak);

                kit.Loot(ValuableVolume.Type.Small, x, y, -0.25f);
            }

            faults = kit.FindFaults();
        });

        if (fault.Length == 0)
            Assert.Empty(faults);
        else
            Assert.Contains(faults, found => found.Contains(fault, StringComparison.Ordinal));
    }

    [Fact]
    public void FurnitureBeforeAClosedDoorMayCloseOnlyThatDoor()
    {
        List<string> faults = [];
        SceneObject room = Build(
            kit =>
            {
                kit.AtDoor(Side.Right, static wall => wall.SolidBox(0f, 0f, 0.3f, 2f, 2f, 0.6f, Looks.Oak));
                kit.AtDoor(Side.Left, static wall => wall.SolidBox(0f, 0f, 14f, 2f, 2f, 0.6f, Looks.Oak));
                faults = kit.FindFaults();
            },
            Side.Top);

        Assert.Equal(["no aisle to the door: Right, when Left is closed"], faults);
        Assert.False(room.FindChild("At door Right/Closed")!.IsActive);
    }

    /// <summary>A bare room with what a test puts into it.</summary>
    private static SceneObject Build(Action<RoomKit> furnish, params Side[] closed)
    {
        var worlds = new TestWorlds(world => world.Templates.Add("Room", room =>
        {
            var kit = new RoomKit(room, seed: 1);
            kit.Shell(new Cladding(Looks.Oak, Looks.Oak, Looks.Oak, Looks.Oak, Looks.Oak), closed);
            furnish(kit);
            kit.Finish();
        }));
        return worlds[0].Create("Room");
    }
}
