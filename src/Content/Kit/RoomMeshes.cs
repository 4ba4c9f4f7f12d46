namespace Morvane.Content;

/// <summary>
/// What a room draws, in its order. Its copies furnish themselves in the same way with the same random numbers, so only
/// the first has to make the meshes, and they lie in the graphics card's memory once.
/// </summary>
public sealed class RoomMeshes
{
    private readonly List<Mesh> meshes = [];
    private int next;

    public bool AreDrawn { get; private set; }

    /// <summary>Where one can walk, for the level map.</summary>
    public List<Bounds>? Floor { get; set; }

    /// <summary>Another copy of the room begins.</summary>
    public RoomMeshes Rewind()
    {
        (next, AreDrawn) = (0, meshes.Count > 0);
        return this;
    }

    internal Mesh Keep(MeshBuilder shapes, string name)
    {
        if (!AreDrawn)
            meshes.Add(shapes.Build(name));

        return meshes[next++];
    }
}
