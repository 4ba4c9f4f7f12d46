namespace Morvane;

/// <summary>Finds players by who they are, and their names and eyes.</summary>
public static class PlayerFinder
{
    /// <summary>All avatars, in the order in which they came. The list itself.</summary>
    public static List<PlayerAvatar> All => GameDirector.instance.PlayerList;

    /// <summary>The avatar of an id, or null; in single player always the only one.</summary>
    public static PlayerAvatar? AvatarOf(string steamID) =>
        World.Current.Room.IsMultiplayer ? All.FindLast(player => player.steamID == steamID) : PlayerAvatar.instance;

    /// <inheritdoc cref="AvatarOf"/>
    public static PlayerAvatar? AvatarOfShort(int steamIDshort) =>
        World.Current.Room.IsMultiplayer ? All.FindLast(player => player.steamIDshort == steamIDshort) : PlayerAvatar.instance;

    /// <summary>The avatar with this view, or null.</summary>
    public static PlayerAvatar? WithView(int photonID) => All.FindLast(player => player.View.Id == photonID);

    /// <summary>The avatar of an id, or null, in single player too.</summary>
    public static PlayerAvatar? WithId(string steamID) => All.Find(player => player.steamID == steamID);

    public static PlayerAvatar? WithName(string name) => All.Find(player => player.playerName == name);

    public static Color ColorOf(string steamID) =>
        WithId(steamID) is { } player ? player.playerAvatarVisuals.color : Color.Black;

    /// <summary>The name as the player chose it: escape it before it goes into a rich text.</summary>
    public static string NameOf(PlayerAvatar player)
    {
        if (!World.Current.Room.IsMultiplayer)
            return SteamManager.instance.SteamName;

        foreach (RoomPlayer present in World.Current.Room.Players)
        {
            if (present.Number == player.View.Owner)
                return present.Name;
        }

        return player.playerName;
    }

    /// <summary>Where a player's eyes are.</summary>
    public static Transform EyesOf(PlayerAvatar player) =>
        player.isLocal ? player.localCameraTransform : player.playerAvatarVisuals.headLookAtTransform;

    /// <summary>The player on this computer stands in the truck.</summary>
    public static bool IsSelfInTruck() => PlayerAvatar.instance is { RoomVolumeCheck.inTruck: true };

    /// <summary>He lives, and his game doesn't hang: what all do together waits for him.</summary>
    public static bool TakesPart(PlayerAvatar player) =>
        !player.isDisabled && !World.Current.Room.IsSilent(player.View.Owner);

    /// <summary>Nobody else is alive who could help.</summary>
    public static bool IsOneLeft()
    {
        int living = 0;
        foreach (PlayerAvatar player in All)
            living += player.isDisabled ? 0 : 1;

        return living == 1;
    }

    /// <summary>Every living player is in the truck.</summary>
    public static bool AreAllInTruck()
    {
        foreach (PlayerAvatar player in All)
        {
            if (TakesPart(player) && !player.RoomVolumeCheck.inTruck)
                return false;
        }

        return true;
    }

    /// <summary>Lets the eyes of all who are near look at a place, unless they have something to do.</summary>
    public static void DrawEyes(Vector3 position, float time, SceneObject obj, float radius)
    {
        foreach (PlayerAvatar player in All)
        {
            if (Vector3.Distance(player.Transform.Position, position) < radius)
                player.playerAvatarVisuals.playerEyes.OverrideSoft(position, time, obj);
        }
    }
}
