namespace Morvane;

/// <summary>Lowers the view while the player crouches.</summary>
public sealed class CameraCrouchPosition : CameraLowering
{
    public static CameraCrouchPosition? instance => World.Find<CameraCrouchPosition>();

    [Authored] public CameraCrouchRotation CameraCrouchRotation = null!;

    protected override void Update()
    {
        if (LevelGenerator.Instance.Generated && PlayerController.instance is { } controller)
            Follow(controller, controller.Crouching, controller.playerAvatarScript.playerAvatarVisuals.animationSpeedMultiplier);
    }

    protected override void Change(PlayerAvatar avatar)
    {
        if (Active)
            avatar.StandToCrouch();
        else
            avatar.CrouchToStand();

        GameDirector.instance.CameraShake.Shake(2f, 0.1f);
        CameraCrouchRotation.RotationLerp = 0f;
    }
}
