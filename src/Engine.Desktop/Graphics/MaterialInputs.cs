namespace Morvane.Engine.Desktop;

/// <summary>Gives shaders what a material says beyond its colour.</summary>
internal sealed class MaterialInputs(PictureAtlas atlas, CanvasPass canvases, PictureStore pictures)
{
    public void Set(ShaderProgram shader, in MaterialView material)
    {
        shader.Set("uOverlay", material.Overlay);
        shader.Set("uRim", material.Rim);
        shader.Set("uGlint", material.Glint);
        shader.Set("uKind", new Vector4(
            material.Opacity, material.Shading == Shading.Transparent ? 1f : 0f,
            material.Shading == Shading.Additive ? 1f : 0f, 0f));
        shader.Set("uPicturePart", ConnectPicture(material));
    }

    /// <summary>Scale and offset within the texture that it connects; no scale for no picture.</summary>
    private Vector4 ConnectPicture(in MaterialView material)
    {
        if (material.Source is { } source)
        {
            Gl.Bind(TextureUnit.Source, pictures[source].Final.Colors[0]);
            return material.PicturePart;
        }

        if (material.Picture.Length == 0 || atlas.Find(material.Picture) is not { } sprite)
            return default;

        canvases.ConnectAtlas(TextureUnit.Source);
        var corner = new Vector2(sprite.Texture.X, sprite.Texture.Y);
        Vector2 size = new Vector2(sprite.Texture.Z, sprite.Texture.W) - corner;
        var scale = new Vector2(material.PicturePart.X, material.PicturePart.Y);
        var offset = new Vector2(material.PicturePart.Z, material.PicturePart.W);
        return new Vector4(scale * size, corner.X + offset.X * size.X, corner.Y + offset.Y * size.Y);
    }
}
