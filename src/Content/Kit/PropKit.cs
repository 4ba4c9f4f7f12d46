namespace Morvane.Content;

/// <summary>
/// The shape of one movable thing. A template keeps it and shows it on every copy; it is made when the first one is
/// shown. The origin is the middle of the bottom, and z the side that it shows.
/// </summary>
public sealed class PropShape(string name, Action<PropKit> build)
{
    /// <summary>The finished shape, shared by all that show it, also by worlds on other threads.</summary>
    public Mesh Mesh => field ?? LazyInitializer.EnsureInitialized(ref field, () => PropKit.Make(name, build));

    /// <summary>The same where it belongs to the house and is worth nothing.</summary>
    public PropShape Worn => field ?? LazyInitializer.EnsureInitialized(ref field, () => new PropShape("Worn " + name, kit =>
    {
        kit.Mesh.IsWorn = true;
        build(kit);
    }));

    /// <summary>Adds it to the shape of something else.</summary>
    public void DrawIn(PropKit kit) => build(kit);

    /// <summary>Lets an object look like this.</summary>
    public Model Show(SceneObject carrier)
    {
        var model = carrier.Add<Model>();
        model.Mesh = Mesh;
        return model;
    }
}

/// <summary>Draws the shapes of one movable thing.</summary>
public sealed class PropKit : ShapeKit
{
    private PropKit(int seed) : base(seed, dirtHeight: 0f) { }

    /// <summary>Makes the mesh of one thing at once.</summary>
    public static Mesh Make(string name, Action<PropKit> build)
    {
        var kit = new PropKit(seed: name.Length);
        build(kit);
        return kit.Mesh.Build(name);
    }
}
