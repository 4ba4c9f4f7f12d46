namespace Morvane;

/// <summary>A spoken word over the speaker's head.</summary>
[Pending]
public sealed class WorldSpaceUITTS : WorldSpaceUIChild
{
    public Label text = null!;
    public float wordTime;
    public PlayerAvatar playerAvatar = null!;
}
