namespace Morvane;

/// <summary>The whoosh of a gnome that was thrown.</summary>
public sealed class EnemyGnomeStunFly : Component
{
    [Authored] public Enemy enemy = null!;
    [Authored] public EnemyGnome enemyGnome = null!;

    public float soundTimer;

    /// <summary>Silent for a moment after it has come.</summary>
    public float spawnTimer;

    public Sound sound = new();

    protected override void Update()
    {
        const float FlyingSpeed = 2f;
        bool isHere = enemy.Object.IsActiveInTree;
        bool flies = isHere && enemy.IsStunned() && enemyGnome.currentState == EnemyGnome.State.Stun
            && enemy.Rigidbody.physGrabObject.playerGrabbing.Count == 0 && enemy.Rigidbody.velocity.Length() > FlyingSpeed;
        if (flies)
            soundTimer = 0.5f;

        if (!isHere)
            spawnTimer = 2f;

        sound.PlayLoop(isHere && soundTimer > 0f && spawnTimer <= 0f, 5f, isHere ? 5f : 50f);
        CountDown(ref soundTimer);
        CountDown(ref spawnTimer);
    }
}
