namespace Morvane;

/// <summary>What the components of a scene share: surfaces, curves, sounds, colours and templates.</summary>
public sealed class AssetManager : Component
{
    public static AssetManager instance => World.Find<AssetManager>();

    public PhysicsMaterial physicMaterialStickyExtreme = null!;
    public PhysicsMaterial physicMaterialSlipperyExtreme = null!;
    public PhysicsMaterial physicMaterialSlippery = null!;
    public PhysicsMaterial physicMaterialDefault = null!;
    public PhysicsMaterial physicMaterialPlayerMove = null!;
    public PhysicsMaterial physicMaterialPlayerIdle = null!;
    public PhysicsMaterial physicMaterialPhysGrabObject = null!;
    public PhysicsMaterial physicMaterialSlipperyPlus = null!;

    public Curve animationCurveImpact = Curve.EaseInOut;
    public Curve animationCurveWooshAway = Curve.EaseInOut;
    public Curve animationCurveWooshIn = Curve.EaseInOut;
    public Curve animationCurveInOut = Curve.EaseInOut;
    public Curve animationCurveClickInOut = Curve.EaseInOut;
    public Curve animationCurveEaseInOut = Curve.EaseInOut;

    public Sound soundEquip = new();
    public Sound soundUnequip = new();
    public Sound soundDeviceTurnOn = new();
    public Sound soundDeviceTurnOff = new();
    public Sound batteryChargeSound = new();
    public Sound batteryDrainSound = new();
    public Sound batteryLowBeep = new();
    public Sound batteryLowWarning = new();
    public Sound physImpactEffectSound = new();

    /// <summary>What hits a monster and hurts it.</summary>
    public Sound blowSound = new();

    /// <summary>What hits one and doesn't hurt it.</summary>
    public Sound vainBlowSound = new();

    /// <summary>The colours that players choose from.</summary>
    public List<Color> playerColors = [];

    public Template? enemyValuableSmall;
    public Template? enemyValuableMedium;
    public Template? enemyValuableBig;
    public Template? surplusValuableSmall;
    public Template? surplusValuableMedium;
    public Template? surplusValuableBig;
    public Template? prefabTeleportEffect;
    public Template? physImpactEffect;
    public Template? debugEnemyInvestigate;
    public Template? debugLevelPointError;

    public Mesh? valuableMeshTiny;
    public Mesh? valuableMeshSmall;
    public Mesh? valuableMeshMedium;
    public Mesh? valuableMeshBig;
    public Mesh? valuableMeshWide;
    public Mesh? valuableMeshTall;
    public Mesh? valuableMeshVeryTall;

    public Color colorYellow = new(1f, 0.55f, 0f);
    public Camera mainCamera = null!;

    public void PhysImpactEffect(Vector3 position)
    {
        physImpactEffectSound.Play(position);
        physImpactEffect?.Create(position);
    }

    protected override void Created()
    {
        if (instance != this)
            Object.Destroy();
    }
}
