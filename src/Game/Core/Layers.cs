namespace Morvane;

/// <summary>What an object touches, and which queries find it.</summary>
public static class Layers
{
    /// <summary>The shell of a level and all that never moves.</summary>
    public const int Default = 0;

    /// <summary>Players, and the bodies with which they push.</summary>
    public const int Player = 1;

    /// <summary>Solid parts that a beam passes.</summary>
    public const int IgnorePhysGrab = 2;

    /// <summary>Drawn over the world.</summary>
    public const int TopLayer = 3;

    /// <summary>Drawn parts of players.</summary>
    public const int PlayerVisuals = 4;

    /// <summary>Stops players and nothing else.</summary>
    public const int Enemy = 5;

    /// <summary>The spaces of rooms.</summary>
    public const int RoomVolume = 6;

    /// <summary>Waypoints and whatever else only queries find.</summary>
    public const int Other = 7;

    public const int CartWheels = 8;
    public const int CollisionCheck = 9;

    /// <summary>Invisible walls and steps.</summary>
    public const int PlayerOnlyCollision = 10;

    /// <summary>Cloth: nobody sees through it, and beams pass.</summary>
    public const int HideTriggers = 11;

    /// <summary>Walkable, though nothing is there.</summary>
    public const int NavmeshOnly = 12;

    public const int Triggers = 13;
    public const int Interaction = 14;

    /// <summary>
    /// Sockets, screens: what can be held and stays. Nothing touches it, or loot would catch on the light switch beside each doorway.
    /// </summary>
    public const int StaticGrabObject = 15;

    /// <summary>Loose things, monsters and tumbling players.</summary>
    public const int PhysGrabObject = 16;

    public const int PhysGrabObjectCart = 17;

    /// <summary>Doors and lids on their joint. They pass through the shell, or they would jam in their frames.</summary>
    public const int PhysGrabObjectHinge = 18;

    /// <summary>Bodies with which the master pushes things for other players. They pass through players.</summary>
    public const int PlayerPusher = 19;

    /// <summary>Stops carts and nothing else.</summary>
    public const int CartStop = 20;

    /// <summary>Keeps loose things from coming under a cart, which rolls over all else that is low.</summary>
    public const int CartApron = 21;

    private const int Loose = 1 << PhysGrabObject | 1 << PhysGrabObjectCart | 1 << IgnorePhysGrab;

    /// <summary>All that can be held.</summary>
    public const int Grabbable =
        1 << PhysGrabObject | 1 << PhysGrabObjectCart | 1 << PhysGrabObjectHinge | 1 << StaticGrabObject;

    public const int PlayersAndThings = 1 << Player | 1 << PhysGrabObject;

    /// <summary>What blocks sight.</summary>
    public const int Sight = Grabbable | 1 << Default | 1 << Player;

    /// <summary>All that is solid for somebody.</summary>
    public const int Solid = Sight | 1 << Enemy;

    /// <summary>What one can stand on.</summary>
    public const int Ground = Solid & ~(1 << StaticGrabObject);

    /// <summary>Decides which layers touch. Once for each world.</summary>
    public static void SetUp(PhysicsWorld physics)
    {
        for (int a = 0; a < 32; a++)
        {
            for (int b = a; b < 32; b++)
                physics.SetLayersTouch(a, b, (TouchedBy(a) & 1 << b) != 0 || (TouchedBy(b) & 1 << a) != 0);
        }
    }

    /// <summary>One side of each pair is enough.</summary>
    private static int TouchedBy(int layer) => layer switch
    {
        Player => 1 << Default | Loose | 1 << PhysGrabObjectHinge | 1 << Player | 1 << Enemy | 1 << PlayerOnlyCollision,
        PhysGrabObject or PhysGrabObjectCart or IgnorePhysGrab => 1 << Default | Loose | 1 << PhysGrabObjectHinge,
        CartStop => 1 << PhysGrabObjectCart,
        CartApron => 1 << PhysGrabObject,
        PlayerPusher => Loose | 1 << PhysGrabObjectHinge,
        CartWheels => 1 << Default,
        Triggers or CollisionCheck =>
            Solid | Loose | 1 << CartWheels | 1 << PlayerOnlyCollision | 1 << Triggers | 1 << CollisionCheck,
        _ => 0,
    };
}

/// <summary>The words by which colliders are told apart.</summary>
public static class Tags
{
    /// <summary>A collider that a beam may hold.</summary>
    public const string PhysGrabObject = "Phys Grab Object";

    /// <summary>Blocks sight in every query. Shut doors carry it.</summary>
    public const string Wall = "Wall";

    public const string Player = "Player";
    public const string Enemy = "Enemy";
    public const string Cart = "Cart";
    public const string GrabArea = "Grab Area";
    public const string PhysGrabController = "Phys Grab Controller";
    public const string Ceiling = "Ceiling";
    public const string PropLights = "Prop Lights";
    public const string PropEmission = "Prop Emission";
}
