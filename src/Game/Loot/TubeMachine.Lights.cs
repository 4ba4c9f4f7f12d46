namespace Morvane;

/// <summary>Two spotlights on heads that turn, the light of the face, and that of the outlet.</summary>
public abstract partial class TubeMachine
{
    protected const float CancelSpeed = 4f;
    private const float HeadSpeed = 500f;

    protected static readonly Color green = new(0f, 1f, 0f), red = new(1f, 0f, 0f), orange = new(1f, 0.5f, 0f), gold = new(1f, 0.8f, 0.3f);

    [Authored] public Light spotlight1 = null!, spotlight2 = null!;
    [Authored] public Transform spotlightHead1 = null!, spotlightHead2 = null!;
    [Authored] public Light emojiLight = null!;
    [Authored] public Light surplusLight = null!;
    [Authored] public Curve surplusLightOutro = null!;
    [Authored] public Sound surplusLightOutroSound = new();
    public Color spotLightColor;
    public float spotlightIntensity, spotLightRange;
    public Quaternion spotlight1StartRotation, spotlight2StartRotation;
    public Quaternion spotlight1CancelRotation, spotlight2CancelRotation;
    public float cancelSpotlightEval = 1f;
    public Color originalEmojiLightColor;
    public float emojiLightIntensity, surplusLightIntensity;
    public float surplusLightTimer = 5f, surplusLightLerp;

    /// <summary>The heads are on their way back.</summary>
    public bool cancelSpotlights => cancelSpotlightEval < 1f;

    public bool surplusLightActive => surplusLight.IsEnabled;

    public float surplusLightRange => surplusLight.Range;

    protected void ResetLights()
    {
        ColorLights(spotLightColor);
        emojiLight.Color = originalEmojiLightColor;
    }

    protected void ColorLights(Color color, float strength = 1f)
    {
        spotlight1.Color = spotlight2.Color = emojiLight.Color = color;
        spotlight1.Intensity = spotlight2.Intensity = spotlightIntensity * strength;
        spotlight1.Range = spotlight2.Range = spotLightRange * strength;
        emojiLight.Intensity = emojiLightIntensity;
    }

    protected void TurnHeads()
    {
        Quaternion turn = Rotations.FromAngles(new Vector3(0f, HeadSpeed * Delta, 0f));
        spotlightHead1.LocalRotation = turn * spotlightHead1.LocalRotation;
        spotlightHead2.LocalRotation = Quaternion.Conjugate(turn) * spotlightHead2.LocalRotation;
    }

    protected void StartTurningBack()
    {
        cancelSpotlightEval = 0f;
        (spotlight1CancelRotation, spotlight2CancelRotation) = (spotlightHead1.LocalRotation, spotlightHead2.LocalRotation);
    }

    protected void TurnHeadsBack()
    {
        if (!cancelSpotlights)
            return;

        cancelSpotlightEval = MathF.Min(cancelSpotlightEval + CancelSpeed * Delta, 1f);
        float share = tubeSlamDown.At(cancelSpotlightEval);
        spotlightHead1.LocalRotation = Quaternion.Slerp(spotlight1CancelRotation, spotlight1StartRotation, share);
        spotlightHead2.LocalRotation = Quaternion.Slerp(spotlight2CancelRotation, spotlight2StartRotation, share);
    }

    /// <summary>It shines on what was handed back, for a while.</summary>
    protected void FadeSurplusLight()
    {
        if (!surplusLightActive)
            return;

        if (RunsOut(ref surplusLightTimer))
            surplusLightOutroSound.Play(surplusLight.Transform.Position);

        if (surplusLightTimer > 0f)
            return;

        surplusLightLerp += 2f * Delta;
        surplusLight.Intensity = surplusLightIntensity * Math.Clamp(surplusLightOutro.At(surplusLightLerp), 0f, 1f);
        surplusLight.IsEnabled = surplusLightLerp < 1f;
    }

    private void NoteAuthoredLights()
    {
        (spotlight1StartRotation, spotlight2StartRotation) = (spotlightHead1.LocalRotation, spotlightHead2.LocalRotation);
        (spotLightColor, spotlightIntensity, spotLightRange) = (spotlight1.Color, spotlight1.Intensity, spotlight1.Range);
        (originalEmojiLightColor, emojiLightIntensity) = (emojiLight.Color, emojiLight.Intensity);
        surplusLightIntensity = surplusLight.Intensity;
        spotlight1.IsEnabled = spotlight2.IsEnabled = emojiLight.IsEnabled = surplusLight.IsEnabled = false;
    }
}
