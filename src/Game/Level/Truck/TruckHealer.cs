namespace Morvane;

/// <summary>Opens in the truck's ceiling after the last extraction and heals everybody who comes back.</summary>
[Pending]
public sealed class TruckHealer : Component
{
    public enum State { Closed, Opening, Open, Closing }

    public static TruckHealer instance => World.Find<TruckHealer>();

    [Authored] public Transform hatch1Transform = null!;
    [Authored] public Transform hatch2Transform = null!;
    [Authored] public Light healerLight = null!;
    [Authored] public Curve hatchCurve = Curve.EaseInOut;
    [Authored] public Transform healSphere = null!;
    [Authored] public Transform healSpherePulseParent = null!;
    public Particles? swirlParticles;
    public Model? healSphereRenderer;
    public float hatchAnimEval;
    public float zRotationHatch1Open;
    public float zRotationHatch2Open;
    public float lightIntensityOriginal;
    public float healSphereSizeOriginal;
    public bool hatchClosedEffect;
    public bool hatchOpenedEffect;
    public Particles? partSmokeCeiling;
    public Particles? PartSmokeCeilingPoof;
    public SceneObject? healParticles;
    public List<Particles> healParticlesList = [];
    public Template? healerBeam;
    [Authored] public Transform healerBeamOrigin = null!;
    public Sound soundOpen = new();
    public Sound soundClose = new();
    public Sound soundSlam = new();
    public Sound soundLoop = new();
    public bool allHealingDone;
    public State currentState;
    public bool stateStart = true;

    public void Heal(PlayerAvatar playerAvatar) { }

    public void StateUpdate(State newState) { }
}

/// <summary>The beam from the healer to a player. It lives for a moment.</summary>
[Pending]
public sealed class TruckHealerLine : Component
{
    public Transform? lineTarget;
    [Authored] public LineStrip lineRenderer = null!;
    [Authored] public Curve wobbleCurve = Curve.EaseInOut;
    [Authored] public Curve widthCurve = Curve.EaseInOut;
    public float curveEval;
    public bool outro;
}

/// <summary>Where things and heads reappear that fell out of the level.</summary>
public sealed class TruckSafetySpawnPoint : Component
{
    public static TruckSafetySpawnPoint instance => World.Find<TruckSafetySpawnPoint>();
}
