namespace Morvane;

/// <summary>Holds the gameplay settings in the form in which camera, tips and name tags read them.</summary>
public sealed class GameplayManager : Component
{
    private const int StrongestAnimation = 4;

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

    public void UpdateAll()
    {
        UpdateTips();
        UpdateCameraSmoothing();
        UpdateAimSensitivity();
        UpdateCameraAnimation();
        UpdatePlayerNames();
    }

    public void UpdateTips() => tips = Fetch(DataDirector.Setting.Tips) == 1;

    public void UpdateCameraSmoothing() => cameraSmoothing = Fetch(DataDirector.Setting.CameraSmoothing);

    public void UpdateAimSensitivity() => aimSensitivity = Fetch(DataDirector.Setting.AimSensitivity);

    public void UpdateCameraAnimation()
    {
        int strength = Fetch(DataDirector.Setting.CameraAnimation);
        if (strength is >= 0 and <= StrongestAnimation)
            cameraAnimation = strength / (float)StrongestAnimation;
    }

    public void UpdatePlayerNames() => playerNames = Fetch(DataDirector.Setting.PlayerNames) == 1;

    public void OverrideCameraAnimation(float value, float time) =>
        (cameraAnimation, cameraAnimationOverrideTimer) = (value, time);

    public void OverrideCameraNoise(float value, float time) =>
        (cameraNoise, cameraNoiseOverrideTimer) = (value, time);

    public void OverrideCameraShake(float value, float time) =>
        (cameraShake, cameraShakeOverrideTimer) = (value, time);

    protected override void FirstFrame() => UpdateAll();

    protected override void Update()
    {
        if (RunsOut(ref cameraAnimationOverrideTimer))
            UpdateCameraAnimation();

        if (CountDown(ref cameraNoiseOverrideTimer))
            cameraNoise = Fetch(DataDirector.Setting.CameraNoise) / 100f;

        if (CountDown(ref cameraShakeOverrideTimer))
            cameraShake = Fetch(DataDirector.Setting.CameraShake) / 100f * FindCalm();
    }

    private static int Fetch(DataDirector.Setting setting) => DataDirector.instance.SettingValueFetch(setting);

    /// <summary>The dead watch from afar: what shakes others hardly shakes them.</summary>
    private static float FindCalm() => SpectateCamera.instance switch
    {
        null => 1f,
        { currentState: SpectateCamera.State.Death } => 0.1f,
        _ => 0.5f,
    };
}
