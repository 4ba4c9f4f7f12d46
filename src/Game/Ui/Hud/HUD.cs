namespace Morvane;

/// <summary>Everything that lies over the picture in play. Goes away as a whole for outros and cutscenes.</summary>
public sealed class HUD : Component
{
    public static HUD instance => World.Find<HUD>();

    [Authored] public SceneObject hideParent = null!;
    public bool hidden;

    public void Hide() => SetHidden(true);

    public void Show() => SetHidden(false);

    private void SetHidden(bool hides)
    {
        hidden = hides;
        hideParent.IsActive = !hides;
    }
}
