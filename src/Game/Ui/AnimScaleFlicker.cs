namespace Morvane;

/// <summary>Lets the size of its object flicker.</summary>
public sealed class AnimScaleFlicker : Component
{
    public Curve animCurve = Curve.EaseInOut;
    public float amountMult = 1f;
    public float speedMult = 1f;
    public NoiseChannel x = new();
    public NoiseChannel y = new();
    public NoiseChannel z = new();

    private Vector3 init;

    protected override void FirstFrame() => init = Transform.LocalScale;

    protected override void Update() =>
        Transform.LocalScale = init + new Vector3(Step(x), Step(y), Step(z)) * amountMult;

    private float Step(NoiseChannel channel) =>
        channel.Step(animCurve, speedMult * Delta, 1f, World.EffectRandom);
}
