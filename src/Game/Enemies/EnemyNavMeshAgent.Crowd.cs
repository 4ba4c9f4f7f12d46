namespace Morvane;

/// <summary>What the walkable mesh does not know: heavy things that stand about, open doors, players and other enemies.</summary>
public sealed partial class EnemyNavMeshAgent
{
    private const float LookPause = 0.15f;

    /// <summary>What is lighter is kicked along.</summary>
    private const float HeavyMass = 1.2f;

    /// <summary>Metres that it keeps from players whom it lets be.</summary>
    private const float Berth = 1.3f;

    /// <summary>The room that it takes among its like.</summary>
    public float radius = 0.45f;

    /// <summary>Somebody whom it lets be stands in its way: it should go elsewhere. Whoever heeds it clears it.</summary>
    public bool turnsBack;

    private Enemy enemy = null!;
    private float lookTimer;
    private float trampleTimer;
    private float makeWayTimer;

    /// <summary>How often it has just turned back before somebody whom it lets be, and when it did so last.</summary>
    private (int Times, double Last) turns;

    /// <summary>Until then it goes past him.</summary>
    private double passesUntil;

    /// <summary>It steps aside for somebody: its body should follow, even if it only stands about.</summary>
    public bool MakesWay => makeWayTimer > 0f;

    private Vector3 Feet => enemy.HasRigidbody ? enemy.Rigidbody.Transform.Position : Transform.Position;

    /// <summary>Of two that meet, the lower makes way: who idles for who walks, and all for who can't move.</summary>
    private float Rank => IsStopped() || enemy.Stunned ? float.MaxValue : Agent.HasPath ? Agent.Speed : 0f;

    /// <summary>Runs into players and things for a while, instead of round them.</summary>
    public void Trample(float time) => trampleTimer = time;

    /// <summary>
    /// Whom it lets be would take it for tame, if it brushed past him or stared into his face. The level direction away from him, or none.
    /// </summary>
    /// <param name="way">Where it means to go; none if it stands about.</param>
    /// <param name="distance">Metres that it keeps.</param>
    public Vector3 FindWayOff(Vector3 way, float distance)
    {
        const float Sideways = 0.3f, Storey = 1.5f;
        foreach (PlayerAvatar player in GameDirector.instance.PlayerList)
        {
            Vector3 off = Feet - player.Transform.Position;
            if (!LetsBe(player) || MathF.Abs(off.Y) > Storey || (off with { Y = 0f }).Length() > distance)
                continue;

            off = Rotations.Direction(off with { Y = 0f });
            if (Vector3.Dot(Rotations.Direction(way with { Y = 0f }), off) > Sideways)
                continue; // it goes already

            if (!MakesWay)
                TurnBack();

            return off;
        }

        return default;
    }

    /// <summary>
    /// Who stands in the only way out would have it before him for as long as he rests: when it means to go, it soon squeezes past him.
    /// </summary>
    private void TurnBack()
    {
        const float TimeToGo = 1f, Soon = 3f, TimeToPass = 4f;
        const int Enough = 3;
        (makeWayTimer, turnsBack) = (TimeToGo, true);
        turns = (World.Time - turns.Last < Soon ? turns.Times + 1 : 1, World.Time);
        if (turns.Times >= Enough && enemy.Controller is { IsWalkingOff: true } and not ISwarmUnit)
            passesUntil = World.Time + TimeToPass;
    }

    private bool LetsBe(PlayerAvatar player) => !enemy.Controller.IsHunting && World.Time >= passesUntil
        && player is { isDisabled: false, truce.IsLetBe: true };

    private void MindOthers()
    {
        CountDown(ref trampleTimer);
        CountDown(ref makeWayTimer);
        if (IsStopped() || enemy.Stunned)
            return;

        KeepOffPlayers();
        bool looks = CountDown(ref lookTimer) && Agent.HasPath;
        if (looks)
            Agent.Obstacles.Clear();

        foreach (EnemyParent other in EnemyDirector.instance!.enemiesSpawned)
        {
            if (other is not { Spawned: true, Enemy: { HasNavMeshAgent: true, NavMeshAgent: var walker } } || walker == this)
                continue;

            MakeWayFor(walker);
            if (looks)
                Expect(walker.Feet, walker.AgentVelocity, walker.radius + radius - NavAgent.Radius);
        }

        if (!looks)
            return;

        lookTimer = LookPause;
        if (trampleTimer <= 0f)
            LookAround();

        Agent.GoRound();
    }

    private void LookAround()
    {
        const int Things = 1 << Layers.PhysGrabObject | 1 << Layers.PhysGrabObjectCart | 1 << Layers.PhysGrabObjectHinge;
        const float PlayerRadius = 0.4f, LyingRadius = 0.9f;
        foreach (PlayerAvatar player in GameDirector.instance.PlayerList)
        {
            if (!player.isDisabled)
                Expect(player.Transform.Position, default, LetsBe(player) ? Berth : player.isTumbling ? LyingRadius : PlayerRadius);
        }

        using Borrowed<Collider> found = World.Borrow<Collider>();
        World.Physics.OverlapBox(Transform.Position + Vector3.UnitY, new Vector3(4f, 0.85f, 4f), Quaternion.Identity, found.List, Things);
        foreach (Collider part in found.List)
        {
            if (part.Body?.Object.Find<PhysGrabObject>() is { isEnemy: false } thing && StandsInTheWay(thing))
                Agent.Obstacles.Add(Footprint.Of(part));
        }
    }

    /// <summary>A door is pushed open, until it stands off the wall. Nobody walks round a trap.</summary>
    private static bool StandsInTheWay(PhysGrabObject thing)
    {
        const float WideOpen = 70f;
        return thing.hinge is { broken: false, joint: { } joint } ? MathF.Abs(joint.Angle) > WideOpen
            : thing.rb.Mass >= HeavyMass && thing.Object.Find<ItemMine>() is null;
    }

    /// <summary>Notes somebody where he will be when the two meet. Those who come towards each other both keep right.</summary>
    private void Expect(Vector3 place, Vector3 velocity, float size)
    {
        const float Sight = 7f;
        const float Storey = 1.5f;
        const float KeepRight = 0.15f;
        Vector3 way = place - Transform.Position;
        if (way.Length() > Sight || MathF.Abs(way.Y) > Storey)
            return;

        float closing = Vector3.Dot(AgentVelocity - velocity, Rotations.Direction(way));
        float time = Math.Clamp((way.Length() - size - radius) / MathF.Max(closing, 0.1f), 0f, 1f);
        Vector3 right = Vector3.Cross(Vector3.UnitY, Rotations.Direction(velocity));
        Agent.Obstacles.Add(Footprint.Round(place + (velocity * time) + (right * KeepRight), size));
    }

    private void KeepOffPlayers()
    {
        const float Speed = 2.5f;
        Vector3 off = FindWayOff(AgentVelocity, Berth);
        if (off == default)
            return;

        Agent.Velocity = default;
        Agent.Move(off * (Speed * Delta));
    }

    /// <summary>Where two can't pass, as in a doorway, one backs off and aside; farther if the other is held back.</summary>
    private void MakeWayFor(EnemyNavMeshAgent other)
    {
        const float Speed = 7f;
        const float DoorBetween = 0.7f;
        float heldBack = other.enemy.HasRigidbody ? MathF.Min(other.enemy.Rigidbody.Lag, DoorBetween) : 0f;
        Vector3 away = Transform.Position - other.Feet;
        float overlap = radius + other.radius + heldBack - away.Length();
        if (overlap <= 0f || Rank > other.Rank || (Rank == other.Rank && enemy.View.Id < other.enemy.View.Id))
            return;

        makeWayTimer = 0.25f;
        away = Rotations.Direction(away with { Y = 0f });
        if (Vector3.Dot(Rotations.Direction(Agent.Velocity), away) < -0.5f)
            Agent.Velocity = default; // it waits for its turn

        Vector3 aside = Vector3.Cross(Vector3.UnitY, Rotations.Direction(other.AgentVelocity));
        aside *= Vector3.Dot(aside, away) < 0f ? -1f : 1f;
        Vector3 before = Transform.Position;
        Agent.Move((away + aside) * MathF.Min(overlap, Speed * Delta));
        if (!Agent.HasPath)
            AgentVelocity = (Transform.Position - before) / Delta; // it looks where it steps
    }
}
