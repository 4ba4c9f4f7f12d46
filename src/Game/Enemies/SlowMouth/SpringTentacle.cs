namespace Morvane;

/// <summary>Three links that trail each other on springs. The first is never still; who is stunned flails with all.</summary>
public sealed class SpringTentacle : Component
{
    public SpringQuaternion springStart = new();
    public SpringQuaternion springMid = new();
    public SpringQuaternion springEnd = new();
    [Authored] public Transform springStartTarget = null!;
    [Authored] public Transform springMidTarget = null!;
    [Authored] public Transform springEndTarget = null!;
    [Authored] public Transform springStartSource = null!;
    [Authored] public Transform springMidSource = null!;
    [Authored] public Transform springEndSource = null!;
    public float offsetX;
    public float offsetY;

    public void Flail()
    {
        foreach (SpringQuaternion spring in (ReadOnlySpan<SpringQuaternion>)[springStart, springMid, springEnd])
            spring.springVelocity = World.EffectRandom.InSphere() * 25f;
    }

    protected override void FirstFrame() =>
        (offsetX, offsetY) = (World.EffectRandom.Range(0f, 100f), World.EffectRandom.Range(0f, 100f));

    protected override void Update()
    {
        float phase = (float)(5.0 * World.Time);
        springStartTarget.LocalAngles = new Vector3(5f * MathF.Sin(phase + offsetX), 10f * MathF.Sin(phase + offsetY), 0f);
        springStartSource.Rotation = SpringMotion.Move(springStart, springStartTarget.Rotation);
        springMidSource.Rotation = SpringMotion.Move(springMid, springMidTarget.Rotation);
        springEndSource.Rotation = SpringMotion.Move(springEnd, springEndTarget.Rotation);
    }
}
