namespace Morvane.Content;

/// <summary>
/// The players' truck. It stands at the left wall of each start room, sunk into the floor so that carts roll in, and
/// opens to the right. Places count from the middle of the room.
/// </summary>
public static partial class Truck
{
    private const float Left = -7.15f;
    private const float Right = -4.15f;
    private const float Back = -4.6f;
    private const float Front = 1.6f;
    private const float Thick = 0.12f;
    private const float Height = 2.6f;
    private const float DoorWidth = 2.2f;
    private const float DoorHeight = 2.4f;

    private const float ScreenY = TruckScreen.Middle;
    private const float MiddleX = (Left + Right) / 2f;
    private const float MiddleZ = (Back + Front) / 2f;

    private static readonly Look paint = new(Surface.Metal, 0.75f, 0.5f, 0.2f);
    private static readonly Look lining = new(Surface.Metal, 0.55f, 0.58f, 0.6f);

    /// <summary>
    /// Where players begin, and where they look: the first two and the last have the whole screen in the picture, and beside it the open
    /// side; the others look out there, with the screen behind them. One reads it above the heads of those ahead.
    /// </summary>
    private static readonly (float X, float Z, float Yaw)[] places =
    [
        (-5.55f, -2f, 25f), (-4.7f, -2.1f, 15f), (-5.46f, 0f, 130f), (-6.3f, 0f, 122f), (-4.62f, 0f, 150f), (-6.25f, -2.6f, 37f),
    ];

    /// <summary>The rest of the start room, in boxes around the truck.</summary>
    internal static Bounds[] Surroundings =>
    [
        RoomTheme.SpaceOf(Right, RoomKit.Size / 2f, -RoomKit.Size / 2f, RoomKit.Size / 2f),
        RoomTheme.SpaceOf(-RoomKit.Size / 2f, Right, Front, RoomKit.Size / 2f),
        RoomTheme.SpaceOf(-RoomKit.Size / 2f, Right, -RoomKit.Size / 2f, Back),
    ];

    /// <summary>
    /// Between the walls and in the doorway: whose body reaches in there is aboard, and who leans against a wall isn't.
    /// </summary>
    private static Bounds[] Inside =>
    [
        RoomTheme.SpaceOf(Left + Thick, Right - Thick, Back + Thick, Front - Thick),
        RoomTheme.SpaceOf(Right - Thick, Right, MiddleZ - DoorWidth / 2f, MiddleZ + DoorWidth / 2f),
    ];

    /// <summary>Where the window of the driving truck looks out, when its front points against x.</summary>
    internal static float WindowSide => Right;

    internal static void AddShell(RoomKit kit, TruckScreenText.ScreenType type)
    {
        kit.MapMark<DirtFinderMapFloor>(MiddleX, MiddleZ, Right - Left, Front - Back).Type = DirtFinderMapFloor.FloorType.Truck_Wall;
        kit.MapMark<DirtFinderMapFloor>(MiddleX, MiddleZ).Type = DirtFinderMapFloor.FloorType.Truck_Floor;
        AddBox(kit, type);
        AddDeck(kit);
        AddDoorHousing(kit);
        if (type == TruckScreenText.ScreenType.TruckScreen)
            AddBeacon(kit);

        AddShelves(kit, type);
    }

    /// <summary>
    /// On the road the door is shut, with a window in it, and there is a floor of its own. The wall to the cab opens, and is
    /// no part of the shell.
    /// </summary>
    internal static void AddDrivingShell(RoomKit kit)
    {
        AddBox(kit, TruckScreenText.ScreenType.TruckLobbyScreen);
        kit.SolidBox(MiddleX, -0.1f, MiddleZ, Right - Left, 0.1f, Front - Back, Looks.Girder);
        kit.SolidBox(Right - Thick / 2f, 0f, MiddleZ, Thick, 1.05f, DoorWidth, lining);
        kit.SolidBox(Right - Thick / 2f, 1.95f, MiddleZ, Thick, Height - 1.95f, DoorWidth, lining);
        for (int bar = -1; bar <= 1; bar++)
            kit.SolidBox(Right - Thick / 2f, 1.05f, MiddleZ + bar * DoorWidth / 4f, 0.04f, 0.9f, 0.04f, Looks.Iron, 0f);

        AddShelves(kit, TruckScreenText.ScreenType.TruckLobbyScreen);
    }

    private static void AddBox(RoomKit kit, TruckScreenText.ScreenType type)
    {
        const float length = Front - Back;
        const float beside = (length - DoorWidth) / 2f;
        bool showsCab = type == TruckScreenText.ScreenType.TruckLobbyScreen;
        using (kit.At(MiddleX, Front))
        {
            if (showsCab)
                TruckCab.AddTo(kit);
            else
                TruckOutside.AddTo(kit);
        }

        kit.SolidBox(MiddleX, Height, MiddleZ, Right - Left, Thick, length, paint);
        kit.SolidBox(Left + Thick / 2f, 0f, MiddleZ, Thick, Height, length, lining);
        kit.SolidBox(MiddleX, 0f, Back + Thick / 2f, Right - Left - 2f * Thick, Height, Thick, lining); // or two paints fight at the corner
        if (!showsCab)
            AddScreenWall(kit);

        foreach (float z in (ReadOnlySpan<float>)[Back + beside / 2f, Front - beside / 2f])
            kit.SolidBox(Right - Thick / 2f, 0f, z, Thick, Height, beside, paint);

        AddLining(kit);

        // Its light falls out of the open side: whoever comes back in the dark runs where the ground is bright.
        kit.Lamp(MiddleX + 0.3f, Height - 0.25f, MiddleZ, Looks.Warm, 4f, 9f)
            .Object.Get<PropLight>().levelLight = false;
    }

    /// <summary>Adds what the game needs to know of the truck. Returns its point for monsters.</summary>
    internal static LevelPoint AddParts(SceneObject room, TruckScreenText.ScreenType type)
    {
        RoomVolume inside = RoomTheme.AddVolume(room, "Truck Volume", Inside);
        inside.Truck = true;
        RoomAcoustics.GiveTruck(inside, isDriving: type == TruckScreenText.ScreenType.TruckLobbyScreen);
        const float Beyond = 2f; // on the road there is only the screen to look at: who stands close beside its middle sees all of it
        bool isOpen = type != TruckScreenText.ScreenType.TruckLobbyScreen;
        for (int i = 0; i < places.Length; i++)
        {
            SceneObject spawn = room.Child($"Spawn Point {i + 1}");
            spawn.Transform.LocalPosition = new Vector3(places[i].X, 0f, places[i].Z);
            spawn.Transform.LocalRotation = isOpen
                ? Rotations.FromAngles(new Vector3(0f, places[i].Yaw, 0f))
                : Rotations.Look(new Vector3(MiddleX - places[i].X, 0f, Front + Beyond - places[i].Z));
            spawn.Add<SpawnPoint>().row = i;
        }

        SceneObject safety = room.Child("Safety Spot");
        safety.Transform.LocalPosition = new Vector3(MiddleX, 1f, MiddleZ);
        safety.Add<TruckSafetySpawnPoint>();

        if (isOpen)
            AddDoor(room.Child("Truck Door"));

        if (type == TruckScreenText.ScreenType.TruckLobbyScreen)
        {
            SceneObject cab = room.Child("Cab");
            cab.Transform.LocalPosition = new Vector3(MiddleX, 0f, Front - Thick / 2f);
            TruckCab.AddMoving(cab, type);
        }
        else
        {
            TruckScreen.AddTo(room.Child("Truck Screen"), new Vector3(MiddleX, ScreenY, Front - Thick), type);
        }

        if (type == TruckScreenText.ScreenType.TruckScreen)
        {
            AddHealer(room.Child("Truck Healer"));
            AddGetaway(room);
        }

        AddNumberScreen(room.Child("Level Number"));

        LevelPoint point = RoomTheme.AddPoint(room, "Truck", new Vector3(MiddleX, 0f, MiddleZ));
        point.Truck = true;
        return point;
    }

    /// <summary>Ribs along the walls, and a bench.</summary>
    private static void AddLining(RoomKit kit)
    {
        for (float z = Back + 0.7f; z < Front - 0.3f; z += 0.95f)
        {
            kit.Box(Left + Thick + 0.03f, 0f, z, 0.06f, Height, 0.08f, Looks.Girder, 0.01f);
            kit.Box(MiddleX, Height - 0.08f, z, Right - Left - 2f * Thick, 0.08f, 0.08f, Looks.Girder, 0.01f);
        }

        kit.SolidBox(Left + Thick + 0.22f, 0.42f, Back + 2.2f, 0.44f, 0.08f, 3.4f, new Look(Surface.Padding, 0.5f, 0.16f, 0.12f));
        kit.Box(Left + Thick + 0.1f, 0f, Back + 2.2f, 0.08f, 0.42f, 3.2f, Looks.Iron, 0f);
    }

    /// <summary>The wall to the cab, and on it the frame of the screen.</summary>
    private static void AddScreenWall(RoomKit kit)
    {
        kit.SolidBox(MiddleX, 0f, Front - Thick / 2f, Right - Left - 2f * Thick, Height, Thick, lining);
        float wall = Front - Thick - 0.03f;
        float top = ScreenY + TruckScreen.Height / 2f, bottom = ScreenY - TruckScreen.Height / 2f;
        foreach (float y in (ReadOnlySpan<float>)[bottom - 0.08f, top])
            kit.Box(MiddleX, y, wall, TruckScreen.Width + 0.16f, 0.08f, 0.1f, Looks.Rusty, 0.02f);

        foreach (float side in (ReadOnlySpan<float>)[-1f, 1f])
            kit.Box(MiddleX + side * (TruckScreen.Width / 2f + 0.04f), bottom, wall, 0.08f, top - bottom, 0.1f, Looks.Rusty, 0.02f);
    }

    /// <summary>Too thin to stop a cart. The sills lie inside the walls, for the dead, who see those cut open.</summary>
    private static void AddDeck(RoomKit kit)
    {
        const float width = Right - Left, length = Front - Back, beside = (length - DoorWidth) / 2f;
        const float deck = 0.008f, sill = 0.5f, inset = 0.02f;
        kit.Box(MiddleX - Thick / 2f, 0f, MiddleZ, width - Thick, deck, length, new Look(Surface.Tread, 0.5f, 0.42f, 0.32f), 0f);
        kit.Box(Right - Thick / 2f, 0f, MiddleZ, Thick, deck, DoorWidth, paint, 0f);
        kit.Underfoot(Materials.Type.Metal, MiddleX, MiddleZ, width, length);
        kit.Box(Left + Thick / 2f, 0f, MiddleZ, Thick - inset, sill, length - inset, paint, 0f);
        foreach (float end in (ReadOnlySpan<float>)[-0.5f, 0.5f])
        {
            kit.Box(MiddleX, 0f, MiddleZ + end * (length - Thick), width - inset, sill, Thick - inset, paint, 0f);
            kit.Box(Right - Thick / 2f, 0f, MiddleZ + end * (length - beside), Thick - inset, sill, beside - inset, paint, 0f);
        }
    }

    /// <summary>
    /// Over the open side, and down on the ground before it. When all other lamps go out, the truck's own lead home.
    /// </summary>
    private static void AddBeacon(RoomKit kit)
    {
        const float Out = Right + 0.3f, Up = Height + 0.12f;
        kit.Box(Right + 0.15f, Up + 0.1f, MiddleZ, 0.3f, 0.05f, 0.05f, Looks.Iron, 0f);
        kit.Turned(Out, Up - 0.06f, MiddleZ, kit.Shining(Looks.Warm), 10, (0f, 0f), (0.07f, 0.03f), (0.08f, 0.09f), (0.04f, 0.15f));
        Light lamp = kit.Lamp(Out, Up - 0.12f, MiddleZ, Looks.Warm, 2.5f, 13f);
        lamp.Halo = 0.8f;
        lamp.Object.Get<PropLight>().levelLight = false;

        // Its frame stands out, and shows to who runs along the side.
        const float Bar = 0.09f;
        var frame = new Look(Surface.Smooth, new Color(1f, 0.6f, 0.1f), Glow: 0.8f); // in the dark, what is less yellow has a red rim
        kit.Box(Right + (Bar / 2f), DoorHeight, MiddleZ, Bar, Bar, DoorWidth + (2f * Bar), frame, 0f);
        foreach (float side in (ReadOnlySpan<float>)[-1f, 1f])
            kit.Box(Right + (Bar / 2f), 0f, MiddleZ + (side * (DoorWidth + Bar) / 2f), Bar, DoorHeight, Bar, frame, 0f);

        var glow = new Color(1f, 0.45f, 0.15f); // what is paler is white on snow
        Light pool = kit.Lamp(Out, Up - 0.12f, MiddleZ, glow, kit.IsCold ? 2.2f : 5f, 12f); // snow gives back twice as much
        pool.Transform.LocalRotation = Rotations.FromAngles(new Vector3(62f, 90f, 0f));
        (pool.Kind, pool.OuterAngle, pool.InnerAngle, pool.CastsShadows) = (LightKind.Spot, 115f, 40f, false);
        pool.Object.Get<PropLight>().levelLight = false;
    }

    /// <summary>The door slides up into a box on the roof.</summary>
    private static void AddDoorHousing(RoomKit kit)
    {
        foreach (float x in (ReadOnlySpan<float>)[Right - 0.16f, Right + 0.04f])
            kit.Box(x, DoorHeight, MiddleZ, 0.05f, RoomKit.Height - DoorHeight, DoorWidth + 0.2f, paint, 0f);
    }
}
