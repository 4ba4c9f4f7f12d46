namespace Morvane;

/// <summary>Which players are near, and which can be seen.</summary>
public static class PlayerSight
{
    private const float DefaultDistance = 9f;

    /// <summary>The living players within a range; with the check, only those whom no wall hides.</summary>
    public static List<PlayerAvatar> AllWithin(
        float range, Vector3 position, bool doRaycastCheck = false, int layerMask = Layers.Sight)
    {
        List<PlayerAvatar> found = [];
        foreach (PlayerAvatar player in PlayerFinder.All)
        {
            if (IsWithin(player, position, range, doRaycastCheck, layerMask))
                found.Add(player);
        }

        return found;
    }

    /// <summary>The living players within a range with nothing at all between, but the object that asks.</summary>
    public static List<PlayerAvatar> AllInPlainSight(
        float range, Vector3 position, PhysGrabObject? thisPhysGrabObject = null)
    {
        List<PlayerAvatar> found = [];
        foreach (PlayerAvatar player in PlayerFinder.All)
        {
            if (IsWithin(player, position, range, checksWalls: false, 0)
                && IsFree(position, player.PlayerVisionTarget.VisionTransform.Position, thisPhysGrabObject))
            {
                found.Add(player);
            }
        }

        return found;
    }

    /// <summary>The nearest of <see cref="AllWithin"/>, or null.</summary>
    public static PlayerAvatar? NearestWithin(
        float range, Vector3 position, bool doRaycastCheck = false, int layerMask = Layers.Sight)
    {
        PlayerAvatar? nearest = null;
        foreach (PlayerAvatar player in PlayerFinder.All)
        {
            float distance = Vector3.Distance(position, player.PlayerVisionTarget.VisionTransform.Position);
            if (distance >= range || !IsWithin(player, position, range, doRaycastCheck, layerMask))
                continue;

            (nearest, range) = (player, distance);
        }

        return nearest;
    }

    /// <summary>How far the nearest player is, living or dead. Without anybody it answers a middling distance.</summary>
    public static float NearestDistance(Vector3 position)
    {
        const float Farthest = 999f;
        float nearest = Farthest;
        foreach (PlayerAvatar player in PlayerFinder.All)
            nearest = MathF.Min(nearest, Vector3.Distance(position, player.PlayerVisionTarget.VisionTransform.Position));

        return nearest < Farthest ? nearest : DefaultDistance;
    }

    /// <summary>Is the player the first thing between two places? While he is frozen, the last answer holds.</summary>
    public static bool Sees(
        Vector3 startPosition, Vector3 endPosition, float range, PlayerAvatar player, bool previouslySeen)
    {
        if (player.enemyVisionFreezeTimer > 0f)
            return previouslySeen;

        float distance = Vector3.Distance(startPosition, endPosition);
        return distance <= range
            && World.Current.Physics.Ray(startPosition, endPosition - startPosition, distance, out RayHit hit, Layers.Sight)
            && PlayerLookup.Of(hit.Collider) == player;
    }

    /// <summary>Is a place before him, however high or low he looks, and whatever hides it? For the master, too.</summary>
    /// <param name="player">Who looks.</param>
    /// <param name="place">Of which only the direction counts.</param>
    /// <param name="cosine">Of half the angle that he overlooks.</param>
    public static bool LooksAt(PlayerAvatar player, Vector3 place, float cosine)
    {
        Vector3 look = Vector3.Transform(Vector3.UnitZ, player.localCameraRotation) with { Y = 0f };
        return Vector3.Dot(Rotations.Direction(look), Rotations.Direction((place - player.Transform.Position) with { Y = 0f })) > cosine;
    }

    /// <summary>Is this client's player within a range; with the check, without a wall between?</summary>
    public static bool IsLocalPlayerWithin(float range, Vector3 position, bool doRaycastCheck = false)
    {
        World world = World.Current;
        using Borrowed<Collider> near = world.Borrow<Collider>();
        world.Physics.OverlapSphere(position, range, near.List, Layers.Sight);
        foreach (Collider collider in near.List)
        {
            if (!IsLocalPlayer(collider))
                continue;

            Vector3 place = collider.Transform.Position;
            if (!doRaycastCheck || !PhysQueries.HasWallBetween(position, place, range, 1 << Layers.Default))
                return true;
        }

        return false;
    }

    private static bool IsWithin(PlayerAvatar player, Vector3 position, float range, bool checksWalls, int mask)
    {
        if (player.isDisabled)
            return false;

        Vector3 eyes = player.PlayerVisionTarget.VisionTransform.Position;
        float distance = Vector3.Distance(position, eyes);
        return distance <= range && !(checksWalls && PhysQueries.HasWallBetween(position, eyes, distance, mask));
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
