namespace Morvane;

public sealed partial class FlashlightController
{
    public enum State { Hidden, Intro, LightOn, Idle, LightOff, Outro }

    public State currentState;
    public float stateTimer;

    /// <summary>Degrees and metres away from the hand while it is hidden.</summary>
    public float hiddenRot;
    public float hiddenY;

    /// <summary>From 0, hidden, to 1.</summary>
    public float hiddenScale;

    [Authored] public Curve introCurveScale = null!;
    [Authored] public Curve introCurveRot = null!;
    [Authored] public Curve introCurveY = null!;
    public float introRotSpeed;
    public float introRotLerp;
    public float introYSpeed;
    public float introYLerp;

    [Authored] public Curve outroCurveScale = null!;
    [Authored] public Curve outroCurveRot = null!;
    [Authored] public Curve outroCurveY = null!;
    public float outroRotSpeed;
    public float outroRotLerp;
    public float outroYSpeed;
    public float outroYLerp;

    private const float CopySpeed = 2f;
    private const float HurriedSpeed = 5f;

    private void RunState()
    {
        switch (currentState)
        {
            case State.Hidden: StateHidden(); break;
            case State.Intro: StateIntro(); break;
            case State.LightOn: StateLightOn(); break;
            case State.Idle: StateIdle(); break;
            case State.LightOff: StateLightOff(); break;
            case State.Outro: StateOutro(); break;
        }
    }

    private void StateHidden()
    {
        if (!active)
            return;

        (introRotLerp, introYLerp) = (0f, 0f);
        SetState(State.Intro, 1f);
    }

    private void StateIntro()
    {
        Show(isOut: true, isLit: false);
        Advance(ref introRotLerp, IsMine ? introRotSpeed : introRotSpeed * CopySpeed);
        Advance(ref introYLerp, introYSpeed);
        hiddenScale = introCurveScale.At(introRotLerp);
        SetHidden(1f - introCurveRot.At(introRotLerp), 1f - introCurveY.At(introYLerp), side: -1f);
        if (!CountDown(ref stateTimer))
            return;

        lightOnLerp = 0f;
        SetState(State.LightOn, 0.5f);
        Switch(lightOnAudio);
    }

    private void StateLightOn()
    {
        Show(isOut: true, isLit: true);
        Advance(ref lightOnLerp, lightOnSpeed);
        baseIntensity = FullIntensity * lightOnCurve.At(lightOnLerp);
        if (CountDown(ref stateTimer))
            SetState(State.Idle, 0f);
    }

    private void StateIdle()
    {
        if (active)
            return;

        SetState(State.LightOff, IsHurried ? 0f : 0.25f);
        Switch(lightOffAudio);
    }

    private void StateLightOff()
    {
        Show(isOut: true, isLit: false);
        if (!CountDown(ref stateTimer))
            return;

        (outroRotLerp, outroYLerp) = (0f, 0f);
        SetState(State.Outro, IsHurried ? 0.25f : 1f);
    }

    /// <summary>Always runs to its end, also when the light is wanted again.</summary>
    private void StateOutro()
    {
        float hurry = IsHurried ? HurriedSpeed : 1f;
        Advance(ref outroRotLerp, outroRotSpeed * (IsHurried || IsMine ? hurry : CopySpeed));
        Advance(ref outroYLerp, outroYSpeed * hurry);
        hiddenScale = 1f - outroCurveScale.At(outroRotLerp);
        SetHidden(outroCurveRot.At(outroRotLerp), outroCurveY.At(outroYLerp), side: 1f);
        if (CountDown(ref stateTimer))
            Hide();
    }

    private void Hide()
    {
        Show(isOut: false, isLit: false);
        hiddenScale = 0f;
        SetState(State.Hidden, 0f);
    }

    private void SetState(State state, float time) => (currentState, stateTimer) = (state, time);

    private void Advance(ref float lerp, float speed) => lerp = MathF.Min(lerp + speed * Delta, 1f);

    /// <summary>
    /// Brings the model as far toward its hidden pose as the shares say. It comes from the one side and goes to the other.
    /// </summary>
    private void SetHidden(float turned, float lowered, float side)
    {
        float angle = hiddenRot * turned;
        hideTransform.LocalAngles = new Vector3(0f, side * angle, -angle);
        if (IsMine)
            hideTransform.LocalPosition = new Vector3(0f, hiddenY * lowered, 0f);
    }
}
