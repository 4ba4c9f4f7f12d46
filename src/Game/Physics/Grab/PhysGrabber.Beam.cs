namespace Morvane;

public sealed partial class PhysGrabber
{
    public bool physGrabBeamActive;
    public SceneObject? physGrabPointVisual1;
    public SceneObject? physGrabPointVisual2;
    public Transform? physGrabPointVisualRotate;
    public Transform? physGrabPointVisualGrid;
    public SceneObject? physGrabPointVisualGridObject;
    public List<SceneObject> physGrabPointVisualGridObjects = [];
    public Material? physGrabBeamMaterial;
    public Material? physGrabBeamMaterialBatteryCharge;
    public int prevColorState = -1;
    public int colorState;
    public float colorStateOverrideTimer;
    public bool healing;
    public float physGrabBeamAlpha = 1f;
    public float physGrabBeamAlphaChangeTo = 1f;
    public float physGramBeamAlphaTimer;
    public float physGrabBeamAlphaChangeProgress;
    public float physGrabBeamAlphaOriginal;
    public Transform? grabberAudioTransform;
    public Sound startSound = new();
    public Sound loopSound = new();
    public Sound stopSound = new();

    public void OverrideColorToGreen(float time = 0.1f) { }

    public void OverrideColorToPurple(float time = 0.1f) { }

    /// <summary>Fades the beam towards an opacity. Repeated every frame.</summary>
    public void ChangeBeamAlpha(float alpha) { }

    /// <summary>Shows the beam as healing until it is switched off.</summary>
    public void GrabberHeal() { }
}
