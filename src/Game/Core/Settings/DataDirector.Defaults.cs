using static Morvane.DataDirector.SettingType;

namespace Morvane;

public sealed partial class DataDirector
{
    private void RegisterSettings()
    {
        SettingAdd(Audio, Setting.MasterVolume, "Master Volume", 75);
        SettingAdd(Audio, Setting.MusicVolume, "Music Volume", 75);
        SettingAdd(Audio, Setting.SfxVolume, "Sfx Volume", 75);
        SettingAdd(Audio, Setting.ProximityVoice, "Proximity Voice Volume", 75);
        SettingAdd(Audio, Setting.TextToSpeechVolume, "Text to Speech Volume", 75);
        SettingAdd(Audio, Setting.MicDevice, "Microphone", 1);
        SettingAdd(Audio, Setting.MicVolume, "Microphone Volume", 100);
        SettingAdd(Audio, Setting.PushToTalk, "Push to Talk", 0);

        SettingAdd(Graphics, Setting.Resolution, "Resolution", 0);
        SettingAdd(Graphics, Setting.Fullscreen, "Fullscreen", 0);
        SettingAdd(Graphics, Setting.LightDistance, "Light Distance", 60);
        SettingAdd(Graphics, Setting.Vsync, "Vsync", 0);
        SettingAdd(Graphics, Setting.Bloom, "Bloom", 1);
        SettingAdd(Graphics, Setting.ChromaticAberration, "Chromatic Aberration", 1);
        SettingAdd(Graphics, Setting.Grain, "Grain", 1);
        SettingAdd(Graphics, Setting.MotionBlur, "Motion Blur", 1);
        SettingAdd(Graphics, Setting.LensEffect, "Lens Effect", 1);
        SettingAdd(Graphics, Setting.GlitchLoop, "Glitch Loop", 1);
        SettingAdd(Graphics, Setting.MaxFPS, "Max FPS", -1);
        SettingAdd(Graphics, Setting.ShadowQuality, "Shadow Quality", 60);
        SettingAdd(Graphics, Setting.ShadowDistance, "Shadow Distance", 60);
        SettingAdd(Graphics, Setting.WindowMode, "Window Mode", 0);
        SettingAdd(Graphics, Setting.RenderSize, "Pixelation", 60);
        SettingAdd(Graphics, Setting.Gamma, "Gamma", 40);
        SettingAdd(Graphics, Setting.HighQuality, "High Quality", 1);
        SettingAdd(Graphics, Setting.HighFPS, "High FPS", 0);

        SettingAdd(Gameplay, Setting.Tips, "Tips", 1);
        SettingAdd(Gameplay, Setting.AimSensitivity, "Aim Sensitivity", 35);
        SettingAdd(Gameplay, Setting.CameraSmoothing, "Camera Smoothing", 80);
        SettingAdd(Gameplay, Setting.CameraShake, "Camera Shake", 100);
        SettingAdd(Gameplay, Setting.CameraNoise, "Camera Noise", 100);
        SettingAdd(Gameplay, Setting.CameraAnimation, "Camera Animation", 4);
        SettingAdd(Gameplay, Setting.PlayerNames, "Player Names", 1);

        SettingAdd(None, Setting.RunsPlayed, "Runs Played", 0);
        SettingAdd(None, Setting.TutorialPlayed, "Tutorial Played", 0);
        RegisterTips();
    }

    private static bool IsPossible(Setting setting, int value) => setting switch
    {
        Setting.MaxFPS => value is -1 or 0 or (>= 30 and <= 1000), // the usual limit, none, one of the player's own
        Setting.MasterVolume or Setting.MusicVolume or Setting.SfxVolume or Setting.ProximityVoice
            or Setting.TextToSpeechVolume or Setting.MicVolume or Setting.LightDistance or Setting.ShadowQuality
            or Setting.ShadowDistance or Setting.RenderSize or Setting.Gamma or Setting.AimSensitivity
            or Setting.CameraSmoothing or Setting.CameraShake or Setting.CameraNoise => value is >= 0 and <= 100,
        Setting.CameraAnimation => value is >= 0 and <= 4,
        Setting.MicDevice or Setting.Resolution or Setting.RunsPlayed => value is >= 0 and < 1_000_000,
        >= Setting.TutorialJumping and <= Setting.TutorialShop => value is >= 0 and < 1_000_000,
        _ => value is 0 or 1,
    };

    /// <summary>How often each tip was shown.</summary>
    private void RegisterTips()
    {
        SettingAdd(None, Setting.TutorialJumping, "Tutorial Jumping", 0);
        SettingAdd(None, Setting.TutorialSprinting, "Tutorial Sprinting", 0);
        SettingAdd(None, Setting.TutorialSneaking, "Tutorial Sneaking", 0);
        SettingAdd(None, Setting.TutorialHiding, "Tutorial Hiding", 0);
        SettingAdd(None, Setting.TutorialTumbling, "Tutorial Tumbling", 0);
        SettingAdd(None, Setting.TutorialPushingAndPulling, "Tutorial Pushing and Pulling", 0);
        SettingAdd(None, Setting.TutorialRotating, "Tutorial Rotating", 0);
        SettingAdd(None, Setting.TutorialReviving, "Tutorial Reviving", 0);
        SettingAdd(None, Setting.TutorialHealing, "Tutorial Healing", 0);
        SettingAdd(None, Setting.TutorialCartHandling, "Tutorial Cart Handling", 0);
        SettingAdd(None, Setting.TutorialItemToggling, "Tutorial Item Toggling", 0);
        SettingAdd(None, Setting.TutorialInventoryFill, "Tutorial Inventory Fill", 0);
        SettingAdd(None, Setting.TutorialMap, "Tutorial Map", 0);
        SettingAdd(None, Setting.TutorialChargingStation, "Tutorial Charging Station", 0);
        SettingAdd(None, Setting.TutorialOnlyOneExtraction, "Tutorial Only One Extraction", 0);
        SettingAdd(None, Setting.TutorialChat, "Tutorial Chat", 0);
        SettingAdd(None, Setting.TutorialFinalExtraction, "Tutorial Final Extraction", 0);
        SettingAdd(None, Setting.TutorialMultipleExtractions, "Tutorial Multiple Extractions", 0);
        SettingAdd(None, Setting.TutorialShop, "Tutorial Shop", 0);
    }
}
