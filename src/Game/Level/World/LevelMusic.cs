namespace Morvane;

/// <summary>Plays a piece of the level's music now and then. The master chooses for everybody.</summary>
public sealed partial class LevelMusic : Component
{
    /// <summary>Tracks start a little later, at the same moment of the audio clock for all samples.</summary>
    private const double Lead = 0.5;

    private const float LeaveSpeed = 10f;
    private const float Silence = 0.01f;

    public static LevelMusic? instance => World.Find<LevelMusic>();

    public AudioSource audioSource = null!;

    /// <summary>A track is due or plays.</summary>
    public bool active;

    /// <summary>The track that was due has been started.</summary>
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

    private bool IsAudible => IsEnabled && Object.IsActiveInTree;

    public void Setup()
    {
        if (LevelGenerator.Instance.Level.MusicPreset is not { tracks.Count: > 0 } preset)
        {
            Object.IsActive = false;
            return;
        }

        levelMusicTracksRandom = [.. preset.tracks];
        levelMusicTracksRandom.Shuffle();
    }

    /// <summary>Fades out what plays. A faster fade replaces a slower one.</summary>
    public void Interrupt(float interruptSpeed)
    {
        if (!IsAudible)
            return;

        if (cooldownTime < cooldownTimeMin)
            DrawCooldown();

        if (!audioSource.IsPlaying || (interrupt && fadeInterrupt >= interruptSpeed))
            return;

        (interrupt, fadeInterrupt) = (true, interruptSpeed);
        (interruptVolume, interruptVolumeLerp) = (audioSource.Volume, 0f);
        active = false;
    }

    protected override void FirstFrame()
    {
        audioSource = Object.Get<AudioSource>();
        DrawCooldown();
    }

    protected override void Update()
    {
        if (!GameDirector.IsPlaying)
            Interrupt(LeaveSpeed);

        if (interrupt)
            FadeOut();
        else if (World.Room.IsMaster && levelMusicTracksRandom.Count > 0)
            Conduct();
    }

    private void FadeOut()
    {
        interruptVolumeLerp += fadeInterrupt * Delta;
        audioSource.Volume = interruptVolume * (1f - fadeCurve.At(interruptVolumeLerp));
        if (audioSource.Volume > Silence)
            return;

        audioSource.Stop();
        interrupt = false;
    }

    private void Conduct()
    {
        if (!active)
        {
            if (!CountDown(ref cooldownTime))
                return;

            DrawCooldown();
            (active, activePlayed) = (true, false);
        }
        else if (!activePlayed)
        {
            StartNextTrack();
        }
        else if (!audioSource.IsPlaying)
        {
            active = false;
        }
    }

    private void StartNextTrack()
    {
        LevelMusicTrack track = levelMusicTracksRandom[trackIndex++];
        Play(track);
        SendPlayTrack(RpcTarget.Others, track.audioClip?.Name ?? "");
        activePlayed = true;
        if (trackIndex < levelMusicTracksRandom.Count)
            return;

        trackIndex = 0;
        levelMusicTracksRandom.Shuffle();
    }

    private void DrawCooldown() => cooldownTime = World.EffectRandom.Range(cooldownTimeMin, cooldownTimeMax);

    private void Play(LevelMusicTrack track)
    {
        (audioSource.Clip, audioSource.Volume) = (track.audioClip, track.volume);
        audioSource.PlayAt(World.Audio.Clock + Lead);
    }

    [Rpc(RpcSender.Master)]
    private void PlayTrack(string _trackName)
    {
        if (!IsAudible || audioSource.IsPlaying)
            return;

        if (levelMusicTracksRandom.FindLast(track => track.audioClip?.Name == _trackName) is { } found)
            Play(found);
    }

    public sealed class LevelMusicTrack
    {
        public string name = "";
        public AudioClip? audioClip;
        public float volume = 0.8f;
    }
}

/// <summary>The music of a level.</summary>
public sealed class LevelMusicAsset
{
    public List<LevelMusic.LevelMusicTrack> tracks = [];
}
