namespace Morvane.Content;

/// <summary>What heads and coats do by themselves. All of it is small, and none of it is heard.</summary>
public sealed partial class Porter
{
    private static readonly Color water = new(0.55f, 0.75f, 0.95f, 0.9f);
    private static readonly Color gravy = new(0.3f, 0.14f, 0.05f);

    private Particles spill = null!;
    private float talk;
    private float heardTalk;
    private float hop;
    private float hopSpeed;
    private float habitClock;
    private float duckSide = 1f;

    private float Crouching => MathF.Max(crouch, crawl);

    /// <summary>The mop sinks over one eye, until he blows it up again.</summary>
    internal void BlowHairAway()
    {
        float share = Time % 5f / 5f;
        this["trim"].Target = new Vector3(share > 0.93f ? -75f : -42f * (1f - Easing.Smooth(MathF.Min(share * 1.6f, 1f))), 0f, 0f);
    }

    /// <summary>The hat hops at every word.</summary>
    internal void RaiseHat(float delta)
    {
        bool isWord = talk > heardTalk + 0.12f;
        heardTalk = isWord ? talk : Easing.Ease(heardTalk, talk, 12f, delta);
        if (isWord && hop <= 0f)
            hopSpeed = 0.95f;

        hopSpeed -= 8f * delta;
        hop = MathF.Max(hop + (hopSpeed * delta), 0f);
        Sink(0.27f, hop);
    }

    /// <summary>Something always drips from the rose when he stands still.</summary>
    internal void Drip(float delta)
    {
        if (Velocity.Length() < 0.15f)
            Spill(delta, every: 1.4f, water);
    }

    /// <summary>He hasn't slept.</summary>
    internal void Tremble()
    {
        this["head"].Shift += new Vector3(MathF.Sin(Time * 83f), 0f, MathF.Sin(Time * 71f)) * 0.0035f;
        this["handle"].Target += new Vector3(0f, 0f, 5f * MathF.Sin(Time * 67f));
    }

    /// <summary>The worse he is, the harder it boils in him.</summary>
    internal void DanceLid(float delta)
    {
        float hurt = 1f - Math.Clamp(health.health / (float)Math.Max(health.maxHealth, 1), 0f, 1f);
        habitClock += (3f + (26f * hurt)) * delta;
        float height = (0.15f + hurt) * (1f - Crouching);
        this["handle"].Target =
            new Vector3(-9f * height * MathF.Abs(MathF.Sin(habitClock)), 0f, 5f * height * MathF.Sin(habitClock * 0.7f));
    }

    /// <summary>The bow nods to whatever he says or does, half a beat late.</summary>
    internal void Agree(float delta)
    {
        heardTalk = Easing.Ease(heardTalk, MathF.Min(talk * 2f, 1f), 3f, delta);
        hop = Easing.Ease(hop, this["head"].Angles.X, 5f, delta);
        this["handle"].Target += new Vector3((this["head"].Angles.X - hop) * 2.5f + (26f * heardTalk * MathF.Sin(Time * 11f)), 0f, 0f);
    }

    /// <summary>The pot on top is against it.</summary>
    internal void AdviseAgainst()
    {
        bool isShaking = talk > 0.05f || Time % 7f < 0.9f;
        Sink(0.2f);
        this["handle"].Target = new Vector3(0f, isShaking ? 38f * MathF.Sin(Time * 14f) : 0f, 0f);
    }

    /// <summary>Her ladyship doesn't run. When she does, one sees it.</summary>
    internal void Slop(float delta)
    {
        if (Velocity.Length() > 3.6f)
            Spill(delta, every: 0.16f, gravy);
    }

    /// <summary>Cloth flies behind whoever runs.</summary>
    /// <param name="lift">Degrees for each metre a second.</param>
    internal void Flutter(float lift)
    {
        float speed = MathF.Min(Velocity.Length(), 5f);
        this["tail"].Target = new Vector3(
            (lift * speed) + (speed * MathF.Sin(Time * 13f)), 0f, (2f + speed) * MathF.Sin(Time * (1.5f + speed)));
    }

    /// <summary>The duck looks where he doesn't.</summary>
    internal void LookAway()
    {
        float turned = this["head"].Target.Y;
        if (MathF.Abs(turned) > 6f)
            duckSide = -MathF.Sign(turned);

        this["tail"].Target = new Vector3(0f, duckSide * 62f, 4f * MathF.Sin(Time * 2f));
    }

    private void SetUpHabits()
    {
        Tune("trim", 3f, 0.3f);
        Tune("tail", 2.2f, 0.35f);
        SceneObject lip = Object.Child("Spill");
        spill = lip.AddBurst(ParticleLook.Drop, 1, EmitterShape.Sphere, 0.02f);
        (spill.Speed, spill.Size, spill.Lifetime) = ((0f, 0.25f), (0.035f, 0.06f), (0.45f, 0.6f));
        (spill.Gravity, spill.IsInWorldSpace) = (0.9f, true);
        Carry("head", lip.Transform, new Vector3(0f, 0.47f, 0.64f));
    }

    /// <summary>Nothing of the last head's habits stays.</summary>
    private void ForgetHabits()
    {
        (heardTalk, hop, hopSpeed, habitClock) = (0f, 0f, 0f, 0f);
        this["handle"].Shift = this["trim"].Target = this["tail"].Target = Vector3.Zero;
        Tune("head", 2.6f, look.Head.Steadiness); // a heavy head on a soft neck: it bobbles
    }

    /// <summary>What is too wide to fold back goes down into the head where there is no room above.</summary>
    private void Sink(float depth, float hopped = 0f)
    {
        this["handle"].Target = Vector3.Zero;
        this["handle"].Shift = new Vector3(0f, hopped - (depth * Crouching), 0f);
    }

    private void Spill(float delta, float every, Color color)
    {
        habitClock += delta;
        if (habitClock < every)
            return;

        habitClock = 0f;
        spill.Color = color;
        spill.Play();
    }
}
