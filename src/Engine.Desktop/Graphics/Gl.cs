/*
 * Wraps the OpenGL calls that make, fill, bind and delete objects, beside the constants they take.
 * The New methods return plain ids that nothing here tracks, so each has to go back to the
 * matching Delete method. Fill and Stream share one upload and differ in the hint about its use.
 * They leave the buffer bound, as Bind leaves its texture unit active, and later calls build on
 * that state.
 */
using System.Runtime.InteropServices;
using Raylib_cs;

namespace Morvane.Engine.Desktop;

/// <summary>
/// OpenGL 3.3. The window library exports its own table of functions on every system, so that no second library is
/// needed. The first use must come after the window has opened, on its thread.
/// </summary>
internal static unsafe partial class Gl
{
    public const uint Texture2D = 0x0DE1, Texture3D = 0x806F, Texture2DArray = 0x8C1A, FirstTextureUnit = 0x84C0;
    public const uint ArrayBuffer = 0x8892, ElementBuffer = 0x8893, UniformBuffer = 0x8A11;
    public const uint Framebuffer = 0x8D40, ReadFramebuffer = 0x8CA8, FramebufferComplete = 0x8CD5;
    public const uint DepthAttachment = 0x8D00, ColorAttachment0 = 0x8CE0;

    public const uint Byte = 0x1400, UnsignedByte = 0x1401, UnsignedShort = 0x1403, UnsignedInt = 0x1405;
    public const uint Float = 0x1406, Half = 0x140B;

    public const uint Red = 0x1903, Rg = 0x8227, Rgba = 0x1908, RgbaInteger = 0x8D99, DepthComponent = 0x1902;
    public const uint R8 = 0x8229, Rg8 = 0x822B, Rgba8 = 0x8058, Rgba16F = 0x881A, R11G11B10F = 0x8C3A;
    public const uint Rgba32Ui = 0x8D70, Depth16 = 0x81A5, Depth24 = 0x81A6;

    public const uint MinFilter = 0x2801, MagFilter = 0x2800, WrapS = 0x2802, WrapT = 0x2803, WrapR = 0x8072;
    public const uint MaxLevel = 0x813D, CompareMode = 0x884C, CompareFunc = 0x884D, CompareToReference = 0x884E;
    public const uint Nearest = 0x2600, Linear = 0x2601, LinearMipmapNearest = 0x2701, LinearMipmapLinear = 0x2703, ClampToEdge = 0x812F;

    public const uint DepthTest = 0x0B71, CullFace = 0x0B44, Blend = 0x0BE2, PolygonOffsetFill = 0x8037;
    public const uint Clockwise = 0x0900, CounterClockwise = 0x0901, LessEqual = 0x0203;
    public const uint ColorBit = 0x4000, DepthBit = 0x100, Triangles = 4, TriangleStrip = 5;
    public const uint Zero = 0, One = 1, SourceColor = 0x0300, OneMinusSourceAlpha = 0x0303;
    /// <summary>
    /// As the source factor, with Zero for the target, this multiplies: 0.5 drawn over 0.8 leaves
    /// 0.4.
    /// </summary>
    public const uint TargetColor = 0x0306;
    public const uint StaticDraw = 0x88E4, DynamicDraw = 0x88E8, StreamDraw = 0x88E0;

    private static readonly nint library = NativeLibrary.Load("raylib", typeof(Raylib).Assembly, null);

    public static uint NewBuffer()
    {
        uint id;
        genBuffers(1, &id);
        return id;
    }

    public static uint NewTexture()
    {
        uint id;
        genTextures(1, &id);
        return id;
    }

    public static uint NewVertexArray()
    {
        uint id;
        genVertexArrays(1, &id);
        return id;
    }

    public static uint NewFramebuffer()
    {
        uint id;
        genFramebuffers(1, &id);
        return id;
    }

    public static void DeleteBuffer(uint id) => deleteBuffers(1, &id);

    public static void DeleteTexture(uint id) => deleteTextures(1, &id);

    public static void DeleteVertexArray(uint id) => deleteVertexArrays(1, &id);

    public static void DeleteFramebuffer(uint id) => deleteFramebuffers(1, &id);

    public static void Bind(TextureUnit unit, uint texture, uint kind = Texture2D)
    {
        // The units are numbered in a row, so unit 2 is 0x84C2. It stays active, and a later bare
        // BindTexture lands on it.
        ActiveTexture(FirstTextureUnit + (uint)unit);
        BindTexture(kind, texture);
    }

    /// <summary>Fills a buffer with the items of this frame. A fresh store each time: no wait for the last frame.</summary>
    public static void Stream<T>(uint kind, uint buffer, ReadOnlySpan<T> items) where T : unmanaged =>
        Fill(kind, buffer, items, StreamDraw);

    /// <summary>Fills a buffer, and leaves it bound. By default its items never change.</summary>
    public static void Fill<T>(uint kind, uint buffer, ReadOnlySpan<T> items, uint use = StaticDraw) where T : unmanaged
    {
        // For ElementBuffer the vertex array that is bound remembers this buffer as its indices,
        // so the right array must be bound first, as GpuMesh does.
        BindBuffer(kind, buffer);
        // The size is in bytes: three instances of 64 bytes make 192. An empty span gives a null
        // pointer and size 0, which is a valid, empty store.
        fixed (T* data = items)
            BufferData(kind, items.Length * sizeof(T), data, use);
    }

    private static nint Get(string name)
    {
        // The export is a variable that holds the function's address, not the function itself,
        // hence the extra read through the pointer. The variable stays null until the window has
        // loaded OpenGL, so a call that comes too early ends in the same exception as a missing
        // function.
        nint function = NativeLibrary.TryGetExport(library, "glad_" + name, out nint place) ? *(nint*)place : 0;
        return function != 0 ? function : throw new NotSupportedException($"The graphics driver lacks {name}.");
    }
}
