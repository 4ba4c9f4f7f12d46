namespace Morvane.Engine.Desktop;

/// <summary>Makes textures on the graphics card. Whoever asks for one deletes it.</summary>
internal static unsafe class Textures
{
    public static uint Flat(int width, int height, uint storage, uint format, uint type, uint filter, void* pixels = null)
    {
        uint id = Begin(Gl.Texture2D, filter, filter);
        Gl.TexImage2D(Gl.Texture2D, 0, (int)storage, width, height, 0, format, type, pixels);
        return id;
    }

    /// <summary>A depth texture that answers "nearer?" in place of a depth: four neighbours are compared and blended.</summary>
    public static uint Shadow(int width, int height, uint storage, uint type)
    {
        uint id = Flat(width, height, storage, Gl.DepthComponent, type, Gl.Linear);
        Gl.TexParameteri(Gl.Texture2D, Gl.CompareMode, (int)Gl.CompareToReference);
        Gl.TexParameteri(Gl.Texture2D, Gl.CompareFunc, (int)Gl.LessEqual);
        return id;
    }

    public static uint Volume(int width, int height, int depth)
    {
        uint id = Begin(Gl.Texture3D, Gl.Linear, Gl.Linear);
        Gl.TexImage3D(Gl.Texture3D, 0, (int)Gl.Rgba16F, width, height, depth, 0, Gl.Rgba, Gl.Half, null);
        return id;
    }

    /// <summary>Layers that repeat. Unless their smaller sizes are blended, one sees a line on the floor where the next begins.</summary>
    public static uint Layers(PaintedLayers layers, uint storage, uint format, uint minFilter = Gl.LinearMipmapLinear)
    {
        uint id = Gl.NewTexture();
        Gl.BindTexture(Gl.Texture2DArray, id);
        fixed (byte* data = layers.Pixels)
        {
            Gl.TexImage3D(
                Gl.Texture2DArray, 0, (int)storage, layers.Size, layers.Size, layers.Count, 0, format, Gl.UnsignedByte, data);
        }

        Gl.GenerateMipmap(Gl.Texture2DArray);
        Gl.TexParameteri(Gl.Texture2DArray, Gl.MinFilter, (int)minFilter);
        Gl.TexParameteri(Gl.Texture2DArray, Gl.MagFilter, (int)Gl.Linear);
        return id;
    }

    /// <summary>An atlas, with a few smaller sizes for what is drawn small; more of them would mix neighbours.</summary>
    public static uint Atlas(int width, int height, uint storage, uint format, byte[] pixels, int smallerSizes)
    {
        uint id;
        fixed (byte* data = pixels)
            id = Flat(width, height, storage, format, Gl.UnsignedByte, Gl.Linear, data);

        Gl.GenerateMipmap(Gl.Texture2D);
        Gl.TexParameteri(Gl.Texture2D, Gl.MinFilter, (int)Gl.LinearMipmapNearest);
        Gl.TexParameteri(Gl.Texture2D, Gl.MaxLevel, smallerSizes);
        return id;
    }

    private static uint Begin(uint kind, uint minFilter, uint magFilter)
    {
        uint id = Gl.NewTexture();
        Gl.BindTexture(kind, id);
        Gl.TexParameteri(kind, Gl.MinFilter, (int)minFilter);
        Gl.TexParameteri(kind, Gl.MagFilter, (int)magFilter);
        foreach (uint side in (ReadOnlySpan<uint>)[Gl.WrapS, Gl.WrapT, Gl.WrapR])
            Gl.TexParameteri(kind, side, (int)Gl.ClampToEdge);

        return id;
    }
}
