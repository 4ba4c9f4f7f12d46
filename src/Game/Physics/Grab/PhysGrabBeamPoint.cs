namespace Morvane;

/// <summary>A trembling ball of light where the beam ends.</summary>
public sealed class PhysGrabBeamPoint : Component
{
    public float tileSpeedX = 0.5f;
    public float tileSpeedY = 0.5f;
    public float textureJitterSpeed = 10f;
    public float sphereJitterSpeed = 10f;
    public Vector3 originalScale;
    public Material? originalMaterial;
    public Material? greenScreenMaterial;

    private Model? model;

    protected override void Created()
    {
        originalScale = Transform.LocalScale;
        model = Object.Find<Model>();
        originalMaterial = model?.Material;
    }

    protected override void Enabled()
    {
        if (model is not null && greenScreenMaterial is not null)
            model.Material = GameDirector.instance is { greenScreenActive: true } ? greenScreenMaterial : originalMaterial!;
    }

    protected override void Update()
    {
        float time = (float)World.Time;
        float jitter = MathF.Sin(time * textureJitterSpeed) * 0.1f;
        var offset = new Vector2(time * tileSpeedX, time * tileSpeedY);
        Shift(model, offset, 1f + jitter);
        foreach (SceneObject child in Object.Children)
            Shift(child.Find<Model>(), -offset, 1f - jitter);

        float pulse = MathF.Sin(time * sphereJitterSpeed) * originalScale.X * 0.3f;
        Transform.LocalScale = (originalScale + new Vector3(pulse)) * 0.5f;
    }

    private static void Shift(Model? shown, Vector2 offset, float scale)
    {
        if (shown is null)
            return;

        shown.Material.PictureOffset = offset;
        shown.Material.PictureScale = new Vector2(scale);
    }
}
