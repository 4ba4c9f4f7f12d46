namespace Morvane.Content;

/// <summary>
/// The players' truck. It stands at the left wall of each start room, sunk into the floor so that carts roll in, and
/// opens to the right.
/// </summary>
public static class Truck
{
    private const float Left = -7.15f;
    private const float Right = -4.15f;
    private const float Back = -4.6f;
    private const float Front = 1.6f;
    private const float Thick = 0.12f;
    private const float Height = 2.6f;
    private const float DoorWidth = 2.2f;

    private const float MiddleX = (Left + Right) / 2f;
    private const float MiddleZ = (Back + Front) / 2f;

    private static readonly Look paint = new(Surface.Metal, 0.75f, 0.5f, 0.2f);
    private static readonly Look lining = new(Surface.Metal, 0.55f, 0.58f, 0.6f);

    /// <summary>The rest of the start room, in boxes around the truck.</summary>
    internal static Bounds[] Surroundings =>
    [
        RoomTheme.SpaceOf(Right, RoomKit.Size / 2f, -RoomKit.Size / 2f, RoomKit.Size / 2f),
        RoomTheme.SpaceOf(-RoomKit.Size / 2f, Right, Front, RoomKit.Size / 2f),
        RoomTheme.SpaceOf(-RoomKit.Size / 2f, Right, -RoomKit.Size / 2f, Back),
    ];

    internal static void AddShell(RoomKit kit)
    {
        const float length = Front - Back;
        const float beside = (length - DoorWidth) / 2f;
        TruckOutside.AddTo(kit);
        kit.SolidBox(MiddleX, Height, MiddleZ, Right - Left, Thick, length, paint);
        kit.SolidBox(Left + Thick / 2f, 0f, MiddleZ, Thick, Height, length, lining);
        kit.SolidBox(MiddleX, 0f, Back + Thick / 2f, Right - Left, Height, Thick, lining);
        kit.SolidBox(MiddleX, 0f, Front - Thick / 2f, Right - Left, Height, Thick, lining);
        foreach (float z in (ReadOnlySpan<float>)[Back + beside / 2f, Front - beside / 2f])
            kit.SolidBox(Right - Thick / 2f, 0f, z, Thick, Height, beside, paint);

        kit.Lamp(MiddleX, Height - 0.3f, MiddleZ, Looks.Warm, 1.2f, 7f);
    }

    /// <summary>Adds what the game needs to know of the truck. Returns its point for monsters.</summary>
    internal static LevelPoint AddParts(SceneObject room)
    {
        RoomVolume volume = RoomTheme.AddVolume(room, "Truck Volume", RoomTheme.SpaceOf(Left, Right, Back, Front));
        volume.Truck = true;
        RoomAcoustics.GiveTruck(volume);
        Quaternion outward = Quaternion.CreateFromAxisAngle(Vector3.UnitY, MathF.PI / 2f);
        for (int i = 0; i < Room.MostPlayers; i++)
        {
            SceneObject spawn = room.Child($"Spawn Point {i + 1}");
            spawn.Transform.LocalPosition = new Vector3(MiddleX + (i % 2 - 0.5f) * 1.3f, 0f, MiddleZ + (i / 2 - 1) * 1.6f);
            spawn.Transform.LocalRotation = outward;
            spawn.Add<SpawnPoint>();
        }

        SceneObject safety = room.Child("Safety Spot");
        safety.Transform.LocalPosition = new Vector3(MiddleX, 1f, MiddleZ);
        safety.Add<TruckSafetySpawnPoint>();

        LevelPoint point = RoomTheme.AddPoint(room, "Truck", new Vector3(MiddleX, 0f, MiddleZ));
        point.Truck = true;
        return point;
    }
}
