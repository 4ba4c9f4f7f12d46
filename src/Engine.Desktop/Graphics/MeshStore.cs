/*
 * Hands out the GpuMesh of a Mesh, uploads it at the first request and stamps it with the present
 * frame. BeginFrame advances that count, which is what ages the copies, so it belongs once in each
 * frame.
 */
namespace Morvane.Engine.Desktop;

/// <summary>Brings meshes to the graphics card when they are first seen, and removes them when nobody shows them.</summary>
internal sealed class MeshStore : IDisposable
{
    private const int FramesKept = 1200, SweepInterval = 300;

    private readonly Dictionary<Mesh, GpuMesh> meshes = [];
    private readonly List<Mesh> unused = [];
    private long frame;

    public GpuMesh this[Mesh mesh]
    {
        get
        {
            if (!meshes.TryGetValue(mesh, out GpuMesh? found))
                meshes[mesh] = found = new GpuMesh(mesh);

            found.LastUse = frame;
            return found;
        }
    }

    public void BeginFrame()
    {
        if (++frame % SweepInterval != 0)
            return;

        foreach ((Mesh mesh, GpuMesh copy) in meshes)
        {
            // With a sweep at every 300th frame, a copy goes 1201 to 1500 frames after its last
            // use: one used in frame 300 survives the sweep at 1500 and goes at 1800.
            if (frame - copy.LastUse > FramesKept)
                unused.Add(mesh);
        }

        foreach (Mesh mesh in unused)
        {
            meshes.Remove(mesh, out GpuMesh? copy);
            copy?.Dispose();
        }

        unused.Clear();
    }

    public void Dispose()
    {
        foreach (GpuMesh copy in meshes.Values)
            copy.Dispose();

        meshes.Clear();
    }
}
