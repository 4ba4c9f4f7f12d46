namespace Morvane;

/// <summary>A set that switches itself on: voices and a light that shows everybody near it.</summary>
public sealed class TrapTV : Trap
{
    public Signal TVTimer = new();
    [Authored] public TVCartoon cartoon = null!;
    [Authored] public SceneObject TVScreen = null!;
    [Authored] public Picture TVBackground = null!;
    [Authored] public Painted TVStatic = null!;
    [Authored] public Light TVLight = null!;
    [Authored] public Curve TVStaticCurve = null!;
    public float TVStaticTime = 0.5f;
    public float TVStaticTimer;
    public bool TVStaticIntro = true;
    public bool TVStaticOutro;
    public Sound LoopSound = new();
    public Sound StartSound = new();
    public Sound StopSound = new();

    public void TrapActivate()
    {
        if (trapTriggered)
            return;

        trapTriggered = trapActive = TVScreen.IsActive = TVLight.IsEnabled = true;
        TVTimer.Raise();
        StartSound.Play(physGrabObject.centerPoint);
        StartRoutine(RunCartoon());
    }

    public void TrapStop()
    {
        if (!trapActive || TVStaticOutro)
            return;

        (TVStaticOutro, TVStaticTimer) = (true, 0f);
        StopSound.Play(physGrabObject.centerPoint);
    }

    protected override void FirstFrame()
    {
        base.FirstFrame();
        TVScreen.IsActive = TVLight.IsEnabled = false;
    }

    protected override void Update()
    {
        base.Update();
        PlayLoop(LoopSound, trapActive, 0.9f, 0.9f);
        if (trapStart)
            TrapActivate();

        if (!trapActive)
            return;

        enemyInvestigate = true;
        if (TVStaticIntro || TVStaticOutro)
            ShowStatic();
    }

    private void ShowStatic()
    {
        TVStatic.IsEnabled = TVStaticCurve.At(TVStaticTimer / TVStaticTime) > 0.5f;
        TVStaticTimer += Delta * cartoon.speedMulti;
        if (TVStaticTimer <= TVStaticTime)
            return;

        (TVStaticIntro, TVStaticTimer, TVStatic.IsEnabled) = (false, 0f, false);
        if (TVStaticOutro)
            trapActive = TVStaticOutro = TVScreen.IsActive = TVLight.IsEnabled = false;
    }

    private IEnumerator<Wait> RunCartoon()
    {
        yield return Wait.Seconds(cartoon.updateInterval);
        while (trapActive)
        {
            cartoon.Step(physGrabObject.centerPoint);
            yield return Wait.Seconds(cartoon.updateInterval);
        }
    }
}
