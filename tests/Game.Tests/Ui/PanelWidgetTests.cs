using Setting = Morvane.DataDirector.Setting;

namespace Morvane.Tests;

/// <summary>What panels can be put together from.</summary>
public sealed class PanelWidgetTests : IDisposable
{
    private readonly TestGame game = new TestGame("MainMenu").Begin();

    public void Dispose() => game.Dispose();

    [Fact]
    public void ControlsShowAndStoreTheirSetting_AndPartsComeInFromOutside()
    {
        DataDirector settings = DataDirector.instance;
        settings.SettingValueSet(Setting.MusicVolume, 100);
        settings.SettingValueSet(Setting.Tips, 0);
        game.World.Templates.Add("Tests/Sheet", AddSheet);
        SceneObject sheet = game.World.Create("Tests/Sheet", parent: GameCanvasManager.Instance.Object);
        var moved = sheet.Get<AnimationRect>().rectAnimTop[0]!;
        Assert.True(moved.Position.Y > CanvasWorld.Height);
        game.Run(0.5f);
        Assert.Equal(20f, moved.Position.Y, 0.01f);

        MenuSlider slider = sheet.FindBelow<MenuSlider>()!;
        MenuTwoOptions options = sheet.FindBelow<MenuTwoOptions>()!;
        Assert.Equal((1f, false), (slider.settingsValue, options.startSettingFetch));
        slider.SetBar(0.257f);
        options.OnOption1();
        game.Run(0.1f);
        Assert.Equal((25, 1), (settings.SettingValueFetch(Setting.MusicVolume), settings.SettingValueFetch(Setting.Tips)));
    }

    private static void AddSheet(SceneObject item)
    {
        item.Add<Rectangle>();
        SceneObject volume = item.Area("Volume", 0f, 20f, 300f, 20f).Object;
        var slider = volume.Add<MenuSlider>();
        slider.elementNameText = volume.Text(Lettering.Typed, 11f, "", 0f, 0f, 100f, 17f);
        SettingRows.LayTape(volume, slider, 100f, 4f);
        volume.Add<GameMenuSlider>().setting = Setting.MusicVolume;

        SceneObject tips = item.Area("Tips", 0f, 0f, 300f, 20f).Object;
        SettingRows.AddAnswers(tips, 100f, 100f);
        tips.Add<GameMenuToggle>().setting = Setting.Tips;
        item.Add<AnimationRect>().rectAnimTop.Add(volume.Get<Rectangle>());
    }
}
