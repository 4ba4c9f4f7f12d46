namespace Morvane;

/// <summary>The rooms as doors of a calendar. Each has a number, and stays shut until somebody has been inside.</summary>
public sealed partial class Map
{
    public List<MapModule> MapModules = [];

    [Authored] public Template ModulePrefab = null!;
    [Authored] public Template RoomVolume = null!;
    [Authored] public Template RoomVolumeOutline = null!;

    /// <summary>Its small number stays when the door is open.</summary>
    [Authored] public Template RoomNumber = null!;

    private const float Thin = 0.1f;
    private const float Rim = 0.25f;

    private readonly List<(Vector3 Place, MapModule Cover, MapShape Number)> rooms = [];

    /// <summary>Covers a box of a room until somebody has been there.</summary>
    public MapModule? AddRoomVolume(
        SceneObject _parent, Vector3 _position, Quaternion _rotation, Vector3 _scale, Module? _module)
    {
        if (!_module.IsAlive())
            return null;

        MapModule cover = MapModules.Find(known => known.module == _module) ?? AddCover(_module);
        AddBox(RoomVolumeOutline, new Vector3(_scale.X + Rim, Thin, _scale.Z + Rim));
        AddBox(RoomVolume, _scale with { Y = Thin });
        MapShape number = rooms.Find(room => room.Cover == cover).Number;
        float share = MathF.Min(MathF.Min(_scale.X, _scale.Z) / LevelGenerator.RoomWidth, 1f);
        number.RoomShare = MathF.Max(number.RoomShare, share);
        return cover;

        void AddBox(Template template, Vector3 scale)
        {
            SceneObject box = template.Create(default, _rotation, cover.Object);
            PlaceOver(box.Transform, _position);
            (box.Name, box.Transform.LocalScale) = ("Room Volume", scale);
        }
    }

    /// <summary>The last door has been opened.</summary>
    public bool IsAllOpen => rooms.Count > 0 && MapModules.Count == 0;

    /// <summary>What the paper calls a room; 0 outside the house.</summary>
    internal int NumberOf(RoomVolume? place)
    {
        foreach ((_, MapModule cover, MapShape number) in rooms)
        {
            if (cover == place?.MapModule)
                return number.Number;
        }

        return 0;
    }

    private MapModule AddCover(Module module)
    {
        SceneObject piece = ModulePrefab.Create(default, Quaternion.Identity, OverLayerParent.Object);
        piece.Name = module.Object.Name;
        var cover = piece.Get<MapModule>();
        cover.module = module;
        SceneObject number = RoomNumber.Create(default, Quaternion.Identity, OverLayerParent.Object);
        foreach (SceneObject part in (ReadOnlySpan<SceneObject>)[piece, number])
            PlaceOver(part.Transform, module.Transform.Position);

        MapModules.Add(cover);
        rooms.Add((module.Transform.Position, cover, number.FindBelow<MapShape>()!));
        NumberDoors();
        return cover;
    }

    /// <summary>By place, so that all players read the same, in whatever order the rooms came.</summary>
    private void NumberDoors()
    {
        rooms.Sort(static (one, other) => RankOf(one.Place).CompareTo(RankOf(other.Place)));
        for (int i = 0; i < rooms.Count; i++)
        {
            rooms[i].Number.Number = i + 1;
            if (rooms[i].Cover.IsAlive())
                rooms[i].Cover.graphic.Object.Get<MapShape>().Number = i + 1;
        }

        static (int Z, int X) RankOf(Vector3 place) => ((int)MathF.Round(place.Z), (int)MathF.Round(place.X));
    }
}

/// <summary>The shut door over a room that nobody has seen.</summary>
public sealed class MapModule : Component
{
    public Module? module;
    [Authored] public Curve curve = null!;
    public float speed = 2.5f;
    public float curveLerp;
    public bool animating;

    /// <summary>Its number.</summary>
    [Authored] public Transform graphic = null!;

    /// <summary>Somebody has been there: the door shrinks and goes.</summary>
    public void Hide() => animating = true;

    protected override void Update()
    {
        if (!animating)
            return;

        curveLerp += speed * Delta;
        Transform.LocalScale = new Vector3(MathF.Max(curve.At(curveLerp), 0f));
        if (curveLerp < 1f)
            return;

        Map.Instance!.MapModules.Remove(this);
        Object.Destroy();
    }
}
