namespace Morvane.Engine.Desktop;

/// <summary>Textures that passes draw into: any number of colours and, if asked, depth.</summary>
internal sealed unsafe class RenderTarget : IDisposable
{
    private readonly uint id = Gl.NewFramebuffer();
    private readonly bool ownsTextures = true;

    public RenderTarget(
        int width, int height, ReadOnlySpan<uint> colors, uint depth = 0, uint filter = Gl.Linear)
    {
        (Width, Height) = (width, height);
        Colors = new uint[colors.Length];
        for (int i = 0; i < colors.Length; i++)
            Colors[i] = Textures.Flat(width, height, colors[i], Gl.Rgba, Gl.UnsignedByte, filter);

        if (depth != 0)
            Depth = Textures.Flat(width, height, depth, Gl.DepthComponent, Gl.Float, Gl.Nearest);

        Attach();
    }

    /// <summary>
    /// A target of textures that exist. A pass may not read what it draws into, so passes that draw with different
    /// parts of the same textures need a target each.
    /// </summary>
    public RenderTarget(int width, int height, uint color, uint depth)
    {
        (Width, Height, Colors, Depth) = (width, height, color == 0 ? [] : [color], depth);
        ownsTextures = false;
        Attach();
    }

    public int Width { get; }

    public int Height { get; }

    public uint[] Colors { get; }

    public uint Depth { get; }

    public void Bind()
    {
        Gl.BindFramebuffer(Gl.Framebuffer, id);
        Gl.Viewport(0, 0, Width, Height);
    }

    public void BindForReading() => Gl.BindFramebuffer(Gl.ReadFramebuffer, id);

    public void Dispose()
    {
        Gl.DeleteFramebuffer(id);
        if (!ownsTextures)
            return;

        foreach (uint color in Colors)
            Gl.DeleteTexture(color);

        if (Depth != 0)
            Gl.DeleteTexture(Depth);
    }

    private void Attach()
    {
        Gl.BindFramebuffer(Gl.Framebuffer, id);
        uint* buffers = stackalloc uint[Math.Max(1, Colors.Length)];
        buffers[0] = Gl.Zero; // no colour at all
        for (int i = 0; i < Colors.Length; i++)
        {
            buffers[i] = Gl.ColorAttachment0 + (uint)i;
            Gl.FramebufferTexture2D(Gl.Framebuffer, buffers[i], Gl.Texture2D, Colors[i], 0);
        }

        Gl.DrawBuffers(Math.Max(1, Colors.Length), buffers);
        if (Depth != 0)
            Gl.FramebufferTexture2D(Gl.Framebuffer, Gl.DepthAttachment, Gl.Texture2D, Depth, 0);

        uint status = Gl.CheckFramebufferStatus(Gl.Framebuffer);
        Gl.BindFramebuffer(Gl.Framebuffer, 0);
        if (status != Gl.FramebufferComplete)
            throw new NotSupportedException($"The graphics driver refuses a picture of {Width} x {Height} ({status:X}).");
    }
}
