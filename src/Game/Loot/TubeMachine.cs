namespace Morvane;

/// <summary>
/// A tube that comes down on a platform, with spotlights, a face and two screens. It does as it is told, and knows neither
/// hauls nor prices.
/// </summary>
public abstract partial class TubeMachine : Component
{
    /// <summary>At this share of its move the tube strikes: the curve is as good as over.</summary>
    private const float StrikePoint = 0.8f;

    private const float TubeSpeed = 2f;
    private const float ClosedHeight = 0.05f;

    [Authored] public Transform extractionTube = null!;
    [Authored] public SceneObject tubeWall = null!;
    [Authored] public Transform platform = null!, ramp = null!;
    [Authored] public Curve tubeSlamDown = null!;

    /// <summary>Below the falling tube.</summary>
    [Authored] public SceneObject hurtColliders = null!;

    /// <summary>Inside, while it sucks.</summary>
    [Authored] public SceneObject hurtColliderMain = null!;

    [Authored] public SceneObject tubeHitParticles = null!;
    [Authored] public Particles suckParticles = null!, upParticles = null!, ceilingParticles = null!;
    [Authored] public Sound soundSuckEnd = new();
    [Authored] public Sound soundTubeSlam = new(), soundTubeSlamGlobal = new();
    [Authored] public Sound soundTubeRaise = new(), soundTubeRaiseGlobal = new();
    [Authored] public Sound soundTubeHitCeiling = new(), soundTubeHitCeilingGlobal = new();
    public Vector3 tubeStartPosition, rampStartPosition;

    /// <summary>How far the present move of the tube has come, up or down.</summary>
    public float tubeSlamDownEval;

    /// <summary>The tube isn't up: who cancels has to lift it.</summary>
    public bool cancelTube => extractionTube.LocalPosition.Y < tubeStartPosition.Y;

    /// <summary>The present move has come to its blow, at the ceiling or on the floor.</summary>
    protected bool HasStruck => tubeSlamDownEval > StrikePoint;

    protected override void FirstFrame()
    {
        (tubeStartPosition, rampStartPosition) = (extractionTube.LocalPosition, ramp.LocalPosition);
        hurtColliders.IsActive = hurtColliderMain.IsActive = tubeHitParticles.IsActive = platform.Object.IsActive = false;
        SetTubeHeight(0f);
        (buttonOriginalPosition, buttonOriginalMaterial) = (button.Transform.LocalPosition, button.Material);
        LightButton(buttonOff);
        NoteAuthoredLights();
        emojiScreen.Object.IsActive = emojiScreenGlitch.IsActive = haulGoalScreen.Object.IsActive = false;
        originalHaulColor = haulGoalScreen.Color;
    }

    protected void StartRise()
    {
        tubeSlamDownEval = 0f;
        Thunder(soundTubeRaise, soundTubeRaiseGlobal, 8f);
    }

    /// <summary>The rise that opens the machine: it ends with a blow.</summary>
    protected void ShootUp(float speed = TubeSpeed)
    {
        if (tubeSlamDownEval >= 1f)
            return;

        if (MoveTube(speed))
            HitCeiling();

        SetTubeHeight(tubeSlamDown.At(tubeSlamDownEval) * tubeStartPosition.Y);
    }

    /// <summary>The rise of a full tube: quick from the floor, gentle at its end. True when it strikes.</summary>
    protected bool LiftTube(float from, float to)
    {
        if (tubeSlamDownEval >= 1f)
            return false;

        bool strikes = MoveTube(TubeSpeed);
        if (strikes)
            HitCeiling();

        SetTubeHeight(float.Lerp(to, from, tubeSlamDown.At(1f - tubeSlamDownEval)));
        return strikes;
    }

    /// <summary>Lets the tube fall, and the lights fade with it. True when it strikes.</summary>
    protected bool DropTube()
    {
        hurtColliders.IsActive = tubeSlamDownEval is > 0f and < StrikePoint;
        if (tubeSlamDownEval >= 1f)
            return false;

        TurnHeads();
        if (!HasStruck)
            Glitch(haulGoalScreen);

        bool strikes = MoveTube(TubeSpeed);
        float left = 1f - tubeSlamDown.At(tubeSlamDownEval);
        SetTubeHeight(left * tubeStartPosition.Y, isFalling: !HasStruck);
        spotlight1.Intensity = spotlight2.Intensity = left * spotlightIntensity;
        emojiLight.Intensity = left * emojiLightIntensity;
        if (!strikes)
            return false;

        tubeHitParticles.IsActive = true;
        suckParticles.Play();
        Thunder(soundTubeSlam, soundTubeSlamGlobal, 10f);
        return true;
    }

    /// <summary>It shivers with greed, and swallows its ramp.</summary>
    protected void SwallowRamp(float progress)
    {
        float shiver = 0.025f * MathF.Sin(60f * (float)(World.Time % 60.0));
        extractionTube.LocalPosition = tubeStartPosition with { Y = shiver };
        float pulled = tubeSlamDown.At(progress);
        ramp.LocalPosition = rampStartPosition - pulled * new Vector3(0f, 0.05f, rampStartPosition.Z);
    }

    /// <summary>The suction ends, and the tube goes up.</summary>
    protected void ReleaseTube()
    {
        StartRise();
        suckParticles.Stop();
        soundSuckEnd.Play(extractionTube.Position);
        (spotlightHead1.LocalRotation, spotlightHead2.LocalRotation) = (spotlight1StartRotation, spotlight2StartRotation);
    }

    protected static void Shake(Transform place, float strength, float time = 0.1f)
    {
        GameDirector.instance.CameraImpact.ShakeDistance(strength, 3f, 8f, place.Position, time);
        GameDirector.instance.CameraShake.ShakeDistance(strength, 3f, 8f, place.Position, time);
    }

    /// <summary>Only a tube that stands on the floor is solid: on its way it would smash what it touches.</summary>
    private void SetTubeHeight(float height, bool isFalling = false)
    {
        extractionTube.LocalPosition = tubeStartPosition with { Y = height };
        tubeWall.IsActive = height < ClosedHeight && !isFalling;
    }

    /// <summary>True in the frame of the blow.</summary>
    private bool MoveTube(float speed)
    {
        bool hadStruck = HasStruck;
        tubeSlamDownEval = MathF.Min(tubeSlamDownEval + speed * Delta, 1f);
        return HasStruck && !hadStruck;
    }

    private void HitCeiling()
    {
        ceilingParticles.Play();
        Thunder(soundTubeHitCeiling, soundTubeHitCeilingGlobal, 5f);
    }

    /// <summary>Heard far away, too, and felt near by.</summary>
    private void Thunder(Sound near, Sound far, float strength)
    {
        near.Play(extractionTube.Position);
        far.Play(extractionTube.Position);
        Shake(extractionTube, strength);
    }
}
