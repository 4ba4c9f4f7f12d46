namespace Morvane;

/// <summary>Places of the level by their distance from players and others.</summary>
public static partial class VexoFunc
{
    private const float Farthest = 999f;

    /// <summary>The list itself.</summary>
    public static List<LevelPoint> LevelPointsGetAll() => LevelGenerator.Instance.LevelPathPoints;

    /// <summary>A random point outside the truck within a band of distances, or null.</summary>
    public static LevelPoint? LevelPointGet(Vector3 _position, float _minDistance, float _maxDistance)
    {
        var draw = new Draw<LevelPoint>();
        foreach (LevelPoint point in LevelPointsGetAll())
        {
            if (!IsInTruck(point) && IsInBand(point, _position, _minDistance, _maxDistance))
                draw.Add(point);
        }

        return draw.Drawn;
    }

    /// <summary>All points within a band of distances; null when there is none.</summary>
    public static List<LevelPoint>? LevelPointGetWithinDistance(Vector3 pos, float minDist, float maxDist)
    {
        List<LevelPoint> found = LevelPointsGetAll().FindAll(point => IsInBand(point, pos, minDist, maxDist));
        return found.Count > 0 ? found : null;
    }

    /// <summary>A random point that some player can reach soon and that none stands near, or null.</summary>
    public static LevelPoint? LevelPointGetPlayerDistance(
        Vector3 _position, float _minDistance, float _maxDistance, bool _startRoomOnly = false)
    {
        var draw = new Draw<LevelPoint>();
        foreach (LevelPoint point in LevelPointsGetAll())
        {
            if (IsInTruck(point) || (_startRoomOnly && !point.inStartRoom))
                continue;

            (float nearest, _) = PlayerDistances(point);
            if (nearest > _minDistance && nearest < _maxDistance)
                draw.Add(point);
        }

        return draw.Drawn;
    }

    /// <summary>The point that is farthest from some player and not too near to any, or null.</summary>
    public static LevelPoint? LevelPointGetFurthestFromPlayer(Vector3 _position, float _minDistance)
    {
        LevelPoint? best = null;
        float bestDistance = 0f;
        foreach (LevelPoint point in LevelPointsGetAll())
        {
            (float nearest, float farthest) = PlayerDistances(point);
            if (!IsInTruck(point) && nearest > _minDistance && farthest > bestDistance)
                (best, bestDistance) = (point, farthest);
        }

        return best;
    }

    /// <summary>A random point in a room where somebody is, or null.</summary>
    public static LevelPoint? LevelPointInTargetRoomGet(
        RoomVolumeCheck _target, float _minDistance, float _maxDistance, LevelPoint? ignorePoint = null)
    {
        Transform place = _target.Transform;
        Vector3 center = place.Position + place.DirectionToWorld(_target.CheckPosition);
        var draw = new Draw<LevelPoint>();
        foreach (LevelPoint point in LevelPointsGetAll())
        {
            foreach (RoomVolume room in _target.CurrentRooms)
            {
                if (point != ignorePoint && point.Room == room && IsInBand(point, center, _minDistance, _maxDistance))
                    draw.Add(point);
            }
        }

        return draw.Drawn;
    }

    /// <summary>The point that is nearest to any living player, or null.</summary>
    public static LevelPoint? LevelPointsGetClosestToPlayer()
    {
        LevelPoint? best = null;
        float bestDistance = Farthest;
        foreach (PlayerAvatar player in PlayerGetList())
        {
            if (!player.isDisabled && NearestPoint(player, ref bestDistance) is { } nearest)
                best = nearest;
        }

        return best;
    }

    /// <summary>For each living player the nearest point, or null.</summary>
    public static List<LevelPoint?> LevelPointsGetAllCloseToPlayers()
    {
        List<LevelPoint?> found = [];
        foreach (PlayerAvatar player in PlayerGetList())
        {
            float distance = Farthest;
            if (!player.isDisabled)
                found.Add(NearestPoint(player, ref distance));
        }

        return found;
    }

    /// <summary>All points in the rooms of living players; those of a shared room come once for each player.</summary>
    public static List<LevelPoint> LevelPointsGetInPlayerRooms()
    {
        List<LevelPoint> found = [];
        foreach (PlayerAvatar player in PlayerGetList())
        {
            if (player.isDisabled)
                continue;

            foreach (RoomVolume room in player.RoomVolumeCheck.CurrentRooms)
                found.AddRange(LevelPointsGetAll().FindAll(point => point.Room == room));
        }

        return found;
    }

    public static List<LevelPoint> LevelPointsGetInStartRoom() => LevelPointsGetAll().FindAll(point => point.inStartRoom);

    /// <summary>The nearest extraction point, or null.</summary>
    public static ExtractionPoint? ExtractionPointGetNearest(Vector3 position) =>
        NearestExtractionPoint(position, onlyIdle: false);

    /// <summary>The nearest extraction point that nobody has used, or null.</summary>
    public static ExtractionPoint? ExtractionPointGetNearestNotActivated(Vector3 position) =>
        NearestExtractionPoint(position, onlyIdle: true);

    private static ExtractionPoint? NearestExtractionPoint(Vector3 position, bool onlyIdle)
    {
        ExtractionPoint? best = null;
        float bestDistance = float.PositiveInfinity;
        foreach (SceneObject item in RoundDirector.instance.extractionPointList)
        {
            float distance = Vector3.Distance(position, item.Transform.Position);
            if (distance >= bestDistance || item.Find<ExtractionPoint>() is not { } point
                || (onlyIdle && point.currentState != ExtractionPoint.State.Idle))
            {
                continue;
            }

            (best, bestDistance) = (point, distance);
        }

        return best;
    }

    private static bool IsInTruck(LevelPoint point) => point.Room is { Truck: true };

    private static bool IsInBand(LevelPoint point, Vector3 from, float min, float max)
    {
        float distance = Vector3.Distance(from, point.Transform.Position);
        return distance >= min && distance <= max;
    }

    private static (float Nearest, float Farthest) PlayerDistances(LevelPoint point)
    {
        (float nearest, float farthest) = (Farthest, 0f);
        foreach (PlayerAvatar player in PlayerGetList())
        {
            if (player.isDisabled)
                continue;

            float distance = Vector3.Distance(player.Transform.Position, point.Transform.Position);
            (nearest, farthest) = (MathF.Min(nearest, distance), MathF.Max(farthest, distance));
        }

        return (nearest, farthest);
    }

    private static LevelPoint? NearestPoint(PlayerAvatar player, ref float bestDistance)
    {
        LevelPoint? best = null;
        foreach (LevelPoint point in LevelPointsGetAll())
        {
            float distance = Vector3.Distance(player.Transform.Position, point.Transform.Position);
            if (distance < bestDistance)
                (best, bestDistance) = (point, distance);
        }

        return best;
    }

    /// <summary>Draws one of several without a list: each newcomer takes the place with its fair chance.</summary>
    private ref struct Draw<T> where T : class
    {
        private int seen;

        public T? Drawn { get; private set; }

        public void Add(T candidate)
        {
            seen++;
            if (World.Current.Random.Range(0, seen) == 0)
                Drawn = candidate;
        }
    }
}
