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

/// <summary>A small screen with a number.</summary>
[Pending]
public sealed class ArenaPedistalScreen : Component
{
    /// <summary>Shows a number after a short glitch.</summary>
    public void SwitchNumber(int number, bool finalPlayer) { }
}
