/*
 * Finds players by id, name, view or place and tells whether they are near or in sight.
 * PlayerFinder does the lookups and PlayerSight the checks of distance and sight, while a few
 * answers are read straight from the avatar. PlayerVisionCheck fills in the player's own vision
 * target and calls PlayerVisionCheckPosition, so both end in PlayerSight.Sees. Methods about the
 * local player that read PlayerAvatar.instance or PlayerController.instance need it to be set.
 */
namespace Morvane;

public static partial class VexoFunc
{
    /// <summary>
    /// Passes the list on without copying it here, so copy it before sorting or removing entries.
    /// </summary>
    public static List<PlayerAvatar> PlayerGetList() => PlayerFinder.All;

    /// <inheritdoc cref="PlayerGetList"/>
    public static List<PlayerAvatar> PlayerGetAll() => PlayerGetList();

    public static PlayerAvatar PlayerAvatarLocal() => PlayerAvatar.instance;

    /// <summary>
    /// Uses another lookup than PlayerGetFromSteamID, which calls WithId. Compare the two before
    /// replacing one with the other.
    /// </summary>
    public static PlayerAvatar? PlayerAvatarGetFromSteamID(string _steamID) => PlayerFinder.AvatarOf(_steamID);

    /// <summary>
    /// Takes the short id as a number; the full id is a string and has its own lookup.
    /// </summary>
    public static PlayerAvatar? PlayerAvatarGetFromSteamIDshort(int _steamIDshort) =>
        PlayerFinder.AvatarOfShort(_steamIDshort);

    public static PlayerAvatar? PlayerAvatarGetFromPhotonID(int photonID) => PlayerFinder.WithView(photonID);

    public static PlayerAvatar? PlayerGetFromSteamID(string _steamID) => PlayerFinder.WithId(_steamID);

    public static PlayerAvatar? PlayerGetFromName(string _name) => PlayerFinder.WithName(_name);

    public static Color PlayerGetColorFromSteamID(string _steamID) => PlayerFinder.ColorOf(_steamID);

    public static string PlayerGetName(PlayerAvatar player) => PlayerFinder.NameOf(player);

    public static string PlayerGetSteamID(PlayerAvatar player) => player.steamID;

    /// <summary>
    /// Needs the local avatar and its View to exist, as neither is checked.
    /// </summary>
    public static int PhotonViewIDPlayerAvatarLocal() => PlayerAvatar.instance.View.Id;

    public static Transform PlayerGetFaceEyeTransform(PlayerAvatar _player) => PlayerFinder.EyesOf(_player);

    public static bool PlayersAllInTruck() => PlayerFinder.AreAllInTruck();

    /// <summary>Full stamina. Repeat it while it lasts.</summary>
    public static void LocalPlayerOverrideEnergyUnlimited() => PlayerController.instance.EnergyCurrent = 100f;

    /// <summary>Lets a player's eyes look at a place.</summary>
    public static void PlayerEyesOverride(PlayerAvatar _player, Vector3 _position, float _time, SceneObject _obj) =>
        _player.playerAvatarVisuals.playerEyes.Override(_position, _time, _obj);

    /// <summary>
    /// Names no player, unlike PlayerEyesOverride: PlayerFinder.DrawEyes gets the place and the
    /// radius and settles whose eyes turn.
    /// </summary>
    public static void PlayerEyesOverrideSoft(Vector3 _position, float _time, SceneObject _obj, float _radius) =>
        PlayerFinder.DrawEyes(_position, _time, _obj, _radius);

    /// <summary>
    /// Sight is not tested by default, so a player behind a wall counts if the distance fits. Pass
    /// doRaycastCheck as true to have it tested against layerMask.
    /// </summary>
    public static List<PlayerAvatar> PlayerGetAllPlayerAvatarWithinRange(
        float range, Vector3 position, bool doRaycastCheck = false, int layerMask = Layers.Sight) =>
        PlayerSight.AllWithin(range, position, doRaycastCheck, layerMask);

    public static List<PlayerAvatar> PlayerGetAllPlayerAvatarWithinRangeAndVision(
        float range, Vector3 position, PhysGrabObject? _thisPhysGrabObject = null) =>
        PlayerSight.AllInPlainSight(range, position, _thisPhysGrabObject);

    /// <summary>
    /// Null when nobody qualifies; PlayerGetNearestTransformWithinRange relies on that and passes
    /// the null on.
    /// </summary>
    public static PlayerAvatar? PlayerGetNearestPlayerAvatarWithinRange(
        float range, Vector3 position, bool doRaycastCheck = false, int layerMask = Layers.Sight) =>
        PlayerSight.NearestWithin(range, position, doRaycastCheck, layerMask);

    /// <summary>The eyes of the nearest player, or null.</summary>
    public static Transform? PlayerGetNearestTransformWithinRange(
        float range, Vector3 position, bool doRaycastCheck = false, int layerMask = Layers.Sight) =>
        PlayerGetNearestPlayerAvatarWithinRange(range, position, doRaycastCheck, layerMask)
            ?.PlayerVisionTarget.VisionTransform;

    public static float PlayerNearestDistance(Vector3 position) => PlayerSight.NearestDistance(position);

    /// <summary>Can a player be seen from a place?</summary>
    public static bool PlayerVisionCheck(Vector3 _position, float _range, PlayerAvatar _player, bool _previouslySeen) =>
        PlayerVisionCheckPosition(
            _position, _player.PlayerVisionTarget.VisionTransform.Position, _range, _player, _previouslySeen);

    /// <summary>
    /// The end point is free, so a place other than the player's vision target can be tested, but
    /// _player still has to be the one it belongs to.
    /// </summary>
    public static bool PlayerVisionCheckPosition(
        Vector3 _startPosition, Vector3 _endPosition, float _range, PlayerAvatar _player, bool _previouslySeen) =>
        PlayerSight.Sees(_startPosition, _endPosition, _range, _player, _previouslySeen);

    /// <summary>
    /// Asks about the local player only and answers yes or no, so no avatar has to be compared
    /// afterwards.
    /// </summary>
    public static bool LocalPlayerOverlapCheck(float range, Vector3 position, bool doRaycastCheck = false) =>
        PlayerSight.IsLocalPlayerWithin(range, position, doRaycastCheck);
}
