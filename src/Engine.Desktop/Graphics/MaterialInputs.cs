namespace Morvane.Engine.Desktop;

/// <summary>Gives shaders what a material says beyond its colour.</summary>
internal sealed class MaterialInputs(PictureAtlas atlas, CanvasPass canvases)
{
    public void Set(ShaderProgram shader, in MaterialView material, float opacity = 1f)
    {
        shader.Set("uOverlay", material.Overlay);
        shader.Set("uRim", material.Rim);
        shader.Set("uKind", new Vector4(
            material.Opacity * opacity, material.Shading is Shading.Transparent or Shading.Opaque ? 1f : 0f,
            material.Shading == Shading.Additive ? 1f : 0f, 0f));
        shader.Set("uPicturePart", material.PicturePart);
        shader.Set("uPiece", ConnectPicture(material));
    }

    /// <summary>Where the picture lies in the texture that it connects: corner and size, or nothing.</summary>
    private Vector4 ConnectPicture(in MaterialView material)
    {
        if (material.Picture.Length == 0 || atlas.Find(material.Picture) is not { } sprite)
            return default;

        canvases.ConnectAtlas(TextureUnit.Source);
        Vector4 corners = sprite.Texture;
        return new Vector4(corners.X, corners.Y, corners.Z - corners.X, corners.W - corners.Y);
    }
}
