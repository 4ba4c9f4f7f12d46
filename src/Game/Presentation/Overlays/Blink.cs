namespace Morvane;

/// <summary>Makes a picture of the HUD blink.</summary>
[Pending]
public sealed class Blink : Component
{
    [Authored] public Picture targetImage = null!;
    public float blinkTime;
    public float blinkTimer;
}
