namespace Morvane;

/// <summary>
/// Decides what a visible body looks at: what somebody asked for, what it carries, what others carry, who talks. The
/// figure turns its eyes and its head there.
/// </summary>
public sealed class PlayerEyes : Component
{
    private const float NoticeDistance = 6f;

    [Authored] public PlayerAvatarVisuals playerAvatarVisuals = null!;

    /// <summary>What is looked at. At rest it is a point ahead.</summary>
    [Authored] public Transform lookAt = null!;

    /// <summary>There is something to look at: the head follows.</summary>
    public bool lookAtActive;

    /// <summary>It looks at its own map, for which the eyes alone are enough.</summary>
    public bool IsReading { get; private set; }

    /// <summary>What a figure in a menu looks at.</summary>
    public Transform? menuAvatarPointer;

    /// <summary>The avatar decides how wide the pupils are.</summary>
    public float pupilSizeMultiplier = 1f;

    public PlayerAvatar? currentTalker;
    public float currentTalkerTime;
    public float currentTalkerTimer;

    /// <summary>How far the eyes run ahead of a turning head, in degrees down and to the right.</summary>
    public Vector3 targetLead;
    public float eyeLeadTimer;
    public float eyeSideAmount;
    public float eyeUpAmount;

    private const float LeadPerTurn = 20f;

    private LookRequest hard;
    private LookRequest soft;

    /// <summary>Somebody asks for a look. While it runs, only he may change it.</summary>
    private struct LookRequest
    {
        public Vector3 Position;
        public SceneObject? From;
        private float timeLeft;

        public readonly bool IsActive => timeLeft > 0f;

        public void Ask(Vector3 position, float time, SceneObject from)
        {
            if (!IsActive || From == from)
                (Position, timeLeft, From) = (position, time, from);
        }

        public void Count(float delta) => timeLeft -= delta;
    }

    private PlayerAvatar Player => playerAvatarVisuals.playerAvatar;

    /// <summary>Look there for a while, whatever else happens.</summary>
    public void Override(Vector3 position, float time, SceneObject from) => hard.Ask(position, time, from);

    /// <summary>Look there for a while, unless the player has something to do.</summary>
    public void OverrideSoft(Vector3 position, float time, SceneObject from) => soft.Ask(position, time, from);

    public void MenuLookAt()
    {
        if (playerAvatarVisuals.isMenuAvatar && menuAvatarPointer.IsAlive())
            Override(menuAvatarPointer.Position, 0.1f, menuAvatarPointer.Object);
    }

    protected override void Update()
    {
        if (!Player.IsAlive() || (Player.isLocal && !playerAvatarVisuals.isMenuAvatar && !playerAvatarVisuals.isFirstPerson))
            return;

        if (!LevelGenerator.Instance.Generated || Player.playerHealth.hurtFreeze)
            return;

        MenuLookAt();
        LeadTheHead(playerAvatarVisuals.deltaTime);
        UpdateTalker();
        Vector3? target = FindTarget();
        lookAtActive = target is not null && !IsReading;
        lookAt.Position = target ?? Transform.Position + (1.3f * Vector3.UnitY) + (5f * Transform.Forward);
        hard.Count(playerAvatarVisuals.deltaTime);
        soft.Count(playerAvatarVisuals.deltaTime);
    }

    private void LeadTheHead(float delta)
    {
        if (playerAvatarVisuals.turnDifference > 0.5f)
            (eyeSideAmount, eyeLeadTimer) = (playerAvatarVisuals.turnDifference * -playerAvatarVisuals.turnDirection * LeadPerTurn, 0.1f);

        if (playerAvatarVisuals.upDifference > 0.5f)
            (eyeUpAmount, eyeLeadTimer) = (playerAvatarVisuals.upDifference * -playerAvatarVisuals.upDirection * LeadPerTurn, 0.1f);

        eyeLeadTimer -= delta;
        if (eyeLeadTimer <= 0f)
            eyeSideAmount = eyeUpAmount = 0f;

        targetLead = Easing.Ease(targetLead, new Vector3(eyeUpAmount, eyeSideAmount, 0f), eyeLeadTimer > 0f ? 5f : 20f, delta);
    }

    /// <summary>The first of these that there is; nothing at rest.</summary>
    private Vector3? FindTarget()
    {
        IsReading = false;
        if (hard.IsActive)
            return hard.Position;

        if (playerAvatarVisuals.isMenuAvatar)
            return null;

        if (Player.mapToolController is { Active: true, HideLerp: <= 0f, PlayerLookTarget: { } map })
        {
            IsReading = true;
            return map.Position;
        }

        if (Carries(Player.physGrabber))
            return Player.physGrabber.physGrabPoint.Position;

        if (Player.healthGrab.staticGrabObject.IsHeld)
            return Player.Transform.Position + (1.3f * Vector3.UnitY) + (2f * Player.Transform.Forward);

        if (Player.isTumbling && Player.tumble.physGrabObject.playerGrabbing is [{ } carrier, ..])
            return FaceOf(carrier.playerAvatar);

        if (FindCarriedByOthers() is { } carried)
            return carried;

        if (soft.IsActive && soft.From != Player.Object && (!Player.tumble.IsAlive() || soft.From != Player.tumble.Object))
            return soft.Position;

        if (currentTalker.IsAlive())
            return FaceOf(currentTalker);

        return Player.isTumbling ? Transform.Position + (2f * Player.localCameraTransform.Forward) : null;
    }

    private static bool Carries(PhysGrabber beam) =>
        beam.grabbed && (beam.grabbedPhysGrabObject is not { } thing || thing.Object.Find<PhysGrabCart>() is null);

    private static Vector3 FaceOf(PlayerAvatar player) =>
        player.isLocal ? player.localCameraPosition : player.playerAvatarVisuals.headLookAtTransform.Position;

    private Vector3? FindCarriedByOthers()
    {
        (Vector3? nearest, float distance) = (null, NoticeDistance);
        foreach (PlayerAvatar other in GameDirector.instance.PlayerList)
        {
            if (other == Player || other.isDisabled || !Carries(other.physGrabber))
                continue;

            Vector3 place = other.physGrabber.physGrabPoint.Position;
            float away = Vector3.Distance(place, Face);
            if (away < distance)
                (nearest, distance) = (place, away);
        }

        return nearest;
    }

    private Vector3 Face => playerAvatarVisuals.headLookAtTransform.Position;

    /// <summary>Whoever began to talk last and is near.</summary>
    private void UpdateTalker()
    {
        if (currentTalker?.voiceChat is not { isTalking: true })
            currentTalkerTime = 0f;

        foreach (PlayerAvatar other in GameDirector.instance.PlayerList)
        {
            if (other.isDisabled || other.voiceChat is not { isTalking: true } voice
                || Vector3.Distance(other.Transform.Position, Transform.Position) > NoticeDistance)
            {
                continue;
            }

            currentTalkerTimer = World.EffectRandom.Range(2f, 4f);
            if (other != Player && voice.isTalkingStartTime > currentTalkerTime)
                (currentTalker, currentTalkerTime) = (other, voice.isTalkingStartTime);
        }

        currentTalkerTimer -= playerAvatarVisuals.deltaTime;
        if (currentTalkerTimer <= 0f)
            currentTalker = null;
    }
}
