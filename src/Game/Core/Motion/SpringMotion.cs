namespace Morvane;

/// <summary>
/// Damped springs, solved exactly: a step of any length gives the same motion. The caller owns the spring and moves it
/// once a frame.
/// </summary>
public static class SpringMotion
{
    /// <summary>Moves a spring toward its target. Without a time it takes the frame's.</summary>
    public static float Move(SpringFloat attributes, float targetFloat, float deltaTime = -1f)
    {
        Solve(
            out float away, out float velocity, attributes.lastPosition - targetFloat, attributes.springVelocity,
            TimeOf(deltaTime), attributes.damping, attributes.speed);
        float free = targetFloat + away;
        float result = !attributes.clamp ? free
            : free < attributes.min ? attributes.min
            : free > attributes.max ? attributes.max : free;
        attributes.lastPosition = result;
        attributes.springVelocity = result == free ? velocity : -velocity; // it bounces off its limit
        return result;
    }

    /// <inheritdoc cref="Move(SpringFloat, float, float)"/>
    public static Vector3 Move(SpringVector3 attributes, Vector3 targetPosition, float deltaTime = -1f)
    {
        Vector3 away = attributes.lastPosition - targetPosition;
        StepOf(TimeOf(deltaTime), attributes.damping, attributes.speed).Apply(ref away, ref attributes.springVelocity);
        attributes.lastPosition = targetPosition + away;
        if (attributes.clamp && away.Length() > attributes.maxDistance)
            attributes.lastPosition = targetPosition + Rotations.Direction(away) * attributes.maxDistance;

        return targetPosition + away; // the limit acts from the next step on
    }

    /// <inheritdoc cref="Move(SpringFloat, float, float)"/>
    public static Quaternion Move(SpringQuaternion attributes, Quaternion targetRotation, float deltaTime = -1f)
    {
        const float MostTurn = MathF.PI;
        if (!attributes.setup || float.IsNaN(attributes.springVelocity.X))
        {
            (attributes.lastRotation, attributes.setup) = (targetRotation, true);
            if (float.IsNaN(attributes.springVelocity.X))
                attributes.springVelocity = Vector3.Zero;
        }

        Quaternion last = attributes.lastRotation;
        Quaternion target = Quaternion.Dot(last, targetRotation) < 0f ? -targetRotation : targetRotation;
        Solve(
            out Quaternion away, out Vector3 velocity, last * Quaternion.Conjugate(target), attributes.springVelocity,
            TimeOf(deltaTime), attributes.damping, attributes.speed);
        if (velocity.Length() * World.Current.Delta > MostTurn)
            velocity = Vector3.Normalize(velocity) * MostTurn;

        Quaternion result = away * target;
        if (attributes.clamp)
            result = Easing.Toward(target, result, attributes.maxAngle);

        (attributes.springVelocity, attributes.lastRotation) = (velocity, result);
        return result;
    }

    /// <summary>Where a spring and its velocity are after some time. A criticality of 1 settles without a swing.</summary>
    public static void Solve(
        out float newX, out float newV, float currentX, float currentV, float time, float criticality,
        float naturalFrequency)
    {
        (newX, newV) = (currentX, currentV);
        StepOf(time, criticality, naturalFrequency).Apply(ref newX, ref newV);
    }

    /// <summary>
    /// The same for a rotation and its angular velocity: sums become products, and multiples become powers.
    /// </summary>
    public static void Solve(
        out Quaternion newX, out Vector3 newV, Quaternion currentX, Vector3 currentV, float time,
        float criticality, float naturalFrequency)
    {
        var spring = new Spring(criticality, naturalFrequency);
        float frequency = spring.Frequency;
        if (spring.Damping == 1f)
        {
            float left = MathF.Exp(-frequency * time);
            Vector3 back = Turns.ToAngularVelocity(currentX, 1f / frequency);
            Vector3 push = currentV + back;
            newX = Turns.Scale(Turns.FromAngularVelocity(push, time) * currentX, left);
            newV = left * (push * (1f - frequency * time) - back);
        }
        else if (spring.Damping < 1f)
        {
            float decay = spring.Damping * frequency;
            float left = MathF.Exp(-decay * time);
            float swing = spring.Swing;
            (float sin, float cos) = MathF.SinCos(swing * time);
            Vector3 back = Turns.ToVector(currentX) * decay;
            Vector3 side = (currentV + back) / swing;
            newX = Turns.Scale(Turns.FromAngularVelocity(side, sin) * Turns.Scale(currentX, cos), left);
            newV = left * (cos * (swing * side - back) - sin * (decay * side + Turns.ToVector(currentX) * swing));
        }
        else
        {
            (float slow, float fast) = spring.Decays;
            Vector3 fastPart = (Turns.ToVector(currentX) * slow - currentV) / (slow - fast);
            Quaternion slowPart = currentX * Quaternion.Conjugate(Turns.FromAngularVelocity(fastPart, 1f));
            (float slowLeft, float fastLeft) = (MathF.Exp(slow * time), MathF.Exp(fast * time));
            newX = Turns.FromAngularVelocity(fastPart, fastLeft) * Turns.Scale(slowPart, slowLeft);
            newV = slow * slowLeft * Turns.ToVector(slowPart) + fast * fastLeft * fastPart;
        }
    }

    private static SpringStep StepOf(float time, float damping, float frequency)
    {
        var spring = new Spring(damping, frequency);
        return SpringStep.Of(time, spring.Frequency, spring.Damping);
    }

    private static float TimeOf(float deltaTime) => deltaTime == -1f ? World.Current.Delta : deltaTime;

    private readonly struct Spring(float damping, float frequency)
    {
        public float Damping { get; } = MathF.Max(damping, 0f);

        public float Frequency { get; } = frequency <= 0f ? 1f : frequency;

        /// <summary>How fast a spring swings that doesn't settle at once.</summary>
        public float Swing => Frequency * MathF.Sqrt(1f - Damping * Damping);

        /// <summary>How fast the two parts of a sluggish spring fade.</summary>
        public (float Slow, float Fast) Decays
        {
            get
            {
                float root = MathF.Sqrt(Damping * Damping - 1f);
                return (Frequency * (root - Damping), -Frequency * (Damping + root));
            }
        }
    }
}
