namespace Morvane;

/// <summary>Lowers the view while the player crouches.</summary>
public sealed class CameraCrouchPosition : Component
{
    public static CameraCrouchPosition instance => World.Find<CameraCrouchPosition>();

    [Authored] public CameraCrouchRotation CameraCrouchRotation = null!;

    /// <summary>Metres up when he is all the way down.</summary>
    public float Position;
    public float PositionSpeed;
    [Authored] public Curve curve = Curve.EaseInOut;

    public float Lerp;
    public bool Active;
    public bool ActivePrev;

    protected override void Update()
    {
        if (!LevelGenerator.Instance.Generated || PlayerController.instance is not { } controller)
            return;

        Active = controller.Crouching;
        if (Active != ActivePrev)
            Change(controller.playerAvatarScript);

        float speed = PositionSpeed * controller.playerAvatarScript.playerAvatarVisuals.animationSpeedMultiplier;
        speed *= controller.Sliding ? 2f : 1f;
        Lerp = Math.Clamp(Lerp + (Active ? speed : -speed) * Delta, 0f, 1f);
        Transform.LocalPosition = new Vector3(0f, curve.At(Lerp) * Position, 0f);
    }

    private void Change(PlayerAvatar avatar)
    {
        ActivePrev = Active;
        if (Active)
            avatar.StandToCrouch();
        else
            avatar.CrouchToStand();

        GameDirector.instance.CameraShake.Shake(2f, 0.1f);
        CameraCrouchRotation.RotationLerp = 0f;
    }
}
