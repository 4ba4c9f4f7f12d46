namespace Morvane;

/// <summary>A long loop of the level that runs, with its particles, only while somebody is near enough to hear it.</summary>
[Pending]
public sealed class AudioLoopDistance : Component
{
    public List<Particles> particles = [];
    public AudioSource audioSource = null!;
    public AudioLowPassLogic audioLowPassLogic = null!;
    public float volumeDefault;

    /// <summary>Measures the distance anew, now.</summary>
    public void Restart() { }
}

/// <summary>Marks particles that run with the loop above them.</summary>
public sealed class AudioLoopDistanceParticle : Component;
