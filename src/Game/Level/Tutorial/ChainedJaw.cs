namespace Morvane;

/// <summary>Snaps at who stands before it, and whines at who crawls. It can reach nobody.</summary>
public sealed class ChainedJaw : Component
{
    private const float Reach = 5f;

    [Authored] public Transform jaw = null!;
    [Authored] public Sound soundSnap = new();
    [Authored] public Sound soundWhine = new();
    public float widest = 38f;

    private float timer;
    private float bite;

    protected override void Update()
    {
        bite = MathF.Max(bite - 3.5f * Delta, 0f);
        jaw.LocalAngles = new Vector3(-widest * MathF.Sin(MathF.PI * MathF.Min(bite, 1f)), 0f, 0f);
        if (PlayerController.instance is not { } player || PlayerAvatar.instance is not { isDisabled: false }
            || Vector3.Distance(player.Transform.Position, Transform.Position) > Reach || !CountDown(ref timer))
        {
            return;
        }

        if (player.Crouching)
        {
            timer = World.EffectRandom.Range(2f, 3.5f);
            soundWhine.Play(Transform.Position);
        }
        else
        {
            timer = World.EffectRandom.Range(0.5f, 1.1f);
            bite = 1f;
            soundSnap.Play(Transform.Position);
        }
    }
}
