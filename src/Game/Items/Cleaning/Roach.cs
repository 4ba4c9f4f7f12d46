/*
 * Moves a roach about its starting point from one target to the next. An angle runs on round the
 * origin all the time, but is only used when the roach comes near its target, to place the next
 * one. Pace and velocity are eased towards what is wanted rather than set, so its path bends.
 */
namespace Morvane;

/// <summary>A roach that scurries about for itself: everybody sees it elsewhere.</summary>
public sealed class Roach : Component
{
    public float minOrbitDistance = 1f;
    public float maxOrbitDistance = 5f;
    /// <summary>
    /// Radians per second for the angle, not the pace over the floor, which comes from
    /// currentRoachSpeed.
    /// </summary>
    public float minOrbitSpeed = 1f;
    public float maxOrbitSpeed = 5f;
    public float orbitWiggleFrequency = 1f;
    public float speedWiggleFrequency = 1f;
    public float minRoachSpeed = 1f;
    public float maxRoachSpeed = 3f;
    public float roachSpeedFluctuationFrequency = 0.5f;

    /// <summary>How far beyond its way round it aims.</summary>
    public float overshootMultiplier = 1.5f;
    public float turnMultiplier = 0.5f;
    public Vector3 origin;
    public float currentOrbitDistance;
    public float currentOrbitSpeed;

    /// <summary>Radians.</summary>
    public float angle;
    public float roachSpeedTarget;
    public float currentRoachSpeed;
    public Vector3 targetPosition;
    public Vector3 velocity;

    private const float Near = 0.1f;

    protected override void FirstFrame()
    {
        // The target is where it already stands, so the first Update picks a real one at once.
        targetPosition = origin = Transform.Position;
        roachSpeedTarget = DrawSpeed();
        Transform.Rotation = Quaternion.Identity;
    }

    protected override void Update()
    {
        // Both follow the same sine: while the two frequencies are equal, the widest rounds are
        // also the quickest.
        currentOrbitDistance = Waver(minOrbitDistance, maxOrbitDistance, orbitWiggleFrequency);
        currentOrbitSpeed = Waver(minOrbitSpeed, maxOrbitSpeed, speedWiggleFrequency);
        angle = (angle + Delta * currentOrbitSpeed) % MathF.Tau;
        if (Vector3.Distance(Transform.Position, targetPosition) < Near)
        {
            (float sin, float cos) = MathF.SinCos(angle);
            Vector3 ahead = origin + new Vector3(sin, 0f, cos) * currentOrbitDistance;
            // From an old target at the origin, with angle 0 and distance 3, ahead lies 3 along Z
            // and the new target 4.5.
            targetPosition = ahead + Rotations.Direction(ahead - targetPosition) * overshootMultiplier;
        }

        currentRoachSpeed = Easing.Lerp(
            currentRoachSpeed, roachSpeedTarget, Math.Clamp(Delta * roachSpeedFluctuationFrequency, 0f, 1f));
        // Easing only creeps closer, so near enough must do before a new pace is drawn.
        if (MathF.Abs(currentRoachSpeed - roachSpeedTarget) < Near)
            roachSpeedTarget = DrawSpeed();

        Vector3 wanted = Rotations.Direction(targetPosition - Transform.Position) * currentRoachSpeed;
        // At 60 frames a second this closes 1/120 of the gap, which makes for wide curves.
        velocity += (wanted - velocity) * (turnMultiplier * Delta);
        Transform.Position += velocity * Delta;
        if (velocity != Vector3.Zero)
            Transform.Rotation = Rotations.Look(velocity);
    }

    private float DrawSpeed() => World.Random.Range(minRoachSpeed, maxRoachSpeed);

    /// <summary>
    /// A sine of 0 gives the middle, 3 between 1 and 5. Time is wrapped to one turn before it
    /// becomes a float, which would lose small steps after long play.
    /// </summary>
    private float Waver(float least, float most, float frequency) =>
        Easing.Lerp(least, most, (MathF.Sin((float)(World.Time * frequency % MathF.Tau)) + 1f) / 2f);
}
