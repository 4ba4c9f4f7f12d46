namespace Morvane;

/// <summary>
/// Whoever is thrown down reads who or what it was, and so does a friend who stands near or has done it. Of a monster all friends read:
/// he may need them.
/// </summary>
public sealed partial class PlayerTumble
{
    private const float NewsTime = 3f;

    private double nextNews;

    /// <summary>Who has knocked him over, for who reads it here; empty once it was told with what he has left.</summary>
    private string deed = "";

    /// <summary>Something has just knocked him over, and whoever is near reads so.</summary>
    internal bool HasNews => World.Time < nextNews;

    /// <summary>The blow has also cost him health: one line tells both.</summary>
    internal string TakeDeed()
    {
        string told = HasNews ? deed : "";
        deed = "";
        return told;
    }

    /// <summary>Called by who decides about the blow: the master, or the one whom it has struck.</summary>
    /// <param name="by">A thing, or the body of a monster or a friend. None where another line tells him.</param>
    public void ThrowDown(PhysGrabObject? by)
    {
        if (!isTumbling && by.IsAlive())
            SendThrownDownRPC(RpcTarget.All, by);

        TumbleRequest(true, playerInput: false);
    }

    [Rpc(RpcSender.Anyone, "lies there himself")]
    private void ThrownDownRPC(PhysGrabObject by)
    {
        if (!setup || !MayAsk || HasNews || PlayerAvatar.instance is null)
            return;

        deed = "";
        double over = nextNews = World.Time + NewsTime;
        PlayerAvatar? friend = by.isPlayer ? by.Object.Find<PlayerTumble>()?.playerAvatar : HurtCollider.FriendWith(by, playerAvatar);
        bool isMine = friend is { isLocal: true };
        if (!BelongsToMe && !isMine && !by.isEnemy && !playerAvatar.playerHealth.IsNear)
            return;

        if (isMine && by.physGrabCart is { } cart)
        {
            cart.TellOfStruck($"You ran over {playerAvatar.ShownName}");
            return;
        }

        string who = isMine ? "You"
            : friend is not null && (by.isPlayer || by.isCart) ? friend.ShownName
            : HurtCollider.NameOf(by, playerAvatar);
        string whom = BelongsToMe ? "you" : playerAvatar.ShownName;
        deed = by.isCart ? $"{who} ran {(BelongsToMe ? "you over" : $"over {whom}")}" : $"{who} knocked {whom} over";
        TopCanvasManager.Instance.ShowTip(
            $"{deed}{playerAvatar.playerHealth.Whereabouts}.", until: () => World.Time > over || deed.Length == 0);
    }
}
