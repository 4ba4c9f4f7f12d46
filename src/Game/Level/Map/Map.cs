namespace Morvane;

/// <summary>The small map of the level that players hold in their hands.</summary>
[Pending]
public sealed class Map : Component
{
    public static Map Instance => World.Find<Map>();

    public bool Active;
    public int PlayerLayer;
    public float Scale = 0.1f;
    public float LayerHeight = 4f;
    public bool debugActive;

    /// <summary>Covers a box of a room until somebody has been there.</summary>
    public MapModule? AddRoomVolume(
        SceneObject _parent, Vector3 _position, Quaternion _rotation, Vector3 _scale, Module? _module) => null;

    /// <summary>Shows a valuable that somebody has seen.</summary>
    public void AddValuable(ValuableObject valuable) { }

    public void CustomPositionSet(Transform target, Transform source) { }
}

/// <summary>Hides the unknown rooms of a module on the map.</summary>
[Pending]
public sealed class MapModule : Component
{
    public Module? module;

    public void Hide() { }
}

/// <summary>A piece of floor or wall on the map.</summary>
[Pending]
public sealed class MapObject : Component
{
    public Transform? parent;

    public void Hide() { }

    public void Show() { }
}

/// <summary>Shows an object on the map.</summary>
[Pending]
public sealed class MapCustom : Component
{
    /// <summary>The name of a painted picture.</summary>
    public string sprite = "";

    public Color color = new(0f, 1f, 0.92f);

    /// <summary>Hides it for half a second; ask again every frame.</summary>
    public void Hide() { }
}

/// <summary>A piece of floor that the map shows.</summary>
[Pending]
public sealed class DirtFinderMapFloor : Component
{
    public MapObject? MapObject;
}

/// <summary>The map in a player's hand.</summary>
[Pending]
public sealed class MapToolController : Component
{
    public bool Active;

    /// <summary>0 when it is fully shown, 1 when it is put away.</summary>
    public float HideLerp = 1f;

    public Transform? PlayerLookTarget;
}
