namespace Morvane;

/// <summary>What a kind of thing sounds like when it is struck, breaks or is destroyed.</summary>
public sealed class PhysAudio
{
    public Sound impactLight = new();
    public Sound impactMedium = new();
    public Sound impactHeavy = new();
    public Sound breakLight = new();
    public Sound breakMedium = new();
    public Sound breakHeavy = new();
    public Sound destroy = new();
}
