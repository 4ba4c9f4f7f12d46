namespace Morvane;

/// <summary>The goal is met: the point is glad, warns, and still goes back when the haul shrinks.</summary>
public sealed partial class ExtractionPoint
{
    private const float HeadSpeed = 500f;
    private const float CancelSpeed = 4f;

    private static readonly string[] figures = ["0", "1", "2", "3"];

    private void StateSuccess()
    {
        if (Take(ref stateStart))
            BeginSuccess();

        CancelCheck();
        if (!stateEnd)
            return;

        if (isShop)
        {
            StateSet(State.Warning);
            return;
        }

        haulSurplus = Math.Abs(RoundDirector.instance.currentHaul - haulGoal);
        StateSet(haulSurplus == 0 ? State.Warning : State.Surplus);
    }

    private void BeginSuccess()
    {
        stateTimer = isShop ? 1f : 2f;
        checkout?.SquashBell();
        (tubeSlamDownEval, tubeHit) = (0f, false);
        tubeHitParticles.IsActive = false;
        ShowFace("check", green);
        ColorLights(green);
        soundSuccess.Play(emojiScreen.Transform.Position);
        soundGreenLights.Play(Transform.Position);
        (haulGoalScreen.Text, haulGoalScreen.Color) = ("!!!!!!!!!", green);
        Shake(haulGoalScreen.Transform, 5f);
    }

    private void StateWarning()
    {
        if (Take(ref stateStart))
            BeginWarning();

        if (stateTimer > 0f)
            ShowCountdown();
        else
            Glitch(haulGoalScreen);

        TurnHeads();
        CancelCheck();
        if (stateEnd)
            StateSet(State.Extracting);
    }

    private void BeginWarning()
    {
        stateTimer = 3f;
        ColorLights(red, strength: 2f);
        ShowFace("!", red);
        haulGoalScreen.Color = red;
        CallEnemies();
    }

    private void ShowCountdown()
    {
        string figure = figures[Math.Clamp((int)MathF.Ceiling(stateTimer), 0, 3)];
        if (haulGoalScreen.Text == figure)
            return;

        haulGoalScreen.Text = figure;
        soundAlarm.Play(emojiScreen.Transform.Position);
        soundAlarmGlobal.Play(emojiScreen.Transform.Position);
    }

    private void TurnHeads()
    {
        Quaternion turn = Rotations.FromAngles(new Vector3(0f, HeadSpeed * Delta, 0f));
        spotlightHead1.LocalRotation = turn * spotlightHead1.LocalRotation;
        spotlightHead2.LocalRotation = Quaternion.Conjugate(turn) * spotlightHead2.LocalRotation;
    }

    private void StateCancel()
    {
        if (Take(ref stateStart))
            BeginCancel();

        Glitch(haulGoalScreen);
        if (cancelTube)
            ShootUp(CancelSpeed);

        if (cancelSpotlights)
            TurnHeadsBack();

        if (stateEnd)
            StateSet(State.Active);
    }

    private void BeginCancel()
    {
        (taxReturn, cancelExtraction) = (false, true);
        checkout?.SquashBell();
        ShowFace("X", red);
        haulGoalScreen.Color = red;
        ResetLights();
        ColorLights(red);
        (spotlight1CancelRotation, spotlight2CancelRotation) = (spotlightHead1.LocalRotation, spotlightHead2.LocalRotation);
        (cancelSpotlights, cancelSpotlightEval) = (true, 0f);
        suckParticles.Stop();
        soundCancel.Play(emojiScreen.Transform.Position);
        Shake(emojiScreen.Transform, 8f);
        stateTimer = cancelTube ? 2f : 1f;
        if (!cancelTube)
            return;

        (tubeSlamDownEval, tubeHitCeiling) = (0f, false);
        soundTubeRetract.Play(extractionTube.Position);
    }

    private void TurnHeadsBack()
    {
        cancelSpotlightEval = MathF.Min(cancelSpotlightEval + CancelSpeed * Delta, 1f);
        float share = tubeSlamDown.At(cancelSpotlightEval);
        spotlightHead1.LocalRotation = Quaternion.Slerp(spotlight1CancelRotation, spotlight1StartRotation, share);
        spotlightHead2.LocalRotation = Quaternion.Slerp(spotlight2CancelRotation, spotlight2StartRotation, share);
        cancelSpotlights = cancelSpotlightEval < 1f;
    }
}
