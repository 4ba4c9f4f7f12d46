namespace Morvane.Engine;

/// <summary>How a surface meets the light.</summary>
public enum Shading
{
    /// <summary>Solid and lit.</summary>
    Opaque,

    /// <summary>Lit and see-through, by the opacity of its colour.</summary>
    Transparent,

    /// <summary>Shows its colour as it is, see-through by its opacity.</summary>
    Unlit,

    /// <summary>Adds its colour to what is behind.</summary>
    Additive,

    /// <summary>Hides what is behind, and shows the <see cref="Scenery.Sky"/> instead.</summary>
    Sky,
}

/// <summary>What code may change about a drawn thing. Each drawn thing has its own copy.</summary>
public sealed class Material(string name)
{
    /// <summary>What glows fully gives off a little more than twice its colour.</summary>
    private const float GlowPerEmission = 1f / 2.2f;

    public Shading Shading { get; set; }

    /// <summary>Multiplies what the mesh is painted with.</summary>
    public Color Color { get; set; } = Color.White;

    /// <summary>Light that the surface gives off; above 1 it blooms.</summary>
    public Color Emission { get; set; } = Color.Black;

    /// <summary>Off hides <see cref="Emission"/> and the glow that is painted in.</summary>
    public bool IsEmitting { get; set; } = true;

    /// <summary>Covers the surface with one colour, as far as <see cref="OverlayAmount"/> says.</summary>
    public Color Overlay { get; set; } = Color.White;

    public float OverlayAmount { get; set; }

    /// <summary>The rim that shines when it is seen from the side.</summary>
    public Color Fresnel { get; set; } = Color.Black;

    public float FresnelPower { get; set; } = 3f;

    /// <summary>A painted picture in place of the surface, by name; empty for none. The mesh says where it lies from 0 to 1.</summary>
    public string Picture { get; set; } = "";

    /// <summary>Moves the picture, or else the painted surface, by parts of its size. It repeats.</summary>
    public Vector2 PictureOffset { get; set; }

    public Vector2 PictureScale { get; set; } = Vector2.One;

    /// <summary>For messages and debuggers.</summary>
    public override string ToString() => name;

    public Material Copy() => (Material)MemberwiseClone();

    internal MaterialView View()
    {
        // Light that a surface gives off is its own colour made to shine, so that its painting still shows.
        Vector3 emission = IsEmitting ? Emission.Rgb : Vector3.Zero;
        float strength = MathF.Max(emission.X, MathF.Max(emission.Y, emission.Z));
        Vector3 tint = Color.Rgb;
        if (strength > 0f)
            tint = Vector3.Lerp(tint, emission / strength, MathF.Min(strength, 1f));

        return new MaterialView
        {
            Shading = Shading,
            Tint = new Vector4(tint, IsEmitting ? strength * GlowPerEmission : -1f),
            Opacity = Color.A,
            Overlay = new Vector4(Overlay.Rgb, OverlayAmount),
            Rim = new Vector4(Fresnel.Rgb, FresnelPower),
            Picture = Picture,
            PicturePart = new Vector4(PictureScale, PictureOffset.X, PictureOffset.Y),
        };
    }
}
