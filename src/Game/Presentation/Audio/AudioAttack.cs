namespace Morvane;

/// <summary>The noise of an attack: music makes way for it, and monsters don't dawdle after it.</summary>
public sealed class AudioAttack : Component
{
    private const float InterruptSpeed = 10f;

    protected override void Created()
    {
        if (EnemyDirector.instance is { } enemies)
            enemies.spawnIdlePauseTimer = 0f;

        float reach = Object.Get<AudioSource>().MaxDistance;
        if (PlayerController.instance is { } player && Vector3.Distance(player.Transform.Position, Transform.Position) < reach)
            LevelMusic.instance?.Interrupt(InterruptSpeed);
    }
}
