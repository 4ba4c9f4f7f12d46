namespace Morvane;

/// <summary>How a login goes.</summary>
public enum ChannelMood { Friendly, Cancel, Fail, Exit }

/// <summary>Somebody's account in the channel.</summary>
public sealed record ChannelUser(string OpenId, string Name, string UnionId, string Avatar);

/// <summary>
/// Stands where a store would have its own accounts. The player's key is his account, so he is never asked for anything,
/// and nobody outside hears of him.
/// </summary>
internal sealed class HouseChannel(Preferences preferences, ChannelMood mood)
{
    private const string SignedInKey = "channel account";

    private ChannelMood mood = mood;

    private static ChannelUser Player
    {
        get
        {
            TolvarRelayManager player = TolvarRelayManager.Instance;
            return new ChannelUser(player.PlayerId, player.PlayerName, player.PlayerId, "");
        }
    }

    /// <summary>Who is signed in on this computer; null for nobody.</summary>
    public ChannelUser? GetCurrentAccount() =>
        mood == ChannelMood.Friendly && preferences.GetString(SignedInKey) == Player.OpenId ? Player : null;

    /// <summary>Signs the player in.</summary>
    /// <exception cref="OperationCanceledException">He doesn't want to.</exception>
    /// <exception cref="InvalidOperationException">It isn't possible.</exception>
    public ChannelUser Login()
    {
        if (mood is ChannelMood.Cancel or ChannelMood.Fail)
        {
            bool isCancelled = mood == ChannelMood.Cancel;
            mood = ChannelMood.Friendly;
            throw isCancelled ? new OperationCanceledException() : new InvalidOperationException("as it was asked for");
        }

        preferences.Set(SignedInKey, Player.OpenId);
        return Player;
    }

    public void Logout() => preferences.Delete(SignedInKey);

    /// <summary>Nobody's age or hours are counted here: all may play.</summary>
    public int CheckCompliance()
    {
        if (mood != ChannelMood.Exit)
            return TapTapManager.Passed;

        mood = ChannelMood.Friendly;
        return TapTapManager.HasLeft;
    }
}
