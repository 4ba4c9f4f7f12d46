namespace Morvane.Tests;

/// <summary>What makes a walking monster look foolish.</summary>
internal enum Blunder
{
    /// <summary>It wants to go on, and doesn't.</summary>
    Pushes,

    /// <summary>It stands until its way is free.</summary>
    Waits,

    /// <summary>It jumps, and lands where it was.</summary>
    Hops,
    Leans,
    Spins,

    /// <summary>It walks sideways or backwards.</summary>
    Sidles,

    /// <summary>It stands on top of something.</summary>
    Perches,
    ShovesPlayer,
    StandsInPlayer,
    JostlesMonster,

    /// <summary>The body is put somewhere else while it is in the level.</summary>
    Teleports,
    LeavesStuck,
}

/// <summary>Sits on a monster's body and notes each of its blunders: how long, where, and against what.</summary>
internal sealed class GaitWatch : Component
{
    /// <summary>What is over sooner is a bump or a turn, as everybody makes them.</summary>
    private const float Noticeable = 0.5f;

    /// <summary>A blunder that goes on within this time is the same one.</summary>
    private const float Pause = 0.3f;

    private readonly Dictionary<Blunder, Episode> running = [];
    private readonly HashSet<string> touched = [];
    private EnemyRigidbody body = null!;
    private Vector3 lastPlace;
    private Vector3 pace;
    private Vector3? takeOff;
    private float awakeTime;
    private bool touchesPlayer;
    private bool touchesMonster;

    public List<Episode> Episodes { get; } = [];

    /// <summary>Seconds that it has been on its feet.</summary>
    public float Seconds { get; private set; }

    private Enemy Enemy => body.enemy;

    protected override void Created() => body = Object.Get<EnemyRigidbody>();

    protected override void Enabled() => (awakeTime, takeOff) = (0f, null);

    protected override void OnContact(in Contact contact)
    {
        if (contact.Phase == TouchPhase.End || (contact.Other.Body is null && contact.Normal.Y > 0.9f))
            return;

        bool isPlayer = contact.Other.Object.Layer is Layers.Player or Layers.PlayerPusher;
        touchesPlayer |= isPlayer && Vector3.Dot(pace, contact.Normal) < -0.3f;
        touchesMonster |= contact.OtherObject.Tag == Tags.Enemy;
        touched.Add(isPlayer ? "player" : contact.Other.Body is null ? $"fixed {contact.OtherObject.Name}" : contact.OtherObject.Name);
    }

    protected override void PhysicsStep()
    {
        const float GettingUp = 1f;
        Vector3 step = Transform.Position - lastPlace;
        lastPlace = Transform.Position;
        awakeTime = Enemy.Stunned || IsBroughtNear(step) ? 0f : awakeTime + Delta;
        pace = awakeTime < GettingUp ? body.rb.Velocity : Vector3.Lerp(pace, step / Delta, 0.15f);
        bool floats = EnemyDirector.instance!.enemiesSpawned.Exists(lamp => lamp is { Spawned: true, Enemy.Controller: EnemyFloater }
            && Vector3.Distance(lamp.Enemy.Transform.Position, lastPlace) < 6f);
        if (awakeTime >= GettingUp && !floats && Enemy is { HasNavMeshAgent: true, HasJump: true }) // who flies has no gait
            Judge(step);

        touched.Clear();
        touchesPlayer = touchesMonster = false;
    }

    /// <summary>A visitor who would be long under way is put behind a wall, and nobody sees it.</summary>
    private bool IsBroughtNear(Vector3 step) =>
        step.Length() > 1f && Enemy is { TeleportedTimer: > 0f, OnScreen.OnScreenAny: false };

    private void Judge(Vector3 step)
    {
        Seconds += Delta;
        Vector3 flat = pace with { Y = 0f };
        bool isLed = body.Lag > 0.4f || Enemy.NavMeshAgent.AgentVelocity.Length() > 0.8f;
        bool givesUp = Enemy.StateDespawn.IsStuck;
        // to strike, it stands on purpose
        Note(Blunder.Pushes, isLed && flat.Length() < 0.4f && !Enemy.NavMeshAgent.IsStopped() && !givesUp);
        Note(Blunder.Waits, !isLed && flat.Length() < 0.1f && Enemy.NavMeshAgent.Agent is { HasPath: true, IsStopped: false });
        Note(Blunder.StandsInPlayer, GameDirector.instance.PlayerList.Exists(
            player => !player.isTumbling && Vector3.Distance(player.Transform.Position, lastPlace) < 0.4f));
        Note(Blunder.Leans, Transform.Up.Y < 0.85f);
        Note(Blunder.Spins, MathF.Abs(body.rb.AngularVelocity.Y) > 10f);
        Note(Blunder.Sidles, flat.Length() > 0.8f && Vector3.Dot(Vector3.Normalize(flat), Transform.Forward) < 0.5f
            && !KeepsEyesOnVictim());
        bool leaps = Enemy.Jump.jumping || body.disableFollowPositionTimer > 0f || MathF.Abs(pace.Y) > 0.5f;
        Note(Blunder.Perches, !leaps && World.Navigation.Nearest(lastPlace, 3f, out Vector3 floor) && lastPlace.Y - floor.Y > 0.35f);
        Note(Blunder.ShovesPlayer, touchesPlayer);
        Note(Blunder.JostlesMonster, touchesMonster && (isLed || flat.Length() > 0.1f)); // who rests may stand beside another
        Note(Blunder.Teleports, step.Length() > 1f, Noticeable);
        Note(Blunder.LeavesStuck, givesUp);
        // Who has no legs hops with each step
        Note(Blunder.Hops, Enemy.Controller is not EnemyTumbler && !Enemy.Jump.jumping && takeOff is { } from
            && Vector3.Distance(from, lastPlace) < 1f, Noticeable);
        takeOff = Enemy.Jump.jumping ? takeOff ?? lastPlace : null;
    }

    /// <summary>Who backs away from him, or goes round him, means to.</summary>
    private bool KeepsEyesOnVictim() => Enemy.Controller is { IsHunting: true, playerTarget: { } victim }
        && Vector3.Dot(Transform.Forward, Rotations.Direction((victim.Transform.Position - lastPlace) with { Y = 0f })) > 0.8f;

    private void Note(Blunder blunder, bool happens, float seconds = World.StepTime)
    {
        if (!happens || (Enemy.Controller is ISwarmUnit
            && blunder is (Blunder.Spins or Blunder.Sidles or Blunder.JostlesMonster or Blunder.Hops or Blunder.Perches or Blunder.Pushes)))
        {
            return; // small ones of a pack scurry, climb after who stands above them, and fight for a place at the table
        }

        if (!running.TryGetValue(blunder, out Episode? episode) || World.Time - episode.End > Pause)
        {
            World.Navigation.Nearest(lastPlace, 3f, out Vector3 floor);
            Module room = World.FindAll<Module>().MinBy(room => Vector3.Distance(room.Transform.Position, floor))!;
            running[blunder] = episode = new Episode(
                blunder,
                $"{body.enemyParent.enemyName} ({HuntStage.StateOf(Enemy)}) at {World.Time:0.0} s in {room.Object.Name} {room.Transform.PointToLocal(lastPlace):0.0}");
        }

        if (episode.Seconds < Noticeable && episode.Seconds + seconds >= Noticeable)
            Episodes.Add(episode);

        (episode.Seconds, episode.End) = (episode.Seconds + seconds, World.Time);
        episode.Touched.UnionWith(touched);
    }

    internal sealed record Episode(Blunder Blunder, string Where)
    {
        public float Seconds { get; set; }

        public double End { get; set; }

        public SortedSet<string> Touched { get; } = [];

        public override string ToString() => $"{Blunder} {Seconds:0.0} s: {Where} against [{string.Join(", ", Touched)}]";
    }
}
