namespace Morvane;

/// <summary>The heads of players in all lists, so that they can look at each other.</summary>
public sealed partial class MenuManager
{
    public List<MenuPlayerHead> playerHeads = [];

    public void PlayerHeadAdd(MenuPlayerHead head) => playerHeads.Add(head);

    public void PlayerHeadRemove(MenuPlayerHead head) => playerHeads.Remove(head);

    /// <summary>Who has begun to talk last, apart from the one who asks.</summary>
    internal MenuPlayerHead? FindTalkingHead(MenuPlayerHead asking)
    {
        MenuPlayerHead? found = null;
        float latest = 0f;
        foreach (MenuPlayerHead head in playerHeads)
        {
            if (head != asking && head.isTalking && head.startedTalkingAtTime > latest)
                (found, latest) = (head, head.startedTalkingAtTime);
        }

        return found;
    }
}
