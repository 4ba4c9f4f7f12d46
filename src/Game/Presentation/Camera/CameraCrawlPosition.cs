namespace Morvane;

/// <summary>Lowers the view further while the player crawls or slides.</summary>
public sealed class CameraCrawlPosition : CameraLowering
{
    protected override void Update()
    {
        if (PlayerController.instance is { } controller)
            Follow(controller, controller.Crawling || controller.Sliding);
    }

    protected override void Change(PlayerAvatar avatar)
    {
        if (Active)
            avatar.CrouchToCrawl();
        else
            avatar.CrawlToCrouch();

        GameDirector.instance.CameraShake.Shake(1f, 0.1f);
    }
}
