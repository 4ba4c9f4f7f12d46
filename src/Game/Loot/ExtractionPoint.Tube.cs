namespace Morvane;

/// <summary>The tube: it stands on the floor, hangs from the ceiling or is on its way.</summary>
public sealed partial class ExtractionPoint
{
    /// <summary>Here the tube strikes: the curve is as good as over.</summary>
    private const float StrikePoint = 0.8f;

    private const float TubeSpeed = 2f;

    /// <summary>High enough for the tax return to roll out below it.</summary>
    private const float HeightOfTaxReturn = 2.2f;

    private const float ClosedHeight = 0.05f;

    /// <summary>The rise that opens the point: it ends with a blow.</summary>
    private void ShootUp(float speed = TubeSpeed)
    {
        if (AdvanceTube(speed))
            SetTubeHeight(tubeSlamDown.At(tubeSlamDownEval) * tubeStartPosition.Y);
    }

    /// <summary>The rise after an extraction: quick from the floor, gentle at its end.</summary>
    private void LiftTube(float from, float to)
    {
        if (AdvanceTube(TubeSpeed))
            SetTubeHeight(float.Lerp(to, from, tubeSlamDown.At(1f - tubeSlamDownEval)));
    }

    private bool AdvanceTube(float speed)
    {
        if (tubeSlamDownEval >= 1f)
            return false;

        tubeSlamDownEval = MathF.Min(tubeSlamDownEval + speed * Delta, 1f);
        if (tubeSlamDownEval > StrikePoint && !tubeHitCeiling)
            HitCeiling();

        return true;
    }

    private void StartRise()
    {
        (tubeSlamDownEval, tubeHitCeiling) = (0f, false);
        soundTubeRaise.Play(extractionTube.Position);
        soundTubeRaiseGlobal.Play(extractionTube.Position);
        Shake(extractionTube, 8f);
    }

    /// <summary>Only a tube that stands on the floor is solid: on its way it would smash what it touches.</summary>
    private void SetTubeHeight(float height)
    {
        extractionTube.LocalPosition = tubeStartPosition with { Y = height };
        bool isFalling = currentState == State.Extracting && tubeSlamDownEval <= StrikePoint;
        tubeWall.IsActive = height < ClosedHeight && !isFalling;
    }

    private void HitCeiling()
    {
        tubeHitCeiling = true;
        ceilingParticles.Play();
        soundTubeHitCeiling.Play(extractionTube.Position);
        soundTubeHitCeilingGlobal.Play(extractionTube.Position);
        Shake(extractionTube, 5f);
    }
}
