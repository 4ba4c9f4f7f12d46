/*
 * Turns the enemy's animator state, clip time and visibility into joint targets, hand places and
 * light for the figure. SetUp fetches and tunes the joints and makes the gait and hand lights that
 * later steps read. Move first updates the shared weights watched, risen, bent, raised and struck,
 * then steps the gait, and only then calls MoveBody, MoveCloth and MoveFingers, which depend on
 * them. PlaceLimbs uses the same weights and gait to put the hands and the slipper in the world.
 */
namespace Morvane.Content;

/// <summary>
/// The figure of the Robe. Unwatched it shuffles along with its sleeves down. Watched, they rise, the fingers open one by
/// one, and the cloth streams as if in a storm.
/// </summary>
internal sealed partial class DressingGown : Figure
{
    [Authored] public EnemyRobe robe = null!;
    [Authored] public Animator animator = null!;

    private readonly Joint[] strips = new Joint[Strips * 3];
    /// <summary>
    /// Right hand first, ten joints a side, root and tip in turn: index 13 is tip 1 of the left
    /// hand. MoveFingers decodes the index the same way, so both must change together.
    /// </summary>
    private readonly Joint[] fingers = new Joint[Fingers * 4];
    private Gait hop = null!;
    private Light right = null!;
    private Light left = null!;
    private float watched;

    /// <summary>How upright it stands: 0 is a heap on the floor.</summary>
    private float risen;

    /// <summary>How far it bends down to look under things.</summary>
    private float bent;
    private float raised;
    private float struck;

    protected override float FrameTime => robe.enemy.FreezeTimer > 0f ? 0f : Delta;

    protected override void SetUp()
    {
        hop = new Gait(this, 0.62f, 0.13f, 0.45f, new Foot(new Vector3(0.04f, 0.04f, 0.1f), 0f));
        Tune(this["body"], 1.6f, 0.6f);
        Tune(this["chest"], 2f, 0.5f);
        Tune(this["hood"], 2.4f, 0.35f);
        Tune(this["belt"], 1.6f, 0.1f);
        Tune(this["tassel"], 2.2f, 0.1f);
        for (int i = 0; i < strips.Length; i++)
        {
            strips[i] = this[$"strip{i / 3}{"abc"[i % 3]}"];
            Tune(strips[i], 2.4f - (0.5f * (i % 3)), 0.3f);
        }

        for (int i = 0; i < fingers.Length; i++)
        {
            string side = i < Fingers * 2 ? "R" : "L";
            fingers[i] = this[$"{(i % 2 == 0 ? "finger" : "tip")}{i / 2 % Fingers}{side}"];
            Tune(fingers[i], 6f, 0.5f);
        }

        // In the dark its hands are all that is seen of it.
        var moonlight = new Color(0.75f, 0.85f, 0.65f);
        right = Gleam("handR", new Vector3(0f, -0.1f, 0f), moonlight, halo: 0.09f, range: 1.3f);
        left = Gleam("handL", new Vector3(0f, -0.1f, 0f), moonlight, halo: 0.09f, range: 1.3f);
    }

    protected override void Move(float delta)
    {
        float time = animator.Time;
        string state = animator.State;
        // An attack counts as being watched even off screen. The step is 0.7 a second on screen
        // and 2.5 off it, so the sleeves creep up under a look and drop quickly after it.
        watched = Easing.Toward(watched, robe.isOnScreen || state == "attack" ? 1f : 0f, (robe.isOnScreen ? 0.7f : 2.5f) * delta);
        // The divisions set time windows and count on Easing.Smooth holding its end values outside
        // 0 to 1. Spawning rises from 0.6 s to 2.6 s; death collapses between 0.35 s and 0.85 s.
        risen = state switch
        {
            "Robe Spawn" => Easing.Smooth((time - 0.6f) / 2f),
            "Despawn" => 1f - Easing.Smooth(time / 1.3f),
            "Death" => 1f - Easing.Smooth((time - 0.35f) / 0.5f),
            "Stun" => 0.62f + (0.03f * MathF.Sin(Time * 13f)),
            _ => 1f,
        };
        bent = Easing.Toward(bent, state is "LookUnder" or "LookUnderAttack" ? 1f : 0f, 1.6f * delta);
        // The backswing gives way between 0.33 s and 0.43 s, the very window in which struck
        // rises, so the two add up to 1 during the handover. The blow then holds until 0.8 s and
        // is gone at 1.4 s.
        raised = state == "attack" ? Easing.Smooth(time / 0.3f) * (1f - Easing.Smooth((time - 0.33f) / 0.1f)) : 0f;
        struck = state is "attack" or "LookUnderAttack"
            ? Easing.Smooth((time - 0.33f) / 0.1f) * (1f - Easing.Smooth((time - 0.8f) / 0.6f))
            : 0f;
        right.Intensity = left.Intensity = (0.03f + (0.12f * watched)) * risen;
        hop.Step(delta);
        MoveBody(state, time);
        MoveCloth();
        MoveFingers();
    }

    protected override void PlaceLimbs(float delta)
    {
        PlaceHand("R", 1f);
        PlaceHand("L", -1f);
        Vector3 place = hop.PlaceOf(0);
        // The arc is 0.3 high, starts at 0.35 s, peaks at 0.6 s and lands at 0.85 s, just as risen
        // reaches 0.
        if (animator.State == "Death") // it takes one more hop
            place += Transform.Forward * 0.5f * Easing.Smooth(animator.Time - 0.2f) + (0.3f * Easing.Smooth(1f - MathF.Abs((animator.Time - 0.6f) * 4f)) * Vector3.UnitY);

        float tilt = hop.HeightOf(0) * 2.5f;
        this["slipper"].Held = Matrix4x4.CreateFromQuaternion(Facing * Quaternion.CreateFromAxisAngle(Vector3.UnitX, tilt))
            * Matrix4x4.CreateTranslation(place);
    }

    private static void Tune(Joint joint, float stiffness, float damping) =>
        (joint.Stiffness, joint.Damping) = (stiffness, damping);

    private void MoveBody(string state, float time)
    {
        float speed = MathF.Min(Velocity.Length(), 5f);
        float shuffle = MathF.Sin(hop.Phase * MathF.Tau) * MathF.Min(speed, 1f) * (1f - watched);
        float down = 1f - risen;
        float search = state == "idleBreak" ? MathF.Sin(time * MathF.PI / 2.5f) : 0f;
        float tremble = watched * MathF.Sin(Time * 31f) * 0.8f;
        float lunge = (struck * 26f) - (raised * 16f);
        // With the waist at 1.12, a full collapse leaves it 0.19 above the floor, and the size
        // below widens the heap by 35 percent.
        this["body"].Shift = new Vector3(
            0f, (0.06f * watched) + (0.015f * MathF.Abs(shuffle)) - (down * 0.93f) - (bent * 0.52f) - (search * 0.3f), struck * 0.25f);
        this["body"].Size = new Vector3(1f + (0.35f * down), 1f, 1f + (0.35f * down));
        this["body"].Target = new Vector3((speed * 2f) + (bent * 30f) + (search * 25f) + (lunge * 0.5f), 0f, shuffle * 5f);
        this["chest"].Target = new Vector3(6f + (watched * 9f) + (bent * 52f) + (search * 35f) + lunge + (down * 30f), shuffle * 8f, tremble);

        // The hood stays on its victim, and is never quite straight.
        float level = (watched * -15f) - (bent * 74f) - (lunge * 1.2f) + (10f * (1f - watched)) + (down * 30f);
        float aside = search > 0f ? MathF.Sin(time * 5f) * 35f : 0f;
        // The pitch gives back most of the lean below it: fully bent, body and chest pitch 30 + 52
        // = 82 degrees and the hood returns 74.
        this["hood"].Target = new Vector3(level, aside, (14f * MathF.Sin(Time * 0.7f) * (1f - watched)) + (watched * 24f) + tremble);
        Vector3 end = robe.endPieceSource.LocalAngles;
        this["belt"].Target = new Vector3(Easing.DeltaAngle(0f, end.X) - (speed * 6f) - (watched * 25f), 0f, shuffle * 12f);
        this["tassel"].Target = new Vector3(watched * MathF.Sin(Time * 8f) * 30f, 0f, shuffle * 16f);
    }

    /// <summary>Every fold swings about its own root: outward in the storm, and behind when the gown moves on.</summary>
    private void MoveCloth()
    {
        Vector3 drag = Vector3.Transform(Velocity, Quaternion.Conjugate(Facing)) * -4f;
        for (int i = 0; i < strips.Length; i++)
        {
            (int strip, int part) = (i / 3, i % 3);
            Vector3 outward = Outward(strip);
            float behind = 0.5f - (0.5f * outward.Z);
            float flutter = MathF.Sin((Time * (5.5f + (strip % 3))) + (strip * 2.1f) - part);
            // The lowest part at the very back, fully watched, swings between 6 - 10 and 6 + 10,
            // so from -4 to 16 degrees. Front folds flutter less.
            float storm = watched * (2f + (2f * part) + ((4f + (6f * behind)) * flutter));
            float breath = 1.5f * MathF.Sin((Time * 1.1f) + strip);
            float sag = ((1f - risen) * 24f) + (bent * 12f);
            Vector3 wind = (watched * behind * -14f * Vector3.UnitZ) + (drag * (0.3f + (0.7f * behind)));
            Vector3 swing = (outward * (storm + breath + sag)) + (wind * (part == 0 ? 0.7f : 0.4f));
            swing -= new Vector3(0f, 0f, part == 0 ? bent * 30f : 0f); // hangs down while the body is bent
            // Swing is a direction, the target a turn: a hanging strip goes toward +Z by a
            // negative turn about X, and toward +X by a positive turn about Z.
            strips[i].Target = new Vector3(-swing.Z, 0f, swing.X);
        }
    }

    /// <summary>They open one by one.</summary>
    private void MoveFingers()
    {
        for (int i = 0; i < fingers.Length; i++)
        {
            int finger = i / 2 % Fingers;
            // Each finger takes a sixth of the way, after a first sixth in which none moves. At
            // watched 0.5, fingers 0 and 1 are fully open and finger 2 is about to start.
            float open = Math.Clamp((watched * 6f) - finger - 1f, 0f, 1f);
            float x = i < Fingers * 2 ? 1f : -1f;
            float curl = float.Lerp(28f + (6f * MathF.Sin((Time * 1.7f) + i)), i % 2 == 0 ? -14f : 34f, MathF.Max(open, raised));
            fingers[i].Target = new Vector3((finger - 1.5f) * -16f * open, 0f, x * -curl);
        }
    }

    private void PlaceHand(string side, float x)
    {
        float sway = 0.05f * MathF.Sin((Time * 1.3f) + x) * (1f - watched);
        Vector3 rest = new(x * 0.34f, 0.72f * risen, 0.06f + sway);
        Vector3 reaching = new(x * (0.3f + (0.04f * MathF.Sin((Time * 3f) + x))), 1.36f, 0.62f);
        Vector3 place = Vector3.Lerp(rest, reaching, Easing.Smooth(watched));
        place = Vector3.Lerp(place, new Vector3(x * 0.42f, 2.1f, 0.15f), raised);
        // The order of these blends is their priority: a later one covers the earlier ones as its
        // weight nears 1. The bent pose is left out while a blow has any weight, or it would pull
        // the striking hand back to the floor.
        place = Vector3.Lerp(place, new Vector3(x * 0.14f, bent > 0.5f ? 0.22f : 0.95f, 1.05f), struck);
        if (bent > 0f && struck == 0f)
            place = Vector3.Lerp(place, new Vector3(x * 0.38f, 0.2f, 0.55f + (x * 0.12f * MathF.Sin(Time * 2f))), bent);

        // A hand hangs along its arm and is turned by what it reaches for.
        float lift = Math.Clamp(MathF.Max(MathF.Max(watched, raised), MathF.Max(struck, bent)), 0f, 1f);
        Quaternion hand = Facing * Rotations.FromAngles(new Vector3(-78f * lift, x * 12f * lift, 0f));
        Limb("arm" + side, "fore" + side, "hand" + side, ToWorld(place), Vector3.Transform(new Vector3(x, -0.4f, -0.7f), Facing), hand);
    }
}
