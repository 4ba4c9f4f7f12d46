namespace Morvane;

/// <summary>The eyes of an avatar: enemies and friends look at them.</summary>
public sealed class PlayerVisionTarget : Component
{
    private const float TurnSpeed = 20f;

    [Authored] public PlayerAvatar PlayerAvatar = null!;
    [Authored] public Transform VisionTransform = null!;

    /// <summary>Heights above the feet.</summary>
    public float StandPosition;
    public float CrouchPosition;
    public float CrawlPosition;
    public float LerpSpeed;

    public float TargetPosition;
    public Quaternion TargetRotation = Quaternion.Identity;
    public float CurrentPosition;
    public Quaternion CurrentRotation = Quaternion.Identity;

    protected override void FirstFrame() => CurrentPosition = TargetPosition = StandPosition;

    protected override void Update()
    {
        if (PlayerAvatar.isLocal)
        {
            PlayerController player = PlayerController.instance;
            TargetPosition = !player.Crouching ? StandPosition : player.Crawling ? CrawlPosition : CrouchPosition;
            TargetRotation = GameDirector.instance.MainCamera.Transform.Rotation;
        }

        CurrentPosition = Easing.Ease(CurrentPosition, TargetPosition, LerpSpeed, Delta);
        CurrentRotation = Easing.Ease(CurrentRotation, TargetRotation, TurnSpeed, Delta);
        VisionTransform.LocalPosition = new Vector3(0f, CurrentPosition, 0f);
        VisionTransform.Rotation = CurrentRotation;
    }

    protected override void SyncState(ref StateStream stream)
    {
        stream.Sync(ref TargetPosition);
        stream.SyncCoarse(ref TargetRotation);
        if (stream.IsReading)
            TargetPosition = Math.Clamp(TargetPosition, CrawlPosition, StandPosition);
    }
}
