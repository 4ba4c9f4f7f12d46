using System.Runtime.InteropServices;

namespace Morvane.Engine.Desktop;

/// <summary>Things of one mesh that stand together in the buffer of instances.</summary>
internal readonly record struct InstanceRun(GpuMesh Mesh, int First, int Count);

/// <summary>What one camera or one spot sees, sorted by how it must be drawn.</summary>
internal sealed class VisibleModels(MeshStore meshes, List<Instance> instances)
{
    private readonly List<GpuMesh> touched = [];

    /// <summary>Plain things with lamps of their own, near ones first: they hide the others early.</summary>
    public List<(float Distance, int Model)> Single { get; } = [];

    /// <summary>Solid things with more than a tint, or so near that they dissolve; near ones first, too.</summary>
    public List<(float Distance, int Model)> Special { get; } = [];

    /// <summary>Plain things in large numbers.</summary>
    public List<InstanceRun> Runs { get; } = [];

    public List<int> Marks { get; } = [];

    public List<int> Skies { get; } = [];

    /// <summary>Far ones first.</summary>
    public List<(float Distance, int Model)> SeeThrough { get; } = [];

    /// <summary>Solid things of a figure through which one sees.</summary>
    public List<int> Faded { get; } = [];

    public bool IsEmpty => Single.Count + Special.Count + Runs.Count + Marks.Count + Skies.Count + SeeThrough.Count + Faded.Count == 0;

    /// <summary>Finds what a camera sees.</summary>
    public void FindSeen(Frame frame, in Frustum frustum, Vector3 eye, int mask, EnclosureSight sight)
    {
        Clear();
        ReadOnlySpan<ModelView> models = CollectionsMarshal.AsSpan(frame.Models);
        for (int i = 0; i < models.Length; i++)
        {
            ref readonly ModelView model = ref models[i];
            if ((model.LayerBit & mask) == 0 || model.Opacity <= 0f || !frustum.Touches(model.Bounds) || !sight.Shows(model.Bounds))
                continue;

            float distance = Vector3.DistanceSquared(Vector3.Clamp(eye, model.Bounds.Min, model.Bounds.Max), eye);
            if (model.IsMark)
                Marks.Add(i);
            else if (model.Material.Shading == Shading.Sky)
                Skies.Add(i);
            else if (model.Material.Shading != Shading.Opaque)
                SeeThrough.Add((-distance, i));
            else if (model.Opacity < 1f)
                Faded.Add(i);
            else if (!model.Material.IsPlain || distance < model.DissolvesWithin * model.DissolvesWithin)
                Special.Add((distance, i));
            else if (model.IsFixed)
                Single.Add((distance, i));
            else
                Wait(model);
        }

        Single.Sort();
        Special.Sort();
        SeeThrough.Sort();
        CloseRuns();
    }

    /// <summary>Finds what throws a shadow in a spot's light, up to a distance.</summary>
    public void FindCasters(Frame frame, in Frustum frustum, Vector3 light, float reach)
    {
        Clear();
        ReadOnlySpan<ModelView> models = CollectionsMarshal.AsSpan(frame.Models);
        for (int i = 0; i < models.Length; i++)
        {
            ref readonly ModelView model = ref models[i];
            bool isCaster = model.CastsShadow && model.Opacity >= 1f && !model.IsMark && model.Material.Shading == Shading.Opaque;
            Vector3 nearest = Vector3.Clamp(light, model.Bounds.Min, model.Bounds.Max);
            if (!isCaster || Vector3.DistanceSquared(nearest, light) > reach * reach || !frustum.Touches(model.Bounds))
                continue;

            if (model.IsFixed)
                Single.Add((0f, i));
            else
                Wait(model);
        }

        CloseRuns();
    }

    private void Clear()
    {
        Single.Clear();
        Special.Clear();
        Runs.Clear();
        Marks.Clear();
        Skies.Clear();
        SeeThrough.Clear();
        Faded.Clear();
    }

    private void Wait(in ModelView model)
    {
        GpuMesh mesh = meshes[model.Mesh];
        if (mesh.Waiting.Count == 0)
            touched.Add(mesh);

        mesh.Waiting.Add(new Instance(model.Place, model.Material.Tint));
    }

    private void CloseRuns()
    {
        foreach (GpuMesh mesh in touched)
        {
            Runs.Add(new InstanceRun(mesh, instances.Count, mesh.Waiting.Count));
            instances.AddRange(mesh.Waiting);
            mesh.Waiting.Clear();
        }

        touched.Clear();
    }
}
