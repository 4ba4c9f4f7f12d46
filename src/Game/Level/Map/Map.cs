namespace Morvane;

/// <summary>
/// A small copy of the level, made on each client from the markers in its rooms. The paper in a player's hand shows it.
/// A place in the level lies here at <see cref="Scale"/> of its distance from the middle.
/// </summary>
public sealed partial class Map : Component
{
    /// <summary>Who stands a little lower counts to the storey above: floors are uneven.</summary>
    private const float StoreyRim = 0.1f;

    /// <summary>Heights, in storeys, at which the one below, the one above and all others lie while the map is open.</summary>
    private const float BelowDepth = -2f, AboveDepth = -3f, HiddenDepth = -12.5f;

    public static Map? Instance => World.Find<Map>();

    /// <summary>It is being shown.</summary>
    public bool Active;
    public bool ActivePrevious;

    /// <summary>Switched on and off with the map.</summary>
    public SceneObject? ActiveParent;

    /// <summary>The storey on which this client's player stands.</summary>
    public int PlayerLayer;

    /// <summary>Covers, finds and players lie on it, over all storeys.</summary>
    [Authored] public MapLayer OverLayerParent = null!;

    /// <summary>From the highest storey down.</summary>
    public List<MapLayer> Layers = [];
    public float Scale = 0.1f;

    /// <summary>Metres from storey to storey.</summary>
    public float LayerHeight = 4f;

    /// <summary>Keeps the map in the player's hand, for developers.</summary>
    public bool debugActive;

    /// <summary>Shows or hides it.</summary>
    public void ActiveSet(bool active)
    {
        Active = active;
        if (ActiveParent.IsAlive())
            ActiveParent.IsActive = active;
    }

    /// <summary>The storey of a height in the level. A new one is made when it is missing.</summary>
    public MapLayer GetLayerParent(float _positionY)
    {
        int storey = StoreyOf(_positionY);
        foreach (MapLayer known in Layers)
        {
            if (known.layer == storey)
                return known;
        }

        var layer = Object.Child($"Layer {storey}").Add<MapLayer>();
        layer.layer = storey;
        layer.Transform.LocalPosition = -GetLayerPosition(storey);
        Layers.Add(layer);
        Layers.Sort(static (one, other) => other.layer.CompareTo(one.layer));
        return layer;
    }

    /// <summary>From a storey down to the ground floor.</summary>
    public Vector3 GetLayerPosition(int _layerIndex) => new(0f, -LayerHeight * Scale * _layerIndex, 0f);

    /// <summary>Lays a thing that moves over all storeys, where its source is.</summary>
    public void CustomPositionSet(Transform target, Transform source)
    {
        PlaceOver(target, source.Position);
        target.LocalRotation = Rotations.FromAngles(new Vector3(0f, source.Angles.Y, 0f));
    }

    /// <summary>Is what stands at this height on the storey of this client's player?</summary>
    public bool IsOnPlayerLayer(float height) => StoreyOf(height + 1f) == PlayerLayer;

    internal int StoreyOf(float height) => (int)MathF.Floor((height + StoreyRim) / LayerHeight);

    protected override void FirstFrame() => ActiveSet(false);

    protected override void Update()
    {
        if (!Active && !ActivePrevious)
            return;

        ActivePrevious = Active;
        foreach (MapLayer layer in Layers)
        {
            float height = Active ? HeightOf(layer.layer - PlayerLayer) : layer.positionStart.Y - Transform.Position.Y;
            if (layer.Transform.LocalPosition.Y != height)
                layer.Transform.LocalPosition = new Vector3(0f, height, 0f);
        }
    }

    /// <summary>Neighbours sink below the player's own storey, and the others out of sight.</summary>
    private float HeightOf(int storeysUp) => LayerHeight * Scale * storeysUp switch
    {
        0 => 0f,
        -1 => BelowDepth,
        1 => AboveDepth,
        _ => HiddenDepth,
    };

    private void PlaceOver(Transform piece, Vector3 place)
    {
        piece.Position = place * Scale + OverLayerParent.Transform.Position;
        piece.LocalPosition = piece.LocalPosition with { Y = 0f };
    }
}

/// <summary>One storey of the map.</summary>
public sealed class MapLayer : Component
{
    /// <summary>The number of the storey; 0 is the ground floor.</summary>
    public int layer;

    /// <summary>Where it lies while the map is closed.</summary>
    public Vector3 positionStart;

    /// <summary>What the paper shows of it, lowest first.</summary>
    public List<MapShape> Shapes { get; } = [];

    public void Add(MapShape shape)
    {
        int place = Shapes.Count;
        while (place > 0 && Shapes[place - 1].Kind > shape.Kind)
            place--;

        Shapes.Insert(place, shape);
    }

    protected override void FirstFrame() => positionStart = Transform.Position;
}
