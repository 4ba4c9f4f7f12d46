namespace Morvane;

/// <summary>Moves and turns its object by smooth noise, as a hand that holds a camera. It owns the local pose.</summary>
public sealed class AnimNoise : Component
{
    public Curve noiseCurve = Curve.EaseInOut;
    public Curve noiseOverrideCurve = Curve.EaseInOut;
    public float noiseStrengthDefault = 1f;
    public float noiseSpeedDefault = 1f;
    public float MasterAmount = 1f;
    public float noiseOverrideMultStrength = 1f;
    public float noiseOverrideMultSpeed = 1f;

    /// <summary>Degrees.</summary>
    public NoiseChannel noiseRotX = new();

    public NoiseChannel noiseRotY = new();
    public NoiseChannel noiseRotZ = new();

    /// <summary>Metres.</summary>
    public NoiseChannel noisePosX = new();

    public NoiseChannel noisePosY = new();
    public NoiseChannel noisePosZ = new();

    public float noiseStrength = 1f;
    public float noiseSpeed = 1f;
    public float noiseOverrideLerp;
    public float noiseOverrideTimer;
    public float noiseOverrideStrength;
    public float noiseOverrideSpeed;
    public float noiseOverrideIntroSpeed;
    public float noiseOverrideOutroSpeed;

    /// <summary>Asks for stronger or faster noise for a time. A multiplier below 1 never weakens the request.</summary>
    public void NoiseOverride(float time, float speed, float strength, float introSpeed, float outroSpeed)
    {
        noiseOverrideTimer = time;
        noiseOverrideSpeed = MathF.Max(speed, speed * noiseOverrideMultSpeed);
        noiseOverrideStrength = MathF.Max(strength, strength * noiseOverrideMultStrength);
        noiseOverrideIntroSpeed = introSpeed;
        noiseOverrideOutroSpeed = outroSpeed;
    }

    protected override void Update()
    {
        var turn = new Vector3(Step(noiseRotX), Step(noiseRotY), Step(noiseRotZ));
        var place = new Vector3(Step(noisePosX), Step(noisePosY), Step(noisePosZ));
        BlendOverride();
        Transform.LocalPosition = place * MasterAmount;
        Transform.LocalAngles = turn * MasterAmount;
    }

    private float Step(NoiseChannel channel) =>
        channel.Step(noiseCurve, noiseSpeed * Delta, noiseStrength, World.EffectRandom);

    private void BlendOverride()
    {
        bool isOver = CountDown(ref noiseOverrideTimer);
        float change = isOver ? -noiseOverrideOutroSpeed : noiseOverrideIntroSpeed;
        noiseOverrideLerp = Math.Clamp(noiseOverrideLerp + change * Delta, 0f, 1f);

        float share = noiseOverrideCurve.At(noiseOverrideLerp);
        noiseStrength = Easing.Lerp(noiseStrengthDefault, noiseOverrideStrength, share);
        noiseSpeed = Easing.Lerp(noiseSpeedDefault, noiseOverrideSpeed, share);
    }
}
