namespace Morvane;

/// <summary>The shock when a monster comes into view.</summary>
public sealed class MusicEnemySighting : Component
{
    [Authored] public AudioSource Source = null!;
    [Authored] public LevelMusic LevelMusic = null!;

    /// <summary>Seconds without any monster in view until the next one shocks.</summary>
    public float Cooldown;
    public float DistanceMax;
    public float ActiveTime;
    public AudioClip[] Sounds = [];
    public float CooldownTimer;
    public bool Active;
    public float ActiveTimer;

    private const float InterruptSpeed = 10f;

    protected override void FirstFrame()
    {
        if (Sounds.Length > 0)
            StartRoutine(Logic());
    }

    private IEnumerator<Wait> Logic()
    {
        yield return LevelGenerator.Completion;

        yield return Wait.Seconds(1f);
        while (true)
        {
            if (!SeesMonster())
                CountDown(ref CooldownTimer);
            else if (!Active && CooldownTimer <= 0f)
                Shock();

            Active &= !CountDown(ref ActiveTimer);
            yield return Wait.NextFrame;
        }
    }

    private bool SeesMonster()
    {
        if (EnemyDirector.instance is not { } director)
            return false;

        foreach (EnemyParent parent in director.enemiesSpawned)
        {
            if (parent.Spawned && parent.Enemy is { SightingStinger: true } enemy && IsInView(enemy))
                return true;
        }

        return false;
    }

    private bool IsInView(Enemy enemy) =>
        EnemyMusic.IsComplete(enemy, "sighting stinger", needsRoom: false)
        && enemy.PlayerDistance.PlayerDistanceLocal <= DistanceMax
        && enemy.OnScreen.OnScreenLocal
        && enemy.TeleportedTimer <= 0f
        && enemy.CurrentState != EnemyState.Spawn;

    private void Shock()
    {
        LevelMusic.Interrupt(InterruptSpeed);
        GameDirector.instance.CameraImpact.Shake(2f, 0.1f);
        GameDirector.instance.CameraShake.Shake(2f, 1f);
        Source.PlayOnce(Sounds[World.EffectRandom.Range(0, Sounds.Length)]);
        (Active, ActiveTimer, CooldownTimer) = (true, ActiveTime, Cooldown);
    }
}
