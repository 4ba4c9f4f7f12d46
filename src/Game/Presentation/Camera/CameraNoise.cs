namespace Morvane;

/// <summary>How much the view trembles in the player's hands.</summary>
[Pending]
public sealed class CameraNoise : Component
{
    public static CameraNoise Instance => World.Find<CameraNoise>();

    public AnimNoise AnimNoise = null!;
    public float StrengthDefault = 0.2f;
    public float Strength;
    public float OverrideStrength;
    public float OverrideTimer;

    /// <summary>Another strength for some seconds.</summary>
    public void Override(float strength, float time) { }
}
