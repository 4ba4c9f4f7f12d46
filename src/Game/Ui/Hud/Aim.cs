namespace Morvane;

/// <summary>The crosshair: it tells what the grab beam would do.</summary>
[Pending]
public sealed class Aim : Component
{
    public enum State { Default, Grabbable, Grab, Rotate, Hidden }

    /// <summary>How the crosshair looks in a state.</summary>
    public sealed record AimState(State State, string Sprite, Color Color);

    public static Aim instance => World.Find<Aim>();

    public Curve curveIntro = Curve.EaseInOut;
    public Curve curveOutro = Curve.EaseInOut;
    public float animLerp;
    public List<AimState> aimStates = [];
    public AimState defaultState = null!;
    [Authored] public Picture image = null!;
    public float stateTimer;
    public State currentState;
    public State previousState;
    public string currentSprite = "";
    public Color currentColor;

    /// <summary>Asks for a state; it lapses unless it is repeated.</summary>
    public void SetState(State state) { }
}
