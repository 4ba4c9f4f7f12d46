namespace Morvane;

/// <summary>A set that belongs to the room. Its knob gives half a minute of cartoon, and of light.</summary>
public sealed partial class TVCartoonController : Component
{
    [Authored] public TVCartoon cartoon = null!;
    [Authored] public SceneObject TVScreen = null!;
    [Authored] public Painted TVStatic = null!;
    [Authored] public Light TVLight = null!;
    [Authored] public Curve TVStaticCurve = null!;
    public float TVStaticTime = 0.5f;
    public float TVStaticTimer;
    public Sound LoopSound = new();
    public Sound StartSound = new();
    public Sound StopSound = new();
    public float TVActiveTimeMin = 20f;
    public float TVActiveTimeMax = 35f;

    /// <summary>Seconds left, on the master.</summary>
    public float TVActiveTime;
    public bool TVActivated;

    /// <summary>Somebody turns the knob: on, or off. Only the master's call counts.</summary>
    public void Press()
    {
        if (World.Room.IsMaster)
            Switch(!TVActivated);
    }

    protected override void FirstFrame() => TVScreen.IsActive = TVLight.IsEnabled = false;

    protected override void Update()
    {
        LoopSound.PlayLoop(TVActivated, 0.9f, 0.9f);
        if (!TVActivated)
            return;

        TVStaticTimer += Delta;
        TVStatic.IsEnabled = TVStaticTimer < TVStaticTime && TVStaticCurve.At(TVStaticTimer / TVStaticTime) > 0.5f;
        if (World.Room.IsMaster && RunsOut(ref TVActiveTime))
            Switch(false);
    }

    private void Switch(bool isOn)
    {
        TVActiveTime = World.Random.Range(TVActiveTimeMin, TVActiveTimeMax);
        SendSwitchRPC(RpcTarget.All, isOn);
    }

    private IEnumerator<Wait> RunCartoon()
    {
        while (TVActivated)
        {
            yield return Wait.Seconds(cartoon.updateInterval);
            cartoon.Step(Transform.Position);
        }
    }

    [Rpc(RpcSender.Master)]
    private void SwitchRPC(bool isOn)
    {
        if (isOn == TVActivated)
            return;

        TVActivated = TVScreen.IsActive = TVLight.IsEnabled = isOn;
        TVStaticTimer = 0f;
        (isOn ? StartSound : StopSound).Play(Transform.Position);
        StopRoutines();
        if (isOn)
            StartRoutine(RunCartoon());
    }
}
