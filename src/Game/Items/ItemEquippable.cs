namespace Morvane;

/// <summary>Lets an item go into a pocket.</summary>
[Pending]
public sealed class ItemEquippable : Component
{
    public VexoFunc.emojiIcon itemEmojiIcon;
    public bool isUnequipping;

    /// <summary>Puts the item into a slot, from 0 to 2, of a player, named by the avatar's view.</summary>
    public void RequestEquip(int spot, int requestingPlayerId) { }
}
