namespace Morvane;

/// <summary>The place where a lost run ends, and where the last one standing takes the crown.</summary>
[Pending]
public sealed partial class Arena : Component
{
    public enum States
    {
        Idle, Level1, Level2, Level3, Falling, Starting, PlatformWarning, PlatformRemove, GameOver, GameContinue,
    }

    public static Arena instance => World.Find<Arena>();

    public States currentState;
    public PlayerAvatar? winnerPlayer;

    public void StateSet(States state) { }

    public void OpenHatch() { }

    public void CrownGrab() { }

    public void NextLevel() { }
}
