using System.Runtime.InteropServices;

namespace Morvane.Engine.Desktop;

/// <summary>Draws canvases: over the window, into the small picture, or as screens that stand in the world.</summary>
internal sealed unsafe class CanvasPass : IDisposable
{
    private static readonly VertexLayout layout = new(
        sizeof(Quad), 0, isPerInstance: true,
        new VertexInput(4, Gl.Float, 0), new VertexInput(2, Gl.Float, 16), new VertexInput(4, Gl.Float, 24),
        new VertexInput(4, Gl.Float, 40), new VertexInput(4, Gl.UnsignedByte, 56, IsShare: true),
        new VertexInput(4, Gl.UnsignedByte, 60, IsShare: true), new VertexInput(2, Gl.Float, 64));

    private readonly ShaderProgram flat = new("canvas.vert", "canvas.frag");
    private readonly ShaderProgram flatPicture = new("canvas.vert", "picture.frag");
    private readonly ShaderProgram standing = new("lighting.glsl+canvas.vert", "canvas.frag", "WORLD");
    private readonly PictureStore pictures;
    private readonly uint vertexArray = Gl.NewVertexArray();
    private readonly uint buffer = Gl.NewBuffer();
    private readonly uint letters;
    private readonly uint atlas;

    public CanvasPass(Artwork artwork, PictureStore pictures)
    {
        this.pictures = pictures;
        letters = Textures.Atlas(FontAtlas.Width, artwork.Fonts.Height, Gl.R8, Gl.Red, artwork.Fonts.Pixels, 1);
        atlas = Textures.Atlas(PictureAtlas.Side, PictureAtlas.Side, Gl.Rgba8, Gl.Rgba, artwork.Pictures.Pixels, 2);
    }

    /// <summary>Connects the painted pictures, which materials may show too.</summary>
    public void ConnectAtlas(TextureUnit unit) => Gl.Bind(unit, atlas);

    /// <summary>Over the bound target, as large as fits in it with its shape kept.</summary>
    public void DrawScreen(CanvasFrame canvas, List<Quad> quads, int width, int height)
    {
        (int innerWidth, int innerHeight) = CanvasFrame.FitInto(width, height);
        Gl.Viewport((width - innerWidth) / 2, (height - innerHeight) / 2, innerWidth, innerHeight);
        Gl.Disable(Gl.DepthTest);
        Gl.Disable(Gl.CullFace);
        Gl.Enable(Gl.Blend);
        Draw(
            flat, canvas, quads, new Vector4(-1f, -1f, 0f, 1f), new Vector4(2f / CanvasFrame.Width, 0f, 0f, 0f),
            new Vector4(0f, 2f / CanvasFrame.Height, 0f, 0f));
        Gl.Viewport(0, 0, width, height);
    }

    /// <summary>Within the pass of see-through things: hidden by walls, under the camera's faults.</summary>
    public void DrawInWorld(CanvasFrame canvas, Placement place, Vector2 size, List<Quad> quads)
    {
        standing.Use();
        standing.Set("uShine", new Vector4(place.Shine));
        Vector3 right = place.Right * place.UnitSize;
        Vector3 up = place.Up * place.UnitSize;
        Vector3 corner = place.Middle - (right * size.X + up * size.Y) / 2f;
        Draw(standing, canvas, quads, new Vector4(corner, 1f), new Vector4(right, 0f), new Vector4(up, 0f));
    }

    public void Dispose()
    {
        Gl.DeleteTexture(letters);
        Gl.DeleteTexture(atlas);
        Gl.DeleteBuffer(buffer);
        Gl.DeleteVertexArray(vertexArray);
        flat.Dispose();
        flatPicture.Dispose();
        standing.Dispose();
    }

    private void Draw(ShaderProgram shader, CanvasFrame canvas, List<Quad> quads, Vector4 origin, Vector4 x, Vector4 y)
    {
        if (quads.Count == 0)
            return;

        Gl.Bind(TextureUnit.Letters, letters);
        ConnectAtlas(TextureUnit.Pictures);
        ReadOnlySpan<Quad> all = CollectionsMarshal.AsSpan(quads);
        Gl.Stream(Gl.ArrayBuffer, buffer, all);
        Gl.BlendFunc(Gl.One, Gl.OneMinusSourceAlpha);
        Gl.BindVertexArray(vertexArray);
        Use(shader);

        // One draw for all, but for quads that show a camera's picture: each needs its own texture.
        int start = 0;
        for (int i = 0; i < all.Length; i++)
        {
            if (all[i].Edge > CanvasFrame.FirstSource)
                continue;

            DrawRun(start, i - start);
            RenderPicture source = canvas.Sources[(int)(CanvasFrame.FirstSource - all[i].Edge)];
            Gl.Bind(TextureUnit.Source, pictures[source].Final.Colors[0]);
            Use(shader == flat ? flatPicture : shader);
            DrawRun(i, 1);
            Use(shader);
            start = i + 1;
        }

        DrawRun(start, all.Length - start);
        Gl.BindVertexArray(0);

        void Use(ShaderProgram next)
        {
            next.Use();
            next.Set("uOrigin", origin);
            next.Set("uAxisX", x);
            next.Set("uAxisY", y);
        }
    }

    private void DrawRun(int first, int count)
    {
        if (count == 0)
            return;

        layout.Connect(buffer, first);
        Gl.DrawArraysInstanced(Gl.TriangleStrip, 0, 4, count);
    }
}
