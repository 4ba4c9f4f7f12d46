namespace Morvane.Tests;

public sealed class PausePopupTests
{
    [Fact]
    public void WhoPlaysWithoutKeys_FindsTheWayOut()
    {
        using TestGame game = new TestGame().Begin();
        GameMenuManager.Instance.ShowPopup(GameMenuManager.PopupMenuType.GamePause_Popup);
        game.Run(0.3f);
        var pause = World.Find<GamePause_Popup>();
        pause.ExitHandler();
        TopCanvasManager.Instance.HidePopupTip(); // he thinks better of it
        game.Run(0.5f);
        Assert.True(VexoFunc.RunIsLevel());

        pause.ExitHandler();
        TopCanvasManager.Instance.ClickPopupOkHandler();
        Assert.True(game.RunUntil(() => World.Find<MainMenu_Panel>() is not null, 20f));
        Assert.Null(World.Find<GamePause_Popup>());
    }
}
