namespace Morvane;

/// <summary>The question that a button asks before it acts.</summary>
public sealed class MenuButtonPopUp : Component
{
    public string headerText = "Oh really?";
    public Color headerColor = new(1f, 0.55f, 0f);
    public string bodyText = "Is that really so?";
    public string option1Text = "Yes!";
    public string option2Text = "No";
    public Signal option1Event = new();
    public Signal option2Event = new();
}
