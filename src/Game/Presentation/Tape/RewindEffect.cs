namespace Morvane;

/// <summary>Keeps small pictures of the way that the player came, and plays them backwards.</summary>
[Pending]
public sealed class RewindEffect : Component
{
    public static RewindEffect Instance => World.Find<RewindEffect>();

    public Timecode Timecode = null!;
    public List<Timecode.TimeSnapshot> TimeSnapshots = [];
    public int maxScreenshots = 50;
    public float movementThreshold = 3f;
    public Transform PlayerTransfrom = null!;
    public SceneObject RewindEffectUI = null!;
    public SceneObject RewindLines = null!;
    public Picture RenderTextureMain = null!;
    public float rewindDuration = 1.5f;
    public Sound RewindStartSound = new();
    public Sound RewindEndSound = new();
    public Sound RewindLoopSound = new();
    public Vector3 lastScreenshotPosition;
    public bool PlayRewind;
    public bool FirstStep = true;

    public void PlayRewindEffect() { }
}
