namespace Morvane;

/// <summary>
/// A great figure that one takes for a piece of the house, until it moves: once in a level, for somebody who has been with it for a while.
/// One that isn't shy is also roused by whoever runs, falls or drops something beside it, and after the first time it does less.
/// Whoever takes the find at its feet rouses each of them.
/// The master decides when, so that friends tell each other the same.
/// </summary>
public abstract partial class StillFigure : Component
{
    private const float Interval = 0.25f;

    private float timer, acquaintance, unseen;
    private bool hasStirred, wasRoused;
    private double restsUntil;
    private PlayerAvatar? witness;

    /// <summary>The find that lay at its feet when the level began, and how long somebody has held it.</summary>
    private PhysGrabObject? treasure;
    private float theft;
    private bool hasLookedDown;

    /// <summary>It moves behind their backs, and else before the eyes of who looks at it.</summary>
    protected abstract bool IsShy { get; }

    /// <summary>The eyes of who holds what lay at its feet, or where that is now. Null if nothing is left of it.</summary>
    protected Vector3? Thief => !treasure.IsAlive() ? null
        : treasure.playerGrabbing is [{ playerAvatar: { } player }, ..] ? PlayerFinder.EyesOf(player).Position : treasure.midPoint;

    protected override void FirstFrame()
    {
        if (!IsShy && EnemyDirector.instance is { } director)
            director.onNoise += Hear;
    }

    protected override void Update()
    {
        if (!Every(Interval, ref timer) || !GameDirector.IsPlaying)
            return;

        if (!hasLookedDown)
            (hasLookedDown, treasure) = (true, FindAtFeet());

        if (!World.Room.IsMaster)
            return;

        WatchTreasure();
        if (hasStirred)
            return;

        const float TimeToTrust = 3f, TimeUnseen = 0.7f;
        bool isSeen = Watch();
        unseen = isSeen ? 0f : unseen + Interval;
        if (acquaintance >= TimeToTrust && witness.IsAlive() && (IsShy ? unseen >= TimeUnseen : isSeen))
            SendStirRPC(RpcTarget.AllBuffered, PlayerFinder.EyesOf(witness).Position);
    }

    /// <param name="eyes">Of who has looked at it last.</param>
    protected abstract void Stir(Vector3 eyes);

    /// <param name="noise">Where somebody was too loud.</param>
    protected virtual void Rouse(Vector3 noise) => Stir(noise);

    private PhysGrabObject? FindAtFeet()
    {
        const float Reach = 2f;
        foreach (ValuableObject find in ValuableDirector.instance.valuableList)
        {
            Vector3 way = find.IsAlive() ? find.Transform.Position - Transform.Position : Vector3.One * Reach;
            if (way.Y <= 0f && new Vector2(way.X, way.Z).Length() < Reach)
                return find.physGrabObject;
        }

        return null;
    }

    /// <summary>It lets him lift it first, so that he has it before his eyes.</summary>
    private void WatchTreasure()
    {
        const float TimeToLift = 0.5f, Loudness = 10f;
        if (theft >= TimeToLift || treasure is not { grabbed: true })
            return;

        theft += Interval;
        if (theft < TimeToLift)
            return;

        Hear(treasure.midPoint, Loudness);
        EnemyDirector.instance?.SetInvestigate(treasure.midPoint, Loudness);
    }

    private void Hear(Vector3 noise, float radius)
    {
        const float Rest = 10f;
        if (World.Time < restsUntil || Vector3.Distance(noise, Transform.Position) > radius
            || PhysQueries.IsNextDoor(noise, Transform.Position))
        {
            return;
        }

        restsUntil = World.Time + Rest;
        if (wasRoused)
            SendStirRPC(RpcTarget.All, noise);
        else
            SendRouseRPC(RpcTarget.AllBuffered, noise);

        wasRoused = true;
    }

    /// <summary>Does anybody see it? Who does so from near gets used to it.</summary>
    private bool Watch()
    {
        const float Near = 4.5f, InPicture = 0.4f, InMiddle = 0.8f;
        bool isSeen = false;
        foreach (PlayerAvatar player in PlayerFinder.All)
        {
            Vector3 place = Transform.Position;
            if (player.isDisabled || !PlayerSight.LooksAt(player, place, IsShy ? InPicture : InMiddle)
                || PhysQueries.IsNextDoor(player.localCameraPosition, place))
            {
                continue;
            }

            bool isNear = Vector3.Distance(player.localCameraPosition, place) < Near;
            isSeen |= isNear || IsShy;
            if (!isNear)
                continue;

            witness = player;
            acquaintance += Interval;
        }

        return isSeen;
    }

    [Rpc(RpcSender.Master)]
    private void StirRPC(Vector3 eyes)
    {
        hasStirred = true;
        Stir(eyes);
    }

    [Rpc(RpcSender.Master)]
    private void RouseRPC(Vector3 noise)
    {
        hasStirred = true;
        Rouse(noise);
    }
}
