namespace Morvane;

/// <summary>A jet of something, along x: two sheets that spin and swell.</summary>
public sealed class SquirtCode : Component
{
    [Authored] public Transform SquirtPlane1 = null!;
    [Authored] public Transform SquirtPlane2 = null!;
    public Vector3 SquirtPlane1OriginalScale;
    public Vector3 SquirtPlane2OriginalScale;
    public Vector3 mainOriginalScale;

    private const float TurnsPerSecond = 800f / 360f;
    private const float Swelling = 0.15f;
    private const float Frequency = 50f;

    protected override void FirstFrame() => (mainOriginalScale, SquirtPlane1OriginalScale, SquirtPlane2OriginalScale) =
        (Transform.LocalScale, SquirtPlane1.LocalScale, SquirtPlane2.LocalScale);

    protected override void Update()
    {
        Transform.LocalRotation *= Quaternion.CreateFromAxisAngle(Vector3.UnitX, TurnsPerSecond * MathF.Tau * Delta);
        float time = (float)(World.Time * Frequency % MathF.Tau), swelling = Swelling * MathF.Sin(time);
        Transform.LocalScale = mainOriginalScale + swelling * Vector3.UnitX;
        SquirtPlane1.LocalScale = SquirtPlane1OriginalScale + swelling * Vector3.UnitZ;
        SquirtPlane2.LocalScale = SquirtPlane2OriginalScale + Swelling * MathF.Sin(time + 50f) * Vector3.UnitZ;
    }
}
