namespace Morvane;

/// <summary>What a kind of door sounds like.</summary>
public sealed class HingeAudio
{
    public bool moveLoopEnabled = true;
    public float moveLoopVelocityMult = 1f;
    public float moveLoopThreshold = 1f;
    public float moveLoopFadeInSpeed = 5f;
    public float moveLoopFadeOutSpeed = 5f;
    public Sound moveLoop = new();
    public Sound moveLoopEnd = new();
    public Sound Close = new();
    public Sound CloseHeavy = new();
    public Sound Open = new();
    public Sound OpenHeavy = new();
    public Sound HingeBreak = new();
}
