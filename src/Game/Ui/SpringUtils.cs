namespace Morvane;

/// <summary>A damped spring, solved exactly: any length of step gives the same motion.</summary>
public static class SpringUtils
{
    private const float Epsilon = 0.0001f;

    /// <summary>What one step does to the distance from rest and to the velocity.</summary>
    public sealed class tDampedSpringMotionParams
    {
        public float m_posPosCoef;
        public float m_posVelCoef;
        public float m_velPosCoef;
        public float m_velVelCoef;

        internal void Set(float posPos, float posVel, float velPos, float velVel) =>
            (m_posPosCoef, m_posVelCoef, m_velPosCoef, m_velVelCoef) = (posPos, posVel, velPos, velVel);
    }

    /// <summary>Works out a step of some seconds. The frequency is in radians a second; a damping of 1 is critical.</summary>
    public static void CalcDampedSpringMotionParams(
        tDampedSpringMotionParams springParams, float deltaTime, float angularFrequency, float dampingRatio)
    {
        float frequency = MathF.Max(angularFrequency, 0f);
        float damping = MathF.Max(dampingRatio, 0f);
        if (frequency < Epsilon)
            springParams.Set(1f, 0f, 0f, 1f);
        else if (damping > 1f + Epsilon)
            SetOverDamped(springParams, deltaTime, frequency, damping);
        else if (damping < 1f - Epsilon)
            SetUnderDamped(springParams, deltaTime, frequency, damping);
        else
            SetCritical(springParams, deltaTime, frequency);
    }

    /// <summary>Moves a value and its velocity by the step that was worked out.</summary>
    public static void UpdateDampedSpringMotion(
        ref float pos, ref float vel, float equilibriumPos, tDampedSpringMotionParams springParams)
    {
        float away = pos - equilibriumPos;
        float velocity = vel;
        pos = away * springParams.m_posPosCoef + velocity * springParams.m_posVelCoef + equilibriumPos;
        vel = away * springParams.m_velPosCoef + velocity * springParams.m_velVelCoef;
    }

    private static void SetOverDamped(tDampedSpringMotionParams step, float time, float frequency, float damping)
    {
        float middle = -frequency * damping;
        float half = frequency * MathF.Sqrt(damping * damping - 1f);
        (float slow, float fast) = (middle + half, middle - half);
        float scale = 1f / (2f * half);
        (float slowPart, float fastPart) = (MathF.Exp(slow * time) * scale, MathF.Exp(fast * time) * scale);
        step.Set(
            slowPart * -fast + fastPart * slow,
            slowPart - fastPart,
            slow * fast * (fastPart - slowPart),
            slowPart * slow - fastPart * fast);
    }

    private static void SetUnderDamped(tDampedSpringMotionParams step, float time, float frequency, float damping)
    {
        float decay = frequency * damping;
        float turn = frequency * MathF.Sqrt(1f - damping * damping);
        float left = MathF.Exp(-decay * time);
        (float sin, float cos) = MathF.SinCos(turn * time);
        float drag = left * decay * sin / turn;
        step.Set(left * cos + drag, left * sin / turn, -left * sin * turn - decay * drag, left * cos - drag);
    }

    private static void SetCritical(tDampedSpringMotionParams step, float time, float frequency)
    {
        float left = MathF.Exp(-frequency * time);
        float timeLeft = time * left;
        float both = timeLeft * frequency;
        step.Set(both + left, timeLeft, -frequency * both, left - both);
    }
}
