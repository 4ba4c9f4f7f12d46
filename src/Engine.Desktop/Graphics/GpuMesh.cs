using System.Runtime.InteropServices;

namespace Morvane.Engine.Desktop;

/// <summary>One drawn thing among others of its mesh.</summary>
[StructLayout(LayoutKind.Sequential)]
internal readonly record struct Instance(AffinePlace Place, Vector4 Tint)
{
    public const int ByteSize = 64;
}

/// <summary>A mesh on the graphics card.</summary>
internal sealed unsafe class GpuMesh : IDisposable
{
    /// <summary>Where an instance begins among the inputs of a shader: three rows of its place, then its tint.</summary>
    private const uint FirstInstanceInput = 5;

    private static readonly VertexLayout corners = new(
        MeshVertex.ByteSize, 0, isPerInstance: false,
        new VertexInput(3, Gl.Float, 0), new VertexInput(2, Gl.Float, 12),
        new VertexInput(4, Gl.Byte, 20, IsShare: true), new VertexInput(4, Gl.UnsignedByte, 24),
        new VertexInput(4, Gl.UnsignedByte, 28));

    private static readonly VertexLayout places = new(
        Instance.ByteSize, FirstInstanceInput, isPerInstance: true,
        new VertexInput(4, Gl.Float, 0), new VertexInput(4, Gl.Float, 16), new VertexInput(4, Gl.Float, 32),
        new VertexInput(4, Gl.Float, 48));

    private readonly uint vertexArray = Gl.NewVertexArray();
    private readonly uint vertices = Gl.NewBuffer();
    private readonly uint indices = Gl.NewBuffer();
    private readonly int count;

    public GpuMesh(Mesh mesh)
    {
        count = mesh.IndexData.Length;
        Gl.BindVertexArray(vertexArray);
        Gl.Fill<MeshVertex>(Gl.ArrayBuffer, vertices, mesh.VertexData);
        Gl.Fill<uint>(Gl.ElementBuffer, indices, mesh.IndexData);
        corners.Connect(vertices);
        Gl.BindVertexArray(0);
    }

    /// <summary>The frame that last drew it. One that rests for long is thrown out.</summary>
    public long LastUse { get; set; }

    /// <summary>The things of this mesh that the present pass draws.</summary>
    public List<Instance> Waiting { get; } = [];

    /// <summary>Draws one thing, whose place and tint are constant inputs.</summary>
    public void Draw(in ModelView model)
    {
        Gl.BindVertexArray(vertexArray);
        SetConstants(new Instance(model.Place, model.Material.Tint), model.FirstLamps, model.LastLamps);
        Gl.DrawElements(Gl.Triangles, count, Gl.UnsignedInt, 0);
    }

    /// <summary>Draws a run of a buffer of instances. The pointers move, since OpenGL 3.3 knows no first instance.</summary>
    public void Draw(uint instances, int first, int number)
    {
        Gl.BindVertexArray(vertexArray);
        places.Connect(instances, first);
        SetLamps(Vector4.One, Vector4.One);
        Gl.DrawElementsInstanced(Gl.Triangles, count, Gl.UnsignedInt, 0, number);
        places.Disconnect();
    }

    public void Dispose()
    {
        Gl.DeleteVertexArray(vertexArray);
        Gl.DeleteBuffer(vertices);
        Gl.DeleteBuffer(indices);
    }

    private static void SetConstants(in Instance instance, Vector4 firstLamps, Vector4 lastLamps)
    {
        SetConstant(FirstInstanceInput, instance.Place.X);
        SetConstant(FirstInstanceInput + 1, instance.Place.Y);
        SetConstant(FirstInstanceInput + 2, instance.Place.Z);
        SetConstant(FirstInstanceInput + 3, instance.Tint);
        SetLamps(firstLamps, lastLamps);
    }

    private static void SetLamps(Vector4 first, Vector4 last)
    {
        SetConstant(FirstInstanceInput + 4, first);
        SetConstant(FirstInstanceInput + 5, last);
    }

    private static void SetConstant(uint input, Vector4 value) =>
        Gl.VertexAttrib4f(input, value.X, value.Y, value.Z, value.W);
}
