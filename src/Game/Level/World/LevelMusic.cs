namespace Morvane;

/// <summary>Plays a piece of the level's music now and then. The master chooses for everybody.</summary>
[Pending]
public sealed partial class LevelMusic : Component
{
    public static LevelMusic instance => World.Find<LevelMusic>();

    public AudioSource? audioSource;
    public bool active;
    public bool activePlayed;
    public float cooldownTimeMin = 60f;
    public float cooldownTimeMax = 180f;
    public float cooldownTime;
    public List<LevelMusicTrack> levelMusicTracksRandom = [];
    public int trackIndex;
    [Authored] public Curve fadeCurve = Curve.EaseInOut;
    public bool interrupt;
    public float fadeInterrupt;
    public float interruptVolume;
    public float interruptVolumeLerp;

    public sealed class LevelMusicTrack
    {
        public string name = "";
        public AudioClip? audioClip;
        public float volume = 0.8f;
    }

    public void Setup() { }

    /// <summary>Fades out what plays. A faster fade replaces a slower one.</summary>
    public void Interrupt(float interruptSpeed) { }

    [Rpc(RpcSender.Master)]
    private void PlayTrack(string _trackName) { }
}

/// <summary>The music of a level.</summary>
public sealed class LevelMusicAsset
{
    public List<LevelMusic.LevelMusicTrack> tracks = [];
}
