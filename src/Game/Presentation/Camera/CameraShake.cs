namespace Morvane;

/// <summary>Shakes the view, harder for the strongest that was asked for, until it dies down.</summary>
[Pending]
public sealed class CameraShake : Component
{
    public Curve Curve = Curve.EaseInOut;
    public bool InstantShake;
    public float Strength;
    public float StrengthMax = 1f;
    public float StrengthLoss = 1f;
    public float StrengthLossDelay;
    public float Speed = 1f;
    public float RotationMultiplier = 1f;
    public float PositionMultiplier = 1f;

    /// <summary>A shake that is felt everywhere.</summary>
    public void Shake(float strengthAdd, float time) { }

    /// <summary>A shake that fades with the distance to where it comes from.</summary>
    public void ShakeDistance(float strength, float distanceMin, float distanceMax, Vector3 position, float time) { }

    /// <summary>What is left of a strength under the player's settings.</summary>
    public float ShakeMultiplier(float strength) => strength;
}
