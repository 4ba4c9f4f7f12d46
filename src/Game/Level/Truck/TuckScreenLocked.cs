namespace Morvane;

/// <summary>Covers the chat box of the truck screen with a text and running dots while it is locked.</summary>
[Pending]
public sealed class TuckScreenLocked : Component
{
    [Authored] public Label text = null!;
    [Authored] public Picture scanLines = null!;
    [Authored] public SceneObject enableScreenLock = null!;
    public bool isLocked;
    public string lockedText = "";
    public float cycleInterval = 0.5f;
    public float cycleTimer;
    public int textIndex = -1;
    public string[] textPhases = ["", "", "", ""];

    public void LockChatToggle(bool _lock, string _lockedText, Color _lightColor, Color _darkColor) => isLocked = _lock;
}
