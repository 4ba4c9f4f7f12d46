namespace Morvane;

/// <summary>Holds what one-shots are spawned from, keeps the mixer at the player's volumes, and blends its snapshots.</summary>
public sealed partial class AudioManager : Component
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

    public static AudioManager instance => World.Find<AudioManager>();

    [Authored] public Transform SoundsParent = null!;
    [Authored] public Transform MusicParent = null!;
    [Authored] public AudioListenerFollow AudioListener = null!;

    /// <summary>Hz that are left of a sound behind a wall, and of an open one.</summary>
    public float lowpassValueMin = 1000f;
    public float lowpassValueMax = 22000f;

    [Authored] public Template AudioDefault = null!;
    [Authored] public Template AudioHighFalloff = null!;
    [Authored] public Template AudioFootstep = null!;
    [Authored] public Template AudioMaterialImpact = null!;
    [Authored] public Template AudioCutscene = null!;
    [Authored] public Template AudioAmbienceBreaker = null!;
    [Authored] public Template AudioLowFalloff = null!;
    [Authored] public Template AudioGlobal = null!;
    [Authored] public Template AudioHigherFalloff = null!;
    [Authored] public Template AudioAttack = null!;
    [Authored] public Template AudioPersistent = null!;
    [Authored] public Template AudioMaterialSlidingLoop = null!;

    public List<AudioLoopDistance> audioLoopDistances = [];
    public bool pushToTalk;

    /// <summary>What a one-shot of this kind is a copy of.</summary>
    public Template TemplateOf(AudioType type) => type switch
    {
        AudioType.HighFalloff => AudioHighFalloff,
        AudioType.Footstep => AudioFootstep,
        AudioType.MaterialImpact => AudioMaterialImpact,
        AudioType.Cutscene => AudioCutscene,
        AudioType.AmbienceBreaker => AudioAmbienceBreaker,
        AudioType.LowFalloff => AudioLowFalloff,
        AudioType.Global => AudioGlobal,
        AudioType.HigherFalloff => AudioHigherFalloff,
        AudioType.Attack => AudioAttack,
        AudioType.Persistent => AudioPersistent,
        _ => AudioDefault,
    };

    /// <summary>The settings were reset.</summary>
    public void UpdateAll() => UpdatePushToTalk();

    public void UpdatePushToTalk() =>
        pushToTalk = DataDirector.instance.SettingValueFetch(DataDirector.Setting.PushToTalk) == 1;

    /// <summary>Makes distant loops measure anew, because the ears have jumped.</summary>
    public void RestartAudioLoopDistances()
    {
        foreach (AudioLoopDistance loop in audioLoopDistances)
        {
            if (loop.IsEnabled && loop.Object.IsActiveInTree)
                loop.Restart();
        }
    }

    protected override void FirstFrame() => UpdatePushToTalk();

    protected override void Update() => UpdateVolumes();
}
