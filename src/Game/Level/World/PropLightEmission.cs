namespace Morvane;

/// <summary>A glowing thing of the level, which goes out with the lamps.</summary>
public sealed class PropLightEmission : Component
{
    public bool levelLight = true;
    public bool turnedOff;
    public Model meshRenderer = null!;
    public Material material = null!;
    public Color originalEmission;

    internal LightFade Fade { get; } = new();

    protected override void Created()
    {
        meshRenderer = Object.Get<Model>();
        material = meshRenderer.Material;
        originalEmission = material.Emission;
    }

    /// <summary>Puts the glow out for the rest of the level.</summary>
    public void TurnOff()
    {
        material.Emission = originalEmission = Color.Black;
        turnedOff = true;
    }
}
