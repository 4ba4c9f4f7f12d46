namespace Morvane;

/// <summary>Who is near, and who can be seen.</summary>
public static partial class VexoFunc
{
    /// <summary>The living players within a range; with the check, only those whom no wall hides.</summary>
    public static List<PlayerAvatar> PlayerGetAllPlayerAvatarWithinRange(
        float range, Vector3 position, bool doRaycastCheck = false, int layerMask = Layers.Sight)
    {
        List<PlayerAvatar> found = [];
        foreach (PlayerAvatar player in PlayerGetList())
        {
            if (IsWithin(player, position, range, doRaycastCheck, layerMask))
                found.Add(player);
        }

        return found;
    }

    /// <summary>The living players within a range with nothing at all between, but the object that asks.</summary>
    public static List<PlayerAvatar> PlayerGetAllPlayerAvatarWithinRangeAndVision(
        float range, Vector3 position, PhysGrabObject? _thisPhysGrabObject = null)
    {
        List<PlayerAvatar> found = [];
        foreach (PlayerAvatar player in PlayerGetList())
        {
            if (IsWithin(player, position, range, checksWalls: false, 0)
                && IsFree(position, player.PlayerVisionTarget.VisionTransform.Position, _thisPhysGrabObject))
            {
                found.Add(player);
            }
        }

        return found;
    }

    /// <summary>The nearest of <see cref="PlayerGetAllPlayerAvatarWithinRange"/>, or null.</summary>
    public static PlayerAvatar? PlayerGetNearestPlayerAvatarWithinRange(
        float range, Vector3 position, bool doRaycastCheck = false, int layerMask = Layers.Sight)
    {
        PlayerAvatar? nearest = null;
        foreach (PlayerAvatar player in PlayerGetList())
        {
            float distance = Vector3.Distance(position, player.PlayerVisionTarget.VisionTransform.Position);
            if (distance >= range || !IsWithin(player, position, range, doRaycastCheck, layerMask))
                continue;

            (nearest, range) = (player, distance);
        }

        return nearest;
    }

    /// <summary>The eyes of the nearest player, or null.</summary>
    public static Transform? PlayerGetNearestTransformWithinRange(
        float range, Vector3 position, bool doRaycastCheck = false, int layerMask = Layers.Sight) =>
        PlayerGetNearestPlayerAvatarWithinRange(range, position, doRaycastCheck, layerMask)
            ?.PlayerVisionTarget.VisionTransform;

    /// <summary>How far the nearest player is, living or dead. Without anybody it answers a middling distance.</summary>
    public static float PlayerNearestDistance(Vector3 position)
    {
        const float Farthest = 999f;
        float nearest = Farthest;
        foreach (PlayerAvatar player in PlayerGetList())
            nearest = MathF.Min(nearest, Vector3.Distance(position, player.PlayerVisionTarget.VisionTransform.Position));

        return nearest < Farthest ? nearest : DefaultPlayerDistance;
    }

    /// <summary>Can a player be seen from a place?</summary>
    public static bool PlayerVisionCheck(Vector3 _position, float _range, PlayerAvatar _player, bool _previouslySeen) =>
        PlayerVisionCheckPosition(
            _position, _player.PlayerVisionTarget.VisionTransform.Position, _range, _player, _previouslySeen);

    /// <summary>Is the player the first thing between two places? While he is frozen, the last answer holds.</summary>
    public static bool PlayerVisionCheckPosition(
        Vector3 _startPosition, Vector3 _endPosition, float _range, PlayerAvatar _player, bool _previouslySeen)
    {
        if (_player.enemyVisionFreezeTimer > 0f)
            return _previouslySeen;

        float distance = Vector3.Distance(_startPosition, _endPosition);
        return distance <= _range
            && World.Current.Physics.Ray(_startPosition, _endPosition - _startPosition, distance, out RayHit hit, Layers.Sight)
            && PlayerOf(hit.Collider) == _player;
    }

    /// <summary>Is this client's player within a range; with the check, without a wall between?</summary>
    public static bool LocalPlayerOverlapCheck(float range, Vector3 position, bool doRaycastCheck = false)
    {
        World world = World.Current;
        using Borrowed<Collider> near = world.Borrow<Collider>();
        world.Physics.OverlapSphere(position, range, near.List, Layers.Sight);
        foreach (Collider collider in near.List)
        {
            if (IsLocalPlayer(collider)
                && (!doRaycastCheck || !HasWallBetween(position, collider.Transform.Position, range, 1 << Layers.Default)))
            {
                return true;
            }
        }

        return false;
    }

    /// <summary>The player whom a collider belongs to, standing or tumbling; null for all else.</summary>
    internal static PlayerAvatar? PlayerOf(Collider collider)
    {
        if (collider.Object.Tag != Tags.Player)
            return collider.Object.FindAbove<PlayerTumble>()?.playerAvatar;

        return collider.Object.FindAbove<PlayerAvatar>()
            ?? collider.Object.FindAbove<PlayerController>()?.playerAvatarScript;
    }

    private static bool IsWithin(PlayerAvatar player, Vector3 position, float range, bool checksWalls, int mask)
    {
        if (player.isDisabled)
            return false;

        Vector3 eyes = player.PlayerVisionTarget.VisionTransform.Position;
        float distance = Vector3.Distance(position, eyes);
        return distance <= range && !(checksWalls && HasWallBetween(position, eyes, distance, mask));
    }

    private static bool HasWallBetween(Vector3 from, Vector3 to, float distance, int mask)
    {
        World world = World.Current;
        using Borrowed<RayHit> hits = world.Borrow<RayHit>();
        world.Physics.RayAll(from, Rotations.Direction(to - from), distance, hits.List, mask);
        foreach (RayHit hit in hits.List)
        {
            if (hit.Collider.Object.Tag == Tags.Wall)
                return true;
        }

        return false;
    }

    private static bool IsFree(Vector3 from, Vector3 to, PhysGrabObject? ignored)
    {
        World world = World.Current;
        using Borrowed<RayHit> hits = world.Borrow<RayHit>();
        world.Physics.RayAll(from, Rotations.Direction(to - from), Vector3.Distance(from, to), hits.List, Layers.Sight);
        foreach (RayHit hit in hits.List)
        {
            if (ignored is null || hit.Collider.Object.FindAbove<PhysGrabObject>() != ignored)
                return false;
        }

        return true;
    }

    private static bool IsLocalPlayer(Collider collider) =>
        (collider.Object.Tag == Tags.Player && collider.Object.FindAbove<PlayerController>() is not null)
        || collider.Object.FindAbove<PlayerTumble>() is { playerAvatar.isLocal: true };
}
