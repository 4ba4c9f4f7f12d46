namespace Morvane;

/// <summary>Places of the level by their distance from players and others.</summary>
public static partial class VexoFunc
{
    public static List<LevelPoint> LevelPointsGetAll() => LevelGenerator.Instance.LevelPathPoints;

    /// <summary>A random point outside the truck within a band of distances.</summary>
    [Pending] public static LevelPoint? LevelPointGet(Vector3 _position, float _minDistance, float _maxDistance) => null;

    /// <summary>All points within a band of distances; null when there is none.</summary>
    [Pending]
    public static List<LevelPoint>? LevelPointGetWithinDistance(Vector3 pos, float minDist, float maxDist) => null;

    /// <summary>A random point that is near some player and not too near to any.</summary>
    [Pending]
    public static LevelPoint? LevelPointGetPlayerDistance(
        Vector3 _position, float _minDistance, float _maxDistance, bool _startRoomOnly = false) => null;

    [Pending] public static LevelPoint? LevelPointGetFurthestFromPlayer(Vector3 _position, float _minDistance) => null;

    /// <summary>A random point in a room where somebody is.</summary>
    [Pending]
    public static LevelPoint? LevelPointInTargetRoomGet(
        RoomVolumeCheck _target, float _minDistance, float _maxDistance, LevelPoint? ignorePoint = null) => null;

    [Pending] public static LevelPoint? LevelPointsGetClosestToPlayer() => null;

    /// <summary>For each living player the nearest point, or null.</summary>
    [Pending] public static List<LevelPoint?> LevelPointsGetAllCloseToPlayers() => [];

    [Pending] public static List<LevelPoint> LevelPointsGetInPlayerRooms() => [];

    [Pending] public static List<LevelPoint> LevelPointsGetInStartRoom() => [];
}
