namespace Morvane;

/// <summary>Swings its object to and fro: scarves, signs, whatever hangs.</summary>
public sealed class WiggleRotation : Component
{
    public Vector3 wiggleAxis = Vector3.UnitY;

    /// <summary>Degrees to each side.</summary>
    public float maxRotation = 10f;
    public float wiggleFrequency = 1f;

    /// <summary>Of a full swing, so that neighbours don't keep step.</summary>
    public float wiggleOffsetPercentage;
    public float wiggleMultiplier = 1f;

    protected override void AfterFrame()
    {
        double phase = (World.Time * wiggleFrequency) + (wiggleOffsetPercentage / 100.0 * Math.Tau);
        float degrees = wiggleMultiplier * maxRotation * (float)Math.Sin(phase);
        Transform.LocalRotation = Quaternion.CreateFromAxisAngle(Rotations.Direction(wiggleAxis), degrees * (MathF.PI / 180f));
    }
}
