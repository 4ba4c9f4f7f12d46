namespace Morvane;

/// <summary>Keeps the robe's haze going while it is out.</summary>
public sealed class EnemyRobePersistent : Component
{
    private bool isHazy;

    [Authored] public EnemyRobe enemyRobe = null!;
    [Authored] public Particles particleConstant = null!;

    protected override void Update()
    {
        bool isOut = enemyRobe.Object.IsActiveInTree && enemyRobe.currentState != EnemyRobe.State.Spawn;
        if (isOut == isHazy)
            return;

        isHazy = isOut;
        if (isOut)
            particleConstant.Play();
        else
            particleConstant.Stop();
    }
}
