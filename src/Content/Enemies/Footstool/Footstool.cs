using Doing = Morvane.EnemyAnimal.Move;

namespace Morvane.Content;

/// <summary>
/// The figure of the Animal. Between hunts it stands about like furniture, and only the cushion breathes.
/// </summary>
internal sealed partial class Footstool : MonsterFigure
{
    /// <summary>Metres of floor that pass under a leg while it stands.</summary>
    private const float Sweep = 0.4f;

    private static readonly (string Name, float X, float Z)[] legs =
    [
        ("front right", 0.26f, 0.34f), ("front left", -0.26f, 0.34f),
        ("hind right", 0.26f, -0.34f), ("hind left", -0.26f, -0.34f),
    ];

    private static readonly Color velvet = new(0.36f, 0.014f, 0.026f);
    private static readonly Color canvas = new(1f, 0.24f, 0.03f);

    [Authored] public EnemyAnimal animal = null!;

    private Gait gait = null!;
    private Chain tassel = null!;
    private Light right = null!;
    private Light left = null!;
    private Light maw = null!;

    // Each goes from 0 to 1 and back by degrees, so that no pose jumps
    private float anger;
    private float peeping;
    private float galloping;
    private float rearing;
    private float crouching;
    private float fallen;

    /// <summary>At 1 its feet have left the floor.</summary>
    private float loose;

    /// <summary>What it is covered with in the level that is played.</summary>
    public static Color Cover => RunManager.instance.levelCurrent?.ResourcePath == IceStation.Folder ? canvas : velvet;

    private bool IsLeaving => animal.currentState == EnemyAnimal.State.Leave;

    /// <summary>Its move, while it rampages on its feet and no clip has other plans.</summary>
    private Doing? Stalking => animator.State switch
    {
        "Idle" when IsSeenFromAbove => Doing.Feast,
        "Idle" or "Walk" or "Attack" when animal.IsRampaging => animal.CurrentMove,
        _ => null,
    };

    /// <summary>How far it has thrown itself at a table's edge, on which its lid catches.</summary>
    private float Thrust => animator.State == "Reach" ? Between(0.1f, 0.25f) * (1f - Between(0.3f, 0.6f)) : 0f;

    /// <summary>It chews with its snout down, then throws it up and tears.</summary>
    private float Tearing => Easing.Share(0.1f, 0.6f, MathF.Sin(Time * 4.5f));

    /// <summary>A beam has it. That makes it wild, not dizzy.</summary>
    private bool IsHeld => enemy.Rigidbody.physGrabObject.playerGrabbing.Count > 0;

    /// <summary>On its back it isn't dead: it throws itself round, and snaps, until it gets up.</summary>
    private float Heave => animator.State == "Stun" && !IsHeld ? Between(0f, 0.24f) * (1f - Between(0.28f, 0.42f)) : 0f;

    /// <summary>It sniffs in bursts.</summary>
    private float Puffing => MathF.Max(MathF.Sin(Time * 4.2f), 0f);

    /// <summary>1 when the front feet stand, -1 when the hind feet do.</summary>
    private float Rock => MathF.Cos((gait.Phase - ((1f + gait.Airborne) / 2f)) * MathF.Tau);

    protected override void SetUp()
    {
        Tune("body", 7f, 0.6f);
        Tune("lid", 10f, 0.45f);
        Tune("eyeR", 3f, 0.15f);
        Tune("eyeL", 2.3f, 0.12f);
        Tune("tongue tip", 3f, 0.2f);
        Tune("scrap", 3f, 0.25f);
        Tune("scrap end", 2.2f, 0.15f);
        gait = new Gait(
            this, Sweep, 0.1f, 0.4f,
            [.. legs.Select(static leg => new Foot(
                new Vector3(leg.X, 0f, leg.Z), (leg.Z > 0f ? 0f : 0.5f) + (leg.X > 0f ? 0f : 0.05f)))]);
        tassel = new Chain(this, "tassel", 3, 0.2f) { Stiffness = 12f };
        var amber = new Color(1f, 0.5f, 0.12f);
        right = Gleam("eyeR", new Vector3(0f, 0f, 0.06f), amber, halo: 0.03f);
        left = Gleam("eyeL", new Vector3(0f, 0f, 0.06f), amber, halo: 0.025f);
        maw = Gleam("body", new Vector3(0f, 0.3f, 0.4f), new Color(1f, 0.12f, 0.05f), halo: 0f, range: 2.4f);
    }

    protected override void Move(float delta)
    {
        string state = animator.State;
        bool isDown = state == "Stun" && !IsHeld;
        bool isAwake = animal.IsHunting || IsSeenFromAbove || state is "Notice" or "Attack" or "Stun" or "Spawn";
        anger = Easing.Toward(anger, isAwake ? 1f : 0f, (isAwake ? 7f : 1.5f) * delta);
        peeping = Easing.Toward(peeping, state == "Idle" ? 0f : 1f, 4f * delta);
        bool rears = (state == "Notice" && animator.Time < 0.38f) || Stalking == Doing.Peer;
        rearing = Easing.Ease(rearing, rears ? 1f : 0f, state == "Notice" ? 14f : 7f, delta);
        fallen = Easing.Toward(fallen, isDown && IsUpright ? 1f : 0f, 3.4f * delta);
        bool isOffFloor = state is "Stun" or "Jump" or "Spawn" or "Despawn"
            || fallen > 0f || !IsUpright || MathF.Abs(Velocity.Y) > 2f;
        loose = Easing.Toward(loose, isOffFloor ? 1f : 0f, 10f * delta);
        Step(state, delta);
        MoveBody(state, delta);
        MoveLegs(state);
        MoveMouth(state);
        MoveScrap();
        MoveEye("eyeR", HasRedEyes ? "rageR" : "glowR", right, 1f, isDown);
        MoveEye("eyeL", HasRedEyes ? "rageL" : "glowL", left, -1f, isDown);
        this[HasRedEyes ? "glowR" : "rageR"].Size = this[HasRedEyes ? "glowL" : "rageL"].Size = new Vector3(Gone);
    }

    protected override void PlaceLimbs(float delta)
    {
        var down = new Vector3(0f, -Hip, 0f);
        for (int i = 0; i < legs.Length; i++)
        {
            Joint leg = this[legs[i].Name];
            float free = MathF.Max(loose, legs[i].Z > 0f ? rearing : 0f);
            Strut(leg, down, Vector3.Lerp(gait.PlaceOf(i), Vector3.Transform(down, leg.World), free));
        }

        tassel.Step(delta);
    }

    /// <summary>A pair of feet comes down with each step that the clip sounds, and stays there.</summary>
    private void Step(string state, float delta)
    {
        if (loose == 1f)
            gait.Restart();

        (float length, float firstStep) = state switch { "Walk" => (0.8f, 0.2f), "Attack" => (0.5f, 0.1f), _ => (0f, 0f) };
        float rate = length > 0f ? animator.Speed / length : 0f;
        float stride = rate > 0f ? Velocity.Length() / rate : 0f;
        galloping = Easing.Ease(galloping, rate > 0f ? Math.Clamp(stride / 2f, 0.4f, 1.2f) * (1f - (0.7f * crouching)) : 0f, 8f, delta);
        gait.Airborne = Easing.Toward(gait.Airborne, Math.Clamp(1f - (Sweep / (stride + 0.01f)), 0.4f, 0.85f), 2f * delta);
        if (rate > 0f)
            gait.StepInTime(((animator.Time - firstStep) / length) + gait.Airborne, rate, delta);
        else
            gait.Step(delta);
    }

    /// <summary>Legs without knees: the whole body rocks.</summary>
    private void MoveBody(string state, float delta)
    {
        float roll = Easing.Smooth(fallen);
        float pitch = (Rock * galloping * 15f) - (rearing * 30f) - (state == "Jump" ? 18f : 0f);
        float height =
            (galloping * (0.06f - (0.03f * MathF.Abs(Rock)))) + (rearing * 0.15f) + (0.3f * MathF.Sin(roll * MathF.PI));
        height += 0.12f * Heave;
        if (state == "Land")
            height -= 0.09f * Between(0f, 0.06f) * (1f - Between(0.08f, 0.3f));

        (float dive, float depth, float hole) = Burrow(state);
        Joint body = this["body"];
        float writhe = state == "Stun" ? 12f * MathF.Sin(Time * 6.3f) : anger * 3f * MathF.Sin(Time * 11f);
        body.Target = new Vector3(pitch + dive, 0f, (roll * (160f - (60f * Heave))) + writhe) + Bearing();
        crouching = Easing.Ease(crouching, Stalking is null or Doing.Peer || animal.IsRushing ? 0f : 1f, 8f, delta);
        body.Shift = new Vector3(0f, height + (roll * 0.06f) - depth - (crouching * 0.05f), (rearing * -0.1f) + (Thrust * 0.3f));
        OpenHole(hole);
        Joint fringe = this["fringe"];
        fringe.Shift = Easing.Ease(fringe.Shift, new Vector3(0f, 0.02f, -0.03f + (0.03f * Rock)) * galloping, 12f, delta);
    }

    /// <summary>Degrees by which it shows what it is up to. It has no head, so all of it nods and turns.</summary>
    private Vector3 Bearing() => Stalking switch
    {
        Doing.Worry => new Vector3(6f, 30f, 12f) * MathF.Sin(Time * 21f),
        Doing.Skid => new Vector3(-10f, 0f, 16f * MathF.Sin(Time * 24f)), // it shakes itself
        Doing.Feast => new Vector3(18f - (26f * Tearing), 24f * MathF.Sin(Time * 19f) * Tearing, 0f),
        Doing.Circle => new Vector3(4f, Math.Clamp(VictimAngle(), -35f, 35f), 0f),
        Doing.Glare or Doing.Threaten => new Vector3(6f, 0f, 9f * MathF.Sin(Time * 2.2f)),
        Doing.Prowl or Doing.Approach => new Vector3(16f, 16f * MathF.Sin(Time * 3.4f), 0f),
        Doing.Sniff => new Vector3(26f + (4f * MathF.Sin(Time * 30f) * Puffing), 28f * MathF.Sin(Time * 2.3f), 0f),
        Doing.Peer => new Vector3(-14f, 32f * MathF.Sin(Time * 2.8f), 0f),
        _ when IsHeld => new Vector3(14f * MathF.Sin(Time * 15f), 32f * MathF.Sin(Time * 9f), 0f),
        _ => default,
    };

    /// <summary>Degrees to the right at which its victim stands.</summary>
    private float VictimAngle()
    {
        if (!animal.HasTarget)
            return 0f;

        Vector3 way = Transform.PointToLocal(animal.playerTarget!.Transform.Position);
        return float.RadiansToDegrees(MathF.Atan2(way.X, way.Z));
    }

    /// <summary>It breaks out of the floor with a leap. To leave, it scrapes a hole and dives in.</summary>
    private (float Pitch, float Depth, float Hole) Burrow(string state) => state switch
    {
        "Spawn" => (
            (-80f * (1f - Between(0.45f, 0.74f))) + (12f * Between(0.6f, 0.74f) * (1f - Between(0.78f, 0.95f))),
            1.3f - (0.6f * Between(0.08f, 0.25f)) - (1.3f * Between(0.4f, 0.62f)) + (0.6f * Between(0.62f, 0.82f)),
            Between(0f, 0.14f) * (1f - Between(0.62f, 0.85f))),
        "Despawn" => (
            (16f * Between(0f, 0.15f)) + (74f * Between(0.55f, 0.82f)),
            (-0.6f * Between(0.48f, 0.7f)) + (0.85f * Between(0.7f, 0.88f)) + (1.15f * Between(1.02f, 1.25f)),
            ((0.45f * Between(0.15f, 0.3f)) + (0.55f * Between(0.5f, 0.7f))) * (1f - Between(1.2f, 1.38f))),
        _ => default,
    };

    /// <summary>What they do while they don't stand.</summary>
    private void MoveLegs(string state)
    {
        for (int i = 0; i < legs.Length; i++)
        {
            (string name, float x, float z) = legs[i];
            float swing = state switch
            {
                "Stun" => 45f * MathF.Sin((Time * 13f) + (i * 1.9f)),
                "Despawn" when z > 0f || animator.Time > 0.6f => 70f * MathF.Sin((Time * 26f) + (x * 6f)),
                "Notice" => -35f + (50f * MathF.Sin((Time * 24f) + (x * 6f))),
                "Jump" => z * -140f,
                _ => 0f,
            };
            this[name].Target = new Vector3(swing, 0f, state == "Stun" ? x * 60f : 0f);
        }
    }

    private void MoveMouth(string state)
    {
        float gape = state switch
        {
            _ when Stalking == Doing.Worry => 9f,
            _ when Stalking == Doing.Feast => 10f + (16f * MathF.Max(MathF.Sin(Time * 17f), 0f) * (1f - Tearing)),
            _ when IsHeld => 30f + (32f * MathF.Sin(Time * 15f)),
            "Notice" => 62f,
            "Reach" => 48f + (26f * Thrust),
            "Attack" => MathF.Max(30f - (42f * Rock), 0f), // it snaps as it comes down
            "Spawn" => 50f * Between(0.1f, 0.25f) * (1f - Between(0.7f, 0.8f)),
            "Stun" => 13f + (45f * Heave),
            _ when IsLeaving => 14f + (4f * MathF.Sin(Time * 16f)), // it pants
            _ when animal.IsSearching => 5f + (9f * Puffing),
            _ when Stalking == Doing.Threaten => 46f + (14f * MathF.Sin(Time * 20f)),
            _ => animal.IsHunting ? 26f - (12f * Rock * galloping) : 0f,
        };
        Joint lid = this["lid"];
        lid.Target = new Vector3(-gape, 0f, 0f);
        float breath = MathF.Sin(Time * 1.7f);
        this["cushion"].Size = new Vector3(1f, 1.02f + (0.1f * breath * (1f - anger)), 1f);

        // The nails grow out as the seam opens: shut, they would stick through the cover.
        float open = Easing.Share(0f, 20f, -lid.Angles.X);
        this["body nails"].Size = this["lid nails"].Size = new Vector3(1f, 0.25f + (0.75f * open), 1f);
        (maw.Intensity, maw.IsEnabled) = (open * 0.9f, open > 0.05f);
        float lolling = (state == "Stun" && !IsHeld) || (IsLeaving && animal.attacks == 0)
            || Stalking is Doing.Sniff or Doing.Prowl ? open : 0f;
        Joint tongue = this["tongue"];
        tongue.Shift = Easing.Ease(tongue.Shift, new Vector3(0f, 0.05f, 0.38f) * lolling, 8f, FrameTime);
        this["tongue tip"].Target = new Vector3((-35f + (25f * MathF.Sin(Time * 14f))) * open - (25f * lolling), 0f, 0f);
    }

    private void MoveScrap()
    {
        Joint scrap = this["scrap"];
        Vector3 body = this["body"].Angles;
        float flutter = MathF.Min(Velocity.Length(), 3f) * MathF.Sin(Time * 17f);
        scrap.Size = new Vector3(animal.HasScrap ? 1f : Gone);
        scrap.Target = new Vector3(-body.X - (Stalking == Doing.Worry ? 45f : 10f), 0f, (-1.5f * body.Y) + (10f * flutter));
        this["scrap end"].Target = new Vector3(12f * flutter, 0f, scrap.Angles.Z);
    }

    /// <summary>A button rises on its thread and looks forward, but never where the other does.</summary>
    private void MoveEye(string button, string glow, Light gleam, float side, bool isDizzy)
    {
        Joint eye = this[button];
        float gape = -this["lid"].Angles.X;
        float stare = MathF.Max(anger, peeping * 0.45f);
        float bob = 0.02f * MathF.Sin(Time * (8f + side));
        eye.Size = new Vector3(0.55f + (0.6f * stare));
        eye.Shift = new Vector3(
            side * (0.05f + (0.3f * fallen)), 0.05f + (side * 0.03f) + bob - (0.2f * fallen), 0.1f + (0.002f * gape)) * stare;
        float glance = MathF.Floor(Time * (1.9f + (0.4f * side)));
        Vector3 look = isDizzy
            ? new Vector3(MathF.Sin(Time * 9f), side * MathF.Cos(Time * 9f), 0f) * 35f
            : new Vector3(
                gape - 15f + (12f * MathF.Sin(glance * 4.3f)), side * (14f + (20f * MathF.Sin(glance * 2.7f))), side * 20f);
        if (Stalking is Doing.Circle or Doing.Glare or Doing.Threaten)
            look.Y = (side * 8f) + Math.Clamp(VictimAngle() - this["body"].Angles.Y, -70f, 70f);

        eye.Target = Vector3.Lerp(new Vector3(-58f, 0f, 0f), look, MathF.Min(stare * 2f, 1f));
        this[glow].Size = stare > 0f ? new Vector3(1f, stare, 1f) : new Vector3(Gone);
        (gleam.Intensity, gleam.IsEnabled) = (stare * stare * 0.3f, stare > 0f);
    }
}
