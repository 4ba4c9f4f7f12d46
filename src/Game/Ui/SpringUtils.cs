namespace Morvane;

/// <summary>Damped springs in steps that are worked out once for several values.</summary>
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
    }

    /// <summary>Works out a step of some seconds. The frequency is in radians a second; a damping of 1 is critical.</summary>
    public static void CalcDampedSpringMotionParams(
        tDampedSpringMotionParams springParams, float deltaTime, float angularFrequency, float dampingRatio)
    {
        SpringStep step = angularFrequency < Epsilon
            ? new SpringStep(1f, 0f, 0f, 1f)
            : SpringStep.Of(deltaTime, angularFrequency, MathF.Max(dampingRatio, 0f));
        (springParams.m_posPosCoef, springParams.m_posVelCoef) = (step.DistanceOfDistance, step.DistanceOfSpeed);
        (springParams.m_velPosCoef, springParams.m_velVelCoef) = (step.SpeedOfDistance, step.SpeedOfSpeed);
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
}
