namespace Morvane;

/// <summary>
/// The model of the controls: which keys went down, are held, went up, and two vectors. On-screen buttons, keyboard and
/// mouse feed it through the same handlers, and <see cref="InputManager"/> answers the game from it.
/// </summary>
public sealed partial class TouchUIManager : Component
{
    /// <summary>The marker that shows that a toggle is on.</summary>
    public sealed class TouchInputToggle
    {
        public InputKey inputKey;
        public SceneObject toggleState = null!;
    }

    public static TouchUIManager? Instance => World.Find<TouchUIManager>();

    public Vector2 LookVector2;
    public Vector2 MoveVector2;

    /// <summary>Notches that the wheel pushes the held thing away in this frame; negative pulls.</summary>
    public float PushSteps;
    public List<InputKey> DownKeyList = [];
    public List<InputKey> PressKeyList = [];
    public List<InputKey> UpKeyList = [];
    public List<TouchInputToggle> InputToggleList = [];

    /// <summary>Buttons that show only while the player holds something.</summary>
    public List<SceneObject> grabList = [];

    public bool GetKeyDown(InputKey key) => DownKeyList.Contains(key);

    public bool GetKeyPress(InputKey key) => PressKeyList.Contains(key);

    public bool GetKeyUp(InputKey key) => UpKeyList.Contains(key);

    public void SetInputToggle(InputKey key, bool isActive)
    {
        foreach (TouchInputToggle toggle in InputToggleList)
        {
            if (toggle.inputKey == key)
                toggle.toggleState.IsActive = isActive;
        }
    }

    /// <summary>The key went down: true until the end of this frame.</summary>
    public void AddDownKeyList(InputKey key)
    {
        AddOnce(DownKeyList, key);
        UpKeyList.Remove(key);
    }

    /// <summary>The key is held: true until it goes up.</summary>
    public void AddPressKeyList(InputKey key)
    {
        AddOnce(PressKeyList, key);
        UpKeyList.Remove(key);
    }

    /// <summary>The key went up: true until the end of this frame.</summary>
    public void AddUpKeyList(InputKey key)
    {
        AddOnce(UpKeyList, key);
        DownKeyList.Remove(key);
        PressKeyList.Remove(key);
    }

    protected override void Enabled() => StartRoutine(ForgetWithFrame());

    protected override void Update()
    {
        bool isGrabbing = PhysGrabber.instance is { grabbed: true } beam && beam.IsAlive();
        foreach (SceneObject button in grabList)
            button.IsActive = isGrabbing;
    }

    private static void AddOnce(List<InputKey> keys, InputKey key)
    {
        if (!keys.Contains(key))
            keys.Add(key);
    }

    private IEnumerator<Wait> ForgetWithFrame()
    {
        while (true)
        {
            yield return Wait.EndOfFrame;
            DownKeyList.Clear();
            UpKeyList.Clear();
        }
    }
}
