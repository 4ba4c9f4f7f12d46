namespace Morvane;

/// <summary>The name of another player. It shows to who looks at him for a second.</summary>
[Pending]
public sealed class WorldSpaceUIPlayerName : WorldSpaceUIChild
{
    public Label text = null!;
    public PlayerAvatar playerAvatar = null!;
    public Vector3 followTarget;
    public float followTargetY;
    public float showTimer;
    public float showTimeTotal;
    public float showTimeTotalResetTimer;

    /// <summary>Counts one look at the player.</summary>
    public void Show() { }
}
