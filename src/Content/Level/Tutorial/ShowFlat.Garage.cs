namespace Morvane.Content;

/// <summary>Where one earns the first money: a cart, three vases, the machine that pays, and the way to the truck.</summary>
public static partial class ShowFlat
{
    private const float GarageX = RowX - BoxRoomSize / 2f - RoomKit.Size / 2f;
    private const float BayEnd = -3.7f, BayDoor = -1.5f, BayDoorWidth = 2.2f;
    private const int VaseValue = 800;

    private static readonly Color[] tins = [new(0.7f, 0.2f, 0.12f), new(0.2f, 0.4f, 0.62f), new(0.8f, 0.6f, 0.15f), new(0.25f, 0.5f, 0.3f)];

    /// <summary>The only signs in the flat that are true.</summary>
    private static readonly Color guide = new(0.35f, 1f, 0.45f);

    private static readonly Cladding garage = new(
        new Look(Surface.Wallpaper, 0.95f, 0.72f, 0.5f), new Look(Surface.Metal, 0.2f, 0.42f, 0.4f),
        new Look(Surface.Checker, 0.62f, 0.58f, 0.5f),
        new Look(Surface.Plaster, 0.4f, 0.4f, 0.38f), new Look(Surface.Metal, 0.5f, 0.25f, 0.1f));

    private static void AddGarage(SceneObject flat)
    {
        const float size = RoomKit.Size;
        AddRoom(flat, "Garage", new Vector3(GarageX, Lower, BoxRoomZ), new Vector2(size), kit =>
        {
            AddShell(kit, size, size, garage, Side.Right);
            Truck.AddShell(kit, TruckScreenText.ScreenType.TruckScreen);
            using (kit.At(BayEnd, 0f, 90f))
                AddDoorWall(kit, size - 0.3f, garage, at: -BayDoor, BayDoorWidth);

            ExtractionMachine.AddTo(kit, 1.6f, -4.6f);
            AddVases(kit);
            kit.Prop("Cart", 1.6f, 0.02f, 2.2f, 180f);
            AddLane(kit);
            AddTools(kit);
            using (Wall(kit, Side.Bottom, size, size))
                AddLabel(kit, "KITCHEN", 5.4f, 2.2f, 0.03f, 0.36f);

            using (kit.At(BayEnd + 0.02f, 0f, 90f))
                kit.Text("TRUCK", -BayDoor, 3.3f, 0.03f, 0.42f, guide, isShining: true); // the lights go out

            kit.AddDummy(6.4f, -6.2f, -40f, new Color(0.25f, 0.5f, 0.62f));
            kit.AddDummy(5.7f, -6.6f, -25f, new Color(0.75f, 0.55f, 0.12f), size: 0.68f);
            kit.TubeLamp(1.8f, 2f, 0f, new Color(1f, 0.95f, 0.82f), 11f, range: 13f);
            kit.TubeLamp(1.8f, -4.2f, 0f, new Color(1f, 0.95f, 0.82f), 8f, range: 12f);
        });
        SceneObject room = flat.Child("Garage");
        Truck.AddParts(room, TruckScreenText.ScreenType.TruckScreen);
        foreach (SpawnPoint spot in room.AllBelow<SpawnPoint>(alsoInactive: true))
            spot.Object.Remove(spot); // one wakes up by the bed

        TeachScreen(room.Child("Truck Screen").Get<TruckScreenText>());
        AddTruckTrigger(room);
        Shutters.AddTo(flat, new Vector3(GarageX + BayEnd, Lower, BoxRoomZ + BayDoor), 90f, 13, 15, BayDoorWidth);
    }

    /// <summary>Painted from the vases to the cart, and from there to the machine.</summary>
    private static void AddLane(RoomKit kit)
    {
        Look paint = new(Surface.Smooth, new Color(0.95f, 0.7f, 0.1f), Glow: 0.1f);
        kit.Mark(Stain.Box, 1.6f, 2.2f, 1.6f, 2f);
        foreach (float z in (ReadOnlySpan<float>)[5.6f, 4.65f, 0.4f, -0.55f, -1.5f, -2.45f])
        {
            foreach (float side in (ReadOnlySpan<float>)[-1f, 1f])
            {
                using ShapeKit.FrameScope half = kit.At(1.6f + side * 0.2f, z, side * -45f);
                kit.Box(0f, 0f, 0f, 0.62f, 0.006f, 0.16f, paint, 0f);
            }
        }
    }

    private static void AddTools(RoomKit kit)
    {
        using (Wall(kit, Side.Right, RoomKit.Size, RoomKit.Size))
        {
            using (kit.At(-4.6f, 0f))
            {
                kit.Shelves(2.6f, 2.2f, 0.5f, 4, Looks.Pine, (from, to, y, z, free) => kit.Vessels(from, to, y, z, free, tins));
                AddLabel(kit, "LIBRARY", 0f, 2.5f, 0.03f, 0.3f);
            }

            kit.Barrel(4.4f, 0.5f, new Look(Surface.Metal, 0.7f, 0.2f, 0.12f));
            kit.Barrel(5.2f, 0.55f, new Look(Surface.Metal, 0.2f, 0.4f, 0.62f));
            kit.Crate(6.2f, 0.6f, 12f, 0.8f, Looks.Pine);
        }

        kit.Props(("Toolbox", 6.3f, 0.01f, 3.4f), ("Bucket", 5.4f, 0.01f, 6.4f));
    }

    private static void AddVases(RoomKit kit)
    {
        const float bench = 0.86f;
        using ShapeKit.FrameScope wall = Wall(kit, Side.Top, RoomKit.Size, RoomKit.Size);
        using ShapeKit.FrameScope place = kit.At(-2.6f, 0f);
        kit.Cupboard(3.4f, bench, 0.7f, Looks.Oak, Looks.Pine, 4);
        kit.Text("VASES", 0f, 2.1f, 0.03f, 0.42f, guide, isShining: true);
        for (int i = 0; i < 3; i++)
        {
            SceneObject spot = kit.Put($"Vase Spot {i}", (i - 1) * 1.05f, bench + 0.02f, 0.18f);
            SceneObject vase =
                spot.World.Templates["Valuables/02 Small/Vase"].Create(spot.Transform.Position, spot.Transform.Rotation, spot);
            vase.Get<ValuableObject>().dollarValueOverride = VaseValue;
        }
    }

    /// <summary>Page 0 speaks to an empty truck, 1 to who has come, 2 is the farewell.</summary>
    private static void TeachScreen(TruckScreenText screen)
    {
        screen.chatMessageString = "I know everything now. {truck}";
        screen.onChatMessage = new Signal();
        screen.onChatMessage += screen.ChatMessageTutorial;
        TruckScreenText.TextLine hello = Line("[hitroad]"), farewell = Line("That was play money. Next: a real house. {:D}");
        hello.messageDelayTime = new ScreenNextMessageDelaySettings { delay = 0.3f }; // there is nothing left to do meanwhile
        farewell.messageDelayTime = new ScreenNextMessageDelaySettings { delay = 1.8f };
        farewell.onLineEnd += screen.TutorialFinish;
        screen.pages =
        [
            Page(Line("New here? Take your time. {mellow}")),
            Page(Line("You'll do. Hold the screen.")),
            Page(hello, farewell),
        ];

        static TruckScreenText.TextPages Page(params List<TruckScreenText.TextLine> lines) => new() { textLines = lines };

        static TruckScreenText.TextLine Line(string text) => new() { textLines = [text] };
    }

    private static void AddTruckTrigger(SceneObject garage)
    {
        SceneObject area = garage.Child("Truck Trigger");
        area.Layer = Layers.Triggers;
        area.Transform.LocalPosition = new Vector3(-5.65f, 1f, BayDoor);
        var box = area.Add<BoxCollider>();
        (box.Size, box.IsTrigger) = (new Vector3(2.4f, 2f, 4f), true);
        SceneObject target = garage.Child("Truck Screen").Child("Look Target");
        target.Transform.LocalPosition = Vector3.UnitY;
        area.Add<TutorialTruckTrigger>().lookTarget = target.Transform;
    }
}
