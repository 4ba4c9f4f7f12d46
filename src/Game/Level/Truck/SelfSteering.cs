namespace Morvane;

/// <summary>A steering wheel that nobody holds. It keeps to the road, mostly.</summary>
public sealed class SelfSteering : Component
{
    private const float Widest = 34f;

    private float jerk;
    private float jerkTimer;

    protected override void Update()
    {
        if (CountDown(ref jerkTimer))
        {
            jerkTimer = World.EffectRandom.Range(0.7f, 2.2f);
            jerk = World.EffectRandom.Range(-1f, 1f);
        }

        float sway = 0.35f * (float)Math.Sin(World.Time * 1.3);
        Vector3 angles = Transform.LocalAngles;
        Transform.LocalAngles = angles with { Z = Easing.Ease(angles.Z, (jerk + sway) * Widest, 5f, Delta) };
    }
}
