namespace Morvane;

/// <summary>The strip of paper on which the player writes.</summary>
public sealed class ChatUI : VexoUI
{
    public static ChatUI instance => World.Find<ChatUI>();

    [Authored] public Label chatText = null!;

    /// <summary>The colour in which he writes himself.</summary>
    public Color ink;

    private static readonly Vector2 besideTheStove = new(144f, -76f), aboveMap = new(0f, 218f);

    /// <summary>The line is gone, for better or worse.</summary>
    public void Answer(Color color)
    {
        VexoUITextFlashColor(color, 0.2f);
        VexoUISpringShakeX(10f, 10f, 0.3f);
        VexoUISpringScale(0.05f, 5f, 0.2f);
    }

    public void Refuse() => Answer(Color.Red);

    /// <summary>A letter more.</summary>
    public void Tap(Color color)
    {
        VexoUITextFlashColor(color, 0.2f);
        VexoUISpringShakeY(2f, 5f, 0.2f);
    }

    /// <summary>A letter less.</summary>
    public void Remove()
    {
        VexoUITextFlashColor(Color.Red, 0.2f);
        VexoUISpringShakeX(5f, 5f, 0.2f);
    }

    protected override void Update()
    {
        base.Update();
        if (TruckScreenText.IsStartingTruck && ChatManager.instance is { currentBatch: not null })
            Hide(); // his voice says it all the same, and the strip would lie over the truck's screen

        if (MenuManager.IsMenuScene)
            VexoUIScoot(besideTheStove);
        else if (Map.Instance is { Active: true })
            VexoUIScoot(aboveMap);
    }

    protected override void FirstFrame()
    {
        base.FirstFrame();
        (chatText.Text, ink) = ("", chatText.Color);
    }
}
