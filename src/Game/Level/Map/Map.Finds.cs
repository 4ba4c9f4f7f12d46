namespace Morvane;

/// <summary>What moves: valuables that were seen, and whatever else wants to be found.</summary>
public sealed partial class Map
{
    [Authored] public Template ValuableObject = null!;
    [Authored] public Template CustomObject = null!;

    /// <summary>Shows a valuable that somebody has seen.</summary>
    public void AddValuable(ValuableObject valuable)
    {
        SceneObject piece = ValuableObject.Create(default, Quaternion.Identity, OverLayerParent.Object);
        piece.Name = valuable.Object.Name;
        PlaceOver(piece.Transform, valuable.Transform.Position);
        var mark = piece.Get<MapValuable>();
        mark.target = valuable;
        bool isSmall = valuable.volumeType <= ValuableVolume.Type.Medium;
        mark.spriteRenderer.Sprite = isSmall ? mark.spriteSmall : mark.spriteBig;
    }

    /// <summary>Shows a thing with a picture of its own.</summary>
    public void AddCustom(MapCustom _custom, string _sprite, Color _color)
    {
        SceneObject piece = CustomObject.Create(default, Quaternion.Identity, OverLayerParent.Object);
        piece.Name = _custom.Object.Name;
        CustomPositionSet(piece.Transform, _custom.Transform);
        var entity = piece.Get<MapCustomEntity>();
        (entity.Parent, entity.mapCustom) = (_custom.Transform, _custom);
        (entity.spriteRenderer.Sprite, entity.spriteRenderer.Color) = (_sprite, _color);
        _custom.mapCustomEntity = entity;
    }
}

/// <summary>Shows an object on the map.</summary>
public sealed class MapCustom : Component
{
    /// <summary>The name of a painted picture.</summary>
    public string sprite = "";
    public Color color = new(0f, 1f, 0.92f);
    public MapCustomEntity? mapCustomEntity;

    /// <summary>Hides it for half a second; ask again every frame.</summary>
    public void Hide() => mapCustomEntity?.Hide();

    /// <summary>Gives it another colour at any time.</summary>
    public void Paint(Color newColor)
    {
        color = newColor;
        mapCustomEntity?.spriteRenderer.Color = newColor;
    }

    protected override void FirstFrame() => StartRoutine(JoinMap());

    private IEnumerator<Wait> JoinMap()
    {
        yield return LevelGenerator.Completion;

        Map.Instance?.AddCustom(this, sprite, color);
    }
}

/// <summary>The mark of a <see cref="MapCustom"/>. It goes with its object.</summary>
public sealed class MapCustomEntity : Component
{
    private const float Interval = 0.1f;
    private const float OtherStorey = 0.3f;

    public Transform? Parent;
    [Authored] public MapShape spriteRenderer = null!;
    public MapCustom? mapCustom;
    public float mapCustomHideTimer;

    public void Hide() => mapCustomHideTimer = 0.5f;

    protected override void FirstFrame() => StartRoutine(Follow());

    private IEnumerator<Wait> Follow()
    {
        while (Parent.IsAlive() && Parent.Object.IsActiveInTree)
        {
            Map map = Map.Instance!;
            if (map.Active)
                map.CustomPositionSet(Transform, Parent);

            spriteRenderer.Alpha = mapCustomHideTimer > 0f ? 0f : map.IsOnPlayerLayer(Parent.Position.Y) ? 1f : OtherStorey;
            mapCustomHideTimer -= Interval;
            yield return Wait.Seconds(Interval);
        }

        Object.Destroy();
    }
}
