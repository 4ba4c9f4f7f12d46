namespace Morvane;

public sealed partial class PlayerAvatar
{
    public Sound jumpSound = new();
    public Sound extraJumpSound = new();
    public Sound landSound = new();
    public Sound slideSound = new();
    public Sound standToCrouchSound = new();
    public Sound crouchToStandSound = new();
    public Sound crouchToCrawlSound = new();
    public Sound crawlToCrouchSound = new();
    public Sound tumbleStartSound = new();
    public Sound tumbleStopSound = new();
    public Sound tumbleBreakFreeSound = new();

    /// <summary>Everybody hears the jump.</summary>
    /// <param name="powerupEffect">An extra jump in the air.</param>
    public void Jump(bool powerupEffect) => SendJumpRPC(RpcTarget.All, powerupEffect);

    public void Land() => SendLandRPC(RpcTarget.All);

    [Pending] public void Slide() => SendSlideRPC(RpcTarget.Others);

    [Pending] public void StandToCrouch() { }

    [Pending] public void CrouchToStand() { }

    [Pending] public void CrouchToCrawl() { }

    [Pending] public void CrawlToCrouch() { }

    [Pending] public void TumbleStart() { }

    [Pending] public void TumbleStop() { }

    [Pending] public void TumbleBreakFree() { }

    /// <summary>The pitch of the body's sounds while its movements are slowed down.</summary>
    [Pending] public float GetPitchMulti() => 1f;

    /// <summary>Plays a sound in the head of its own player, and at half volume in space for the others.</summary>
    [Pending] public void SoundSetup(Sound sound) { }

    /// <summary>Speaks a chat line for everybody.</summary>
    [Pending] public void ChatMessageSend(string message, bool debugMessage) { }

    [Pending] public void ChatMessageSpeak(string message, bool crouching) { }

    [Pending, Rpc(RpcSender.Owner)]
    private void JumpRPC(bool powerupEffect) { }

    [Pending, Rpc(RpcSender.Owner)]
    private void LandRPC() { }

    [Pending, Rpc(RpcSender.Owner)]
    private void SlideRPC() { }

    [Pending, Rpc(RpcSender.Owner)]
    private void ChatMessageSendRPC(string message, bool crouching) { }
}
