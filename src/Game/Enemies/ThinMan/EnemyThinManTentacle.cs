namespace Morvane;

/// <summary>One of the arms is never quite still: it turns and swells a little, from one chance pose to the next.</summary>
public sealed class EnemyThinManTentacle : Component
{
    [Authored] public Curve wiggleCurve = null!;
    public float rotationLerp = 1f;
    public float rotationLerpSpeed;
    public Quaternion rotationStartPos = Quaternion.Identity;
    public Quaternion rotationEndPos = Quaternion.Identity;
    public float scaleLerp = 1f;
    public float scaleLerpSpeed;
    public Vector3 scaleStartPos = Vector3.One;
    public Vector3 scaleEndPos = Vector3.One;

    protected override void Update()
    {
        if (rotationLerp >= 1f)
        {
            (rotationStartPos, rotationEndPos) = (Transform.LocalRotation, Rotations.FromAngles(Draw(-5f, 5f)));
            (rotationLerpSpeed, rotationLerp) = (World.EffectRandom.Range(1f, 2f), 0f);
        }

        if (scaleLerp >= 1f)
        {
            (scaleStartPos, scaleEndPos) = (Transform.LocalScale, Draw(0.8f, 1.2f));
            (scaleLerpSpeed, scaleLerp) = (World.EffectRandom.Range(2f, 4f), 0f);
        }

        rotationLerp = MathF.Min(rotationLerp + (rotationLerpSpeed * Delta), 1f);
        scaleLerp = MathF.Min(scaleLerp + (scaleLerpSpeed * Delta), 1f);
        Transform.LocalRotation = Quaternion.Slerp(rotationStartPos, rotationEndPos, wiggleCurve.At(rotationLerp));
        Transform.LocalScale = Vector3.Lerp(scaleStartPos, scaleEndPos, Math.Clamp(wiggleCurve.At(scaleLerp), 0f, 1f));
    }

    private Vector3 Draw(float least, float most) => new(
        World.EffectRandom.Range(least, most), World.EffectRandom.Range(least, most), World.EffectRandom.Range(least, most));
}
