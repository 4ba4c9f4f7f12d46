namespace Morvane;

/// <summary>The unsteady view of somebody who crouches.</summary>
[Pending]
public sealed class CameraCrouchNoise : Component
{
    public AnimNoise AnimNoise = null!;
    public float Strength = 1f;
    public float LerpSpeed = 2f;
}
