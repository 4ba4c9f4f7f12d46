namespace Morvane;

/// <summary>Holds what one-shots are spawned from, keeps the mixer at the player's volumes, and blends its snapshots.</summary>
[Pending]
public sealed class AudioManager : Component
{
    public enum AudioType
    {
        Default,
        HighFalloff,
        Footstep,
        MaterialImpact,
        Cutscene,
        AmbienceBreaker,
        LowFalloff,
        Global,
        HigherFalloff,
        Attack,
        Persistent,
    }

    public enum SoundSnapshot { Off, On, Spectate, CutsceneOnly }

    public static AudioManager instance => World.Find<AudioManager>();

    public Transform SoundsParent = null!;
    public Transform MusicParent = null!;

    /// <summary>The groups of the mixer, by name: for <see cref="AudioSource.Group"/>.</summary>
    public string PersistentSoundGroup = "Persistent";
    public string SoundMasterGroup = "Sound";
    public string MusicMasterGroup = "Music";
    public string MicrophoneSoundGroup = "MicrophoneSound";
    public string MicrophoneSpectateGroup = "MicrophoneSpectate";
    public string TTSSoundGroup = "TTSSound";
    public string TTSSpectateGroup = "TTSSpectate";

    public Curve VolumeCurve = null!;
    public AudioListenerFollow AudioListener = null!;
    public float lowpassValueMin = 1000f;
    public float lowpassValueMax = 22000f;

    public Template AudioDefault = null!;
    public Template AudioHighFalloff = null!;
    public Template AudioFootstep = null!;
    public Template AudioMaterialImpact = null!;
    public Template AudioCutscene = null!;
    public Template AudioAmbienceBreaker = null!;
    public Template AudioLowFalloff = null!;
    public Template AudioGlobal = null!;
    public Template AudioHigherFalloff = null!;
    public Template AudioAttack = null!;
    public Template AudioPersistent = null!;
    public Template AudioMaterialSlidingLoop = null!;

    /// <summary>The snapshots of the mixer, by name.</summary>
    public string volumeOff = "Off";
    public string volumeOn = "On";
    public string volumeSpectate = "Spectate";
    public string volumeCutsceneOnly = "CutsceneOnly";

    public SoundSnapshot currentSnapshot;
    public List<AudioLoopDistance> audioLoopDistances = [];
    public bool pushToTalk;

    public AudioWorld MasterMixer => World.Audio;

    /// <summary>Blends the mixer to how a state of the game sounds.</summary>
    public void SetSoundSnapshot(SoundSnapshot snapShot, float transitionTime) => currentSnapshot = snapShot;

    public void UpdatePushToTalk() { }

    public void UpdateAll() => UpdatePushToTalk();

    /// <summary>Makes distant loops measure anew, because the ears have jumped.</summary>
    public void RestartAudioLoopDistances() { }
}
