namespace Morvane;

/// <summary>Something on the picture that a finger holds, or the mouse.</summary>
[Order(-20)] // a press lasts one frame, in which the player must see it
public abstract class TouchWidget : Component
{
    /// <summary>Brings canvas units to the measure of a mouse.</summary>
    private const float LookPerUnit = 1.6f;

    private Vector2 last;
    private bool isHeld;

    protected Rectangle Place { get; private set; } = null!;

    protected static TouchUIManager Controls => TouchUIManager.Instance!;

    /// <summary>Called in every frame in which it is held.</summary>
    protected abstract void Hold(bool isFirst);

    protected abstract void LetGo();

    /// <summary>Turns the view as the finger moves on.</summary>
    protected void Look(bool isFirst)
    {
        Vector2 pointer = World.Canvas.Pointer;
        Vector2 moved = isFirst ? Vector2.Zero : (pointer - last) * LookPerUnit;
        last = pointer;
        Controls.OnLook_Move(new Vector2(moved.X, -moved.Y));
    }

    protected override void Created()
    {
        Place = Object.Get<Rectangle>();
        Place.TakesPointer = true;
    }

    protected override void Disabled() => Release();

    protected override void Update()
    {
        bool isPressed = World.Canvas.PointerIsDown || World.Canvas.PointerWentDown; // also a tap shorter than a frame
        if (!isPressed || World.Canvas.Over != Place)
        {
            Release();
            return;
        }

        bool isFirst = !isHeld;
        isHeld = true;
        Hold(isFirst);
    }

    private void Release()
    {
        if (Take(ref isHeld) && Controls.IsAlive())
            LetGo();
    }
}

/// <summary>A stamp that works one key. Whoever slides off it turns the view, or what he holds, with the same finger.</summary>
public sealed class TouchButton : TouchWidget
{
    public InputKey inputKey;

    [Authored] public Picture stamp = null!;

    private bool isPressed;

    protected override void Hold(bool isFirst)
    {
        if (isFirst)
            Controls.AddDownKeyList(inputKey);

        isPressed = true;
        Controls.AddPressKeyList(inputKey);
        Look(isFirst);
    }

    protected override void LetGo()
    {
        isPressed = false;
        Controls.AddUpKeyList(inputKey);
        Controls.OnLook_MoveEnd();
    }

    protected override void Update()
    {
        base.Update();
        Place.Scale = new Vector2(Easing.Ease(Place.Scale.X, isPressed ? 0.88f : 1f, 25f, Delta));
        stamp.Color = stamp.Color.WithAlpha(isPressed ? 1f : 0.62f);
    }
}

/// <summary>The stick to walk with. It may be pulled to its rim.</summary>
public sealed class TouchStick : TouchWidget
{
    private const float DeadZone = 0.15f;

    [Authored] public Rectangle knob = null!;

    protected override void Hold(bool isFirst)
    {
        float radius = Place.Extent.X * 0.5f;
        Vector2 way = (World.Canvas.Pointer - Place.CanvasCenter) / radius;
        way = way.Length() > 1f ? Vector2.Normalize(way) : way;
        knob.Position = way * radius * 0.7f;
        Controls.OnMovement_Move(way.Length() < DeadZone ? Vector2.Zero : way);
    }

    protected override void LetGo()
    {
        knob.Position = Vector2.Zero;
        Controls.OnMovement_MoveEnd();
    }
}

/// <summary>The half of the picture on which one turns the view. It lies below the stamps.</summary>
public sealed class TouchPad : TouchWidget
{
    protected override void Hold(bool isFirst) => Look(isFirst);

    protected override void LetGo() => Controls.OnLook_MoveEnd();
}

/// <summary>Shows the controls while there is something to control.</summary>
public sealed class TouchLayer : Component
{
    [Authored] public SceneObject controls = null!;
    public List<SceneObject> grabList = [];
    public List<TouchUIManager.TouchInputToggle> inputToggleList = [];

    protected override void FirstFrame()
    {
        TouchUIManager.Instance!.grabList = grabList; // in place of those of the last scene
        TouchUIManager.Instance.InputToggleList = inputToggleList;
    }

    protected override void Update()
    {
        bool isPlaying = GameDirector.IsPlaying && !MenuManager.IsMenuScene
            && !MenuManager.instance.currentMenuPage.IsAlive();
        if (controls.IsActive != isPlaying)
            controls.IsActive = isPlaying;
    }
}
