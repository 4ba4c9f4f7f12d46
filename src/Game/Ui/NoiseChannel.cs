namespace Morvane;

/// <summary>A number that wanders between random targets, along a curve.</summary>
public sealed class NoiseChannel
{
    public float AmountMin;
    public float AmountMax;
    public float SpeedMin;
    public float SpeedMax;
    public float Lerp = 1f;
    public float New;
    public float Old;
    public float Speed;

    public void SetRange(float amount, float speedMin, float speedMax) =>
        (AmountMin, AmountMax, SpeedMin, SpeedMax) = (-amount, amount, speedMin, speedMax);

    /// <summary>Goes on by a time that a speed factor may stretch. New targets are multiplied by the strength.</summary>
    internal float Step(Curve curve, float time, float strength, RandomSource random)
    {
        float value = Old + (New - Old) * curve.At(Lerp);
        Lerp += Speed * time;
        if (Lerp < 1f)
            return value;

        Old = New;
        New = random.Range(AmountMin, AmountMax) * strength;
        Speed = random.Range(SpeedMin, SpeedMax);
        Lerp = 0f;
        return value;
    }
}
