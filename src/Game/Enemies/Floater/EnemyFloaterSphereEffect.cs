namespace Morvane;

/// <summary>A wave of light that grows out of the floater while things rise, and trembles while they hang.</summary>
public sealed class EnemyFloaterSphereEffect : Component
{
    public enum FloaterSphereEffectState { levitate, stop, smash }

    private static readonly Color red = new(1f, 0f, 0f);

    [Authored] public Model meshRenderer = null!;
    [Authored] public FloaterAttackLogic floaterAttack = null!;

    /// <summary>Optional.</summary>
    public Light? lightSphere;

    public FloaterSphereEffectState state;
    public bool stateStart = true;

    /// <summary>Which of the waves it is: they tremble out of step.</summary>
    public int myChildNumber;

    private const float LightShare = 0.12f;

    private float originalScale;
    private Color originalMaterialColor;
    private Color originalLightColor;
    private float originalLightIntensity;
    private float originalLightRange;

    protected override void Created()
    {
        (originalScale, originalMaterialColor) = (Transform.LocalScale.X, meshRenderer.Material.Color);
        if (lightSphere is not null)
        {
            (originalLightColor, originalLightIntensity, originalLightRange) =
                (lightSphere.Color, lightSphere.Intensity, lightSphere.Range);
        }
    }

    protected override void Disabled() => (state, stateStart) = (FloaterSphereEffectState.levitate, true);

    protected override void Update()
    {
        if (state == FloaterSphereEffectState.levitate)
            Pulse();
        else if (state == FloaterSphereEffectState.stop)
            Tremble();

        FloaterSphereEffectState next = floaterAttack.state switch
        {
            FloaterAttackLogic.FloaterAttackState.start or FloaterAttackLogic.FloaterAttackState.levitate =>
                FloaterSphereEffectState.levitate,
            FloaterAttackLogic.FloaterAttackState.stop => FloaterSphereEffectState.stop,
            FloaterAttackLogic.FloaterAttackState.smash => FloaterSphereEffectState.smash,
            _ => state,
        };
        stateStart |= next != state;
        state = next;
    }

    private void Pulse()
    {
        const float Growth = 2f, Largest = 10f;
        Material material = meshRenderer.Material;
        if (Take(ref stateStart))
        {
            (Transform.LocalScale, material.Color) = (new Vector3(originalScale), originalMaterialColor);
            if (lightSphere is not null)
            {
                (lightSphere.Color, lightSphere.Intensity, lightSphere.Range) =
                    (originalLightColor, originalLightIntensity, originalLightRange);
            }
        }

        if (Transform.Parent!.LocalScale.LengthSquared() < 1e-10f)
            return;

        Transform.LocalScale += new Vector3(Growth * Delta);
        material.PictureOffset += new Vector2(0.1f * Delta);
        float alpha = material.Color.A;
        if (Transform.LocalScale.Length() > Largest)
            alpha -= Delta * originalMaterialColor.A;

        material.Color = material.Color.WithAlpha(MathF.Max(alpha, 0f));
        if (lightSphere is not null)
            (lightSphere.Intensity, lightSphere.Range) = (4f * LightShare * alpha / originalMaterialColor.A, Transform.LocalScale.X * 0.7f);

        if (alpha > 0f)
            return;

        (Transform.LocalScale, material.Color) = (Vector3.Zero, originalMaterialColor); // the next one grows from nothing
        if (lightSphere is not null)
            lightSphere.Range = 0f;
    }

    private void Tremble()
    {
        const float Speed = 10f;
        stateStart = false;
        float number = myChildNumber;
        float wave = MathF.Sin((float)((World.Time + (10.0 * number)) * number * 20.0 % Math.Tau));
        Transform.LocalScale =
            Easing.Ease(Transform.LocalScale, Vector3.One, Speed, Delta) + new Vector3(((number / 10f) + 0.1f) * 0.4f * wave);
        Material material = meshRenderer.Material;
        material.Color = Easing.Ease(material.Color, red.WithAlpha(originalMaterialColor.A), Speed, Delta);
        if (lightSphere is null)
            return;

        lightSphere.Color = Easing.Ease(lightSphere.Color, red, Speed, Delta);
        lightSphere.Intensity = Easing.Ease(lightSphere.Intensity, 8f * LightShare, Speed, Delta);
        lightSphere.Range = Easing.Ease(lightSphere.Range, 5f, Speed, Delta);
    }
}
