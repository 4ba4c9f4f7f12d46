namespace Morvane;

/// <summary>The layers that objects sit on, and which of them touch.</summary>
public static class Layers
{
    public const int Default = 0;
    public const int Player = 1;
    public const int PhysGrabObject = 2;
    public const int PhysGrabObjectCart = 3;
    public const int PhysGrabObjectHinge = 4;
    public const int StaticGrabObject = 5;
    public const int Enemy = 6;
    public const int IgnorePhysGrab = 7;
    public const int CartWheels = 8;
    public const int PlayerOnlyCollision = 9;
    public const int Triggers = 10;
    public const int CollisionCheck = 11;

    // Found by queries only.
    public const int RoomVolume = 12;
    public const int Other = 13;
    public const int HideTriggers = 14;
    public const int PlayerVisuals = 15;
    public const int NavmeshOnly = 16;
    public const int Interaction = 17;
    public const int TopLayer = 18;

    private const int Fixed = 1 << Default | 1 << StaticGrabObject;
    private const int Loose = 1 << PhysGrabObject | 1 << PhysGrabObjectCart | 1 << IgnorePhysGrab;
    private const int Solid = Fixed | Loose | 1 << Player | 1 << PhysGrabObjectHinge | 1 << Enemy | 1 << CartWheels
        | 1 << PlayerOnlyCollision;

    /// <summary>The layers of a mask, for queries.</summary>
    public static int Mask(params ReadOnlySpan<int> layers)
    {
        int mask = 0;
        foreach (int layer in layers)
            mask |= 1 << layer;

        return mask;
    }

    /// <summary>Tells the physics of a world which layers touch. Doors pass through their frames.</summary>
    public static void SetUp(PhysicsWorld physics)
    {
        for (int a = 0; a < 32; a++)
        {
            for (int b = a; b < 32; b++)
                physics.SetLayersTouch(a, b, (TouchedBy(a) >> b & 1) != 0 || (TouchedBy(b) >> a & 1) != 0);
        }
    }

    private static int TouchedBy(int layer) => layer switch
    {
        Player => Fixed | Loose | 1 << Player | 1 << PhysGrabObjectHinge | 1 << Enemy | 1 << PlayerOnlyCollision,
        PhysGrabObject or PhysGrabObjectCart or IgnorePhysGrab => Fixed | Loose | 1 << PhysGrabObjectHinge,
        CartWheels => Fixed,
        Triggers or CollisionCheck => Solid,
        _ => 0,
    };
}
