namespace Morvane;

/// <summary>A valuable that bursts into notes.</summary>
public sealed class MoneyValuable : Component
{
    [Authored] public Particles moneyBurst = null!;

    public void MoneyBurst() => moneyBurst.Play();
}
