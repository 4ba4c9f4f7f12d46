namespace Morvane;

/// <summary>The panel before the truck screen. It shuts when a level starts; once opened again, the truck drives on.</summary>
[Pending]
public sealed partial class TruckScreenOpen : Component
{
    [Authored] public Curve openScreenCurve = Curve.EaseInOut;
    public float openScreenCurveTimer;
    public float openScreenYPosOriginal;
    public bool openScreenActive;
    public bool doorDone;
    public bool doorLoopPlaying;
    public Sound doorLoop = new();
    public Sound doorLoopStart = new();
    public Sound doorLoopEnd = new();
    public Sound doorSound = new();
    public Particles? doorParticles;
    public bool doorClose;
    public float doorOpenPosition = 4.13f;

    public void TruckScreenOpenStart() { }

    [Rpc(RpcSender.Master)]
    private void TruckScreenOpenStartRPC() { }
}

/// <summary>Shows the number of the coming level.</summary>
[Pending]
public sealed class TruckLevelNumberScreen : Component
{
    public ArenaPedistalScreen arenaPedistalScreen = null!;
}
