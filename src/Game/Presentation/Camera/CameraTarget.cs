namespace Morvane;

/// <summary>Turns the view into a steady one that aims, and back.</summary>
public sealed class CameraTarget : Component
{
    public bool targetActiveImpulse;
    public bool targetActive;
    public float targetLerpAmount;
    public float targetLerpSpeed = 0.01f;
    public Curve targetLerpCurve = Curve.EaseInOut;
    [Authored] public AnimNoise camNoise = null!;
    [Authored] public AudioPlay targetToggleAudio = null!;

    protected override void Update()
    {
        if (Take(ref targetActiveImpulse))
        {
            targetToggleAudio.Play(1f);
            camNoise.NoiseOverride(time: 1.5f, speed: 1f, strength: 2f, introSpeed: 0.5f, outroSpeed: 0.5f);
            targetActive = !targetActive;
        }

        targetLerpAmount = Easing.Toward(targetLerpAmount, targetActive ? 1f : 0f, targetLerpSpeed * Delta);
    }
}
