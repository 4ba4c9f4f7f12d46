namespace Morvane.Content;

/// <summary>
/// Builds one room below an object: shapes into one fixed mesh, and with the same calls its colliders, soft shadows on
/// the floor, lamps, and the places for valuables and for hiding. The room's middle is the object's place.
/// </summary>
public sealed partial class RoomKit : ShapeKit
{
    public const float Size = 15f;
    public const float Height = 3.6f;
    public const float DoorWidth = 1.6f;
    public const float DoorHeight = 2.3f;

    /// <summary>From the middle to a wall.</summary>
    public const float Inner = 7.35f;

    private const float DirtLine = 0.4f;

    private readonly SceneObject room;
    private readonly RoomMeshes meshes;
    private readonly MeshBuilder marks;
    private readonly MeshBuilder sky;
    private readonly List<Light> lamps = [];
    private readonly List<TurnedBox> blockers = [];
    private readonly List<Opening> openings = [];
    private readonly List<Obstacle> obstacles = [];
    private readonly List<Obstacle> passing = [];
    private readonly List<Side> openSides = [];
    private readonly List<Vector3> hidePlaces = [];
    private Materials.Type floor = Materials.Type.Stone;
    private int jumpEdges;

    /// <summary>Begins a room.</summary>
    /// <param name="room">The object that becomes the room.</param>
    /// <param name="seed">Decides small things: books, tilts, gaps. It must be the same for all players.</param>
    /// <param name="isCold">Panels and pipes in place of wainscot and beams.</param>
    /// <param name="meshes">What the first copy of this room drew, for the others to share.</param>
    public RoomKit(SceneObject room, int seed, bool isCold = false, RoomMeshes? meshes = null)
        : base(seed, DirtLine, meshes is { AreDrawn: true })
    {
        (this.room, IsCold) = (room, isCold);
        this.meshes = meshes ?? new RoomMeshes();
        marks = new MeshBuilder { IsIdle = this.meshes.AreDrawn };
        sky = new MeshBuilder { IsIdle = this.meshes.AreDrawn };
    }

    private readonly record struct Obstacle(TurnedBox Box, bool IsStanding);

    public bool IsCold { get; }

    /// <summary>How high this room is.</summary>
    public float Ceiling { get; private set; } = Height;

    /// <summary>Hands the finished shapes to the room. Nothing can be added afterwards.</summary>
    public void Finish()
    {
        MarkForMap();
        Model shapes = room.Child("Shapes").Add<Model>();
        shapes.Mesh = meshes.Keep(Mesh, room.Name);
        shapes.IsFixed = true;
        shapes.Lamps = [.. lamps];
        room.Child("Shapes").Add<LightBlocker>().Boxes = [.. blockers];
        if (openings.Count > 0)
            Enclose();

        ShowSky();
        Mesh stained = meshes.Keep(marks, room.Name + " marks");
        if (stained.Indices.Count == 0)
            return;

        Model stains = room.Child("Marks").Add<Model>();
        stains.Mesh = stained;
        stains.IsFixed = true;
        stains.IsMark = true;
        stains.CastsShadow = false;
    }

    private void ShowSky()
    {
        Mesh open = meshes.Keep(sky, room.Name + " sky");
        if (open.Indices.Count == 0)
            return;

        Model model = room.Child("Sky").Add<Model>();
        (model.Mesh, model.IsFixed, model.Material.Shading) = (open, true, Shading.Sky);
    }

    /// <summary>What is in the room isn't drawn while no doorway shows it.</summary>
    private void Enclose()
    {
        var half = new Vector3(Size / 2f, 0f, Size / 2f);
        var enclosure = room.Child("Shapes").Add<Enclosure>();
        enclosure.Inside = new Bounds(-half - new Vector3(0f, 0.3f, 0f), half + new Vector3(0f, Ceiling + 0.2f, 0f));
        enclosure.Openings = [.. openings];
    }

    /// <summary>The frame at the foot of a wall, looking into the room.</summary>
    /// <param name="side">Which wall.</param>
    /// <param name="along">Where on it, by the room's x or z.</param>
    public FrameScope Wall(Side side, float along = 0f) => side switch
    {
        Side.Top => At(along, Inner, 180f),
        Side.Right => At(Inner, along, -90f),
        Side.Bottom => At(along, -Inner),
        _ => At(-Inner, along, 90f),
    };

    /// <summary>A child of the room at a place of the present frame, for components and templates.</summary>
    public SceneObject Put(string name, float x, float y, float z, float yaw = 0f)
    {
        var child = room.Child(name);
        child.Transform.LocalPosition = Vector3.Transform(new Vector3(x, y, z), Place);
        child.Transform.LocalRotation = Quaternion.CreateFromAxisAngle(Vector3.UnitY, Facing + yaw * Degree);
        return child;
    }

    /// <summary>A place where a crouching player, 1 m high, is out of sight.</summary>
    public void Hide(float x, float z) => hidePlaces.Add(Vector3.Transform(new Vector3(x, 0f, z), Place));

    /// <summary>An edge from which monsters jump down, towards z. They feel it when they stand there.</summary>
    /// <param name="x">Its middle.</param>
    /// <param name="y">The floor up there.</param>
    /// <param name="z">The edge.</param>
    /// <param name="width">Along x.</param>
    public void JumpEdge(float x, float y, float z, float width)
    {
        const float Deep = 0.9f, Thick = 0.06f;
        SceneObject edge = room.Child($"Jump Edge {jumpEdges++}");
        edge.Transform.LocalPosition = Vector3.Transform(new Vector3(x, y - (Thick / 2f), z - (Deep / 2f)), Place);
        edge.Transform.LocalRotation = Quaternion.CreateFromAxisAngle(Vector3.UnitY, Facing);
        edge.Add<BoxCollider>().Size = new Vector3(width, Thick, Deep);
        edge.Add<EnemyJumpSurface>().jumpDirection = Vector3.UnitZ;
    }

    /// <summary>A stain on the floor.</summary>
    public void Mark(Stain stain, float x, float z, float width, float depth, float turn = 0f, float strength = 1f)
    {
        (float sin, float cos) = MathF.SinCos(turn * Degree);
        AddMark(
            stain, new Vector3(x, 0.012f, z), new Vector3(-cos, 0f, sin) * (width / 2f),
            new Vector3(-sin, 0f, -cos) * (depth / 2f), strength);
    }

    /// <summary>A stain on the wall behind the frame, or on what stands out from it by some metres.</summary>
    public void WallMark(
        Stain stain, float x, float y, float width, float height, float turn = 0f, float strength = 1f,
        float standsOut = 0.012f)
    {
        (float sin, float cos) = MathF.SinCos(turn * Degree);
        AddMark(
            stain, new Vector3(x, y, standsOut), new Vector3(-cos, sin, 0f) * (width / 2f),
            new Vector3(sin, cos, 0f) * (height / 2f), strength);
    }

    /// <summary>A stain on the ceiling over a place of the present frame.</summary>
    public void CeilingMark(Stain stain, float x, float z, float size, float strength = 1f) => AddMark(
        stain, new Vector3(x, Ceiling - 0.012f, z), new Vector3(size / 2f, 0f, 0f), new Vector3(0f, 0f, -size / 2f), strength);

    private protected override void SetFrame(Matrix4x4 place, float facing)
    {
        base.SetFrame(place, facing);
        marks.Frame = sky.Frame = place;
    }

    private void AddMark(Stain stain, Vector3 center, Vector3 right, Vector3 up, float strength) =>
        marks.Cell(center, right, up, (int)stain, new Look(Surface.Marks, strength, strength, strength));
}
