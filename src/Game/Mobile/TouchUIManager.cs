namespace Morvane;

/// <summary>
/// The model of the controls: which keys went down, are held, went up, and two vectors. On-screen buttons, keyboard and
/// mouse feed it through the same handlers, and <see cref="InputManager"/> answers the game from it.
/// </summary>
[Pending]
public sealed partial class TouchUIManager : Component
{
    /// <summary>The marker that shows that a toggle is on.</summary>
    public sealed class TouchInputToggle
    {
        public InputKey inputKey;
        public SceneObject toggleState = null!;
    }

    public static TouchUIManager Instance => World.Find<TouchUIManager>();

    public Vector2 LookVector2;
    public Vector2 MoveVector2;
    public List<InputKey> DownKeyList = [];
    public List<InputKey> PressKeyList = [];
    public List<InputKey> UpKeyList = [];
    public List<TouchInputToggle> InputToggleList = [];

    /// <summary>Buttons that show only while the player holds something.</summary>
    public List<SceneObject> grabList = [];

    public bool GetKeyDown(InputKey key) => DownKeyList.Contains(key);

    public bool GetKeyPress(InputKey key) => PressKeyList.Contains(key);

    public bool GetKeyUp(InputKey key) => UpKeyList.Contains(key);

    public void SetInputToggle(InputKey key, bool isActive) { }

    public void AddDownKeyList(InputKey key) { }

    public void AddPressKeyList(InputKey key) { }

    public void AddUpKeyList(InputKey key) { }
}
