namespace Morvane;

public sealed partial class PlayerHealth
{
    public enum EyeOverrideState { None, Red, Green, Love, CeilingEye }

    public Transform meshParent = null!;
    public Light eyeLight = null!;
    public List<Material> sharedMaterials = [];
    public List<Material> instancedMaterials = [];
    public Material bodyMaterial = null!;
    public Material eyeMaterial = null!;
    public Material pupilMaterial = null!;
    public Material healthMaterial = null!;
    public Gradient healthMaterialColor = null!;
    public bool materialEffect;
    public Curve materialEffectCurve = null!;
    public float materialEffectLerp;

    public float overrideEyeMaterialLerp;
    public float overrideEyeMaterialLerpPrevious;
    public float overrideEyeMaterialTimer;
    public Color overrideEyeMaterialColor;
    public Color overridePupilMaterialColor;
    public Color overrideEyeLightColor;
    public float overrideEyeLightIntensity;
    public bool overrideEyeActive;
    public bool overrideEyeActivePrevious;
    public int overrideEyePriority = -999;
    public EyeOverrideState overrideEyeState;
    public EyeOverrideState overrideEyeStatePrevious;

    /// <summary>Flashes the body for everybody. Only the master may ask for it.</summary>
    public void MaterialEffectOverride(Effect effect) { }

    public void SetMaterialGreen() { }

    /// <summary>Colours the eyes for a while, unless a request of higher priority runs. Call it while it is wanted.</summary>
    public void EyeMaterialOverride(EyeOverrideState state, float time, int priority) { }

    [Rpc(RpcSender.Master)]
    private void MaterialEffectOverrideRPC(Effect effect) { }

    [Rpc(RpcSender.Owner)]
    private void EyeMaterialOverrideRPC(EyeOverrideState state, bool active) => overrideEyeActive = active;
}
