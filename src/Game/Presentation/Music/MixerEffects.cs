namespace Morvane;

/// <summary>Bends the pitch of all sound a little when the view leans over.</summary>
public sealed class MixerEffects : Component
{
    [Authored] public CameraTilt camTilt = null!;
    public float PitchTiltMultiplier = 0.001f;
    public float PitchTiltMax = 0.1f;

    protected override void Update() => World.Audio.SetExposed(
        "Pitch", 1f - MathF.Min(PitchTiltMax, MathF.Abs(camTilt.tiltZresult * PitchTiltMultiplier)));
}
