namespace Morvane;

/// <summary>Lowers the view further while the player crawls or slides.</summary>
public sealed class CameraCrawlPosition : Component
{
    /// <summary>Metres up when he is all the way down.</summary>
    public float Position;
    public float PositionSpeed;
    [Authored] public Curve curve = Curve.EaseInOut;

    public float Lerp;
    public bool Active;
    public bool ActivePrev;

    protected override void Update()
    {
        if (PlayerController.instance is not { } controller)
            return;

        Active = controller.Crawling || controller.Sliding;
        if (Active != ActivePrev)
            Change(controller.playerAvatarScript);

        float speed = controller.Sliding ? PositionSpeed * 2f : PositionSpeed;
        Lerp = Math.Clamp(Lerp + (Active ? speed : -speed) * Delta, 0f, 1f);
        Transform.LocalPosition = new Vector3(0f, curve.At(Lerp) * Position, 0f);
    }

    private void Change(PlayerAvatar avatar)
    {
        ActivePrev = Active;
        if (Active)
            avatar.CrouchToCrawl();
        else
            avatar.CrawlToCrouch();

        GameDirector.instance.CameraShake.Shake(1f, 0.1f);
    }
}
