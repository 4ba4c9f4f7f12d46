namespace Morvane;

/// <summary>The running time of the footage.</summary>
[Pending]
public sealed class Timecode : Component
{
    /// <summary>A moment of the footage, and what the wall clock said then.</summary>
    public readonly record struct TimeSnapshot(
        int TimecodeHour, int TimecodeMinute, int TimecodeSecond, int TimeHour, int TimeMinute);

    public RewindEffect RewindEffect = null!;
    public Label textMesh = null!;
    public CurrentTime time = null!;
    public Date date = null!;
    public float timeSec;
    public float timeMin;
    public float timeHour;
    public bool SetStartSnapshot = true;
    public TimeSnapshot StartSnapshot;

    public TimeSnapshot GetSnapshot() => default;

    public void SetTime(TimeSnapshot snapshot) { }

    public void SetToStartSnapshot() => SetTime(StartSnapshot);
}
