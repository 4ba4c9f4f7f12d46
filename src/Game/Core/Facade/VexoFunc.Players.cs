namespace Morvane;

/// <summary>Finds players: by who they are, by how near they are, by whether they can be seen.</summary>
public static partial class VexoFunc
{
    private const float DefaultPlayerDistance = 9f;

    /// <summary>All avatars, in the order in which they came. The list itself.</summary>
    public static List<PlayerAvatar> PlayerGetList() => GameDirector.instance.PlayerList;

    /// <inheritdoc cref="PlayerGetList"/>
    public static List<PlayerAvatar> PlayerGetAll() => PlayerGetList();

    public static PlayerAvatar PlayerAvatarLocal() => PlayerAvatar.instance;

    /// <summary>The avatar of an id, or null; in single player always the only one.</summary>
    public static PlayerAvatar? PlayerAvatarGetFromSteamID(string _steamID) =>
        IsMultiplayer() ? PlayerGetList().FindLast(player => player.steamID == _steamID) : PlayerAvatar.instance;

    /// <inheritdoc cref="PlayerAvatarGetFromSteamID"/>
    public static PlayerAvatar? PlayerAvatarGetFromSteamIDshort(int _steamIDshort) =>
        IsMultiplayer() ? PlayerGetList().FindLast(player => player.steamIDshort == _steamIDshort) : PlayerAvatar.instance;

    /// <summary>The avatar with this view, or null.</summary>
    public static PlayerAvatar? PlayerAvatarGetFromPhotonID(int photonID) =>
        PlayerGetList().FindLast(player => player.View.Id == photonID);

    /// <summary>The avatar of an id, or null, in single player too.</summary>
    public static PlayerAvatar? PlayerGetFromSteamID(string _steamID) =>
        PlayerGetList().Find(player => player.steamID == _steamID);

    public static PlayerAvatar? PlayerGetFromName(string _name) =>
        PlayerGetList().Find(player => player.playerName == _name);

    public static Color PlayerGetColorFromSteamID(string _steamID) =>
        PlayerGetFromSteamID(_steamID) is { } player ? player.playerAvatarVisuals.color : Color.Black;

    /// <summary>The name as the player chose it: escape it before it goes into a rich text.</summary>
    public static string PlayerGetName(PlayerAvatar player)
    {
        if (!IsMultiplayer())
            return SteamManager.instance.SteamName;

        foreach (RoomPlayer present in World.Current.Room.Players)
        {
            if (present.Number == player.View.Owner)
                return present.Name;
        }

        return player.playerName;
    }

    public static string PlayerGetSteamID(PlayerAvatar player) => player.steamID;

    public static int PhotonViewIDPlayerAvatarLocal() => PlayerAvatar.instance.View.Id;

    /// <summary>Where a player's eyes are.</summary>
    public static Transform PlayerGetFaceEyeTransform(PlayerAvatar _player) =>
        _player.isLocal ? _player.localCameraTransform : _player.playerAvatarVisuals.headLookAtTransform;

    /// <summary>Every living player is in the truck.</summary>
    public static bool PlayersAllInTruck()
    {
        foreach (PlayerAvatar player in PlayerGetList())
        {
            if (!player.isDisabled && !player.RoomVolumeCheck.inTruck)
                return false;
        }

        return true;
    }

    /// <summary>Full stamina. Repeat it while it lasts.</summary>
    public static void LocalPlayerOverrideEnergyUnlimited() => PlayerController.instance.EnergyCurrent = 100f;

    /// <summary>Lets a player's eyes look at a place.</summary>
    public static void PlayerEyesOverride(PlayerAvatar _player, Vector3 _position, float _time, SceneObject _obj) =>
        _player.playerAvatarVisuals.playerEyes.Override(_position, _time, _obj);

    /// <summary>Lets the eyes of all who are near look at a place, unless they have something to do.</summary>
    public static void PlayerEyesOverrideSoft(Vector3 _position, float _time, SceneObject _obj, float _radius)
    {
        foreach (PlayerAvatar player in PlayerGetList())
        {
            if (Vector3.Distance(player.Transform.Position, _position) < _radius)
                player.playerAvatarVisuals.playerEyes.OverrideSoft(_position, _time, _obj);
        }
    }
}
