namespace Morvane;

/// <summary>Holds the gameplay settings in the form in which camera, tips and name tags read them.</summary>
[Pending]
public sealed class GameplayManager : Component
{
    public static GameplayManager instance => World.Find<GameplayManager>();

    public bool tips = true;
    public bool playerNames = true;

    /// <summary>From 0 to 100.</summary>
    public float cameraSmoothing = 80f;

    /// <summary>From 0 to 100.</summary>
    public float aimSensitivity = 35f;

    public float cameraAnimation = 1f;
    public float cameraNoise = 1f;
    public float cameraShake = 1f;
    public float cameraAnimationOverrideTimer;
    public float cameraNoiseOverrideTimer;
    public float cameraShakeOverrideTimer;

    public void UpdateAll() { }

    public void UpdateTips() { }

    public void UpdateCameraSmoothing() { }

    public void UpdateAimSensitivity() { }

    public void UpdateCameraAnimation() { }

    public void UpdatePlayerNames() { }

    public void OverrideCameraAnimation(float value, float time) =>
        (cameraAnimation, cameraAnimationOverrideTimer) = (value, time);

    public void OverrideCameraNoise(float value, float time) =>
        (cameraNoise, cameraNoiseOverrideTimer) = (value, time);

    public void OverrideCameraShake(float value, float time) =>
        (cameraShake, cameraShakeOverrideTimer) = (value, time);
}
