/*
 * Hands questions about level points to LevelPoints and those about extraction points to
 * ExtractionPoints, and returns the answers unchanged. Many of the results can be null, so callers
 * need a plan for finding nothing.
 */
namespace Morvane;

public static partial class VexoFunc
{
    /// <summary>
    /// No copy is made here, so treat the list as read-only.
    /// </summary>
    public static List<LevelPoint> LevelPointsGetAll() => LevelPoints.All;

    public static LevelPoint? LevelPointGet(Vector3 _position, float _minDistance, float _maxDistance) =>
        LevelPoints.Draw(_position, _minDistance, _maxDistance);

    /// <summary>
    /// The list itself can be null, so test it before looping.
    /// </summary>
    public static List<LevelPoint>? LevelPointGetWithinDistance(Vector3 pos, float minDist, float maxDist) =>
        LevelPoints.Within(pos, minDist, maxDist);

    public static LevelPoint? LevelPointGetPlayerDistance(
        Vector3 _position, float _minDistance, float _maxDistance, bool _startRoomOnly = false) =>
        LevelPoints.DrawNearPlayers(_minDistance, _maxDistance, _startRoomOnly);

    public static LevelPoint? LevelPointGetFurthestFromPlayer(Vector3 _position, float _minDistance) =>
        LevelPoints.FarthestFromPlayers(_minDistance);

    public static LevelPoint? LevelPointInTargetRoomGet(
        RoomVolumeCheck _target, float _minDistance, float _maxDistance, LevelPoint? ignorePoint = null) =>
        LevelPoints.DrawInRoomsOf(_target, _minDistance, _maxDistance, ignorePoint);

    public static LevelPoint? LevelPointsGetClosestToPlayer() => LevelPoints.NearestToAnyPlayer();

    /// <summary>
    /// Here the list is there but single entries can be null, so test each one.
    /// </summary>
    public static List<LevelPoint?> LevelPointsGetAllCloseToPlayers() => LevelPoints.NearestToEachPlayer();

    public static List<LevelPoint> LevelPointsGetInPlayerRooms() => LevelPoints.InPlayerRooms();

    public static List<LevelPoint> LevelPointsGetInStartRoom() => LevelPoints.InStartRoom();

    public static ExtractionPoint? ExtractionPointGetNearest(Vector3 position) =>
        ExtractionPoints.Nearest(position, onlyIdle: false);

    /// <summary>
    /// Runs the same search as ExtractionPointGetNearest, limited to idle points. The result can
    /// therefore lie farther away, or be null although the other method finds a point.
    /// </summary>
    public static ExtractionPoint? ExtractionPointGetNearestNotActivated(Vector3 position) =>
        ExtractionPoints.Nearest(position, onlyIdle: true);
}
