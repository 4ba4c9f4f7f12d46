namespace Morvane.Tests;

/// <summary>Who plays without keys.</summary>
public sealed class PausePopupTests
{
    /// <summary>He has one finger, and the stick and the view need it as well.</summary>
    [Fact]
    public void StampsSwitch_AndTheGameWaitsForHisSettings()
    {
        using TestGame game = new TestGame("TuningRoom", hasTouch: true).Begin();
        game.World.Input.Pointer = new Vector2(580f, 45f) / new Vector2(CanvasWorld.Width, CanvasWorld.Height);
        game.Run(0.1f);
        foreach (bool isLow in (ReadOnlySpan<bool>)[true, false])
        {
            game.Tap(DeviceKey.MouseLeft);
            Assert.True(game.RunUntil(() => PlayerController.instance.Crouching == isLow, 3f));
        }

        GameMenuManager.Instance.ShowPopup(GameMenuManager.PopupMenuType.GameSetting_Popup);
        game.Run(0.5f);
        Assert.True(game.World.IsHalted);
        game.Tap(DeviceKey.Escape);
        game.Run(1f);
        Assert.False(game.World.IsHalted);
    }

    [Fact]
    public void HeFindsTheWayOut()
    {
        using TestGame game = new TestGame().Begin();
        GameMenuManager.Instance.ShowPopup(GameMenuManager.PopupMenuType.GamePause_Popup);
        game.Run(0.3f);
        var pause = World.Find<GamePause_Popup>();
        pause.ExitHandler();
        TopCanvasManager.Instance.HidePopupTip(); // he thinks better of it
        game.Run(0.5f);
        Assert.True(RunManager.IsInLevel);

        pause.ExitHandler();
        TopCanvasManager.Instance.ClickPopupOkHandler();
        Assert.True(game.RunUntil(() => World.Find<MainMenu_Panel>() is not null, 20f));
        Assert.Null(World.Find<GamePause_Popup>());
    }
}
