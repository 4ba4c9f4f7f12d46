namespace Morvane;

/// <summary>Begins to murmur and to shine, and shakes until it is switched off.</summary>
public sealed class TrapRadio : Trap
{
    public Signal radioTimer = new();
    [Authored] public Model RadioDisplay = null!;
    [Authored] public Light RadioLight = null!;

    /// <summary>The needle.</summary>
    [Authored] public Transform RadioMeter = null!;
    [Authored] public Curve RadioFlickerCurve = null!;
    public float RadioFlickerTime = 0.5f;
    public float RadioFlickerTimer;
    public bool RadioFlickerIntro = true;
    public bool RadioFlickerOutro;

    /// <summary>What shakes.</summary>
    [Authored] public Transform Radio = null!;
    public Sound RadioStart = new();
    public Sound RadioEnd = new();
    public Sound RadioLoop = new();
    [Authored] public Curve RadioStartCurve = null!;
    public float RadioStartIntensity = 3f;
    public float RadioStartDuration = 0.6f;
    [Authored] public Curve RadioEndCurve = null!;
    public float RadioEndIntensity = 2f;
    public float RadioEndDuration = 1.2f;
    public bool StartSequence;
    public bool endSequence;
    public float StartSequenceProgress;
    public float EndSequenceProgress;
    public bool RadioPlaying;

    private const float ShiverSpeed = 40f;

    private Quaternion initialRadioRotation;
    private Quaternion initialRadioMeterRotation;

    public void RadioTrapActivated()
    {
        if (trapTriggered)
            return;

        trapTriggered = trapActive = true;
        radioTimer.Raise();
    }

    public void RadioTrapStop()
    {
        if (!trapActive || endSequence)
            return;

        RadioEnd.Play(physGrabObject.centerPoint);
        endSequence = true;
    }

    public void EndSequenceDone()
    {
        endSequence = RadioPlaying = trapActive = false;
        Shine(false);
        Radio.LocalRotation = initialRadioRotation;
    }

    protected override void FirstFrame()
    {
        base.FirstFrame();
        (initialRadioRotation, initialRadioMeterRotation) = (Radio.LocalRotation, RadioMeter.LocalRotation);
        Shine(false);
    }

    protected override void Update()
    {
        base.Update();
        if (trapStart)
            RadioTrapActivated();

        PlayLoop(RadioLoop, RadioPlaying, 2f, 2f);
        if (!trapActive)
            return;

        enemyInvestigate = true;
        if (!RadioPlaying)
        {
            RadioPlaying = StartSequence = true;
            RadioStart.Play(physGrabObject.centerPoint);
        }

        Flicker();
        Shake();
    }

    private void Flicker()
    {
        if (!RadioFlickerIntro && !RadioFlickerOutro)
            return;

        Shine(RadioFlickerCurve.At(RadioFlickerTimer / RadioFlickerTime) > 0.5f);
        RadioFlickerTimer += Delta;
        if (RadioFlickerTimer <= RadioFlickerTime)
            return;

        (RadioFlickerIntro, RadioFlickerTimer) = (false, 0f);
        Shine(!RadioFlickerOutro);
    }

    private void Shake()
    {
        float strength = 1f;
        if (StartSequence)
        {
            strength += RadioStartCurve.At(StartSequenceProgress) * RadioStartIntensity;
            StartSequenceProgress += Delta / RadioStartDuration;
            StartSequence = StartSequenceProgress < 1f;
        }

        if (endSequence)
        {
            strength += RadioEndCurve.At(EndSequenceProgress) * RadioEndIntensity;
            EndSequenceProgress += Delta / RadioEndDuration;
        }

        Shiver(Radio, initialRadioRotation, strength, ShiverSpeed);
        float turn = strength * MathF.Sin((float)(World.Time * 20.0 % Math.Tau)) * 90f;
        RadioMeter.LocalRotation = initialRadioMeterRotation * Rotations.FromAngles(new Vector3(0f, turn, 0f));
        if (EndSequenceProgress >= 1f)
            EndSequenceDone();
    }

    private void Shine(bool isOn) => RadioLight.IsEnabled = RadioDisplay.IsEnabled = isOn;
}
