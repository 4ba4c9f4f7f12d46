namespace Morvane;

/// <summary>Makes the labels that stay with points of the world, and hides them all on request.</summary>
[Pending]
public sealed class WorldSpaceUIParent : Component
{
    public static WorldSpaceUIParent instance => World.Find<WorldSpaceUIParent>();

    public List<WorldSpaceUIValueLost> valueLostList = [];
    public float hideTimer;
    public float hideAlpha = 1f;

    public void Hide() => hideTimer = 0.1f;

    /// <summary>Shows what a break cost, in dollars.</summary>
    public void ValueLostCreate(Vector3 worldPosition, int value) { }

    /// <summary>Shows a word that a player's voice speaks now.</summary>
    public void TTS(PlayerAvatar player, string text, float time) { }

    /// <summary>Gives another player a name tag.</summary>
    public void PlayerName(PlayerAvatar player) { }
}
