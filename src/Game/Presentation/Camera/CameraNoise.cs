namespace Morvane;

/// <summary>How much the view trembles in the player's hands.</summary>
public sealed class CameraNoise : Component
{
    public static CameraNoise Instance => World.Find<CameraNoise>();

    [Authored] public AnimNoise AnimNoise = null!;
    public float StrengthDefault = 0.2f;
    public float Strength;
    public float OverrideStrength;
    public float OverrideTimer;

    /// <summary>Another strength for some seconds.</summary>
    public void Override(float strength, float time) => (OverrideStrength, OverrideTimer) = (strength, time);

    protected override void Created() => Strength = StrengthDefault;

    protected override void Update()
    {
        bool isOverridden = OverrideTimer > 0f;
        CountDown(ref OverrideTimer);
        float goal = (isOverridden ? OverrideStrength : StrengthDefault) * GameplayManager.instance.cameraNoise;
        Strength = Easing.Ease(Strength, goal, 5f, Delta);
        AnimNoise.noiseStrengthDefault = Strength;
    }
}
