/*
 * Builds shader programs and looks up their inputs by name. NewProgram has Compile make a shader
 * from each source, links the two and returns the program's id, which the caller then owns. A
 * failed compile or link ends in a NotSupportedException that carries the driver's log, fetched by
 * ReadLog. FindUniform and BindBlock take the id of a linked program.
 */
using System.Text;

namespace Morvane.Engine.Desktop;

internal static unsafe partial class Gl
{
    private const uint VertexShader = 0x8B31, FragmentShader = 0x8B30, CompileStatus = 0x8B81, LinkStatus = 0x8B82;
    private const int LogSize = 4096;

    /// <summary>Compiles and links both halves of a program.</summary>
    public static uint NewProgram(string name, string vertexSource, string fragmentSource)
    {
        uint program = createProgram();
        uint vertex = Compile(VertexShader, vertexSource, name);
        uint fragment = Compile(FragmentShader, fragmentSource, name);
        attachShader(program, vertex);
        attachShader(program, fragment);
        linkProgram(program);
        int succeeded;
        getProgramiv(program, LinkStatus, &succeeded);
        if (succeeded == 0)
            throw new NotSupportedException($"The graphics driver can't link {name}: {ReadLog(program, getProgramInfoLog)}");

        // The linked program no longer needs its shaders. They are still attached, so OpenGL marks
        // them now and frees them together with the program.
        deleteShader(vertex);
        deleteShader(fragment);
        return program;
    }

    public static int FindUniform(uint program, string name)
    {
        // OpenGL reads a name up to a zero byte, so one is added; a name that is no active uniform
        // yields -1.
        fixed (byte* text = Encoding.ASCII.GetBytes(name + '\0'))
            return getUniformLocation(program, text);
    }

    /// <summary>Connects a block with its buffer. The compiler may have dropped one that isn't used.</summary>
    public static void BindBlock(uint program, string name, uint binding)
    {
        fixed (byte* text = Encoding.ASCII.GetBytes(name + '\0'))
        {
            uint index = getUniformBlockIndex(program, text);
            if (index != uint.MaxValue)
                uniformBlockBinding(program, index, binding);
        }
    }

    private static uint Compile(uint kind, string source, string name)
    {
        uint shader = createShader(kind);
        byte[] bytes = Encoding.UTF8.GetBytes(source);
        int succeeded;
        fixed (byte* text = bytes)
        {
            byte* start = text;
            int length = bytes.Length;
            // Since the length is passed, in UTF-8 bytes and not in characters, the source needs
            // no closing zero.
            shaderSource(shader, 1, &start, &length);
            compileShader(shader);
            getShaderiv(shader, CompileStatus, &succeeded);
        }

        return succeeded != 0
            ? shader
            : throw new NotSupportedException($"The graphics driver can't compile {name}: {ReadLog(shader, getShaderInfoLog)}");
    }

    private static string ReadLog(uint id, delegate* unmanaged<uint, int, int*, byte*, void> read)
    {
        byte* buffer = stackalloc byte[LogSize];
        int length;
        // The driver writes at most LogSize bytes with the closing zero, so a longer log is cut;
        // length leaves the zero out.
        read(id, LogSize, &length, buffer);
        return Encoding.UTF8.GetString(buffer, length);
    }
}
