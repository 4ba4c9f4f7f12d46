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
}

/// <summary>What code may change about a drawn thing. Each drawn thing has its own copy.</summary>
public sealed class Material(string name)
{
    public string Name { get; } = name;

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

    /// <summary>A picture in place of the painted surface, by resource path; empty for none.</summary>
    public string Picture { get; set; } = "";

    public Vector2 PictureOffset { get; set; }

    public Vector2 PictureScale { get; set; } = Vector2.One;

    public Material Copy() => (Material)MemberwiseClone();
}
