namespace Morvane;

/// <summary>What the machine is made of, and how far each moving part has come.</summary>
public sealed partial class ExtractionPoint
{
    /// <summary>What lies in this room is the haul.</summary>
    [Authored] public SceneObject roomVolume = null!;

    /// <summary>Where a player who is revived here may stand.</summary>
    [Authored] public Transform safetySpawn = null!;

    [Authored] public DirtFinderMapFloor[] mapActive = [];
    [Authored] public DirtFinderMapFloor[] mapUsed = [];
    [Authored] public DirtFinderMapFloor[] mapInactive = [];

    // Button
    [Authored] public StaticGrabObject buttonGrabObject = null!;
    [Authored] public Model button = null!;
    [Authored] public Light buttonLight = null!;
    [Authored] public Material buttonOff = null!;
    [Authored] public Material buttonDenyMaterial = null!;
    [Authored] public Curve buttonPressAnimationCurve = null!;
    [Authored] public Transform buttonDenyTransform = null!;
    [Authored] public Curve buttonDenyCurve = null!;
    public Material buttonOriginalMaterial = null!;
    public Vector3 buttonOriginalPosition;
    public bool buttonActive;
    public bool buttonPressed;
    public float buttonPressEval;
    public float buttonDelay;
    public bool buttonDenyActive;
    public float buttonDenyLerp;
    public float buttonDenyCooldown;

    // Tube, platform and what happens between them
    [Authored] public Transform extractionTube = null!;
    [Authored] public SceneObject tubeWall = null!;
    [Authored] public Transform platform = null!;
    [Authored] public Transform ramp = null!;
    [Authored] public Curve tubeSlamDown = null!;
    [Authored] public SceneObject hurtColliders = null!;
    [Authored] public SceneObject hurtColliderMain = null!;
    [Authored] public SceneObject tubeHitParticles = null!;
    [Authored] public Particles suckParticles = null!;
    [Authored] public Particles upParticles = null!;
    [Authored] public Particles ceilingParticles = null!;
    public Vector3 tubeStartPosition;
    public Vector3 rampStartPosition;
    public float tubeSlamDownEval;
    public float suckInRampEval;
    public float hurtColliderMainTimer;
    public bool tubeHit;
    public bool tubeHitCeiling;
    public bool cancelTube;
    public int amountOfValuables;
    public float suckUpVariableTimer;
    public float suckUpTimeLeft;

    // Spotlights
    [Authored] public Light spotlight1 = null!;
    [Authored] public Light spotlight2 = null!;
    [Authored] public Transform spotlightHead1 = null!;
    [Authored] public Transform spotlightHead2 = null!;
    public Color spotLightColor;
    public float spotlightIntensity;
    public float spotLightRange;
    public float spotlight1Delay;
    public float spotlight2Delay;
    public Quaternion spotlight1StartRotation;
    public Quaternion spotlight2StartRotation;
    public Quaternion spotlight1CancelRotation;
    public Quaternion spotlight2CancelRotation;
    public bool cancelSpotlights;
    public float cancelSpotlightEval;

    // Screens
    [Authored] public Label emojiScreen = null!;
    [Authored] public SceneObject emojiScreenGlitch = null!;
    [Authored] public Picture emojiGlitchPicture = null!;
    [Authored] public Light emojiLight = null!;
    [Authored] public Label haulGoalScreen = null!;
    [Authored] public Rectangle haulBar = null!;
    [Authored] public Label tubeScreenText = null!;
    [Authored] public Light tubeScreenLight = null!;
    public string currentEmoji = "";
    public float emojiDelay;
    public float emojiScreenGlitchTimer;
    public float emojiLightIntensity;
    public Color originalEmojiLightColor;
    public float haulBarTargetScale;
    public float haulUpdateEffectTimer;
    public bool deductedFromHaul;
    public Color originalHaulColor;
    public bool resetHaulText;
    public float successDelay;
    public string tubeScreenTextString = "";
    public Color tubeScreenTextColor = Color.White;
    public float tubeScreenChangeTimer;
    public float textBlinkTime;
    public Color textBlinkColor = Color.White;
    public Color textBlinkColorOriginal = Color.White;
    public bool thirtyFPSUpdate;
    public float thirtyFPSUpdateTimer;

    // Surplus and its outlet
    [Authored] public Transform surplusSpawnTransform = null!;
    [Authored] public Light surplusLight = null!;
    [Authored] public Curve surplusLightOutro = null!;
    public bool surplusLightActive;
    public float surplusLightIntensity;
    public float surplusLightRange;
    public float surplusLightTimer = 5f;
    public float surplusLightLerp;
    public int haulSurplusAnimated;
    public bool haulSurplusAnimatedDone;
    public int surplusLevel;
    public bool surplusIntroText;
}
