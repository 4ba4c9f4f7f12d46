/*
 * Poses the animal's figure from its enemy state and the clip its animator plays. SetUp tunes the
 * joints and makes the tassel chain and the three lights, which are null until then. Move first
 * brings anger, buried and fallen up to date, because Gallop and MoveFace read them to pose body,
 * legs, lid and eyes. The lights then follow anger, and PlaceLimbs steps the tassel.
 */
namespace Morvane.Content;

/// <summary>
/// The figure of the Animal. Between hunts it stands about like furniture, and only the cushion breathes.
/// </summary>
internal sealed partial class Footstool : Figure
{
    [Authored] public EnemyAnimalAnim anim = null!;
    [Authored] public Animator animator = null!;

    private Chain tassel = null!;
    private Light right = null!;
    private Light left = null!;
    private Light maw = null!;
    private float anger;
    private float buried;

    /// <summary>How far it has rolled onto its side.</summary>
    private float fallen;

    /// <summary>
    /// The order counts: Gallop takes the first two for the front pair, and gives the odd ones, on
    /// the negative X side, a lag.
    /// </summary>
    private static (string Name, float X, float Z)[] Feet { get; } =
        [("0", 0.24f, 0.32f), ("1", -0.24f, 0.32f), ("2", 0.24f, -0.32f), ("3", -0.24f, -0.32f)];

    /// <summary>
    /// No time passes while the freeze timer runs, so whatever is paced by this value holds still.
    /// </summary>
    protected override float FrameTime => anim.enemy.FreezeTimer > 0f ? 0f : Delta;

    private bool IsHunting => anim.controller.currentState
        is EnemyAnimal.State.PlayerNotice or EnemyAnimal.State.GoToPlayer or EnemyAnimal.State.WreakHavoc;

    protected override void SetUp()
    {
        Tune("body", 4f, 0.35f);
        Tune("lid", 8f, 0.25f);
        Tune("eyeR", 3f, 0.15f);
        Tune("eyeL", 2.3f, 0.12f);
        foreach ((string name, _, _) in Feet)
            Tune("leg" + name, 12f, 0.7f);

        tassel = new Chain(this, "tassel", 3, 0.08f) { Stiffness = 12f };
        var ember = new Color(1f, 0.42f, 0.1f);
        right = Gleam("eyeR", new Vector3(0.03f, 0.03f, 0f), ember, halo: 0.025f);
        left = Gleam("eyeL", new Vector3(0.02f, 0.03f, 0f), ember, halo: 0.02f);
        maw = Gleam("body", new Vector3(0f, 0.26f, 0.3f), new Color(1f, 0.12f, 0.05f), halo: 0f, range: 2.4f);
    }

    protected override void Move(float delta)
    {
        bool isAwake = IsHunting || animator.State is "Notice" or "Attack" or "Stun";
        // The step is 5 a second on waking but 1.2 on calming down, so it flares up quickly and
        // cools slowly.
        anger = Easing.Toward(anger, isAwake ? 1f : 0f, (isAwake ? 5f : 1.2f) * delta);
        float share = Math.Clamp(animator.Time / 0.8f, 0f, 1f);
        buried = animator.State switch
        {
            "Spawn" => 1f - Easing.Smooth(share),
            "Despawn" => Easing.Smooth(animator.Time / 1.3f),
            _ => 0f,
        };
        // An up axis below 0.6 means the rigidbody is tipped by more than about 53 degrees. Adding
        // the roll of fallen to that would turn the figure over twice.
        bool liesAlready = anim.enemy.Rigidbody.Transform.Up.Y < 0.6f;
        fallen = Easing.Toward(fallen, animator.State == "Stun" && !liesAlready ? 1f : 0f, 4f * delta);
        Gallop();
        MoveFace();
        (right.Intensity, left.Intensity, maw.Intensity) = (anger * 0.3f, anger * 0.25f, anger * 1.1f);
        (right.IsEnabled, left.IsEnabled, maw.IsEnabled) = (anger > 0.05f, anger > 0.05f, anger > 0.05f);
    }

    protected override void PlaceLimbs(float delta) => tassel.Step(delta);

    private void Tune(string bone, float stiffness, float damping) =>
        (this[bone].Stiffness, this[bone].Damping) = (stiffness, damping);

    /// <summary>Legs without knees: the whole body rocks.</summary>
    private void Gallop()
    {
        float length = animator.State switch { "Walk" => 0.8f, "Attack" => 0.5f, "Stun" => 0.35f, _ => 0f };
        bool isDown = animator.State == "Stun";
        // Clip time becomes an angle: 1.0 into "Walk" leaves 0.2 of a 0.8 cycle, a quarter turn.
        // Clips without a cycle get 0, which also avoids a remainder by zero.
        float phase = length > 0f ? animator.Time % length / length * MathF.Tau : 0f;
        float swing = length > 0f ? (animator.State == "Walk" ? 24f + (anger * 10f) : 38f) : 0f;
        float air = animator.State == "Jump" ? 1f : 0f;
        float shiver = buried is > 0f and < 1f ? MathF.Sin(Time * 70f) * 5f : 0f;
        float rock = isDown ? 0f : MathF.Sin(phase) * swing * 0.42f;
        // Half the phase only reaches pi, so its sine is 0 at both ends of a cycle and the
        // sideways sway doesn't jump when the phase wraps.
        this["body"].Target = new Vector3(rock - (air * 18f) + (anger * 7f), 0f, shiver + (MathF.Sin(phase * 0.5f) * swing * 0.12f) + (fallen * 84f));
        float hop = isDown ? 0f : MathF.Abs(MathF.Cos(phase)) * swing * 0.0028f;
        this["body"].Shift = new Vector3(fallen * 0.2f, hop - (buried * 0.95f) + (fallen * 0.04f), 0f);
        for (int i = 0; i < Feet.Length; i++)
        {
            bool isFront = i < 2;
            float lag = i % 2 * 0.5f;
            float angle = MathF.Sin(phase + (isFront ? 0f : MathF.PI * 0.75f) + lag) * swing;
            // Stunned legs kick out of time with each other; in a jump the front and hind pairs
            // spread in opposite directions.
            float spread = isDown ? MathF.Cos(phase + (i * 1.9f)) * 20f : air * (isFront ? -45f : 45f);
            this["leg" + Feet[i].Name].Target = new Vector3(angle + spread, 0f, 0f);
        }
    }

    private void MoveFace()
    {
        float breath = MathF.Sin(Time * 1.3f) * 1.2f;
        float bite = animator.State == "Attack" ? 34f + (26f * MathF.Sin(Time * 17f)) : 20f * anger;
        if (animator.State == "Notice")
            bite = 62f;

        // Negative angles open the lid. The floor of 1.2 + breath runs from 0 to 2.4, so a calm
        // cushion still breathes and never closes past its seam.
        this["lid"].Target = new Vector3(-MathF.Max(bite, 1.2f + breath), 0f, anger * MathF.Sin(Time * 9f) * 3f);

        // They rise on their threads and look forward, but never the same way.
        Joint rightEye = this["eyeR"];
        Joint leftEye = this["eyeL"];
        // Both eyes are scaled by anger, so at 0 they rest where they were built.
        rightEye.Shift = new Vector3(0.04f, 0.2f + (0.02f * MathF.Sin(Time * 7f)), 0.14f) * anger;
        leftEye.Shift = new Vector3(-0.06f, 0.13f + (0.02f * MathF.Sin(Time * 9f)), 0.17f) * anger;
        rightEye.Target = new Vector3(80f, MathF.Sin(Time * 2.1f) * 26f, 10f) * anger;
        leftEye.Target = new Vector3(72f, MathF.Sin((Time * 3.3f) + 2f) * 30f, -22f) * anger;
    }
}
