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
        MenuSlider aim = game.World.FindAll<GameMenuSlider>(alsoInactive: true)
            .Find(static control => control.setting == DataDirector.Setting.AimSensitivity)!.Object.Get<MenuSlider>();
        var names = game.World.FindAll<GameMenuToggle>(alsoInactive: true)
            .Find(static control => control.setting == DataDirector.Setting.PlayerNames)!.valueToggle!;
        var popup = World.Find<GameSetting_Popup>();
        popup.ClickTab(2);
        game.Run(0.1f);
        Assert.Equal(("Aim Sensitivity", 35), (aim.elementNameText.Text, aim.currentValue));
        aim.SetBar(0.1f);
        names.OnOption2();
        game.Run(0.1f);
        Assert.Equal((10f, false), (GameplayManager.instance.aimSensitivity, GameplayManager.instance.playerNames));
        popup.ResetSetting();
        Assert.Equal((35f, true), (GameplayManager.instance.aimSensitivity, GameplayManager.instance.playerNames));
        Assert.Equal((35, "Player Names"), (aim.currentValue, names.settingNameText!.Text));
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
