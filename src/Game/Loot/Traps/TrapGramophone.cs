namespace Morvane;

/// <summary>Winds itself up and plays until it runs down. All hear the same bar at the same time.</summary>
public sealed class TrapGramophone : Trap
{
    public Signal gramophoneTimer = new();

    /// <summary>What shakes.</summary>
    [Authored] public Transform Gramophone = null!;
    [Authored] public Transform GramophoneRecord = null!;
    [Authored] public Transform GramophoneCrank = null!;
    public Sound GramophoneStart = new();
    public Sound GramophoneEnd = new();
    public Sound GramophoneMusic = new();
    [Authored] public Curve GramophoneStartCurve = null!;
    public float GramophoneStartIntensity = 1f;
    public float GramophoneStartDuration = 1f;
    [Authored] public Curve GramophoneEndCurve = null!;
    public float GramophoneEndIntensity = 2f;
    public float GramophoneEndDuration = 2f;
    public bool StartSequence;
    public bool endSequence;
    public float StartSequenceProgress;
    public float EndSequenceProgress;
    public bool MusicPlaying;
    public bool MusicStartPointFetched;
    public bool MusicStart;
    [Authored] public SyncedEventRandom randomRange = null!;

    private const float ShiverSpeed = 40f;
    private const float TurnSpeed = 20f;

    private Quaternion initialGramophoneRotation;

    public void TrapActivate()
    {
        if (trapTriggered)
            return;

        trapTriggered = trapActive = MusicStart = StartSequence = true;
        gramophoneTimer.Raise();
        GramophoneStart.Play(physGrabObject.centerPoint);
        GramophoneMusic.LoopPitch = 0.2f;
    }

    public void TrapStop()
    {
        if (!trapActive || endSequence)
            return;

        endSequence = true;
        GramophoneEnd.Play(physGrabObject.centerPoint);
    }

    public void EndSequenceDone() => trapActive = endSequence = MusicPlaying = MusicStart = false;

    protected override void FirstFrame()
    {
        base.FirstFrame();
        initialGramophoneRotation = Gramophone.LocalRotation;
    }

    protected override void Update()
    {
        base.Update();
        PlayLoop(GramophoneMusic, MusicPlaying, 0.5f, 0.5f);
        if (trapStart)
            TrapActivate();

        if (MusicStart && !MusicStartPointFetched)
            FetchStart();

        if (!trapActive)
            return;

        enemyInvestigate = true;
        GramophoneRecord.LocalRotation *= Rotations.FromAngles(new Vector3(0f, TurnSpeed * Delta, 0f));
        GramophoneCrank.LocalRotation *= Rotations.FromAngles(new Vector3(0f, 0f, TurnSpeed * Delta));
        Shiver(Gramophone, initialGramophoneRotation, PlayThrough(), ShiverSpeed);
        if (EndSequenceProgress >= 1f)
            EndSequenceDone();
    }

    private void FetchStart()
    {
        if (!randomRange.resultReceivedRandomRangeFloat)
        {
            randomRange.RandomRangeFloat(0f, GramophoneMusic.Sounds is [{ } clip, ..] ? clip.Length : 0f);
            return;
        }

        GramophoneMusic.StartTimeOverride = randomRange.resultRandomRangeFloat;
        MusicStartPointFetched = MusicPlaying = true;
    }

    /// <summary>Returns how much it shakes. The pitch rises as the record gets going, and falls at the end.</summary>
    private float PlayThrough()
    {
        float strength = 1f;
        if (StartSequence)
        {
            float share = GramophoneStartCurve.At(StartSequenceProgress);
            GramophoneMusic.LoopPitch = 1f - share;
            strength += share * GramophoneStartIntensity;
            StartSequenceProgress += Delta / GramophoneStartDuration;
            StartSequence = StartSequenceProgress < 1f;
        }

        if (endSequence)
        {
            strength += GramophoneEndCurve.At(EndSequenceProgress) * GramophoneEndIntensity;
            GramophoneMusic.LoopPitch = MathF.Max(GramophoneMusic.LoopPitch - 0.5f * Delta, 0.05f);
            EndSequenceProgress += Delta / GramophoneEndDuration;
        }

        return strength;
    }
}
