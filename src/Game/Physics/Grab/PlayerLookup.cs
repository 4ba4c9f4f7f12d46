namespace Morvane;

/// <summary>Finds out which player something belongs to.</summary>
public static class PlayerLookup
{
    /// <summary>The avatar of somebody in the room, by his number there.</summary>
    public static PlayerAvatar? Owned(int player)
    {
        foreach (PlayerAvatar avatar in GameDirector.instance.PlayerList)
        {
            if (avatar.View.Owner == player)
                return avatar;
        }

        return null;
    }

    /// <summary>Whether the call that runs now comes from somebody who can reach so far. The master's may come from anywhere.</summary>
    public static bool IsCallerNear(Vector3 place)
    {
        int caller = World.Current.Room.Caller;
        return caller == Room.MasterPlayer || Owned(caller)?.physGrabber.Reaches(place, radius: 0f) == true;
    }

    /// <summary>The player whose body, tumbling body or pusher this collider is part of.</summary>
    public static PlayerAvatar? Of(Collider collider)
    {
        SceneObject part = collider.Object;
        if (part.FindAbove<PlayerTumble>() is { } tumble)
            return tumble.playerAvatar;

        if (part.FindAbove<PlayerAvatar>() is { } avatar)
            return avatar;

        if (part.FindAbove<PlayerPhysPusher>() is { } pusher)
            return pusher.Player;

        if (part.FindAbove<PlayerController>() is { } controller)
            return controller.playerAvatarScript;

        return part.FindAbove<PlayerCollisionController>() is null ? null : PlayerController.instance?.playerAvatarScript;
    }
}
