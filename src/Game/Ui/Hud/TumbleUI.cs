namespace Morvane;

/// <summary>Shows that the player tumbles, and whether he may get up.</summary>
[Pending]
public sealed class TumbleUI : Component
{
    public static TumbleUI instance => World.Find<TumbleUI>();

    public bool active;
    public bool activePrevious = true;
    public bool canExit;
    public bool canExitPrevious;
    public bool animating;
    public float animationLerp;
    public float hideTimer;
    public float hideAlpha = 1f;

    public void Hide() => hideTimer = 0.1f;
}
