namespace Morvane;

/// <summary>
/// The wall between the players and the cab, with the talking screen on it. It slams shut when the ride begins. When the
/// players want to drive on it rises, and they see who has been driving.
/// </summary>
public sealed partial class TruckScreenOpen : Component
{
    [Authored] public Curve openScreenCurve = Curve.EaseInOut;
    public float openScreenCurveTimer;
    public float openScreenYPosOriginal;
    public bool openScreenActive;
    public bool doorDone;
    public bool doorLoopPlaying;
    [Authored] public Sound doorLoop = new();
    [Authored] public Sound doorLoopStart = new();
    [Authored] public Sound doorLoopEnd = new();
    [Authored] public Sound doorSound = new();
    public Particles? doorParticles;
    public bool doorClose;

    /// <summary>How far above its place it hangs when it is open.</summary>
    public float doorOpenPosition = 4.13f;

    private const float Delay = 2f;
    private const float Arrival = 0.8f;

    /// <summary>Lets everybody look into the cab, and then drives on.</summary>
    public void TruckScreenOpenStart()
    {
        if (!World.Room.IsMultiplayer)
            TruckScreenOpenStartRPC();
        else if (World.Room.IsMaster)
            SendTruckScreenOpenStartRPC(RpcTarget.All);
    }

    protected override void FirstFrame()
    {
        openScreenYPosOriginal = Transform.LocalPosition.Y;
        doorParticles = Object.FindBelow<Particles>(alsoInactive: true);
        Raise(doorOpenPosition);
        StartRoutine(CloseLater());
    }

    protected override void Update()
    {
        doorLoop.PlayLoop(doorLoopPlaying, 2f, 2f);
        if (!openScreenActive)
            return;

        if (openScreenCurveTimer >= 1f)
        {
            openScreenActive = false;
            return;
        }

        openScreenCurveTimer = MathF.Min(openScreenCurveTimer + Delta, 1f);
        Raise(openScreenCurve.At(doorClose ? 1f - openScreenCurveTimer : openScreenCurveTimer) * doorOpenPosition);
        if (openScreenCurveTimer > Arrival && !doorDone)
            Arrive();
    }

    private void Raise(float height) =>
        Transform.LocalPosition = Transform.LocalPosition with { Y = openScreenYPosOriginal + height };

    private IEnumerator<Wait> CloseLater()
    {
        yield return Wait.Seconds(Delay);
        Begin(closes: true);
    }

    private void Begin(bool closes)
    {
        Raise(closes ? doorOpenPosition : 0f);
        (openScreenActive, openScreenCurveTimer, doorClose) = (true, 0f, closes);
        (doorDone, doorLoopPlaying) = (false, true);
        Shake(0.2f);
        doorLoopStart.Play(Transform.Position);
        doorParticles?.Play();
    }

    private void Arrive()
    {
        (doorDone, doorLoopPlaying) = (true, false);
        Shake(0.1f);
        doorLoopEnd.Play(Transform.Position);
        doorSound.Play(Transform.Position);
        doorParticles?.Play();
        if (!doorClose && World.Room.IsMaster)
            StartRoutine(DriveOn());
    }

    private IEnumerator<Wait> DriveOn()
    {
        yield return Wait.Seconds(Delay);
        RunManager.instance.ChangeLevel(true, false, RunManager.ChangeLevelType.Normal);
    }

    private void Shake(float time) => GameDirector.instance.CameraImpact.ShakeDistance(6f, 3f, 8f, Transform.Position, time);

    [Rpc(RpcSender.Master)]
    private void TruckScreenOpenStartRPC() => Begin(closes: false);
}
