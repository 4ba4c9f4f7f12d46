namespace Morvane;

/// <summary>The sway of walking, which also times the footsteps.</summary>
public sealed class CameraBob : Component
{
    public static CameraBob Instance => World.Find<CameraBob>();

    [Authored] public CameraTarget camController = null!;

    [Authored] public Curve bobUpCurve = Curve.EaseInOut;

    /// <summary>Steps a second.</summary>
    public float bobUpLerpSpeed;
    public float bobUpLerpStrength;
    public float bobUpActiveLerpSpeedIn = 1f;
    public float bobUpActiveLerpSpeedOut = 1f;
    [Authored] public Curve bobUpActiveCurve = Curve.EaseInOut;

    [Authored] public Curve bobSideCurve = Curve.EaseInOut;
    public float bobSideLerpSpeed;
    public float bobSideLerpStrength;
    public float bobSideActiveLerpSpeedIn = 1f;
    public float bobSideActiveLerpSpeedOut = 1f;
    [Authored] public Curve bobSideActiveCurve = Curve.EaseInOut;

    public float SprintSpeedMultiplier = 1f;
    public float CrouchSpeedMultiplier = 1f;
    public float CrouchAmountMultiplier = 1f;

    public float bobUpLerpStrengthCurrent;
    public float bobUpLerpAmount;
    public float bobUpActiveLerp;
    public float bobSideLerpStrengthCurrent;
    public float bobSideLerpAmount;
    public bool bobSideRev;
    public float bobSideActiveLerp;
    public float Multiplier = 1f;
    public float MultiplierTarget = 1f;
    public float MultiplierTimer;

    /// <summary>What held things move along with.</summary>
    public Vector3 positionResult;
    public Quaternion rotationResult = Quaternion.Identity;

    private const float UpgradeSpeed = 0.1f;

    public PlayerController playerController => PlayerController.instance;

    /// <summary>Calms or strengthens the sway for some seconds.</summary>
    public void SetMultiplier(float multiplier, float time) => (MultiplierTarget, MultiplierTimer) = (multiplier, time);

    protected override void Update()
    {
        PlayerController controller = playerController;
        float time = Delta * (controller?.overrideSpeedMultiplier ?? 1f);
        Multiplier = Easing.Ease(Multiplier, MultiplierTimer > 0f ? MultiplierTarget : 1f, 5f, time);
        MultiplierTimer = MathF.Max(MultiplierTimer - time, 0f);

        if (controller is null
            || !GameDirector.IsPlaying
            || PlayerAvatar.instance is not { isDisabled: false })
        {
            (bobUpActiveLerp, bobSideActiveLerp) = (0f, 0f);
            positionResult = Easing.Ease(positionResult, Vector3.Zero, 5f, time);
            rotationResult = Easing.Ease(rotationResult, Quaternion.Identity, 5f, time);
        }
        else
        {
            (float amount, float speed) = Gait(controller);
            BobUp(controller, amount, speed, time);
            BobSide(controller, amount, speed, time);
        }

        float shown = GameplayManager.instance.cameraAnimation;
        Transform.LocalPosition = positionResult * Math.Clamp(shown, 0f, 1f);
        Transform.LocalRotation = Quaternion.Slerp(Quaternion.Identity, rotationResult, shown);
    }

    private (float Amount, float Speed) Gait(PlayerController controller)
    {
        if (controller.sprinting)
        {
            int upgrades = StatsManager.instance.playerUpgradeSpeed.GetValueOrDefault(controller.playerSteamID);
            float fastest = SprintSpeedMultiplier + UpgradeSpeed * upgrades;
            return (1f, Easing.Lerp(1f, fastest, controller.SprintSpeedLerp));
        }

        return controller.Crouching ? (CrouchAmountMultiplier, CrouchSpeedMultiplier) : (1f, 1f);
    }

    private void BobUp(PlayerController controller, float amount, float speed, float time)
    {
        bobUpLerpStrengthCurrent = Easing.Ease(bobUpLerpStrengthCurrent, amount * bobUpLerpStrength, 5f, time);
        float height = bobUpCurve.At(bobUpLerpAmount);
        bobUpLerpAmount += time * speed * bobUpLerpSpeed * bobUpActiveLerp;
        bool isGrounded = controller.CollisionController.Grounded;
        if (bobUpLerpAmount > 1f)
        {
            bobUpLerpAmount = 0f;
            if (isGrounded && !CameraJump.instance.jumpActive)
                PlayerAvatar.instance.Footstep(StepSound(controller));
        }

        bool sways = controller.moving && isGrounded && !camController.targetActive;
        float change = sways ? bobUpActiveLerpSpeedIn : -bobUpActiveLerpSpeedOut;
        bobUpActiveLerp = Math.Clamp(bobUpActiveLerp + change * time, 0f, 1f);
        height *= Multiplier * bobUpLerpStrengthCurrent * bobUpActiveCurve.At(bobUpActiveLerp);
        positionResult = new Vector3(0f, height, 0f);
    }

    private Materials.SoundType StepSound(PlayerController controller)
    {
        if (controller.sprinting)
            return Materials.SoundType.Heavy;

        return bobUpActiveLerp > 0.75f && !controller.Crouching ? Materials.SoundType.Medium : Materials.SoundType.Light;
    }

    private void BobSide(PlayerController controller, float amount, float speed, float time)
    {
        bobSideLerpStrengthCurrent = Easing.Ease(bobSideLerpStrengthCurrent, amount * bobSideLerpStrength, 5f, time);
        float side = float.Lerp(-1f, 1f, bobSideCurve.At(bobSideLerpAmount)) * bobSideLerpStrengthCurrent;
        float step = time * speed * bobSideLerpSpeed * bobSideActiveLerp;
        bobSideLerpAmount += bobSideRev ? step : -step;
        if (bobSideLerpAmount is > 1f or < 0f)
        {
            bobSideRev = bobSideLerpAmount < 0f;
            bobSideLerpAmount = Math.Clamp(bobSideLerpAmount, 0f, 1f);
        }

        bool sways = controller.moving && !camController.targetActive;
        float change = sways ? bobSideActiveLerpSpeedIn : -bobSideActiveLerpSpeedOut;
        bobSideActiveLerp = Math.Clamp(bobSideActiveLerp + change * time, 0f, 1f);
        side *= bobSideActiveCurve.At(bobSideActiveLerp) * Multiplier;
        rotationResult = Rotations.FromAngles(new Vector3(0f, side * 10f, side * 5f));
    }
}
