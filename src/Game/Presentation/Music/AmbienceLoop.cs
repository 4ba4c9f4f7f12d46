namespace Morvane;

/// <summary>The air of the level, as loud as the room lets it in.</summary>
[Pending]
public sealed class AmbienceLoop : Component
{
    public static AmbienceLoop instance => World.Find<AmbienceLoop>();

    public AudioSource source = null!;
    public Curve roomCurve = Curve.EaseInOut;
    public float roomLerpSpeed = 1f;
    public AudioClip? clip;
    public float volume;
    public float roomLerpAmount;
    public float roomVolumePrevious;
    public float roomVolumeCurrent;

    /// <summary>The room that decides how much is heard.</summary>
    public RoomAmbience? roomAmbience;

    public void Setup() { }

    public void LiveUpdate() { }
}
