namespace Morvane;

/// <summary>Friends see each other on the map, for as long as they live. It outlasts the body, which is gone between deaths.</summary>
public sealed class FriendOnMap : Component
{
    [Authored] public PlayerAvatar player = null!;
    [Authored] public MapCustom mark = null!;

    protected override void Update()
    {
        Transform.Position = player.Transform.Position;
        if (player.isLocal || player.isDisabled)
            mark.Hide();
    }
}
