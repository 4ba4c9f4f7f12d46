namespace Morvane;

/// <summary>The orb that a killed enemy leaves. It can't break at first.</summary>
public sealed class EnemyValuable : Component
{
    public PhysGrabObjectImpactDetector impactDetector = null!;
    public float indestructibleTimer = 5f;

    [Authored] public Model outerMeshRenderer = null!;
    public Material outerMaterial = null!;
    public float fresnelPowerDefault;
    public Color fresnelColorDefault;
    public float fresnelPowerIndestructible;
    public Color fresnelColorIndestructible;
    [Authored] public Curve indestructibleCurve = null!;
    public float indestructibleLerp;

    [Authored] public Transform innerTransform = null!;
    [Authored] public Transform speckSmallTransform = null!;
    [Authored] public Transform speckBigTransform = null!;
    [Authored] public List<Particles> particleSystems = [];

    /// <summary>Breaks it.</summary>
    public void Destroy() => impactDetector.DestroyObject();

    /// <summary>It breaks: its particles stay behind.</summary>
    public void DestroyImpulse()
    {
        foreach (Particles particles in particleSystems)
        {
            particles.Object.IsActive = true;
            particles.FinishAlone();
        }
    }

    protected override void FirstFrame()
    {
        impactDetector = Object.FindBelow<PhysGrabObjectImpactDetector>()!;
        impactDetector.indestructibleSpawnTimer = 0.1f;
        outerMaterial = outerMeshRenderer.Material;
        (fresnelPowerDefault, fresnelColorDefault) = (outerMaterial.FresnelPower, outerMaterial.Fresnel);
        (outerMaterial.FresnelPower, outerMaterial.Fresnel) = (fresnelPowerIndestructible, fresnelColorIndestructible);
        EnemyDirector.instance?.AddEnemyValuable(this);
    }

    protected override void Update()
    {
        if (RunsOut(ref indestructibleTimer))
            impactDetector.destroyDisable = false;
        else if (indestructibleTimer <= 0f && indestructibleLerp < 1f)
            ShowWeakness();

        Turn(innerTransform, 60f);
        Turn(speckSmallTransform, 100f);
        Turn(speckBigTransform, -20f);
    }

    private void ShowWeakness()
    {
        float share = Math.Clamp(indestructibleCurve.At(indestructibleLerp), 0f, 1f);
        outerMaterial.FresnelPower = float.Lerp(fresnelPowerIndestructible, fresnelPowerDefault, share);
        outerMaterial.Fresnel = Color.Lerp(fresnelColorIndestructible, fresnelColorDefault, share);
        indestructibleLerp += 2f * Delta;
    }

    private void Turn(Transform part, float speed) =>
        part.LocalRotation *= Quaternion.CreateFromAxisAngle(Vector3.UnitY, speed * Delta * (MathF.PI / 180f));
}
