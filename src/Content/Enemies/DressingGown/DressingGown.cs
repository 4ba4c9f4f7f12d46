namespace Morvane.Content;

/// <summary>
/// The figure of the Robe. Unwatched it shuffles along with its sleeves down. Watched, they rise, the fingers open one by
/// one, and the cloth streams as if in a storm.
/// </summary>
internal sealed partial class DressingGown : MonsterFigure
{
    /// <summary>Metres that a wrist comes out of its sleeve when the arm is too short.</summary>
    private const float LongestWrist = 0.7f;

    [Authored] public EnemyRobe robe = null!;
    [Authored] public FoldedGown remains = null!;

    private readonly Chain[] strips = new Chain[Strips];
    private readonly (Joint Root, Joint Tip)[] fingers = new (Joint, Joint)[Fingers * 2];
    private readonly Slipper slipper = new();
    private Light right = null!;
    private Light left = null!;
    private Light pallor = null!;
    private Stance stance;
    private float walked;
    private float gloatTime;

    /// <summary>How far a dying gown has shrunk into its parcel, from 0 to 1.</summary>
    private float folded;

    /// <summary>The height of the lowest point of its body, also when that lies.</summary>
    private float Floor => Transform.Position.Y + (0.95f * Transform.Up.Y) - (0.6f * MathF.Abs(Transform.Up.Y)) - 0.35f;

    protected override void SetUp()
    {
        Tune("body", 6f, 0.7f);
        Tune("chest", 5f, 0.55f);
        Tune("hood", 5f, 0.4f);
        Tune("belt", 1.6f, 0.15f);
        for (int i = 0; i < Strips; i++)
            strips[i] = new Chain(this, $"strip{i} ", 3, SkirtLength / 3f) { Drag = 3.5f };

        for (int i = 0; i < fingers.Length; i++)
        {
            string name = $"{i % Fingers}{(i < Fingers ? "R" : "L")}";
            fingers[i] = (this["finger" + name], this["tip" + name]);
        }

        // From afar its hands are all that is seen of it in the dark. From near, their light shows the hood.
        var moonlight = new Color(0.75f, 0.85f, 0.65f);
        right = Gleam("handR", new Vector3(0f, -0.1f, 0f), moonlight, halo: 0.05f);
        left = Gleam("handL", new Vector3(0f, -0.1f, 0f), moonlight, halo: 0.05f);
        pallor = Gleam("hood", new Vector3(0f, -0.25f, 0.7f), moonlight, halo: 0f, range: 2f);
    }

    protected override void Move(float delta)
    {
        string state = animator.State;
        walked += Velocity.Length() * delta;
        gloatTime = IsSeenFromAbove ? gloatTime + delta : 0f;
        (Stance wanted, float haste) = Wanted();
        bool isUnderFloor = state == "Robe Spawn" && animator.Time < 0.2f;
        stance = isUnderFloor ? wanted : stance.Toward(wanted, 1f - MathF.Exp(-haste * delta));
        OpenHole(state switch
        {
            "Robe Spawn" => Between(0f, 0.4f) * (1f - Between(2.2f, 2.9f)),
            "Despawn" => Between(0f, 0.35f) * (1f - Between(1.25f, 1.48f)),
            _ => Easing.Toward(this["hole"].Size.X, 0f, 3f * delta),
        });
        MoveTrunk(state == "Death");
        MoveFingers();
        MoveSlipper(state, delta);
        float shown = (1f - folded) * Easing.Share(-0.3f, 0f, stance.Left.Y);
        right.Intensity = left.Intensity = (0.05f + (0.2f * stance.Open)) * shown;
        pallor.Intensity = right.Intensity * 7f;
    }

    protected override void PlaceLimbs(float delta)
    {
        PlaceHand("armR", "foreR", "handR", stance.Right, 1f);
        PlaceHand("armL", "foreL", "handL", stance.Left, -1f);
        MoveCloth(delta);
        this["slipper"].Held = folded < 1f ? slipper.Pose : Matrix4x4.CreateScale(Gone) * slipper.Pose;
    }

    private void MoveTrunk(bool isDying)
    {
        float before = folded;
        folded = isDying ? Between(FoldedAt - 0.14f, FoldedAt) : 0f;
        var middle = new Vector3(0f, Waist + 0.1f, 0.1f);
        if (folded > 0f && before == 0f)
            remains.Appear(ToWorld(middle), Floor, Facing, slipper);

        Shrink(MathF.Max(1f - folded, Gone), middle);
        float tremble = stance.Storm * MathF.Sin(Time * 31f) * 3f;
        Joint body = this["body"];
        (body.Shift, body.Target) = (stance.Waist, stance.Chest * 0.4f);
        this["skirt"].Target = stance.Chest * -0.3f; // it hangs, however the trunk leans
        this["chest"].Target = (stance.Chest * 0.6f) + new Vector3(0f, 0f, tremble);
        this["hood"].Target = stance.Hood - stance.Chest;
        float swing = Easing.DeltaAngle(0f, robe.endPieceSource.LocalAngles.X);
        this["belt"].Target = new Vector3(
            swing - (stance.Chest.X * 0.4f), 0f, (stance.Storm * (50f + (25f * MathF.Sin(Time * 9f)))) - stance.Chest.Z);
    }

    /// <summary>The strips hang, trail and lie on the floor by themselves. The storm blows from inside, and from ahead.</summary>
    private void MoveCloth(float delta)
    {
        bool isInHole = this["hole"].Size.X > 0.1f;
        float heaped = isInHole ? 0f : Easing.Share(-0.1f, -0.6f, stance.Waist.Y);
        float tuck = animator.State == "Death" ? Between(0.35f, 0.58f) : 0f;

        // What has sunk lies to one side, away from the hood: spread all round, the strips would be the arms of a star.
        var train = new Vector3(0f, 0f, (stance.Chest.X < 0f ? 14f : -14f) * heaped);
        for (int i = 0; i < Strips; i++)
        {
            (float sin, float cos) = MathF.SinCos((i + 0.5f) * MathF.Tau / Strips);
            float gust = MathF.Sin((Time * (9f + (i % 3 * 2f))) + (i * 2.1f));
            Vector3 storm = new Vector3(sin * (6f + (9f * gust)), 4f + (11f * gust), -4f + (cos * 2f)) * stance.Storm;
            Vector3 draught = new Vector3(sin, 0f, cos) * (1.6f + (0.7f * MathF.Sin((Time * 1.3f) + i)));
            Chain strip = strips[i];
            strip.Wind = Vector3.Transform(storm + draught + train + (new Vector3(0f, 90f, 40f) * tuck), Facing);
            strip.Stiffness = 22f * (1f - MathF.Max(0.8f * heaped, 0.5f * stance.Storm));
            strip.Floor = isInHole ? null : Floor + 0.04f;
            strip.Step(delta);
        }
    }

    /// <summary>They open one by one, and are never quite still.</summary>
    private void MoveFingers()
    {
        for (int i = 0; i < fingers.Length; i++)
        {
            int finger = i % Fingers;
            float open = Easing.Share(0.15f + (0.16f * finger), 0.28f + (0.16f * finger), stance.Open);
            float stir = 9f * MathF.Sin((Time * 2.2f) + (i * 1.3f));
            float fan = (finger == 0 ? -2.9f : finger - 2.5f) * (i < Fingers ? 1f : -1f);
            fingers[i].Root.Target = new Vector3(
                float.Lerp(12f + (stance.Wrists * 0.4f), -16f, open) + stir, 0f, fan * (5f + (14f * open)));
            fingers[i].Tip.Target = new Vector3(float.Lerp(25f + (stance.Wrists * 0.5f), 42f, open) + stir, 0f, 0f);
        }
    }

    /// <summary>It is last out of the hole, and last into it.</summary>
    private void MoveSlipper(string state, float delta)
    {
        Vector3 feet = Transform.Position with { Y = Floor };
        if (state == "Robe Spawn" && animator.Time < 2.1f)
            slipper.Put(feet - (Vector3.UnitY * 0.3f), Facing);
        else if (state == "Despawn" && animator.Time > 0.9f)
            slipper.Follow(feet - (Vector3.UnitY * 0.5f), delta);
        else if (folded == 0f)
            slipper.Follow(feet + Vector3.Transform(new Vector3(-0.3f, 0f, 0.36f), Facing), delta);
    }

    private void PlaceHand(string arm, string fore, string hand, Vector3 place, float side)
    {
        Vector3 goal = ToWorld(place);
        Quaternion turn = Facing * Rotations.FromAngles(new Vector3(-stance.Wrists, side * 0.15f * stance.Wrists, 0f));
        Limb(arm, fore, hand, goal, Vector3.Transform(new Vector3(side, -0.5f, -0.6f), Facing), turn);
        Joint wrist = this[hand];
        Matrix4x4 held = wrist.Held!.Value;
        wrist.Held = held with { Translation = Easing.Toward(held.Translation, goal, LongestWrist) };
    }
}
