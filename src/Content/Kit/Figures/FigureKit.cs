namespace Morvane.Content;

/// <summary>
/// Builds a figure in its rest pose: metres, feet at 0, face towards z. Masses such as heads and coats melt into one
/// another; eyes, horns and shades are turned on a lathe; thin things are swept along a line. Each shape moves with the
/// bone that was named last, and the skin between two bones bends by itself.
/// </summary>
public sealed partial class FigureKit
{
    /// <summary>The mesh for distance and shadows has cells this much wider, and this share of the sides.</summary>
    private const float CoarseCells = 1.5f;
    private const float CoarseSides = 0.5f;

    private readonly bool isCoarse;
    private readonly List<Bone> bones = [];
    private readonly List<Part> parts = [new("Body")];
    private int bone;

    private sealed record Part(string Name)
    {
        public List<uint> Corners { get; } = [];
    }

    private FigureKit(bool isCoarse) => this.isCoarse = isCoarse;

    /// <summary>What the next shapes are painted with.</summary>
    public FigurePaint Paint { get; set; }

    /// <summary>The next turned or swept thing fades to this.</summary>
    public FigurePaint? FadesTo { get; set; }

    /// <summary>Metres over which the next masses melt into their neighbours.</summary>
    public float Blend { get; set; } = 0.04f;

    /// <summary>What gathers in hollows and near the floor, and how much of it.</summary>
    public Vector3 DirtColor { get; set; } = new(0.05f, 0.04f, 0.03f);
    public float Dirt { get; set; } = 0.5f;

    /// <summary>Adds a bone. The next shapes move with it.</summary>
    public int Bone(string name, string parent, float x, float y, float z)
    {
        bones.Add(new Bone(name, parent.Length == 0 ? -1 : Find(parent), new Vector3(x, y, z)));
        return bone = bones.Count - 1;
    }

    /// <summary>The next shapes move with a bone that is there already.</summary>
    public int On(string name) => bone = Find(name);

    /// <summary>Adds the bones of a <see cref="Chain"/>, each carried by the one before: name0, name1 and so on.</summary>
    public int[] Bones(string name, string parent, ReadOnlySpan<Vector3> places)
    {
        var added = new int[places.Length];
        for (int i = 0; i < added.Length; i++)
            added[i] = Bone(name + i, i == 0 ? parent : name + (i - 1), places[i].X, places[i].Y, places[i].Z);

        return added;
    }

    /// <summary>
    /// The next shapes get a mesh and a material of their own, under this name, so that code can recolour them. The
    /// first ones belong to "Body".
    /// </summary>
    public void BeginPart(string name)
    {
        if (parts[^1].Name != name)
            parts.Add(new Part(name));
    }

    internal static (Bone[] Bones, SkinnedMesh[] Parts) Make(string name, Action<FigureKit> build)
    {
        var fine = new FigureKit(isCoarse: false);
        var coarse = new FigureKit(isCoarse: true);
        SkinnedMesh[] near = [];
        SkinnedMesh[] afar = [];
        Parallel.Invoke(() => near = fine.Build(name, build), () => afar = coarse.Build(name, build));
        return ([.. fine.bones], [.. near.Zip(afar, static (mesh, distant) => mesh with { Coarse = distant })]);
    }

    private SkinnedMesh[] Build(string name, Action<FigureKit> build)
    {
        build(this);
        for (int i = 0; i < pieces.Count; i++)
            Polygonise(i);

        var vertices = new SkinnedVertex[skin.Count];
        Parallel.For(0, vertices.Length, i => vertices[i] = Dress(skin[i]));
        return [.. parts
            .GroupBy(static part => part.Name)
            .Select(same => Collect($"{name} {same.Key}", vertices, [.. same.SelectMany(static part => part.Corners)]))];
    }

    /// <summary>A mesh of some triangles, with only the vertices that they need.</summary>
    private static SkinnedMesh Collect(string name, SkinnedVertex[] all, uint[] corners)
    {
        var places = new Dictionary<uint, uint>();
        List<SkinnedVertex> own = [];
        for (int i = 0; i < corners.Length; i++)
        {
            if (!places.TryGetValue(corners[i], out uint place))
            {
                places[corners[i]] = place = (uint)own.Count;
                own.Add(all[corners[i]]);
            }

            corners[i] = place;
        }

        return new SkinnedMesh(name, [.. own], corners);
    }

    private int Find(string name)
    {
        int found = bones.FindIndex(bone => bone.Name == name);
        return found >= 0 ? found : throw new ArgumentException($"There is no bone '{name}'.", nameof(name));
    }
}
