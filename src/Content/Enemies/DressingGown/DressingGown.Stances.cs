namespace Morvane.Content;

internal sealed partial class DressingGown
{
    /// <summary>When a dying gown has become a parcel.</summary>
    private const float FoldedAt = 0.7f;

    /// <summary>How the gown holds itself. Places are in its own measure, angles in degrees.</summary>
    /// <param name="Waist">How far that is from where it stands at rest.</param>
    /// <param name="Chest">The lean of the trunk; its upper half takes most of it.</param>
    /// <param name="Hood">Where it faces, whatever the trunk does.</param>
    /// <param name="Right">The place of a wrist.</param>
    /// <param name="Left">That of the other.</param>
    /// <param name="Wrists">Fingers point down at 0, forward at 90 and up at 180.</param>
    /// <param name="Open">From limp fingers at 0 to spread claws at 1.</param>
    /// <param name="Storm">How far the cloth streams, from 0 to 1.</param>
    private readonly record struct Stance(
        Vector3 Waist, Vector3 Chest, Vector3 Hood, Vector3 Right, Vector3 Left, float Wrists = 0f, float Open = 0f,
        float Storm = 0f)
    {
        public Stance Toward(in Stance other, float share) => new(
            Vector3.Lerp(Waist, other.Waist, share), Vector3.Lerp(Chest, other.Chest, share),
            Vector3.Lerp(Hood, other.Hood, share),
            Vector3.Lerp(Right, other.Right, share), Vector3.Lerp(Left, other.Left, share),
            float.Lerp(Wrists, other.Wrists, share), float.Lerp(Open, other.Open, share),
            float.Lerp(Storm, other.Storm, share));
    }

    /// <summary>How far ahead a strike must land to be seen hitting its victim.</summary>
    private float Reach => robe.playerTarget.IsAlive()
        ? Math.Clamp(Vector3.Dot(robe.playerTarget.Transform.Position - Transform.Position, Transform.Forward), 1.3f, 2.6f)
        : 2f;

    /// <summary>What the clip asks for, and how quickly the gown follows.</summary>
    private (Stance Stance, float Haste) Wanted() => animator.State switch
    {
        "Idle" or "Watched" or "idleBreak" or "Stun" when IsSeenFromAbove && Velocity.Length() < 0.6f => (Gloat(), 12f),
        "Robe Spawn" => (ClimbOut(), 30f),
        "Watched" => (Loom(), 2.6f),
        "idleBreak" => (Shuffle().Toward(Search(), Between(0.1f, 0.7f) * (1f - Between(1.9f, 2.5f))), 8f),
        "attack" => (Strike(), 28f),
        "LookUnder" => (Peer(), 3.5f),
        "LookUnderAttack" => (Snatch(), 22f),
        "Stun" => (Slump(), 9f),
        "Despawn" => (Drain(), 14f),
        "Death" => (Fold(), 26f),

        // The blow may follow the look at once: so it begins to bend, slowly, as soon as it stands before the table.
        _ when robe.currentState == EnemyRobe.State.LookUnderStart && Velocity.Length() < 0.8f => (Peer(), 1.4f),
        _ => (Shuffle(), 6f),
    };

    /// <summary>One shoulder low, the hood hanging, it drags itself from side to side.</summary>
    private Stance Shuffle()
    {
        float speed = MathF.Min(Velocity.Length(), 3f);
        float step = MathF.Sin(walked * 4.2f) * MathF.Min(speed, 1f);
        float drift = MathF.Sin(Time * 0.8f);
        return new Stance(
            new Vector3(0.05f * step, (0.03f * MathF.Abs(step)) + (0.015f * drift) - 0.02f, 0f),
            new Vector3(20f + (speed * 4f), step * 12f, 9f + (step * 6f)),
            new Vector3(14f, 14f * MathF.Sin(Time * 0.45f), -14f + (6f * drift)),
            new Vector3(0.36f, 0.88f, 0.2f + (0.14f * step) + (0.03f * drift)),
            new Vector3(-0.42f, 0.7f, 0.16f - (0.14f * step)), Wrists: 8f);
    }

    /// <summary>It rises off the floor with its claws out, and its hood jerks from one side to the other.</summary>
    private Stance Loom()
    {
        float grope = MathF.Sin(Time * 2.6f);
        return new Stance(
            new Vector3(0f, 0.13f, 0f), new Vector3(22f, 6f * grope, -6f),
            new Vector3(4f, 0f, MathF.Sin(Time * 2.3f) + MathF.Sin(Time * 3.7f) > -0.5f ? 36f : -30f),
            new Vector3(0.68f, 1.82f + (0.06f * grope), 0.58f), new Vector3(-0.64f, 1.42f - (0.06f * grope), 0.7f), 140f,
            1f, 1f);
    }

    /// <summary>It lifts its hem and looks for the other slipper.</summary>
    private Stance Search() => new(
        new Vector3(0f, -0.12f, -0.1f), new Vector3(70f, 25f * MathF.Sin(animator.Time * 3.6f), 0f),
        new Vector3(55f, 50f * MathF.Sin(animator.Time * 3.6f), 0f),
        new Vector3(0.35f + (0.2f * MathF.Sin(animator.Time * 5f)), 0.3f, 0.65f), new Vector3(-0.4f, 0.75f, 0.15f), 60f,
        0.6f);

    /// <summary>It rears with both hands high, throws itself at the victim, and rakes down.</summary>
    private Stance Strike()
    {
        float reach = Reach;
        Stance reared = new(
            new Vector3(0f, 0.25f, -0.2f), new Vector3(-24f, 0f, 0f), new Vector3(10f, 0f, 0f),
            new Vector3(0.75f, 2.35f, -0.2f), new Vector3(-0.8f, 2.25f, -0.2f), 185f, 1f, 1f);
        Stance thrown = new(
            new Vector3(0f, -0.05f, reach - 1.65f), new Vector3(48f, 0f, 0f), new Vector3(0f, 0f, 20f),
            new Vector3(0.26f, 1.3f, reach - 0.62f), new Vector3(-0.24f, 1.2f, reach - 0.66f), 125f, 1f, 1f);
        Stance spent = new(
            new Vector3(0f, -0.3f, reach - 1.7f), new Vector3(66f, 0f, 8f), new Vector3(25f, 0f, 20f),
            new Vector3(-0.1f, 0.45f, reach - 0.7f), new Vector3(0.12f, 0.35f, reach - 0.8f), 20f);
        return Loom().Toward(reared, Between(0f, 0.14f)).Toward(thrown, Between(0.26f, 0.35f))
            .Toward(spent, Between(0.46f, 0.64f)).Toward(Shuffle(), Between(0.85f, 1.6f));
    }

    /// <summary>Down on its hands, the hood on its side below the edge of a table.</summary>
    private Stance Peer() => new(
        new Vector3(0f, -0.66f, -0.12f), new Vector3(100f, 0f, 0f),
        new Vector3(0f, 10f * MathF.Sin(Time * 1.4f), 72f + (8f * MathF.Sin(Time * 0.9f))),
        new Vector3(0.5f, 0.16f, 0.75f), new Vector3(-0.52f, 0.16f, 0.62f), 85f, 0.75f + (0.25f * MathF.Sin(Time * 5f)));

    /// <summary>One hand draws back, shoots under the furniture, and is dragged home over the floor.</summary>
    private Stance Snatch()
    {
        float reach = Reach;
        Stance peer = Peer();
        Stance drawn =
            peer with { Waist = peer.Waist with { Z = -0.25f }, Right = new Vector3(0.65f, 0.62f, 0.25f), Wrists = 140f, Open = 1f };
        Stance thrust = drawn with
        {
            Waist = peer.Waist with { Z = (reach - 1.3f) * 0.6f },
            Right = new Vector3(0.08f, 0.32f, reach - 0.45f),
            Wrists = 125f,
            Storm = 0.5f,
        };
        Stance clenched = thrust with { Right = thrust.Right with { Y = 0.16f }, Wrists = 80f, Open = 0f, Storm = 0f };
        return peer.Toward(drawn, Between(0f, 0.22f)).Toward(thrust, Between(0.31f, 0.4f))
            .Toward(clenched, Between(0.55f, 0.7f)).Toward(peer, Between(0.8f, 1.5f));
    }

    /// <summary>Nothing holds it up: a heap of washing in which the hands twitch.</summary>
    private Stance Slump()
    {
        float twitch = MathF.Max(MathF.Sin(Time * 7f) * MathF.Sin(Time * 2.9f), 0f);
        float drop = IsUpright ? 1f : 0f;
        return new Stance(
            new Vector3(0f, -0.85f * drop, 0f), new Vector3(50f * drop, 0f, 28f + (8f * MathF.Sin(Time * 3f))),
            new Vector3(50f, 25f * MathF.Sin(Time * 3f), 40f),
            new Vector3(0.6f, 1f - (0.9f * drop) + (0.12f * twitch), 0.45f),
            new Vector3(-0.75f, 1f - (0.92f * drop), 0.35f), 80f, twitch);
    }

    /// <summary>It rakes the floor for what is left of its victim. Then it feels his look, and claws up at him.</summary>
    private Stance Gloat()
    {
        (float sin, float cos) = MathF.SinCos(Time * 6.5f);
        Stance raking = new(
            new Vector3(0.08f * sin, -0.45f, 0.15f), new Vector3(82f, 16f * sin, 0f), new Vector3(70f, 25f * sin, 0f),
            new Vector3(0.3f, 0.3f + (0.18f * cos), 1.1f + (0.4f * sin)),
            new Vector3(-0.3f, 0.3f - (0.18f * cos), 1.1f - (0.4f * sin)), 85f, 1f, 0.6f);
        Stance clawing = new(
            new Vector3(0f, 0.25f, 0f), new Vector3(-18f, 30f * sin, 0f), new Vector3(-82f, 0f, 20f * cos),
            new Vector3(0.5f + (0.25f * sin), 2.3f, 0.35f * cos), new Vector3(-0.5f + (0.25f * sin), 2.3f, -0.35f * cos), 235f, 1f, 1f);
        return raking.Toward(clawing, Easing.Share(2.2f, 2.6f, gloatTime));
    }

    /// <summary>The hands come first and take hold of the floor; they haul the rest out of the dark.</summary>
    private Stance ClimbOut()
    {
        Stance groping = new(
            new Vector3(0f, -2.05f, 0f), default, new Vector3(40f, 0f, 0f), new Vector3(0.35f, 0.3f, 0.15f),
            new Vector3(-0.3f, 0.2f, 0.1f), 175f, 1f);
        Stance under =
            groping with { Waist = new Vector3(0f, -2.9f, 0f), Right = new Vector3(0.3f, -0.7f, 0f), Left = new Vector3(-0.3f, -0.9f, 0f) };
        Stance hauling = new(
            new Vector3(0f, -0.95f, -0.1f), new Vector3(55f, 0f, -12f), new Vector3(60f, 0f, 0f),
            new Vector3(0.55f, 0.14f, 0.6f), new Vector3(-0.6f, 0.14f, 0.5f), 85f, 0.9f);
        Stance holding = hauling with { Waist = new Vector3(0f, -1.75f, 0f) };
        return under.Toward(groping, Between(0.2f, 0.6f)).Toward(holding, Between(0.75f, 0.95f))
            .Toward(hauling, Between(1f, 1.7f)).Toward(Shuffle(), Between(1.8f, 2.7f));
    }

    /// <summary>The dark opens under it, and it goes down like water, hands last.</summary>
    private Stance Drain()
    {
        float down = (2.3f * Between(0.35f, 0.85f)) + (0.9f * Between(0.95f, 1.2f));
        return new Stance(
            new Vector3(0f, 0.15f - down, 0f), new Vector3(-12f, 0f, 0f), new Vector3(-30f, 0f, 15f),
            new Vector3(0.3f, 2.5f - down, 0.15f), new Vector3(-0.25f, 2.4f - down, 0.15f), 175f, 1f);
    }

    /// <summary>It lays itself out in the air, sleeves wide, then folds them in and bows its hood.</summary>
    private Stance Fold()
    {
        Stance spread = new(new Vector3(0f, 0.1f, 0f), default, default, new Vector3(1.05f, 1.65f, 0f),
            new Vector3(-1.05f, 1.65f, 0f), 0f, 1f);
        return spread with
        {
            Right = Vector3.Lerp(spread.Right, new Vector3(-0.15f, 1.45f, 0.2f), Between(0.2f, 0.32f)),
            Left = Vector3.Lerp(spread.Left, new Vector3(0.15f, 1.4f, 0.22f), Between(0.3f, 0.42f)),
            Chest = new Vector3(110f * Between(0.45f, 0.62f), 0f, 0f),
            Hood = new Vector3(170f * Between(0.4f, 0.6f), 0f, 0f),
            Open = 1f - Between(0.2f, 0.4f),
        };
    }
}
