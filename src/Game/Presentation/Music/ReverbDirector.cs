namespace Morvane;

/// <summary>Blends the reverb to that of the room in which the player is.</summary>
[Pending]
public sealed class ReverbDirector : Component
{
    public static ReverbDirector instance => World.Find<ReverbDirector>();

    public ReverbPreset currentPreset = new();
    public Curve reverbCurve = Curve.EaseInOut;
    public float lerpSpeed = 1f;
    public float lerpAmount;
}
