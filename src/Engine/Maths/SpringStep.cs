namespace Morvane.Engine;

/// <summary>
/// What some seconds make of a damped spring: how much of its old distance from rest and of its old speed there is in each of
/// the new ones. Solved exactly, so a step of any length gives the same motion.
/// </summary>
public readonly record struct SpringStep(float DistanceOfDistance, float DistanceOfSpeed, float SpeedOfDistance, float SpeedOfSpeed)
{
    /// <param name="seconds">How long the step is.</param>
    /// <param name="frequency">Radians a second at which it would swing undamped.</param>
    /// <param name="damping">0 swings for ever, 1 settles without a swing, more takes longer.</param>
    public static SpringStep Of(float seconds, float frequency, float damping)
    {
        const float Critical = 0.01f;
        float decay = damping * frequency;
        float wave = frequency * MathF.Sqrt(MathF.Abs(1f - damping * damping));
        float sine, cosine;
        if (wave <= Critical * frequency)
        {
            cosine = MathF.Exp(-decay * seconds);
            sine = seconds * cosine;
        }
        else if (damping < 1f)
        {
            float left = MathF.Exp(-decay * seconds);
            (sine, cosine) = MathF.SinCos(wave * seconds);
            (sine, cosine) = (sine * left / wave, cosine * left);
        }
        else
        {
            (float slow, float fast) = (MathF.Exp((wave - decay) * seconds), MathF.Exp(-(wave + decay) * seconds));
            (sine, cosine) = ((slow - fast) / (2f * wave), (slow + fast) / 2f);
        }

        return new SpringStep(cosine + decay * sine, sine, -frequency * frequency * sine, cosine - decay * sine);
    }

    /// <summary>Moves a spring on.</summary>
    public void Apply(ref float distance, ref float speed) => (distance, speed) =
        (distance * DistanceOfDistance + speed * DistanceOfSpeed, distance * SpeedOfDistance + speed * SpeedOfSpeed);

    /// <inheritdoc cref="Apply(ref float, ref float)"/>
    public void Apply(ref Vector3 distance, ref Vector3 speed) => (distance, speed) =
        (distance * DistanceOfDistance + speed * DistanceOfSpeed, distance * SpeedOfDistance + speed * SpeedOfSpeed);
}
