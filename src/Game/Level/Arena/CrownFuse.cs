namespace Morvane;

/// <summary>A crown that is won is worn for a moment; then it goes off, and its king with it.</summary>
public sealed class CrownFuse : Component
{
    private const float BurnTime = 3f;

    [Authored] public ParticleScriptExplosion explosion = null!;
    [Authored] public Particles sparks = null!;

    private float burnTimer = BurnTime;

    protected override void Update()
    {
        if (Arena.instance?.winnerPlayer is not { isDisabled: false } king || !king.IsAlive())
        {
            sparks.Stop();
            return;
        }

        Transform.Position = king.PlayerVisionTarget.VisionTransform.Position + new Vector3(0f, 0.35f, 0f);
        if (!RunsOut(ref burnTimer))
            return;

        explosion.Spawn(Transform.Position, 0.4f, 0, 0);
        if (king.isLocal)
            king.playerHealth.Hurt(king.playerHealth.health, savingGrace: false);
    }
}
