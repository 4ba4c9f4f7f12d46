namespace Morvane;

/// <summary>
/// A hand on an open door beyond which something hunts means: shut. The leaf falls into its frame at once, wherever it stands, and holds
/// the hunter up for a few seconds.
/// </summary>
public sealed partial class PhysGrabHinge
{
    /// <summary>Radians a second, and the longest time for which it tries.</summary>
    private const float SlamSpin = 9f, SlamTime = 1f;

    /// <summary>Seconds from the first blow on.</summary>
    private const float Endurance = 4f;

    /// <summary>Seconds for which who slams it may walk on against it. Then he wants it open.</summary>
    private const float TimeToStop = 0.8f;

    /// <summary>Who has slammed it and still holds it, or holds a slammed one before a hunter. He doesn't pull it open.</summary>
    internal PhysGrabber? Keeper { get; private set; }

    private float slamTimer, stopTimer, endurance, blowTime;
    private bool isBeaten;

    /// <summary>1 or -1: on which side he stands who has slammed it, and who beats it.</summary>
    private float keptFrom, beatenFrom;

    /// <summary>On every client: it stands open between him and something that hunts, and shuts out no friend.</summary>
    public bool SlamsFor(PlayerAvatar player) =>
        !closed && !broken && !dead && hingePointRb is not null && HasHunterBeyond(player)
        && !ShutsOutFriend(player, SideOf(player.Transform.Position));

    private bool HasHunterBeyond(PlayerAvatar player)
    {
        if (!EnemyDirector.instance.IsAlive())
            return false;

        float before = SideOf(player.Transform.Position);
        foreach (EnemyParent monster in EnemyDirector.instance.enemiesSpawned)
        {
            if (player.victim.IsNearHuntOf(monster) && IsBeyond(monster.Enemy.CenterTransform.Position, before))
                return true;
        }

        return false;
    }

    /// <summary>What hunts stands in the doorway: he has little time.</summary>
    public bool IsBeset(PlayerAvatar player)
    {
        const float Depth = 1f;
        foreach (EnemyParent monster in EnemyDirector.instance!.enemiesSpawned)
        {
            if (player.victim.IsNearHuntOf(monster) && Seen(monster.Enemy.CenterTransform.Position) is var seen
                && MathF.Abs(seen.Z) < Depth && seen.X > 0f && seen.X < physGrabObject.boundingBox.X)
            {
                return true;
            }
        }

        return false;
    }

    /// <summary>Who is farther off than this flees another way.</summary>
    private bool ShutsOutFriend(PlayerAvatar player, float before)
    {
        const float Near = 8f;
        foreach (PlayerAvatar friend in PlayerFinder.All)
        {
            Vector3 place = friend.Transform.Position;
            if (friend != player && !friend.isDisabled && IsBeyond(place, before) && Vector3.Distance(place, restPosition) < Near)
                return true;
        }

        return false;
    }

    /// <summary>Or in the doorway, before who has come through it. Who has it behind him wants the door open.</summary>
    private bool IsBeyond(Vector3 place, float before)
    {
        const float Depth = 0.5f;
        Vector3 seen = Seen(place);
        float depth = seen.Z * MathF.Sign(before);
        return depth < 0f
            || (depth < MathF.Min(Depth, MathF.Abs(before)) && seen.X > 0f && seen.X < physGrabObject.boundingBox.X);
    }

    /// <summary>Metres to the doorway or its frame, for who looks there; infinite for others.</summary>
    public float DistanceInView(Vector3 eyes, Vector3 ahead)
    {
        Vector3 from = Seen(eyes), way = SeenWay(ahead);
        float distance = -from.Z / way.Z;
        Vector3 place = from + (distance * way), size = physGrabObject.boundingBox;
        bool isThere = distance > 0f && place.X > -BesideOpening && place.X < size.X + BesideOpening
            && place.Y > 0f && place.Y < size.Y + BesideOpening;
        return isThere ? distance : float.PositiveInfinity;
    }

    /// <summary>On every client, once the master has given it into his hand.</summary>
    internal void TakenBy(PhysGrabber hand)
    {
        if (closed && endurance > 0f && HasHunterBeyond(hand.playerAvatar))
            Keeper = hand; // he holds it shut

        if (!SlamsFor(hand.playerAvatar))
            return;

        (Keeper, slamTimer, openingTimer, MakesWay) = (hand, SlamTime, 0f, true);
        keptFrom = MathF.Sign(SideOf(hand.playerAvatar.Transform.Position));
    }

    private float SideOf(Vector3 place) => Seen(place).Z;

    /// <summary>From the hinge, across the doorway and through it.</summary>
    private Vector3 Seen(Vector3 place) => SeenWay(place - restPosition);

    private Vector3 SeenWay(Vector3 way) => Vector3.Transform(way, Quaternion.Conjugate(restRotation));

    private void SlamShut(HingeJoint hinge)
    {
        const float Ajar = 30f;
        closeDisableTimer = MathF.Max(closeDisableTimer, 2f * Delta);
        if (!ClearDoorway(out bool isFree))
        {
            (slamTimer, Keeper) = (0f, null); // it is his to pull
            return;
        }

        float angle = hinge.Angle;
        if (MathF.Abs(angle) < ShutAngle)
        {
            (closedForceTimer, closing, endurance, isBeaten, blowTime) = (FirmLatchTime, false, Endurance, false, Endurance);
            SendCloseImpulseRPC(RpcTarget.All, true);
            return;
        }

        float spin = isFree || MathF.Abs(angle) > Ajar ? MathF.Min(SlamSpin, float.DegreesToRadians(MathF.Abs(angle)) / Delta) : 0f;
        Swing(Transform.DirectionToWorld(hinge.Axis) * (-MathF.Sign(angle) * spin));
    }

    /// <summary>Throws what is light out on the other side. False if something else stands there: the door stays open.</summary>
    private bool ClearDoorway(out bool isFree)
    {
        const float Depth = 0.25f, Light = 3f, Speed = 5f, Daze = 0.5f;
        const int Things = 1 << Layers.PhysGrabObject | 1 << Layers.PhysGrabObjectCart;
        Vector3 middle = restPosition + Vector3.Transform(physGrabObject.midPointOffset, restRotation);
        Vector3 away = Vector3.Transform(Vector3.UnitZ, restRotation) * -keptFrom;
        using Borrowed<Collider> found = World.Borrow<Collider>();
        World.Physics.OverlapBox(middle, (physGrabObject.boundingBox * 0.48f) with { Z = Depth }, restRotation, found.List, Things);
        isFree = found.List.Count == 0;
        foreach (Collider part in found.List)
        {
            if (part.Body?.Object.Find<PhysGrabObject>() is not { isCart: false, isPlayer: false } thing)
                return false;

            EnemyRigidbody? monster = thing.Object.Find<EnemyRigidbody>();
            if (monster is null ? thing.massOriginal > Light : monster.enemy.Type > EnemyType.Medium || monster.isFixed)
                return false;

            thing.rb.Velocity = (Speed * away) with { Y = thing.rb.Velocity.Y };
            monster?.DisableFollowPosition(Daze, 5f);
        }

        return true;
    }

    /// <summary>A monster strikes it, or something that it shoots. False if this is no more than a door to him.</summary>
    internal bool Withstands(Vector3 blowFrom)
    {
        const float Pause = 0.4f;
        if (slamTimer > 0f)
            return true; // jaws that come through the doorway would shatter it on its way

        if (endurance <= 0f)
            return false;

        (isBeaten, beatenFrom) = (true, MathF.Sign(SideOf(blowFrom)));
        if (blowTime >= Pause)
        {
            blowTime = 0f;
            SendCloseImpulseRPC(RpcTarget.All, true);
        }

        return true;
    }

    /// <summary>Who runs against it bounces off, and comes again.</summary>
    private void Repel(EnemyRigidbody monster)
    {
        const float Speed = 2f, Daze = 0.25f;
        if (!Withstands(monster.physGrabObject.centerPoint))
            return;

        Vector3 back = Vector3.Transform(Vector3.UnitZ, restRotation) * (beatenFrom * Speed);
        monster.rb.Velocity = back with { Y = monster.rb.Velocity.Y };
        monster.DisableFollowPosition(Daze, 5f);
    }

    /// <summary>A slammed door stands firm against monsters for a while. For players it opens as ever.</summary>
    private void Withstand()
    {
        const float Jolt = 0.3f, Gap = 1.5f;
        if (endurance <= 0f)
            return;

        (closedForceTimer, blowTime) = (FirmLatchTime, blowTime + Delta);
        if (isBeaten)
            endurance -= Delta;

        if (!closed || openingTimer > 0f || physGrabObject.playerGrabbing.Count > (Keeper is null ? 0 : 1))
            endurance = 0f;

        Body.IsKinematic = endurance > 0f; // pushed back again and again, a thin leaf would let them through
        float gap = float.DegreesToRadians(Gap) * beatenFrom * MathF.Max(0f, 1f - (blowTime / Jolt));
        if (Body.IsKinematic)
            Body.MoveRotation(restRotation * Quaternion.CreateFromAxisAngle(joint!.Axis, gap));
    }
}
