namespace Morvane;

/// <summary>Something that snores, until somebody near it stands up.</summary>
public sealed class LightSleeper : Component
{
    private const float Hearing = 5f;
    private const float Patience = 1.5f;

    /// <summary>Rises and falls with its breath, and rears up when it listens.</summary>
    [Authored] public Transform body = null!;

    [Authored] public Sound soundSnore = new();
    [Authored] public Sound soundWake = new();

    private float listening;
    private float wakefulness;

    protected override void Update()
    {
        bool isDisturbed = PlayerController.instance is { } player && PlayerAvatar.instance is { isDisabled: false }
            && !player.Crouching && player.rb is { } rb && rb.Velocity.Length() > 0.3f
            && Vector3.Distance(player.Transform.Position, Transform.Position) < Hearing;
        if (isDisturbed)
        {
            if (listening <= 0f)
                soundWake.Play(Transform.Position);

            listening = Patience;
        }

        CountDown(ref listening);
        soundSnore.PlayLoop(listening <= 0f, 1f, 8f);
        wakefulness = Easing.Ease(wakefulness, listening > 0f ? 1f : 0f, 6f, Delta);
        float breath = 0.08f * MathF.Sin((float)(World.Time % 3600.0) * 1.9f) * (1f - wakefulness);
        body.LocalScale = new Vector3(1f - 0.12f * wakefulness, 1f + breath + 0.7f * wakefulness, 1f - 0.12f * wakefulness);
    }
}
