namespace Morvane;

/// <summary>
/// A player's voice, spoken or typed: it is heard from his avatar while he lives, and on the channel of the dead
/// afterwards. Lives as long as he is in the room; monsters hear it as well.
/// </summary>
[Order(-10)] // its loudness and its place must be those of this frame
public sealed partial class PlayerVoiceChat : Component
{
    public static PlayerVoiceChat? instance => World.Find<PlayerVoiceChat>();

    [Authored] public Template speechTemplate = null!;
    [Authored] public AudioSource audioSource = null!;
    [Authored] public VoiceRecorder recorder = null!;
    [Authored] public VoiceSpeaker speaker = null!;
    [Authored] public AudioLowPassLogic lowPassLogic = null!;

    public PlayerAvatar playerAvatar = null!;
    public TTSVoice? ttsVoice;
    public AudioSource? ttsAudioSource;
    public AudioLowPassLogic? lowPassLogicTTS;
    public bool TTSinstantiated;
    public float TTSinstantiatedTimer;

    /// <summary>The owner can speak and be spoken for, and hears the others.</summary>
    public bool recordingEnabled;

    private const float SpeechDelay = 3f;

    /// <summary>One player who never reports mustn't silence all.</summary>
    private float patience = 5f;
    private bool isRegistered;

    /// <summary>Whoever speaks now is heard by all, but for those whom nobody waits for any longer.</summary>
    public static bool IsEverybodyReady
    {
        get
        {
            foreach (RoomPlayer player in World.Current.Room.Players)
            {
                if (!Hears(player.Number) && !World.Current.Room.IsLate(player.Number))
                    return false;
            }

            return true;
        }
    }

    protected override bool CanBeInstance => View.IsMine;

    /// <summary>In a lobby he may still be on his way, and have no voice yet.</summary>
    public static bool Hears(int player) => RunManager.instance.voiceChats.Find(voice => voice.View.Owner == player) is { } own
        ? own is { recordingEnabled: true, TTSinstantiated: true }
        : !RunManager.IsInLobbyMenu;

    protected override void Created()
    {
        if (View.IsMine && instance != this)
        {
            Object.Destroy();
            return;
        }

        Object.Persist();
        if (View.IsMine)
            voiceGain = 0f;

        speaker.Open();
        Register();
    }

    protected override void Destroyed() => RunManager.instance?.voiceChats.Remove(this);

    protected override void Update()
    {
        if (!isRegistered)
            Register();

        if (TTSinstantiated)
            AwaitReport();
        else
            WaitForSpeech();

        if (View.IsMine && TTSinstantiated)
            ChooseMicrophone();

        RattleLid();
        Measure();
        UpdateTalking();
        UpdatePitch();
        Place();
        CallEnemies();
    }

    protected override void AfterFrame() => PlaceSpeech();

    /// <summary>The voices of those who are here already reach a newcomer before his first scene does.</summary>
    private void Register()
    {
        if (RunManager.instance is not { } run || AudioManager.instance is null)
            return;

        isRegistered = true;
        run.voiceChats.Add(this);
        lowPassLogic.Setup();
        ToggleLobby(true);
    }

    private void WaitForSpeech()
    {
        if (!playerAvatar.IsAlive())
            return;

        TTSinstantiatedTimer += Delta;
        if (TTSinstantiatedTimer < SpeechDelay || World.Room.Connection is not (ConnectionState.InRoom or ConnectionState.Disconnected))
            return;

        SceneObject host = speechTemplate.Create(parent: Object);
        ttsVoice = host.Get<TTSVoice>();
        ttsAudioSource = ttsVoice.audioSource;
        lowPassLogicTTS = host.Get<AudioLowPassLogic>();
        lowPassLogicTTS.Setup();
        ttsVoice.playerAvatar = playerAvatar;
        TTSinstantiated = true;
    }

    /// <summary>The owner reports as soon as he hears the others, too.</summary>
    private void AwaitReport()
    {
        if (recordingEnabled)
            return;

        patience -= Delta;
        if (View.IsMine && RunManager.instance.voiceChats.TrueForAll(static voice => voice.TTSinstantiated))
            SendRecordingEnabled(RpcTarget.AllBuffered);
        else if (patience <= 0f)
            recordingEnabled = true;
    }

    [Rpc(RpcSender.Owner)]
    private void RecordingEnabled() => recordingEnabled = true;
}
