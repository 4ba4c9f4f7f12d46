namespace Morvane;

/// <summary>Makes a picture of the HUD blink.</summary>
public sealed class Blink : Component
{
    [Authored] public Painted targetImage = null!;
    public float blinkTime;
    public float blinkTimer;

    protected override void Update()
    {
        if (blinkTimer > 0f)
        {
            blinkTimer -= Delta;
            return;
        }

        targetImage.IsEnabled = !targetImage.IsEnabled;
        blinkTimer = blinkTime;
    }
}
