namespace Morvane;

public sealed partial class AudioManager
{
    public enum SoundSnapshot { Off, On, Spectate, CutsceneOnly }

    public string PersistentSoundGroup = "Persistent";
    public string SoundMasterGroup = "Sound";
    public string MusicMasterGroup = "Music";
    public string MicrophoneSoundGroup = "MicrophoneSound";
    public string MicrophoneSpectateGroup = "MicrophoneSpectate";
    public string TTSSoundGroup = "TTSSound";
    public string TTSSpectateGroup = "TTSSpectate";

    public string volumeOff = "Off";
    public string volumeOn = "On";
    public string volumeSpectate = "Spectate";
    public string volumeCutsceneOnly = "CutsceneOnly";

    /// <summary>From a volume setting to the place between silence and full volume, both from 0 to 1.</summary>
    [Authored] public Curve VolumeCurve = null!;

    public SoundSnapshot currentSnapshot;

    private const float Silence = -80f;

    public AudioWorld MasterMixer => World.Audio;

    /// <summary>Blends the mixer to how a state of the game sounds.</summary>
    public void SetSoundSnapshot(SoundSnapshot snapShot, float transitionTime)
    {
        if (snapShot == currentSnapshot)
            return;

        currentSnapshot = snapShot;
        string name = snapShot switch
        {
            SoundSnapshot.Off => volumeOff,
            SoundSnapshot.On => volumeOn,
            SoundSnapshot.Spectate => volumeSpectate,
            _ => volumeCutsceneOnly,
        };
        MasterMixer.MoveTo("Game", name, transitionTime);
    }

    private void UpdateVolumes()
    {
        SetVolume(DataDirector.Setting.MasterVolume, "Volume");
        SetVolume(DataDirector.Setting.MusicVolume, "MusicVolume");
        SetVolume(DataDirector.Setting.SfxVolume, "SoundVolume");
        SetVolume(DataDirector.Setting.SfxVolume, "PersistentVolume");
        SetVolume(DataDirector.Setting.ProximityVoice, "MicrophoneVolume");
        SetVolume(DataDirector.Setting.TextToSpeechVolume, "TTSVolume");
    }

    private void SetVolume(DataDirector.Setting setting, string exposed)
    {
        float level = VolumeCurve.At(DataDirector.instance.SettingValueFetch(setting) / 100f);
        MasterMixer.SetExposed(exposed, Easing.Lerp(Silence, 0f, level));
    }
}
