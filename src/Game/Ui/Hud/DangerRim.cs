namespace Morvane;

/// <summary>
/// What comes for the player where he doesn't look darkens that side of the picture, and breathes. After a blow that side is red for
/// a moment.
/// </summary>
public sealed class DangerRim : Component
{
    [Authored] public Picture image = null!;

    /// <summary>Larger than the picture, so that nothing of it is seen while it lies in the middle.</summary>
    [Authored] public Rectangle place = null!;

    public Sound nearSound = new();

    private const float Farthest = 9f, Nearest = 2.5f;
    private const float FadeSpeed = 6f;
    private const float BlowTime = 1.6f;
    private const float BreathPause = 6f;

    private static readonly Color dark = new(0f, 0.005f, 0.01f), red = new(0.45f, 0f, 0.01f);

    private Transform? source;
    private float blowTimer;
    private float breathTimer;
    private float share;
    private Vector2 side;

    public static DangerRim? instance => World.Find<DangerRim>();

    /// <summary>From where it comes: 1 to the right, 1 up for behind. Zero for nothing.</summary>
    public Vector2 Side => side * share;

    /// <summary>Something has struck him.</summary>
    public void ShowBlow(Transform from) => (source, blowTimer) = (from, BlowTime);

    protected override void Update()
    {
        CountDown(ref breathTimer);
        Enemy? stalker = PlayerAvatar.instance is { isDisabled: false } self ? self.victim.Stalker : null;
        bool isBlow = !CountDown(ref blowTimer);
        if (!isBlow)
            source = stalker?.CenterTransform;

        float nearness = 0f;
        if (source.IsAlive())
        {
            Vector3 way = AssetManager.instance.mainCamera.Transform.PointToLocal(source.Position) with { Y = 0f };
            nearness = isBlow ? 1f : 1f - Easing.Share(Nearest, Farthest, way.Length());
            Vector3 from = Rotations.Direction(way);
            side = Vector2.Lerp(side, new Vector2(from.X, MathF.Max(0f, -from.Z)), MathF.Min(FadeSpeed * Delta, 1f));
        }

        if (stalker is not null && nearness > 0f && breathTimer <= 0f)
        {
            breathTimer = BreathPause;
            nearSound.Play(stalker.CenterTransform.Position);
        }

        share = Easing.Ease(share, nearness, FadeSpeed, Delta);
        image.Color = (isBlow ? red : dark).WithAlpha(share);
        Vector2 room = (place.Scale - Vector2.One) * 0.5f * place.Extent;
        place.Position = room * share * new Vector2(-side.X, side.Y);
    }
}
