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

    /// <summary>The owner can speak and be spoken for.</summary>
    public bool recordingEnabled;

    private const float SpeechDelay = 3f;

    /// <summary>One player whose voice never gets ready mustn't silence all.</summary>
    private const float Patience = 5f;

    private float age;
    private bool isRegistered;

    protected override bool CanBeInstance => View.IsMine;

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

        age += Delta;
        recordingEnabled |= age > Patience;
        if (!TTSinstantiated)
            WaitForSpeech();
        else if (View.IsMine)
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
        if (View.IsMine)
            SendRecordingEnabled(RpcTarget.AllBuffered);
    }

    [Rpc(RpcSender.Owner)]
    private void RecordingEnabled() => recordingEnabled = true;
}
