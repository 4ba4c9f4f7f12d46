namespace Morvane;

/// <summary>The field of view: the usual one, what a sprint or a fall adds, and what others ask for.</summary>
public sealed class CameraZoom : Component
{
    public const int NoPriority = 999;

    public static CameraZoom Instance => World.Find<CameraZoom>();

    public List<Camera> cams = [];

    /// <summary>Degrees, like all zooms.</summary>
    public float playerZoomDefault = 70f;
    public float SprintZoom;
    [Authored] public Curve OverrideZoomCurve = Curve.EaseInOut;

    public float SprintZoomCurrent;
    public float TumbleVelocityZoom;
    public float zoomLerp;
    public float zoomPrev;
    public float zoomCurrent;
    public float zoomNew;
    public SceneObject? OverrideZoomObject;
    public float OverrideZoomTimer;
    public float OverrideZoomSpeedIn;
    public float OverrideZoomSpeedOut = 1f;
    public int OverrideZoomPriority = NoPriority;
    public bool OverrideActive;

    private const float UpgradeZoom = 2f;
    private const float MostTumbleZoom = 30f;

    /// <summary>Asks for a field of view for some seconds. A lower priority is stronger.</summary>
    public void OverrideZoomSet(float zoom, float time, float speedIn, float speedOut, SceneObject obj, int priority)
    {
        if (priority > OverrideZoomPriority)
            return;

        if (obj != OverrideZoomObject)
            (zoomLerp, zoomPrev) = (0f, zoomCurrent);

        (zoomNew, OverrideZoomObject, OverrideZoomTimer) = (zoom, obj, time);
        (OverrideZoomSpeedIn, OverrideZoomSpeedOut) = (speedIn, speedOut);
        (OverrideZoomPriority, OverrideActive) = (priority, true);
    }

    protected override void Created() => zoomPrev = zoomNew = zoomCurrent = playerZoomDefault;

    protected override void Update()
    {
        PlayerAvatar player = PlayerAvatar.instance;
        if (SpectateCamera.instance.IsAlive() || !LevelGenerator.Instance.Generated || player is { isDisabled: true })
            return;

        BlendOverride();
        SprintZoomCurrent = Easing.Ease(SprintZoomCurrent, WantedSprintZoom(), 2f, Delta);
        TumbleVelocityZoom = Easing.Ease(TumbleVelocityZoom, WantedTumbleZoom(player), 2f, Delta);
        zoomCurrent = MenuManager.IsMenuScene && CameraNoPlayerTarget.instance is { } menu
            ? menu.cam.FieldOfView
            : float.Lerp(zoomPrev, zoomNew, OverrideZoomCurve.At(zoomLerp));

        for (int i = 0; i < cams.Count; i++)
            cams[i].FieldOfView = TumbleVelocityZoom + SprintZoomCurrent + zoomCurrent;
    }

    private void BlendOverride()
    {
        float speed = OverrideZoomSpeedIn;
        if (OverrideZoomTimer > 0f)
        {
            OverrideZoomTimer -= Delta;
        }
        else
        {
            speed = OverrideZoomSpeedOut;
            if (Take(ref OverrideActive))
            {
                (OverrideZoomObject, OverrideZoomPriority) = (null, NoPriority);
                (zoomLerp, zoomPrev, zoomNew) = (0f, zoomCurrent, playerZoomDefault);
            }
        }

        zoomLerp = Math.Clamp(zoomLerp + speed * Delta, 0f, 1f);
    }

    private float WantedSprintZoom()
    {
        PlayerController controller = PlayerController.instance;
        if (controller is not { CanSlide: true })
            return 0f;

        int upgrades = StatsManager.instance.playerUpgradeSpeed.GetValueOrDefault(controller.playerSteamID);
        return (SprintZoom + UpgradeZoom * upgrades)
            * GameplayManager.instance.cameraAnimation
            * Math.Clamp(controller.SprintSpeedLerp, 0f, 1f);
    }

    private static float WantedTumbleZoom(PlayerAvatar player) => player is { isTumbling: true }
        ? MathF.Min(5f * player.tumble.rb.Velocity.Length(), MostTumbleZoom) * GameplayManager.instance.cameraAnimation
        : 0f;
}
