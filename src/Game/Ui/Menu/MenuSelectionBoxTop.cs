namespace Morvane;

/// <summary>A copy of the active selection box that lies above everything.</summary>
[Pending]
public sealed class MenuSelectionBoxTop : Component
{
    public Rectangle rectTransform = null!;
    public Picture rawImage = null!;
    public bool fadeDone;
}
