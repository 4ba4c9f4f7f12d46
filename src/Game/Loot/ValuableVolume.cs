namespace Morvane;

/// <summary>Marks a place in a level module where a valuable of one size class may stand.</summary>
[Pending]
public sealed class ValuableVolume : Component
{
    public enum Type { Tiny, Small, Medium, Big, Wide, Tall, VeryTall }

    public Type VolumeType;
    public Module? Module;

    /// <summary>Hangs the valuable that was created here into the module, then goes.</summary>
    public void Setup() { }
}
