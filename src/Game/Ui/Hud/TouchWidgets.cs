namespace Morvane;

/// <summary>A stamp on the picture that works one key, as a finger or the mouse presses it.</summary>
public sealed class TouchButton : Component
{
    public InputKey inputKey;

    [Authored] public Picture stamp = null!;

    private Rectangle place = null!;
    private bool isHeld;

    private static TouchUIManager Controls => TouchUIManager.Instance;

    protected override void Created()
    {
        place = Object.Get<Rectangle>();
        place.TakesPointer = true;
    }

    protected override void Disabled() => Release();

    protected override void Update()
    {
        bool isPressed = World.Canvas.PointerIsDown && World.Canvas.Over == place;
        if (isPressed && !isHeld)
            Controls.AddDownKeyList(inputKey);

        if (isPressed)
            Controls.AddPressKeyList(inputKey);
        else
            Release();

        isHeld = isPressed;
        place.Scale = new Vector2(Easing.Ease(place.Scale.X, isHeld ? 0.88f : 1f, 25f, Delta));
        stamp.Color = stamp.Color.WithAlpha(isHeld ? 1f : 0.62f);
    }

    private void Release()
    {
        if (Take(ref isHeld) && Controls.IsAlive())
            Controls.AddUpKeyList(inputKey);
    }
}

/// <summary>The stick to walk with. It may be pulled to its rim.</summary>
public sealed class TouchStick : Component
{
    private const float DeadZone = 0.15f;

    [Authored] public Rectangle knob = null!;

    private Rectangle place = null!;
    private bool isHeld;

    protected override void Created()
    {
        place = Object.Get<Rectangle>();
        place.TakesPointer = true;
    }

    protected override void Disabled() => Release();

    protected override void Update()
    {
        if (!World.Canvas.PointerIsDown || World.Canvas.Over != place)
        {
            Release();
            return;
        }

        isHeld = true;
        float radius = place.Extent.X * 0.5f;
        Vector2 way = (World.Canvas.Pointer - place.CanvasCenter) / radius;
        way = way.Length() > 1f ? Vector2.Normalize(way) : way;
        knob.Position = way * radius * 0.7f;
        TouchUIManager.Instance.OnMovement_Move(way.Length() < DeadZone ? Vector2.Zero : way);
    }

    private void Release()
    {
        knob.Position = Vector2.Zero;
        if (Take(ref isHeld) && TouchUIManager.Instance.IsAlive())
            TouchUIManager.Instance.OnMovement_MoveEnd();
    }
}

/// <summary>The half of the picture on which one turns the view. It lies below the stamps.</summary>
public sealed class TouchPad : Component
{
    /// <summary>Brings canvas units to the measure of a mouse.</summary>
    private const float LookPerUnit = 1.6f;

    private Rectangle place = null!;
    private Vector2 last;
    private bool isHeld;

    protected override void Created()
    {
        place = Object.Get<Rectangle>();
        place.TakesPointer = true;
    }

    protected override void Disabled() => Release();

    protected override void Update()
    {
        if (!World.Canvas.PointerIsDown || World.Canvas.Over != place)
        {
            Release();
            return;
        }

        Vector2 pointer = World.Canvas.Pointer;
        Vector2 moved = isHeld ? (pointer - last) * LookPerUnit : Vector2.Zero;
        (isHeld, last) = (true, pointer);
        TouchUIManager.Instance.OnLook_Move(new Vector2(moved.X, -moved.Y));
    }

    private void Release()
    {
        if (Take(ref isHeld) && TouchUIManager.Instance.IsAlive())
            TouchUIManager.Instance.OnLook_MoveEnd();
    }
}

/// <summary>Shows the controls while there is something to control.</summary>
public sealed class TouchLayer : Component
{
    [Authored] public SceneObject controls = null!;
    public List<SceneObject> grabList = [];
    public List<TouchUIManager.TouchInputToggle> inputToggleList = [];

    protected override void FirstFrame()
    {
        TouchUIManager.Instance.grabList.AddRange(grabList);
        TouchUIManager.Instance.InputToggleList.AddRange(inputToggleList);
    }

    protected override void Update()
    {
        bool isPlaying = GameDirector.instance is { currentState: GameDirector.gameState.Main } && !VexoFunc.MenuLevel()
            && !MenuManager.instance.currentMenuPage.IsAlive();
        if (controls.IsActive != isPlaying)
            controls.IsActive = isPlaying;
    }
}
