namespace Morvane;

/// <summary>
/// What comes for the player where he doesn't look throbs at that edge of the picture, and breathes. After a blow that edge is bright
/// red for a moment.
/// </summary>
public sealed class DangerRim : Component
{
    /// <summary>A soft spot, half of which lies outside.</summary>
    [Authored] public Picture spot = null!;

    [Authored] public Rectangle place = null!;
    public Sound nearSound = new();

    private const float Farthest = 8f, Nearest = 2.5f;
    private const float FadeSpeed = 6f;

    /// <summary>What is new to him, or strikes from afar, he shall feel wherever it is.</summary>
    private const float Plain = 0.5f;

    private const float BlowTime = 1.6f;
    private const float BreathPause = 6f;
    private const float Throb = 0.3f, ThrobSpeed = 4f;

    private static readonly Color dread = new(0.45f, 0.01f, 0.008f), blood = new(0.8f, 0.02f, 0.012f);

    private Vector3? source;
    private float blowTimer;
    private float breathTimer;
    private float share;

    /// <summary>From where it comes, right and up; what is behind him comes from below.</summary>
    private Vector2 side;

    /// <summary>Somebody who looks for it finds it.</summary>
    public bool IsRed => Strength > 0.25f;

    private float Strength => share * side.Length();

    public static DangerRim? instance => World.Find<DangerRim>();

    /// <summary>Something has struck him, be it a monster, a trap or a thing that is in pieces now.</summary>
    public void ShowBlow(Vector3 from) => (source, blowTimer) = (from, BlowTime);

    /// <summary>Not at the edge of the picture, nor behind him.</summary>
    public static bool IsAhead(Enemy enemy)
    {
        Vector3 way = AssetManager.instance.mainCamera.Transform.PointToLocal(enemy.CenterTransform.Position);
        return way.Z > MathF.Abs(way.X);
    }

    protected override void Update()
    {
        CountDown(ref breathTimer);
        Enemy? stalker = PlayerAvatar.instance is { isDisabled: false } self ? self.victim.Stalker : null;
        bool isBlow = !CountDown(ref blowTimer), isPlain = PlayerAvatar.instance is { truce.IsReading: true }
            || stalker?.Controller.ReachesFromAfar(PlayerAvatar.instance) == true;
        if (!isBlow)
            source = stalker?.CenterTransform.Position;

        float nearness = 0f;
        if (source is { } origin)
        {
            Vector3 way = AssetManager.instance.mainCamera.Transform.PointToLocal(origin) with { Y = 0f };
            nearness = isBlow ? 1f : MathF.Max(1f - Easing.Share(Nearest, Farthest, way.Length()), isPlain ? Plain : 0f);
            Vector3 from = Rotations.Direction(way);
            side = Vector2.Lerp(side, new Vector2(from.X, MathF.Min(0f, from.Z)), MathF.Min(FadeSpeed * Delta, 1f));
        }

        if (stalker is not null && nearness > 0f && breathTimer <= 0f)
        {
            breathTimer = BreathPause;
            nearSound.Play(stalker.CenterTransform.Position);
        }

        share = Easing.Ease(share, nearness, FadeSpeed, Delta);
        float throb = 1f - (Throb * MathF.Abs(MathF.Sin((float)World.Time * ThrobSpeed)));
        spot.Color = (isBlow ? blood : dread).WithAlpha(Strength * throb);
        place.Position = HudSpace.Area.Extent * 0.5f * (Vector2.One + Vector2.Normalize(side + (0.001f * Vector2.UnitX)));
    }
}
