namespace Morvane;

/// <summary>
/// Answers everything that the game asks about input, and keeps the player's bindings. All answers come from one model
/// of controls, which keyboard, mouse and on-screen buttons feed.
/// </summary>
[Pending]
public sealed partial class InputManager : Component
{
    public static InputManager instance => World.Find<InputManager>();

    public Dictionary<InputKey, InputAction> inputActions = [];
    public Dictionary<InputKey, bool> inputToggle = [];
    public Dictionary<InputPercentSetting, int> inputPercentSettings = [];
    public Dictionary<MovementDirection, int> movementBindingIndices = [];
    public Dictionary<string, InputKey> tagDictionary = [];

    public float disableMovementTimer;
    public float disableAimingTimer;
    public float mouseSensitivity = 0.1f;
    public float PushValue = 0.05f;
    public float PullValue = -0.05f;

    public bool KeyDown(InputKey key) => false;

    public bool KeyUp(InputKey key) => false;

    public bool KeyHold(InputKey key) => false;

    public float KeyPullAndPush() => 0f;

    public float GetScrollY() => 0f;

    public float GetMovementX() => 0f;

    public float GetMovementY() => 0f;

    public Vector2 GetMovement() => Vector2.Zero;

    public float GetMouseX() => 0f;

    public float GetMouseY() => 0f;

    public Vector2 GetMousePosition() => Vector2.Zero;

    /// <summary>This key switches its state with every press, in place of holding it.</summary>
    public bool InputToggleGet(InputKey key) => true;

    /// <summary>Shows on the controls whether a toggle is on.</summary>
    public void SetInputToggle(InputKey key, bool isActive) { }

    public void DisableMovement() { }

    public void DisableAiming() { }

    public void ResetInput() { }
}
