namespace Morvane;

/// <summary>The button: lit while it can be used, and stubborn while another point is at work.</summary>
public sealed partial class ExtractionPoint
{
    private const float DenyTime = 1f;

    /// <summary>Who is denied can't grab anything for so long, alone and among others.</summary>
    private const float DenyGrabTime = 0.1f, DenyGrabTimeInTeam = 1.5f;

    private const float TipDistance = 10f;

    private void ButtonToggle(bool active)
    {
        if (buttonActive == active)
            return;

        buttonActive = buttonLight.IsEnabled = active;
        buttonDenyCooldown = 0f;
        button.Material = active ? buttonOriginalMaterial : buttonOff;
        buttonGrabObject.IsEnabled = currentState == State.Idle;
    }

    private void UpdateDeniedButton()
    {
        if (isLocked && World.Room.IsMaster && buttonGrabObject is { IsEnabled: true, playerGrabbing.Count: > 0 }
            && buttonDenyCooldown <= 0f)
        {
            VexoFunc.PhysGrabbersForceDrop(
                buttonGrabObject.playerGrabbing, VexoFunc.IsMultiplayer() ? DenyGrabTimeInTeam : DenyGrabTime);
            SendButtonDenyRPC(RpcTarget.All);
        }

        if (RunsOut(ref buttonDenyCooldown))
        {
            buttonLight.IsEnabled = false;
            button.Material = buttonOff;
            buttonGrabObject.IsEnabled = true;
        }

        if (!buttonDenyActive)
            return;

        buttonDenyLerp = MathF.Min(buttonDenyLerp + 0.75f * Delta, 1f);
        buttonDenyTransform.LocalPosition =
            buttonDenyTransform.LocalPosition with { Z = -0.06f * buttonDenyCurve.At(buttonDenyLerp) };
        buttonDenyActive = buttonDenyLerp < 1f;
    }

    [Rpc(RpcSender.Master)]
    private void ButtonDenyRPC()
    {
        (buttonDenyActive, buttonDenyLerp, buttonDenyCooldown) = (true, 0f, DenyTime);
        buttonLight.IsEnabled = true;
        button.Material = buttonDenyMaterial;
        buttonGrabObject.IsEnabled = false;
        soundCancel.Play(emojiScreen.Transform.Position);
        Shake(emojiScreen.Transform, 5f);

        bool isNear = PlayerController.instance is { } player
            && Vector3.Distance(player.Transform.Position, Transform.Position) < TipDistance;
        if (isNear && TutorialDirector.TutorialSettingCheck(DataDirector.Setting.TutorialOnlyOneExtraction, 1))
            TutorialDirector.instance?.ActivateTip("Only One Extraction", 2f, interrupt: false);
    }
}
