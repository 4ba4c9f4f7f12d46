namespace Morvane;

/// <summary>A flat mark that grows on the ground, turned by chance, and goes after a while.</summary>
public sealed class RandomRotateAndScale : Component
{
    public Curve spawnScaleCurve = Curve.EaseInOut;
    public float spawnAnimationLength = 1f;
    public float durationBeforeDespawn = 5f;
    public Curve despawnScaleCurve = new(new CurveKey(0f, 1f), new CurveKey(1f, 0f));
    public float despawnAnimationLength = 1f;
    public float scaleMultiplier = 1f;

    protected override void FirstFrame()
    {
        Vector3 angles = Transform.LocalAngles;
        Transform.LocalAngles = new Vector3(angles.X + 90f, angles.Y, AnyTurn());
        foreach (SceneObject child in Object.Children)
            child.Transform.LocalAngles = child.Transform.LocalAngles with { Z = AnyTurn() };

        LieDown();
        StartRoutine(Live());
    }

    private float AnyTurn() => World.EffectRandom.Range(0, 360);

    private void LieDown()
    {
        const float Lift = 0.02f, Reach = 0.1f, Gap = 0.0001f;
        Transform.Position += Lift * Vector3.UnitY;
        if (World.Physics.Ray(Transform.Position, -Vector3.UnitY, Reach, out RayHit ground))
            Transform.Position = ground.Point + (Gap * Vector3.UnitY);
    }

    private IEnumerator<Wait> Live()
    {
        for (float age = Delta; age < spawnAnimationLength; age += Delta)
        {
            Scale(spawnScaleCurve, age / spawnAnimationLength);
            yield return Wait.NextFrame;
        }

        Scale(spawnScaleCurve, 1f);
        yield return Wait.Seconds(durationBeforeDespawn);
        for (float age = Delta; age < despawnAnimationLength; age += Delta)
        {
            Scale(despawnScaleCurve, age / despawnAnimationLength);
            yield return Wait.NextFrame;
        }

        Object.Destroy();
    }

    private void Scale(Curve curve, float share) => Transform.LocalScale = new Vector3(curve.At(share) * scaleMultiplier);
}
