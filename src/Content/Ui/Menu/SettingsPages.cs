using static Morvane.Content.HouseColors;
using Setting = Morvane.DataDirector.Setting;
using SettingType = Morvane.DataDirector.SettingType;

namespace Morvane.Content;

/// <summary>The hub of the settings, and the sheets that hang beside it.</summary>
internal static class SettingsPages
{
    private const float LineHeight = 29f;
    private const float Top = 292f;

    public static void AddHub(SceneObject item)
    {
        MenuPage page = item.Page(MenuPageIndex.Settings);
        var settings = item.Add<MenuPageSettings>();
        SceneObject sign = item.HangingSign("Sign", 38f, 27f, 246f, 300f);
        sign.Image("thumb", 206f, 58f, 22f, 28f).Turned(-24f);
        sign.SelectionTape();
        sign.Text(Lettering.Typed, 15f, "PLEASE ADJUST", 0f, 270f, 246f, 18f, AlignX.Center);
        page.menuHeader = sign.Text(Lettering.Sign.In(Green), 40f, "SETTINGS", 0f, 224f, 246f, 42f, AlignX.Center);
        sign.Text(Lettering.Typed, 11.5f, "only what is yours", 96f, 208f, 140f, 14f).Turned(2f);

        float y = 170f;
        sign.Entry("GAMEPLAY", 34f, y, settings.ButtonEventGameplay);
        sign.Entry("PICTURE", 34f, y -= LineHeight, settings.ButtonEventGraphics);
        sign.Entry("NOISE", 34f, y -= LineHeight, settings.ButtonEventAudio);
        sign.Entry("CONTROLS", 34f, y -= LineHeight, settings.ButtonEventControls);
        sign.Entry("BACK", 34f, y - LineHeight, settings.ButtonEventBack);
    }

    public static void AddGameplay(SceneObject item)
    {
        SceneObject sheet = AddSheet(item, MenuPageIndex.SettingsGameplay, SettingType.Gameplay, "HOUSE RULES");
        sheet.Text(Lettering.Typed, 10.5f, "4. Never open the pantry after <color=#B3261B>dark</color>.", 24f, 46f, 280f, 14f);
        AddHouseRows(sheet);
    }

    public static void AddHouseRows(SceneObject sheet)
    {
        var rows = new SettingRows(sheet, Top, 28f);
        rows.AddTape(Setting.AimSensitivity, static row => row.Add<GameplayButtonAimSensitivity>().ButtonPressed);
        rows.AddTape(Setting.CameraSmoothing, static row => row.Add<GameplayButtonCameraSmoothing>().ButtonPressed);
        rows.AddTape(Setting.CameraShake);
        rows.AddTape(Setting.CameraNoise);
        rows.AddChoice(
            Setting.CameraAnimation, static row => row.Add<GameplayButtonCameraAnimation>().ButtonPressed,
            ("NONE", 0), ("A LITTLE", 1), ("SOME", 2), ("A LOT", 3), ("ALL OF IT", 4));
        rows.AddSwitch(Setting.PlayerNames, static row => row.Add<GameplayButtonPlayerNames>().ButtonPressed);
        rows.AddSwitch(Setting.Tips, static row => row.Add<GameplayButtonTips>().ButtonPressed);
    }

    public static void AddGraphics(SceneObject item)
    {
        SceneObject sheet = AddSheet(item, MenuPageIndex.SettingsGraphics, SettingType.Graphics, "PICTURE");
        AddPictureRows(sheet);
    }

    public static void AddPictureRows(SceneObject sheet)
    {
        var rows = new SettingRows(sheet, Top + 12f, 19f);
        rows.AddPictureSpeed();
        rows.AddChoice(Setting.WindowMode, BindWindowMode, ("FULL SCREEN", 0), ("WINDOW", 1));
        rows.AddChoice(
            Setting.MaxFPS, static row => row.Add<GraphicsButtonMaxFPS>().ButtonPress,
            ("30", 30), ("60", -1), ("90", 90), ("120", 120), ("144", 144), ("NO LIMIT", 0));
        rows.AddSwitch(Setting.Vsync, static row => row.Add<GraphicsButtonVsync>().ButtonPressed);
        rows.AddChoice(
            Setting.RenderSize, static row => row.Add<GraphicsButtonRenderSize>().ButtonPress,
            ("COARSE", 30), ("USUAL", 60), ("FINE (slow)", 90));
        rows.AddChoice(
            Setting.ShadowQuality, static row => row.Add<GraphicsButtonShadowQuality>().ButtonPress,
            ("LOW", 20), ("MEDIUM", 40), ("HIGH", 60), ("HIGHEST", 90));
        rows.AddTape(Setting.ShadowDistance, static row => row.Add<GraphicsButtonShadowDistance>().ButtonPress);
        rows.AddTape(Setting.LightDistance, static row => row.Add<GraphicsButtonLightDistance>().ButtonPress);
        rows.AddTape(Setting.Gamma, static row => row.Add<GraphicsButtonGamma>().ButtonPress);
        rows.AddSwitch(Setting.Bloom, static row => row.Add<GraphicsButtonBloom>().ButtonPressed);
        rows.AddSwitch(Setting.ChromaticAberration, static row => row.Add<GraphicsButtonChromaticAberration>().ButtonPressed);
        rows.AddSwitch(Setting.Grain, static row => row.Add<GraphicsButtonGrain>().ButtonPressed);
        rows.AddSwitch(Setting.LensEffect, static row => row.Add<GraphicsButtonLensDistortion>().ButtonPressed);
        rows.AddSwitch(Setting.GlitchLoop, static row => row.Add<GraphicsButtonGlitchLoop>().ButtonPressed);
    }

    public static void AddAudio(SceneObject item)
    {
        SceneObject sheet = AddSheet(item, MenuPageIndex.SettingsAudio, SettingType.Audio, "NOISE");
        sheet.Text(Lettering.Typed, 10.5f, "Anything you still hear at 0 is not us.", 24f, 46f, 290f, 14f);
        AddNoiseRows(sheet);
    }

    public static void AddNoiseRows(SceneObject sheet)
    {
        var rows = new SettingRows(sheet, Top, 26f);
        rows.AddTape(Setting.MasterVolume);
        rows.AddTape(Setting.MusicVolume);
        rows.AddTape(Setting.SfxVolume);
        rows.AddTape(Setting.ProximityVoice);
        rows.AddTape(Setting.TextToSpeechVolume);
        rows.AddMicrophone();
        rows.AddTape(Setting.MicVolume);
        rows.AddSwitch(Setting.PushToTalk, static row => row.Add<AudioButtonPushToTalk>().ButtonPressed);
    }

    /// <summary>A sheet beside the hub, with everything but its rows.</summary>
    public static SceneObject AddSheet(SceneObject item, MenuPageIndex index, SettingType type, string title)
    {
        MenuPage page = item.Page(index, darkens: false);
        SceneObject sheet = item.TapedSheet("Sheet", 324f, 22f, 344f, 350f);
        sheet.Image("ring", 300f, 306f);
        sheet.SelectionTape();
        page.menuHeader = sheet.Text(Lettering.Sign, 21f, title, 0f, 308f, 344f, 26f, AlignX.Center);
        if (type == SettingType.None)
            return sheet;

        var settings = item.Add<MenuPageSettingsPage>();
        settings.settingType = type;
        sheet.Entry("DEFAULTS", 250f, 12f, settings.ResetSettings, 12.5f);
        return sheet;
    }

    private static Action BindWindowMode(SceneObject row)
    {
        var button = row.Add<GraphicsButtonWindowMode>();
        button.slider = row.Get<MenuSlider>();
        return button.ButtonPressed;
    }
}
