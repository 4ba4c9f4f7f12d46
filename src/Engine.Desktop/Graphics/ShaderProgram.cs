using System.Reflection;

namespace Morvane.Engine.Desktop;

/// <summary>A linked shader. Its sources are files of this program, joined after a list of switches.</summary>
internal sealed unsafe class ShaderProgram : IDisposable
{
    private readonly uint id;
    private readonly Dictionary<string, int> uniforms = [];

    /// <param name="vertex">Files joined by "+". The common one comes first by itself.</param>
    /// <param name="fragment">The same for the fragments.</param>
    /// <param name="switches">Names that the sources test.</param>
    public ShaderProgram(string vertex, string fragment, params ReadOnlySpan<string> switches)
    {
        string head = ReadFile("common.glsl");
        int firstLine = head.IndexOf('\n') + 1; // the version must stay the first line
        foreach (string name in switches)
            head = head.Insert(firstLine, $"#define {name}\n");

        id = Gl.NewProgram(fragment, Join(head, vertex), Join(head, fragment));
        Gl.BindBlock(id, "View", UniformBlocks.View);
        Gl.BindBlock(id, "Lamps", UniformBlocks.Lamps);
        Gl.BindBlock(id, "Bones", UniformBlocks.Bones);
        Gl.UseProgram(id);
        foreach (TextureUnit unit in Enum.GetValues<TextureUnit>())
            Gl.Uniform1i(Gl.FindUniform(id, "u" + unit), (int)unit);

        Gl.UseProgram(0);
    }

    public void Use() => Gl.UseProgram(id);

    public void Set(string name, int value) => Gl.Uniform1i(Find(name), value);

    public void Set(string name, Vector4 value) => Gl.Uniform4f(Find(name), value.X, value.Y, value.Z, value.W);

    public void Dispose() => Gl.DeleteProgram(id);

    private int Find(string name)
    {
        if (!uniforms.TryGetValue(name, out int place))
            uniforms[name] = place = Gl.FindUniform(id, name);

        return place;
    }

    private static string Join(string head, string files)
    {
        foreach (string file in files.Split('+'))
            head += ReadFile(file) + "\n";

        return head;
    }

    private static string ReadFile(string name)
    {
        using Stream file = Assembly.GetExecutingAssembly().GetManifestResourceStream("Shaders/" + name)
            ?? throw new FileNotFoundException("A shader is missing from the program.", name);
        using var reader = new StreamReader(file);
        return reader.ReadToEnd();
    }
}

/// <summary>
/// Every texture has one unit for good, and shaders name it after that with a "u" before: no pass sets where samplers look.
/// </summary>
internal enum TextureUnit : uint
{
    Colors, Slopes, LampGrid, LampShadows, SpotShadows, Albedo, Normal, Depth, Scene, Glow, Air, Letters, Pictures,
    Source, Grain,
}

/// <summary>Where shaders find the data that they share.</summary>
internal static class UniformBlocks
{
    public const uint View = 0, Lamps = 1, Bones = 2;
}
